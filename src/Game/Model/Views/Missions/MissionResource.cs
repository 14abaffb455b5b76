namespace Ostrevan;

/// <summary>A minion at work on a chest.</summary>
public class MissionResource : WrappedResource
{
    public long MinionResourceId => GetLong(NameHash.MinionResourceId);
    public long ChestResourceId => GetLong(NameHash.ChestResourceId);
    public int MinionLevel => GetInt(NameHash.Level);
    public int ChestTier => GetInt(NameHash.Tier);
    public MinionResource? Minion => Member!.GetMinion(MinionResourceId);
    public ChestResource? Chest => Member!.GetChest(ChestResourceId);
    public TimerResource? Timer => GetResource(NameHash.Timer) as TimerResource;

    /// <summary>Also when the chest is gone.</summary>
    public bool HasUnlockedChest => Chest?.IsUnlocked ?? true;

    public bool IsTimerFinished(long date) => Timer!.IsFinished(date);

    /// <returns>The price of finishing now; none when the time is over.</returns>
    public ChangeIntRemove? GetSkipCost(long date) => Timer!.GetSkipCost(date);

    public override void OnValidate(WrappedResource? parentWrappedResource)
    {
        if (Minion == null)
            throw new InvalidOperationException($"Minion not found: {MinionResourceId}");
        if (Chest == null)
            throw new InvalidOperationException($"Chest not found: {ChestResourceId}");
        if (Timer == null)
            throw new InvalidOperationException("Timer not found");
    }

    public override void OnAdd(WrappedResource? parentResource) => Member!.ChestMissions.Add(this);
    public override void OnRemove(WrappedResource? parentResource) => Member!.ChestMissions.Remove(this);
}
