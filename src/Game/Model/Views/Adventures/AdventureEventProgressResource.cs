namespace Ostrevan;

/// <summary>A run through an adventure that is part of a timed event.</summary>
public partial class AdventureEventProgressResource : AdventureProgressResource
{
    public int EventId => GetInt(NameHash.EventId, AdventureId);
    public long ActiveHeroId => GetLong(NameHash.ActiveHeroId);
    public override int Energy => GetInt(NameHash.Energy);
    public override int EnergyMax => GetInt(NameHash.EnergyMax);
    public override bool UnlimitedEnergy => GetInt(NameHash.UnlimitedEnergy) == 1;
    public override long EndDate => GetLong(NameHash.EndDate);
    public override bool RewardCollected => GetInt(NameHash.RewardCollected) == 1;

    public override void OnAdd(WrappedResource? parentResource)
    {
        Member!.AdventureEvents.Add(this);
        base.OnAdd(parentResource);
    }

    public override void OnRemove(WrappedResource? parentResource)
    {
        Member!.AdventureEvents.Remove(this);
        base.OnRemove(parentResource);
    }
}
