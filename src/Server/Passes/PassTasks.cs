namespace Ostrevan.Server.Passes;

/// <summary>The tasks that bring horns: some for a day, some for a week, some for as long as the pass lasts.</summary>
static class PassTasks
{
    const int TasksAtATime = 6;

    static readonly (string Context, Func<long, long> GetStart, int Days)[] tracks =
    [
        (Member.TASK_CONTEXT_QUEST_PASS_DAILY, GameVariables.GetLastDailyReset, 1),
        (Member.TASK_CONTEXT_QUEST_PASS_WEEKLY, date => GameVariables.GetLastWeeklyReset(date), 7),
        (Member.TASK_CONTEXT_QUEST_PASS_EPIC, GameVariables.GetLastBattlePassReset, 28),
    ];

    /// <summary>Those that the player has. Clients know rewards only by what they change.</summary>
    public static TaskData[][] Describe(Member member, Recipes recipes) => [.. tracks.Select(track =>
        (member.ActiveGoals.GetValueOrDefault(track.Context) ?? []).Select(task => task.GetTaskData()).OfType<TaskData>()
            .Select(task => Describe(task, recipes)).ToArray())];

    static TaskData Describe(TaskData task, Recipes recipes) => new()
    {
        Id = task.Id, Type = task.Type, Amount = task.Amount, Conditions = task.Conditions, LocalizationBase = task.LocalizationBase,
        IconFileBase = task.IconFileBase, Rewards = recipes.ChangesOf(task.RewardRecipeId),
    };

    public static IEnumerable<string?> FindRecipes() => tracks.SelectMany(track => Of(track.Context)).Select(task => task.RewardRecipeId);

    /// <summary>Those whose time is over make room for new ones.</summary>
    public static IEnumerable<ResourceChange> Renew(Member member, Arrival arrival)
    {
        foreach (var (context, getStart, days) in tracks)
        {
            var old = member.ActiveGoals.GetValueOrDefault(context) ?? [];
            if (old.Count > 0 && getStart(arrival.LastDay) == getStart(arrival.Today)) continue;
            foreach (var task in old) yield return new ChangeObjectRemove("Task", task.ResourceId);
            foreach (var task in Choose([.. Of(context)], getStart(arrival.Today) / TimeUtility.SECONDS_IN_DAY / days))
                yield return NewTask.Begin(0, task.Id!, context);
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

    /// <summary>All have their turn, so that no day asks for what the day before has asked for.</summary>
    static IEnumerable<TaskData> Choose(TaskData[] tasks, long turn) => Enumerable.Range(0, Math.Min(TasksAtATime, tasks.Length))
        .Select(place => tasks[(turn * TasksAtATime + place) % tasks.Length]);

    static IEnumerable<TaskData> Of(string context) =>
        TaskDataManager.Inst!.TaskTrackData!.GetValueOrDefault(context)?.Select(entry => entry.Data).OfType<TaskData>() ?? [];
}
