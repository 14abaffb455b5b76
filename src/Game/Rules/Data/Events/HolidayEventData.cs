namespace Ostrevan;

/// <summary>A dated event with tasks and rewards.</summary>
public class HolidayEventData : IGameData
{
    public int Id;
    public long StartDate;
    public long EndDate;
    public string? Title;
    public string? IconAddress;
    public string? CharacterFileBase;

    /// <summary>Chosen from the title where it is empty.</summary>
    public string? BackgroundAddress;
    public string[]? TaskIds;
    public string[]? RewardRecipeIds;
    public string[]? DailyRewardRecipeIds;
    public string? TasksIconAddressOverride;
    public string? TaskBackgroundAddressOverride;

    public int RewardCount => RewardRecipeIds!.Length;
    public int DailyRewardCount => DailyRewardRecipeIds?.Length ?? 0;

    public int GetId() => Id;

    public int GetTaskIndex(string taskId) => Array.IndexOf(TaskIds!, taskId);

    /// <summary>The day of the event, from 0; the last day before the start counts as day 0 too.</summary>
    public int GetCurrentDay(long date)
    {
        var seconds = (int)(date - StartDate);
        return seconds <= -TimeUtility.SECONDS_IN_DAY ? -1 : seconds / TimeUtility.SECONDS_IN_DAY;
    }
}
