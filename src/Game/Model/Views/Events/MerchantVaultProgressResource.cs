namespace Ostrevan;

/// <summary>A vault that battles fill with one resource. Half full, it is for sale for some days.</summary>
public class MerchantVaultProgressResource : WrappedResource
{
    public int Capacity => GetInt(NameHash.Capacity);
    public int Count => GetInt(NameHash.Count);
    public string RewardType => GetString(NameHash.RewardType);
    public int RewardHash => ResourceCache.TypeHash[RewardType];
    public TimerResource? Timer => GetResource(NameHash.Timer) as TimerResource;
    public int RemainingCapacity => Math.Max(0, Capacity - Count);

    /// <summary>In seconds; -1 without a timer.</summary>
    public long RemainingTime => Timer is { } timer
        ? Math.Max(0, timer.EndDate - Math.Max(Member!.GetDate(), timer.StartDate))
        : -1;

    public bool IsFull => RemainingCapacity == 0;
    public bool IsExpired => RemainingTime == 0;

    /// <summary>Nothing of what was not bought in time waits any more, also before the vault is emptied.</summary>
    public int Contents => IsExpired ? 0 : Count;

    public bool IsUnlocked => RemainingTime >= 1 && Count >= Capacity / 2;

    /// <returns>None when the vault is full or its time is over.</returns>
    public ResourceChange? GetResourceChangeForAdd(int amount, bool enableTimerOnUnlock)
    {
        if (IsFull || IsExpired) return null;

        var added = Math.Min(amount, RemainingCapacity);
        List<ResourceChange> changes = [new ChangeIntAdd("Count", added)];
        if (enableTimerOnUnlock && Timer == null && Capacity * 0.5 <= Count + added)
            changes.Add(new ChangeTimerObjectAdd(GameVariables.Inst.MerchantVaultExpiryDuration * (long)TimeUtility.HOURS_TO_SECONDS));
        return new ChangeNavigate(ResourceId, [.. changes]);
    }

    /// <summary>Empties the vault, which then fills anew.</summary>
    public ResourceChange ResetProgress()
    {
        List<ResourceChange> changes = [new ChangeIntSet("Count", 0)];
        if (Timer is { } timer) changes.Add(new ChangeObjectRemove(timer.ResourceId));
        return new ChangeNavigate(ResourceId, [.. changes]);
    }

    public static ChangeObjectAdd CreateForResource(string resourceType, int capacity, int amount) => new(
        "MerchantVaultProgress",
        [
            new ChangeIntSet("Capacity", capacity),
            new ChangeIntSet("Count", amount),
            new ChangeStringSet("RewardType", resourceType),
        ]);

    public static ChangeObjectAdd CreateForResource(int resourceHash, int capacity, int amount) =>
        CreateForResource(ResourceCache.HashType[resourceHash], capacity, amount);
}
