namespace Ostrevan.Server.Accounts;

/// <summary>Counts what was done on all that the player can still collect.</summary>
sealed class TaskCounter(Member member, Recipes recipes) : TaskTally(FindOpen(member))
{
    /// <summary>The changes, and the ids of the tasks that are complete with them.</summary>
    public (ResourceChange[] Changes, string[] Completed) Finish()
    {
        var changed = Counts.Where(entry => entry.Value != entry.Key.Count).ToArray();
        var done = changed.Where(entry => !entry.Key.Completed && IsDone(entry.Key, entry.Value)).Select(entry => entry.Key).ToArray();
        var horns = done.Where(IsOfQuestPass).SelectMany(task => PassTasks.Pay(member, task.GetTaskData()!, recipes));
        return ([.. changed.Select(entry => Note(entry.Key, entry.Value)), .. horns], [.. done.Select(task => task.TaskId)]);
    }

    /// <summary>The goals of seasons and events that are over only wait for their end. A holiday that comes again has the same tasks.
    /// </summary>
    static IEnumerable<TaskResource> FindOpen(Member member)
    {
        var season = SeasonDataManager.GetActiveSeason(member.GetDate())?.GoalGroupContext;
        var holidays = HolidayEventDataManager.GetActiveHolidayEvents(member.GetDate()) ?? [];
        return member.ActiveGoals.Where(goals => goals.Key == season || !TaskDataManager.IsSeasonTask(goals.Key))
            .SelectMany(goals => goals.Value).Where(task => task.Context != Member.TASK_CONTEXT_HOLIDAY_EVENTS
                || Array.Exists(holidays, holiday => member.GetHolidayEventProgressById(holiday.Id)?.TaskResourceId == task.ResourceId));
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
