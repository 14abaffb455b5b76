namespace Ostrevan.Client;

/// <summary>How far a quest pass can still come before it ends.</summary>
static class PassReach
{
    static readonly int horns = ResourceCache.TypeHash[Constants.RewardTypes.Horn];

    /// <summary>For those who do every task that there is still time for.</summary>
    /// <param name="tasks">By kind: for a day, for a week, and for as long as the pass lasts.</param>
    public static int FindLevel(BattlePassResource pass, TaskData[][] tasks, Member member)
    {
        var now = member.GetDate();
        var end = GameVariables.GetNextBattlePassReset(pass.Date);
        int[] renewals = [Chances.CountNewDays(now, end), Chances.CountNewWeeks(now, end), 0];
        var reached = pass.Horns + tasks.Select((kind, i) =>
            kind.Where(task => CanBeDone(task, member)).Sum(HornsOf) + renewals[i] * kind.Sum(HornsOf)).Sum();
        return Math.Min(reached / GameVariables.Inst.HornsPerBattlePassLevel, GameVariables.Inst.MaxBattlePassLevel);
    }

    static bool CanBeDone(TaskData task, Member member) => Member.TASK_CONTEXT_QUEST_PASS_ALL.Any(context =>
        member.ActiveGoals.GetValueOrDefault(context)?.Exists(open => open.TaskId == task.Id && !open.Completed
            && Chances.TellTooLate(task, open, member, QuestPassTaskPanel.FindEnd(context, member.GetDate())) == null) == true);

    static int HornsOf(TaskData task) =>
        (task.Rewards ?? []).GetResourceRewardChanges().Where(reward => reward.GetResourceHash() == horns)
            .Sum(reward => reward.GetAmount());
}
