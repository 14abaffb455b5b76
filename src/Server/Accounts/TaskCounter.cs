namespace Ostrevan.Server.Accounts;

/// <summary>Counts on a player's tasks what was done.</summary>
sealed class TaskCounter(Member member, Recipes recipes)
{
    readonly Dictionary<TaskResource, int> counts = [];

    /// <summary>All that the player can still collect, unless it is about others.</summary>
    public IEnumerable<TaskResource> Tasks { private get; init; } = FindOpen(member);

    /// <summary>Tests one condition of a task; a condition that nobody tests does not hold.</summary>
    public readonly record struct Fact(string Condition, Predicate<TaskData.ConditionPair> Holds);

    public void Add(string type, int amount, params Fact[] facts) => Count(type, facts, count => count + amount);

    /// <summary>For what is reached, not done.</summary>
    public void Reach(string type, int value, params Fact[] facts) => Count(type, facts, count => Math.Max(count, value));

    public int CountOf(TaskResource task) => counts.GetValueOrDefault(task, task.Count);

    /// <summary>The changes, and the ids of the tasks that are complete with them.</summary>
    public (ResourceChange[] Changes, string[] Completed) Finish()
    {
        var changed = counts.Where(entry => entry.Value != entry.Key.Count).ToArray();
        var done = changed.Where(entry => IsDone(entry.Key, entry.Value)).Select(entry => entry.Key).ToArray();
        var horns = done.Where(IsOfQuestPass).SelectMany(task => PassTasks.Pay(member, task.GetTaskData()!, recipes));
        return ([.. changed.Select(entry => Note(entry.Key, entry.Value)), .. horns], [.. done.Select(task => task.TaskId)]);
    }

    /// <summary>The goals of seasons and events that are over only wait for their end.</summary>
    static IEnumerable<TaskResource> FindOpen(Member member)
    {
        var season = SeasonDataManager.GetActiveSeason(member.GetDate())?.GoalGroupContext;
        var holidays = HolidayEventDataManager.GetActiveHolidayEvents(member.GetDate()) ?? [];
        return member.ActiveGoals.Where(goals => goals.Key == season || !TaskDataManager.IsSeasonTask(goals.Key))
            .SelectMany(goals => goals.Value).Where(task => task.Context != Member.TASK_CONTEXT_HOLIDAY_EVENTS
                || Array.Exists(holidays, holiday => holiday.TaskIds!.Contains(task.TaskId)));
    }

    void Count(string type, Fact[] facts, Func<int, int> next)
    {
        foreach (var task in Tasks)
        {
            if (!task.InProgress || task.Completed || task.GetTaskData() is not { } data || data.Type != type) continue;
            if (data.Conditions?.All(condition =>
                Array.Exists(facts, fact => fact.Condition == condition.Key && fact.Holds(condition.Value))) == false) continue;
            counts[task] = Math.Min(data.Amount, next(CountOf(task)));
        }
    }

    static bool IsDone(TaskResource task, int count) => count >= task.GetTaskData()!.Amount;

    ResourceChange Note(TaskResource task, int count) =>
        new ChangeNavigate(task.ResourceId, !IsDone(task, count) ? [new ChangeIntSet("Count", count)]
            : FindNextOfEvent(task) is { } next ? [new ChangeStringSet("TaskId", next), new ChangeIntSet("Count", 0)]
            : [new ChangeIntSet("Count", count), new ChangeIntSet("ProgressFlags", GetDoneFlags(task))]);

    static int GetDoneFlags(TaskResource task) =>
        TaskResource.ProgressFlag_InProgress | TaskResource.ProgressFlag_Complete
            | (IsOfQuestPass(task) ? TaskResource.ProgressFlag_Collected : 0);

    static bool IsOfQuestPass(TaskResource task) => TaskDataManager.IsQuestPassTask(task.Context);

    /// <summary>An event has one record for all of its tasks, one after the other.</summary>
    string? FindNextOfEvent(TaskResource task) =>
        member.TryGetHolidayEventProgressByTaskResourceId(task.ResourceId, out var progress)
            && DataManager<HolidayEventData>.Get(progress.HolidayEventId) is { TaskIds: { } tasks }
            ? tasks.ElementAtOrDefault(Array.IndexOf(tasks, task.TaskId) + 1) : null;
}
