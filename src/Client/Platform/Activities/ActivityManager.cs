namespace Ostrevan.Client;

/// <summary>Tells a platform what the player can be at, for its own list of activities outside the game.</summary>
public abstract class ActivityManager
{
    public enum ActivityEndType { None, Completed, Failed, Abandoned, Count }

    readonly Dictionary<ActivityItem, int> priorityQueue = [];
    TaskHandle updatingPriorities;

    public static ActivityManager? Inst => PlatformManager.Inst?.ActivityManager;

    /// <summary>The player has chosen an activity outside the game, and wants to go where this link leads.</summary>
    public static event Action<string>? OnDeepLinkReceived;

    /// <summary>Whether anybody could lead the player there yet.</summary>
    protected static bool IsHeard => OnDeepLinkReceived != null;

    public IReadOnlyList<ActivityItem> ActivityItems { get; } = TWActivities.GetActivities();

    public ActivityItem? GetActivityItemByInGameId(ActivityID inGameId) => ActivityItems.FirstOrDefault(item => item.InGameId == inGameId);

    public abstract void UpdateActivityAvailablilities(IReadOnlyList<ActivityItem> available, IReadOnlyList<ActivityItem> unavailable);

    /// <param name="inProgress">The ids of steps, like those that are complete.</param>
    public abstract void ResumeActivity(
        ActivityItem activity, IReadOnlyCollection<string> inProgress, IReadOnlyCollection<string> complete);
    public abstract void EndActivity(ActivityItem activity, ActivityEndType endType);

    /// <summary>Whoever plays next is at nothing yet.</summary>
    public abstract void TerminateAllActivities();

    /// <summary>All changes of a frame reach the platform together.</summary>
    public TaskHandle UpdateActivityPriority(ActivityItem activity, int priority)
    {
        priorityQueue[activity] = priority;
        if (!updatingPriorities.IsRunning) updatingPriorities = Engine.Current.Tasks.Start(UpdatePrioritiesAsync(), TaskPhase.EndOfFrame);
        return updatingPriorities;
    }

    IEnumerator<Wait> UpdatePrioritiesAsync()
    {
        UpdateActivityPriorities(priorityQueue);
        yield break;
    }

    /// <param name="priorities">Of every activity that ever had one.</param>
    protected abstract void UpdateActivityPriorities(IReadOnlyDictionary<ActivityItem, int> priorities);

    protected static void OpenDeepLink(string deepLink) => OnDeepLinkReceived?.Invoke(deepLink);
}
