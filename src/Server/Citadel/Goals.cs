namespace Ostrevan.Server.Citadel;

/// <summary>The goals and achievements that a player has always before them. Each begins with what is true already.</summary>
sealed class Goals(Member member, Recipes recipes)
{
    public static IEnumerable<string> Contexts => TaskDataManager.Inst!.TaskTrackData!.Keys.Where(
        context => TaskDataManager.IsGoalsTask(context) || context == Member.TASK_CONTEXT_ACHIEVEMENTS);

    /// <summary>Those that wait for no other one, and that the player has never had. A track may have grown since its end was reached.
    /// </summary>
    public IEnumerable<ResourceChange> FindMissing() => Begin(
        from context in Contexts
        from task in TaskDataManager.GetTasks(context)!
        where member.GetTaskByTaskId(task.Data.Id!) == null && !member.HasCollectedTaskId(task.Data.Id!)
            && (task.Data.PreviousTask is not { } previous || member.HasCollectedTaskId(previous.Id!))
        select TaskResource.CreateComingTaskResource(task.Data, context),
        task => task.PreviousTask is { } previous ? NewTask.FindCount(task, TaskResource.CreateCompletedTaskResource(previous, "")!) : 0);

    /// <summary>An achievement stays as a reminder; in place of a goal comes the next one.</summary>
    public IEnumerable<ResourceChange> Collect(long id)
    {
        var task = member.ActiveGoals.Values.SelectMany(tasks => tasks).FirstOrDefault(task => task.ResourceId == id);
        if (task is not { InProgress: true, IsReadyToCollect: true } || !Contexts.Contains(task.Context)
            || task.GetTaskData() is not { } data)
            throw new RefusedException("[ERROR_OUT_OF_DATE]");
        var rewards = recipes.ChangesOf(data.RewardRecipeId);
        if (task.Context == Member.TASK_CONTEXT_ACHIEVEMENTS)
            return [.. rewards, new ChangeNavigate(id, new ChangeIntFlagAdd("ProgressFlags", TaskResource.ProgressFlag_Collected))];
        return
        [
            .. rewards, new ChangeBitArrayFlagAdd(ResourceCache.CompletedTaskContextId(task.Context), data.ContextId),
            new ChangeObjectRemove(id),
            .. Begin((data.NextTasks ?? []).Select(next => TaskResource.CreateComingTaskResource(next, task.Context)),
                next => NewTask.FindCount(next, task)),
        ];
    }

    /// <param name="countBefore">For what is done, not reached.</param>
    IEnumerable<ResourceChange> Begin(IEnumerable<TaskResource> coming, Func<TaskData, int> countBefore)
    {
        var tasks = coming.ToArray();
        var counter = new TaskTally(tasks);
        Attainments.CountAll(counter, member);
        return tasks.Select(task => (task.Context, Data: task.GetTaskData()!, Reached: counter.CountOf(task))).Select(task =>
            NewTask.Begin(0, task.Data, task.Context, Attainments.Covers(task.Data) ? task.Reached : countBefore(task.Data)));
    }
}
