namespace Ostrevan.Client;

/// <summary>Stands in for a platform's list of activities: keeps a card in a file for each one that the player can be at.</summary>
public sealed class ActivityCards : ActivityManager
{
    readonly PreferenceStore store;

    public ActivityCards(PreferenceStore store)
    {
        this.store = store;
        foreach (var activity in ActivityItems) activity.Visible |= store.Has(activity.ActivityId);
    }

    /// <summary>The card was picked before the game ran.</summary>
    public static void ChooseAtStart(string activityId) =>
        MecUtility.DoActionWhenTrue(() => IsHeard, () => (Inst as ActivityCards)?.Choose(activityId));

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

    public override void TerminateAllActivities()
    {
        foreach (var activity in ActivityItems) activity.Reset();
        Write();
    }

    protected override void UpdateActivityPriorities(IReadOnlyDictionary<ActivityItem, int> priorities)
    {
        foreach (var (activity, priority) in priorities) activity.Priority = priority;
        Write();
    }

    /// <summary>The player picks a card. One that is not there leads nowhere.</summary>
    public void Choose(string activityId)
    {
        if (ActivityItems.FirstOrDefault(activity => activity.Visible && activity.ActivityId == activityId) is { } chosen)
            OpenDeepLink(chosen.DeepLink);
    }

    void Write()
    {
        foreach (var activity in ActivityItems)
        {
            if (!activity.Visible) store.Delete(activity.ActivityId);
            else store.Set(activity.ActivityId, $"{activity.Priority} {activity.ActivityDisplayName.Localize()}{DescribeSteps(activity)}");
        }
    }

    static string DescribeSteps(ActivityItem activity) => activity.SubActivities is not { } steps
        ? "" : $" {steps.Count(step => step.State == ActivityItem.State.Complete)}/{steps.Count}";
}
