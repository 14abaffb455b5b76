namespace Ostrevan;

/// <summary>A run through an adventure that is part of a timed event.</summary>
public class AdventureEventProgressResource : AdventureProgressResource
{
    public int EventId => GetInt(NameHash.EventId, AdventureId);
    public long ActiveHeroId => GetLong(NameHash.ActiveHeroId);
    public override int Energy => GetInt(NameHash.Energy);
    public override int EnergyMax => GetInt(NameHash.EnergyMax);
    public override bool UnlimitedEnergy => GetInt(NameHash.UnlimitedEnergy) == 1;
    public override long EndDate => GetLong(NameHash.EndDate);
    public override bool RewardCollected => GetInt(NameHash.RewardCollected) == 1;

    public static ChangeObjectAdd Create(
        AdventureData adventure, int eventId, long activeHeroId, int difficulty, int startEnergy, int maxEnergy,
        long endDate, bool active, bool rewardCollected, bool unlimitedEnergy, string[]? permanentModifiers) =>
        throw new NotImplementedException();

    /// <inheritdoc cref="AdventureProgressResource.CreateFrom"/>
    public static ChangeObjectAdd CreateFrom(AdventureEventProgressResource progress, int difficulty) =>
        throw new NotImplementedException();

    public override ChangeNavigate CopyTo(AdventureProgressResource other, int difficulty) =>
        throw new NotImplementedException();

    public override ChangeNavigate ResetProgress(AdventureData adventureData, int startingNode, bool retainEnergy) =>
        throw new NotImplementedException();

    /// <summary>Also opens the persistent shop anew. Bought boosters stay bought; energy stays as it is.</summary>
    public ChangeNavigate ResetProgress(
        AdventureEventData eventData, AdventureData adventureData, int startingNode, bool retainEnergy) =>
        throw new NotImplementedException();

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
