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
    public bool IsUnlocked => RemainingTime >= 1 && Count >= Capacity / 2;

    /// <returns>None when the vault is full or its time is over.</returns>
    public ResourceChange? GetResourceChangeForAdd(int amount, bool enableTimerOnUnlock) =>
        throw new NotImplementedException();

    public ResourceChange ResetProgress() => throw new NotImplementedException();

    public static ChangeObjectAdd CreateForResource(string resourceType, int capacity, int amount) =>
        throw new NotImplementedException();

    public static ChangeObjectAdd CreateForResource(int resourceHash, int capacity, int amount) =>
        CreateForResource(ResourceCache.HashType[resourceHash], capacity, amount);
}
