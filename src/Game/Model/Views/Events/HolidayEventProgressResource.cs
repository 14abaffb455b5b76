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
    public int GetCurrentTaskRewardTier()
    {
        if (Member!.RootResource.GetResourceByResourceId(TaskResourceId) is not TaskResource task) return -1;

        var eventData = DataManager<HolidayEventData>.Get(HolidayEventId)
            ?? throw new KeyNotFoundException($"Unknown Holiday Event Id {HolidayEventId}");
        return Math.Max(eventData.GetTaskIndex(task.TaskId) - 1, -1) + task.Completed.AsInt();
    }

    public int GetUnclaimedRewardCount() => GetUnclaimedRewardCount(out _);

    /// <param name="firstUnclaimed">The lowest tier whose reward waits, -1 for none.</param>
    public int GetUnclaimedRewardCount(out int firstUnclaimed)
    {
        var unclaimed = Enumerable.Range(0, GetCurrentTaskRewardTier() + 1)
            .Where(tier => !HasCollectedRewardIndex(tier))
            .ToArray();
        firstUnclaimed = unclaimed is [var first, ..] ? first : -1;
        return unclaimed.Length;
    }

    public bool HasRewardsToClaim() => HasRewardsToClaim(out _);
    public bool HasRewardsToClaim(out int firstUnclaimed) => GetUnclaimedRewardCount(out firstUnclaimed) > 0;
    public bool HasCollectedRewardIndex(int rewardIndex) => CollectedRewards.IsSet(rewardIndex);
    public bool HasCollectedDailyRewardIndex(int rewardIndex) => CollectedDailyRewards.IsSet(rewardIndex);

    public bool HasCollectedAllRewards(int totalRewards) =>
        Enumerable.Range(0, totalRewards).All(HasCollectedRewardIndex);

    public bool HasCollectedAllRewards(HolidayEventData eventData) =>
        HasCollectedAllRewards(eventData.RewardRecipeIds?.Length ?? 0);

    public static ChangeObjectAdd Create(int holidayEventId, long joinDate, long taskResourceId) => new(
        "HolidayEventProgress",
        [
            new ChangeIntSet("HolidayEventId", holidayEventId),
            new ChangeLongSet("JoinDate", joinDate),
            new ChangeIntSet("CollectedFlags0", 0),
            new ChangeLongSet("TaskResourceId", taskResourceId),
            new ChangeIntSet("Completed", 0),
        ]);

    public override void OnAdd(WrappedResource? parentResource) => Member!.HolidayEvents.Add(this);
    public override void OnRemove(WrappedResource? parentResource) => Member!.HolidayEvents.Remove(this);
}
