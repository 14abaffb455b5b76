namespace Ostrevan.Client;

/// <summary>Stands in for a platform's list of activities: writes a card for each one that the player can be at now.</summary>
public sealed class ActivityCards(PreferenceStore store) : ActivityManager
{
    public override void UpdateActivityAvailablilities(IReadOnlyList<ActivityItem> available, IReadOnlyList<ActivityItem> unavailable)
    {
        foreach (var activity in available) activity.Visible = true;
        foreach (var activity in unavailable) activity.Visible = false;
        Write();
    }

    public override void ResumeActivity(ActivityItem activity, IReadOnlyCollection<string> inProgress, IReadOnlyCollection<string> complete)
    {
        activity.StartActivity();
        activity.SetSubTaskStates(inProgress, complete);
        Write();
    }

    public override void EndActivity(ActivityItem activity, ActivityEndType endType)
    {
        activity.EndActivity(endType);
        Write();
    }

    protected override void UpdateActivityPriorities(IReadOnlyDictionary<ActivityItem, int> priorities)
    {
        foreach (var (activity, priority) in priorities) activity.Priority = priority;
        Write();
    }

    /// <summary>The player picks a card. One that is no longer there leads nowhere.</summary>
    public void Choose(string activityId)
    {
        if (ActivityItems.FirstOrDefault(activity => activity.Visible && activity.ActivityId == activityId) is { } chosen) OpenDeepLink(chosen.DeepLink);
    }

    void Write()
    {
        foreach (var activity in ActivityItems)
        {
            if (!activity.Visible) store.Delete(activity.ActivityId);
            else store.Set(activity.ActivityId, $"{activity.Priority} {activity.ActivityDisplayName}{DescribeSteps(activity)}");
        }
        store.Flush();
    }

    static string DescribeSteps(ActivityItem activity) => activity.SubActivities is not { } steps
        ? "" : $" {steps.Count(step => step.State == ActivityItem.State.Complete)}/{steps.Count}";
}
