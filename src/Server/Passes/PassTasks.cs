namespace Ostrevan.Server.Passes;

/// <summary>The tasks that bring horns: some for a day, some for a week, some for as long as the pass lasts.</summary>
static class PassTasks
{
    static readonly (string Context, Func<long, long> GetStart)[] tracks =
    [
        (Member.TASK_CONTEXT_QUEST_PASS_DAILY, GameVariables.GetLastDailyReset),
        (Member.TASK_CONTEXT_QUEST_PASS_WEEKLY, date => GameVariables.GetLastWeeklyReset(date)),
        (Member.TASK_CONTEXT_QUEST_PASS_EPIC, GameVariables.GetLastBattlePassReset),
    ];

    /// <summary>Clients know rewards only by what they change.</summary>
    public static TaskData[][] Describe(Recipes recipes) => [.. tracks.Select(track => Of(track.Context).Select(task => new TaskData
    {
        Id = task.Id, Type = task.Type, Amount = task.Amount, Conditions = task.Conditions, LocalizationBase = task.LocalizationBase,
        IconFileBase = task.IconFileBase, Rewards = recipes.ChangesOf(task.RewardRecipeId),
    }).ToArray())];

    public static IEnumerable<string?> FindRecipes() => tracks.SelectMany(track => Of(track.Context)).Select(task => task.RewardRecipeId);

    /// <summary>Those whose time is over make room for new ones.</summary>
    public static IEnumerable<ResourceChange> Renew(Member member, Arrival arrival)
    {
        foreach (var (context, getStart) in tracks)
        {
            var old = member.ActiveGoals.GetValueOrDefault(context) ?? [];
            if (old.Count > 0 && getStart(arrival.LastDay) == getStart(arrival.Today)) continue;
            foreach (var task in old) yield return new ChangeObjectRemove("Task", task.ResourceId);
            foreach (var task in Of(context)) yield return NewTask.Begin(0, task.Id!, context);
        }
    }

    /// <summary>Nobody has to collect these rewards. They go to the pass that the player sees, also when a new one has begun
    /// meanwhile.</summary>
    public static IEnumerable<ResourceChange> Pay(Member member, TaskData task, Recipes recipes)
    {
        var rewards = recipes.ChangesOf(task.RewardRecipeId);
        foreach (var pass in rewards.OfType<ChangeNavigateBattlePass>()) pass.Date = member.LastResetDate;
        return rewards;
    }

    static IEnumerable<TaskData> Of(string context) =>
        TaskDataManager.Inst!.TaskTrackData!.GetValueOrDefault(context)?.Select(entry => entry.Data).OfType<TaskData>() ?? [];
}
