namespace Ostrevan;

/// <summary>Applies its changes to the active hero.</summary>
public class ChangeNavigateActiveHero : ChangeNavigate
{
    public ChangeNavigateActiveHero() { }

    public ChangeNavigateActiveHero(params ResourceChange[]? then) : base(Paths.ActiveHero, then) { }
}
