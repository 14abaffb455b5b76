namespace Ostrevan;

/// <summary>Applies its changes to the active hero.</summary>
public class ChangeNavigateActiveHero : ChangeNavigate
{
    public ChangeNavigateActiveHero() { }

    public ChangeNavigateActiveHero(ResourceChange then) : base(Paths.ActiveHero, then) { }

    public ChangeNavigateActiveHero(ResourceChange[]? then) : base(Paths.ActiveHero, then) { }
}
