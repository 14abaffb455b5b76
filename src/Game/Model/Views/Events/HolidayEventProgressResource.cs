namespace Ostrevan;

/// <summary>The player's part in a holiday event: a chain of tasks, each of which earns a reward tier.</summary>
public class HolidayEventProgressResource : WrappedResource
{
    public HolidayEventProgressResource()
    {
        CollectedRewards.SetParent(this);
        CollectedDailyRewards.SetParent(this);
    }

    public int HolidayEventId => GetInt(NameHash.HolidayEventId);
    public long JoinDate => GetLong(NameHash.JoinDate);

    /// <summary>The task that is under way.</summary>
    public long TaskResourceId => GetLong(NameHash.TaskResourceId);

    public bool Completed => GetInt(NameHash.Completed) == 1;

    /// <summary>By reward tier.</summary>
    public BitArrayWrapper CollectedRewards { get; set; } = new("CollectedFlags", 1);

    /// <summary>By day.</summary>
    public BitArrayWrapper CollectedDailyRewards { get; set; } = new("CollectedDailyFlags", 1);

    /// <summary>The highest tier earned, -1 for none.</summary>
    public int GetCurrentTaskRewardTier() => throw new NotImplementedException();

    public int GetUnclaimedRewardCount() => GetUnclaimedRewardCount(out _);

    public int GetUnclaimedRewardCount(out int firstUnclaimed) => throw new NotImplementedException();

    public bool HasRewardsToClaim() => HasRewardsToClaim(out _);
    public bool HasRewardsToClaim(out int firstUnclaimed) => GetUnclaimedRewardCount(out firstUnclaimed) > 0;
    public bool HasCollectedRewardIndex(int rewardIndex) => CollectedRewards.IsSet(rewardIndex);
    public bool HasCollectedDailyRewardIndex(int rewardIndex) => CollectedDailyRewards.IsSet(rewardIndex);

    public bool HasCollectedAllRewards(int totalRewards) =>
        Enumerable.Range(0, totalRewards).All(HasCollectedRewardIndex);

    public bool HasCollectedAllRewards(HolidayEventData eventData) =>
        HasCollectedAllRewards(eventData.RewardRecipeIds?.Length ?? 0);

    public static ChangeObjectAdd Create(int holidayEventId, long joinDate, long taskResourceId) =>
        throw new NotImplementedException();

    public override void OnAdd(WrappedResource? parentResource) => Member!.HolidayEvents.Add(this);
    public override void OnRemove(WrappedResource? parentResource) => Member!.HolidayEvents.Remove(this);
}
