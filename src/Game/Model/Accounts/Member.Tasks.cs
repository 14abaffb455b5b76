/*
 * Answers which tasks the player has and whether they are completed or collected, from two
 * sources: ActiveGoals, lists of tasks keyed by context, and a bit array per goal category, where
 * a set bit marks a finished goal. HasCompletedTaskId and HasCollectedTaskId try the bit first and
 * then the active tasks. GetCompletedGoalResourcesForCategory goes the other way and makes a task
 * out of each set bit; the achievement methods join these with the active tasks, filter them and
 * count.
 */
namespace Ostrevan;

// Tasks in their contexts, goals and achievements.
public partial class Member
{
    public const string TASK_CONTEXT_DAILY_GOALS = "DailyGoals";
    public const string TASK_CONTEXT_DAILY_BOUNTIES = "DailyBounties";
    public const string TASK_CONTEXT_QUEST_PASS_DAILY = "QuestPass_Daily";
    public const string TASK_CONTEXT_QUEST_PASS_WEEKLY = "QuestPass_Weekly";
    public const string TASK_CONTEXT_QUEST_PASS_EPIC = "QuestPass_Epic";
    public const string TASK_CONTEXT_HOLIDAY_EVENTS = "HolidayEvents";

    public static readonly string[] TASK_CONTEXT_QUEST_PASS_ALL =
        [TASK_CONTEXT_QUEST_PASS_DAILY, TASK_CONTEXT_QUEST_PASS_WEEKLY, TASK_CONTEXT_QUEST_PASS_EPIC];

    /// <summary>
    /// Null both for an unknown context and for a task that is not in it.
    /// </summary>
    public TaskResource? GetActiveTaskInContext(string taskContext, string taskId) =>
        ActiveGoals.GetValueOrDefault(taskContext)?.Find(task => task.TaskId == taskId);

    /// <summary>
    /// An index outside the list, negative ones included, gives null instead of an exception.
    /// </summary>
    public TaskResource? GetActiveTaskInContext(string taskContext, int index) =>
        ActiveGoals.GetValueOrDefault(taskContext)?.ElementAtOrDefault(index);

    /// <summary>
    /// Searches every context; if two hold the same id, the one enumerated first wins.
    /// </summary>
    public TaskResource? GetTaskByTaskId(string taskId) =>
        ActiveGoals.Values.SelectMany(tasks => tasks).FirstOrDefault(task => task.TaskId == taskId);

    public TaskIdGroupResource? GetAvailableTasksInContext(string taskContext) =>
        TaskIdGroups.GetValueOrDefault(taskContext);

    public bool HasCompletedTaskId(string taskId, string? taskContext)
    {
        // The flag counts only when the caller names the goal's own context. With null or another
        // context the answer comes from the active tasks.
        if (GetGoalContext(taskId) is { } context && context == taskContext && IsGoalFlagSet(taskId, context))
            return true;
        // The context is a preference, not a filter: a task that is not found there is still
        // looked up in all contexts.
        var task = string.IsNullOrEmpty(taskContext) ? null : GetActiveTaskInContext(taskContext, taskId);
        return (task ?? GetTaskByTaskId(taskId))?.Completed == true;
    }

    /// <summary>A goal whose flag is set counts as collected.</summary>
    public bool HasCollectedTaskId(string taskId)
    {
        // Takes the context from the id itself, so callers need not know it, and accepts either
        // the flag or the active task's own mark.
        if (GetGoalContext(taskId) is { } context
            && (IsGoalFlagSet(taskId, context) || GetActiveTaskInContext(context, taskId)?.Collected == true))
            return true;
        return GetTaskByTaskId(taskId)?.Collected == true;
    }

    /// <summary>"Goals_Battle" for "Goals_Battle_WinBattle10"; none for other tasks.</summary>
    static string? GetGoalContext(string taskId)
    {
        // More than two parts are needed, so a bare category such as "Goals_Battle" has no context
        // of its own.
        var parts = taskId.Split('_');
        return TaskDataManager.IsGoalsTask(taskId) && parts.Length > 2 ? $"{parts[0]}_{parts[1]}" : null;
    }

    /// <summary>
    /// The bit's position is the goal's ContextId, not its task id. An unknown task or a missing
    /// bit array counts as not set.
    /// </summary>
    bool IsGoalFlagSet(string taskId, string context) => TaskDataManager.GetTask(taskId) is { } goal
        && GetCompletedTaskBitArray(context)?.IsSet(goal.ContextId) == true;

    /// <summary>Adds a task outside the account for each goal that was completed in the category.</summary>
    public List<TaskResource> GetCompletedGoalResourcesForCategory(
        string category, List<TaskResource>? completedTaskList)
    {
        // A list passed in is extended in place and returned; null starts a new one. A category
        // that is not for goals adds nothing.
        var completed = completedTaskList ?? [];
        if (TaskDataManager.IsGoalsTask(category))
            GetCompletedTaskBitArray(category)?.GetSetIndicies(contextId =>
            {
                var goal = TaskDataManager.GetTaskFromContextId(category, contextId);
                // A bit for which no task can be created is skipped.
                if (TaskResource.CreateCompletedTaskResource(goal, category) is { } task)
                    completed.Add(task);
            });
        return completed;
    }

    public List<TaskResource> GetCompletedGoalResources()
    {
        List<TaskResource> completed = [];
        // Goes by the keys of ActiveGoals, so a category needs an entry there for its completed
        // goals to be found. Each call adds to the same list, hence the unused return value.
        foreach (var context in ActiveGoals.Keys)
            GetCompletedGoalResourcesForCategory(context, completed);
        return completed;
    }

    /// <summary>The goals, completed ones included, that are achievements of the platform.</summary>
    public List<TaskResource> GetAchievementResources() =>
        [.. GetCompletedGoalResources().Concat(ActiveGoals.Values.SelectMany(tasks => tasks))
            .Where(task => task.IsPlatformAchievement())];

    public void GetAchievementStats(out int completedAchievements, out int totalAchievements)
    {
        // Built once for both counts, since it walks all goals.
        var achievements = GetAchievementResources();
        completedAchievements = GetCompletedAchievementsCountInternal(achievements);
        totalAchievements = GetTotalAchievementsCountInternal(achievements);
    }

    public int GetCompletedAchievementsCount() => GetCompletedAchievementsCountInternal(GetAchievementResources());
    public int GetTotalAchievementsCount() => GetTotalAchievementsCountInternal(GetAchievementResources());

    /// <summary>
    /// A null list counts as 0, and null entries are passed over.
    /// </summary>
    public int GetCompletedAchievementsCountInternal(List<TaskResource>? achievements) =>
        achievements?.Count(task => task is { Completed: true }) ?? 0;

    public int GetTotalAchievementsCountInternal(List<TaskResource>? achievements) =>
        achievements?.Count(task => task != null) ?? 0;
}
