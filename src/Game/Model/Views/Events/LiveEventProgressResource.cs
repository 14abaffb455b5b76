namespace Ostrevan;

/// <summary>The player's standing in a live event.</summary>
public class LiveEventProgressResource : WrappedResource, IActiveProgressResource
{
    public long LiveEventId => GetLong(NameHash.LiveEventId);
    public bool Active => GetInt(NameHash.Active) == 1;
    public bool Completed => GetInt(NameHash.Completed) == 1;
    public int Energy => GetInt(NameHash.Energy);
    public int EnergyMax => GetInt(NameHash.EnergyMax);
    public int Score => GetInt(NameHash.Score);
    public int Rank => GetInt(NameHash.Rank);
    public int Tier => GetInt(NameHash.Tier);
    public int BattleTier => GetInt(NameHash.BattleTier);
    public int RemainingLife => GetInt(NameHash.RemainingLife);
    public long ActiveHeroId => GetLong(NameHash.ActiveHeroId);
    public int BattlesWon => GetInt(NameHash.BattlesWon);

    /// <summary>Another hero than the last one begins anew, unhurt.</summary>
    public (int BattlesWon, int RemainingLife) GetStandingOf(HeroResource? hero) =>
        hero?.ResourceId == ActiveHeroId ? (BattlesWon, RemainingLife) : (0, 0);

    /// <summary>The highest tier whose reward was collected.</summary>
    public int CollectedRewardTier => GetInt(NameHash.CollectedRewardTier);

    /// <summary>The highest tier earned.</summary>
    public int UncollectedRewardTier => GetInt(NameHash.UncollectedRewardTier);

    public int ShopPurchaseCount => GetInt(NameHash.ShopPurchaseCount);

    int IActiveProgressResource.Id =>
        throw new NotSupportedException("Live Event Progress Resource does not use ints for the event id");
    long IActiveProgressResource.IdLong => LiveEventId;

    public static ChangeObjectAdd Create(long liveEventId, int maxEnergy, long joinDate, bool active) => new(
        "LiveEventProgress",
        [
            new ChangeIntSet("Active", active.AsInt()),
            new ChangeLongSet("LiveEventId", liveEventId),
            new ChangeIntSet("Energy", maxEnergy),
            new ChangeIntSet("EnergyMax", maxEnergy),
            new ChangeLongSet("JoinDate", joinDate),
            new ChangeLongSet("LastResetDate", GameVariables.GetLastDailyReset(joinDate)),
            new ChangeIntSet("CollectedRewardTier", -1),
            new ChangeIntSet("UncollectedRewardTier", -1),
            new ChangeIntSet("Rank", -1),
            new ChangeIntSet("Tier", -1),
        ]);

    public override void OnAdd(WrappedResource? parentResource) => Member!.LiveEvents.Add(this);
    public override void OnRemove(WrappedResource? parentResource) => Member!.LiveEvents.Remove(this);
}
