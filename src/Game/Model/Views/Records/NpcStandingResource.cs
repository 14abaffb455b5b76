namespace Ostrevan;

/// <summary>A hero's standing with a character of the story.</summary>
public sealed class NpcStandingResource : WrappedResource
{
    public string Name => GetString("Name");
    public int Value => GetInt("Value");

    public override void OnAdd(WrappedResource? parentResource) =>
        ((HeroResource)parentResource!).NpcStandings.Add(this);

    public override void OnRemove(WrappedResource? parentResource) =>
        ((HeroResource)parentResource!).NpcStandings.Remove(this);
}
