namespace Ostrevan.Client;

/// <summary>How often something that there is only so much of each day can still be done, until it ends.</summary>
static class Chances
{
    /// <param name="left">For today.</param>
    public static int Count(int left, int perDay, long now, long end) => left + perDay * CountNewDays(now, end);

    /// <summary>Those that begin before the end.</summary>
    public static int CountNewDays(long now, long end) => CountTurns(GameVariables.GetNextDailyReset(now), end, TimeUtility.SECONDS_IN_DAY);

    public static int CountNewWeeks(long now, long end) =>
        CountTurns(GameVariables.GetNextWeeklyReset(now), end, TimeUtility.SECONDS_IN_WEEK);

    static int CountTurns(long next, long end, int period) => next >= end ? 0 : (int)((end - 1 - next) / period) + 1;

    /// <summary>What the task asks for, and whether it is too late for that.</summary>
    public static string Describe(TaskData task, TaskResource? progress, Member member, long end)
    {
        var text = task.Description();
        return TellTooLate(task, progress, member, end) is { } reason ? $"{text} {reason}" : text;
    }

    /// <summary>None while the player can still finish it in time.</summary>
    public static string? TellTooLate(TaskData task, TaskResource? progress, Member member, long end) =>
        FindTooFew(task, progress, member, end) is { } left ? "[ONLY_N_LEFT]".Localize(left) : null;

    /// <summary>Whether the player can go on with it today, and still finish it in time.</summary>
    public static bool IsOpen(TaskData task, TaskResource progress, Member member, long end) =>
        Find(task, member, end: member.GetDate()) != 0 && FindTooFew(task, progress, member, end) == null;

    /// <summary>None when there are enough, and after the end, when no more are to come.</summary>
    static int? FindTooFew(TaskData task, TaskResource? progress, Member member, long end) =>
        member.GetDate() < end && progress is { Completed: false } && Find(task, member, end) is { } left
            && left < task.Amount - progress.Count ? left : null;

    /// <summary>None for what can be done at any time. So can a season's battles: without energy they only pay less.</summary>
    static int? Find(TaskData task, Member member, long end)
    {
        if (task.Type != TaskData.TYPE_COMPLETE_CHALLENGES) return null;
        var challenges = member.DailyBattles.FindAll(challenge => challenge.IsValid());
        return Count(
            challenges.Count(challenge => challenge.State == DailyBattleState.Available), challenges.Count, member.GetDate(), end);
    }
}
