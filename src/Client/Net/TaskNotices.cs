namespace Ostrevan.Client;

/// <summary>Words what the player is told of completed tasks, which the server reports together.</summary>
/// <param name="touchedTasks">The tasks that the report has changed, by resource id; none when it brought no changes.</param>
sealed class TaskNotices(Member member, long[]? touchedTasks)
{
    public const string QuestPass = "QuestPass_";
    const string Complete = "[TASK_COMPLETE!]";

    readonly HashSet<long> taken = [];

    /// <summary>None when the player knows already.</summary>
    public NotificationRequest? Describe(string taskId, TaskData? task)
    {
        bool Is(string kind) => taskId.StartsWith(kind, StringComparison.Ordinal);

        if (TaskDataManager.IsGoalTask(taskId))
            return Describe("[GOAL_COMPLETE_TITLE]", task, LocalizationUtility.Description, _ => GoalGroupIcon(taskId));
        if (Is(QuestPass))
            return Describe("[QUEST_PASS_TASK_COMPLETE_TITLE]", task, LocalizationUtility.Description, BountyIcon);
        if (task is { IsPlatformAchievement: true })
            return Describe(AchievementTitle(taskId), task, _ => AchievementText(taskId), data => data.GetAchievementIcon());
        if (Is("Goals_"))
            return Describe("[GOAL_COMPLETE_TITLE]", task, LocalizationUtility.Description, GoalIcon);
        if (Is("Event_"))
            return DescribeEvent(taskId, task);
        return Is("Season_")
            ? Describe("[SEASON_GOAL_COMPLETE_TITLE]", task, LocalizationUtility.Description, GoalIcon)
            : Describe("[DAILY_BOUNTY_COMPLETE_TITLE]", task, _ => TaskData.GetTaskName(taskId), BountyIcon);
    }

    static NotificationRequest Describe(
        string title, TaskData? task, Func<TaskData, string> text, Func<TaskData, string> icon) =>
        task == null
            ? new(title, Complete)
            : new(title, text(task), icon(task), Context: task.GetNotificationContext());

    NotificationRequest? DescribeEvent(string taskId, TaskData? task)
    {
        if (touchedTasks == null) return new("[TASK_COMPLETE_HEADER]", Complete);
        if (TakeProgress() is not { Completed: false } progress) return null;
        var data = DataManager<HolidayEventData>.Get(progress.HolidayEventId)
            ?? throw new KeyNotFoundException($"Unknown Holiday Event Id {progress.HolidayEventId}");
        return new(
            data.Title ?? "", StageText(task),
            AssetAddressUtility.AtlasedSpriteAddress(AssetAddressConstants.SA_HolidayEvent, "TierShield"),
            (data.GetTaskIndex(taskId) + 1).ToNumeral(), task?.GetNotificationContext() ?? GameNotificationContext.None);
    }

    /// <summary>The event whose next task is due; each one answers for one completed task.</summary>
    HolidayEventProgressResource? TakeProgress()
    {
        foreach (var id in touchedTasks!)
        {
            if (taken.Contains(id) || !member.TryGetHolidayEventProgressByTaskResourceId(id, out var progress)) continue;
            if (member.GetTaskByResourceId(progress.TaskResourceId) is not { } next || next.Count != 0 && !next.Completed) continue;
            taken.Add(id);
            return progress;
        }
        return null;
    }

    /// <summary>The title names the whole event, which goes on.</summary>
    static string StageText(TaskData? task) => task == null ? Complete : GameServices.Texts.GetText(
        "[N:_N]", GameServices.Texts.GetText("[TASK_COMPLETE_HEADER]"), LocalizationUtility.Description(task));

    static string AchievementTitle(string taskId) => GameServices.Texts.GetText(
        "[N:_N]", GameServices.Texts.GetText("[ACHIEVEMENT_UNLOCKED]"), GameServices.Texts.GetText(TaskData.GetTaskName(taskId)));

    static string AchievementText(string taskId) => TaskData.GetTaskDescription(taskId.ToUpperInvariant());

    static string GoalGroupIcon(string taskId) =>
        taskId.Split('_') is [_, _, var group, ..] ? AssetAddressUtility.GoalGroupIcon(group) : "";

    static string BountyIcon(TaskData task) => AssetAddressUtility.BountyIcon(task.IconFileBase);

    static string GoalIcon(TaskData task) => AssetAddressUtility.LocalAtlasedSpriteAddress(
        AssetAddressConstants.SA_LocalCommon, string.IsNullOrEmpty(task.RewardRecipeId) ? "goal_complete" : "goal_readytocollect");
}
