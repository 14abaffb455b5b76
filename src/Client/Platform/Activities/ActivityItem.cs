namespace Ostrevan.Client;

/// <summary>Something that the player can be at, as a platform shows it outside the game.</summary>
/// <param name="deepLink">Leads there.</param>
public sealed class ActivityItem(
    ActivityID inGameId, string displayName, ActivityItem.Category category, string deepLink, bool alwaysDisplayed = false)
{
    public enum Category { Progress, OpenEnded, Competitive, Challenge, Count }
    public enum State { None, InProgress, Complete, Count }

    public ActivityID InGameId { get; } = inGameId;

    /// <summary>What platforms call it. The last number in it is that of the chapter.</summary>
    public string ActivityId { get; } = $"{inGameId}".ToUpperInvariant();

    /// <summary>The key of a text. A chapter gets its own when the player comes to it.</summary>
    public string ActivityDisplayName { get; set; } = displayName;
    public Category ActivityCategory { get; } = category;
    public string DeepLink { get; } = deepLink;

    /// <summary>The steps to its end; none for what has no end.</summary>
    public IReadOnlyList<ActivitySubItem>? SubActivities { get; private set; }

    public bool Visible { get; set; } = alwaysDisplayed;
    public bool Started { get; private set; }
    public int Priority { get; set; }
    public ActivityManager.ActivityEndType LastEndProgress { get; private set; }

    /// <summary>Stories grow, and each season has one of its own.</summary>
    /// <param name="names">Keys of texts.</param>
    public void SetSteps(IReadOnlyCollection<string> names)
    {
        if (SubActivities?.Select(step => step.SubActivityDisplayName).SequenceEqual(names) != true)
            SubActivities = [.. names.Select((name, place) => new ActivitySubItem($"{ActivityId}_P_{place + 1:00}", name))];
    }

    public void StartActivity() => (Started, LastEndProgress) = (true, ActivityManager.ActivityEndType.None);
    public void EndActivity(ActivityManager.ActivityEndType endType) => (Started, LastEndProgress) = (false, endType);

    public void Reset()
    {
        Visible = false;
        Started = false;
        Priority = 0;
        LastEndProgress = ActivityManager.ActivityEndType.None;
        SetSubTaskStates([], []);
    }

    public void SetSubTaskStates(IReadOnlyCollection<string> inProgress, IReadOnlyCollection<string> complete)
    {
        foreach (var step in SubActivities ?? [])
        {
            step.State = complete.Contains(step.SubActivityId) ? State.Complete
                : inProgress.Contains(step.SubActivityId) ? State.InProgress : State.None;
            if (step.State == State.InProgress) LastEndProgress = ActivityManager.ActivityEndType.None;
        }
    }
}
