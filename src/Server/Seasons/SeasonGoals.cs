using static Ostrevan.TaskData;

namespace Ostrevan.Server.Seasons;

/// <summary>Pays for the goals of a season. A pass that is bought later pays its share of those that were collected before.</summary>
sealed class SeasonGoals(PlayedSeason season, Recipes recipes)
{
    public static IEnumerable<TaskData> Of(SeasonData season) =>
        TaskDataManager.Inst!.TaskTrackData!.GetValueOrDefault(season.GoalGroupContext)?.Select(entry => entry.Data).OfType<TaskData>()
            ?? [];

    public IEnumerable<ResourceChange> Collect(long goalId)
    {
        var goal = season.Goals.Find(goal => goal.ResourceId == goalId);
        if (goal == null || FindRewards(goal) is not { Length: > 0 } rewards) throw new RefusedException("[ERROR]");
        return [.. rewards, .. Note(goal)];
    }

    /// <summary>What is due for a goal has been paid.</summary>
    public IEnumerable<ResourceChange> Note(TaskResource goal)
    {
        var task = goal.GetTaskData()!;
        var progress = season.Progress;
        var pass = season.Progress.SeasonPass!;
        List<ResourceChange> paid = [];
        if (progress.CanCollectGoldPassBonusRewards(task.ContextId))
            paid.Add(new ChangeBitArrayFlagAdd("CollectedFlagsPremium", task.ContextId));
        if (progress.CanCollectPlatinumPassBonusRewards(task.ContextId))
            paid.Add(new ChangeBitArrayFlagAdd("CollectedFlagsPremiumDoubled", task.ContextId));
        return
        [
            new ChangeNavigate(goal.ResourceId, new ChangeIntFlagAdd("ProgressFlags", TaskResource.ProgressFlag_Collected)),
            .. paid.Count > 0 ? [new ChangeNavigate(progress.ResourceId, new ChangeNavigate(pass.ResourceId, [.. paid]))]
                : Array.Empty<ResourceChange>(),
            .. goal.Collected ? [] : (task.NextTasks ?? []).Select(next => Begin(next, goal)),
        ];
    }

    /// <summary>What is still due for a goal; nothing for one that is not reached.</summary>
    public ResourceChange[] FindRewards(TaskResource goal)
    {
        if (!goal.Completed || goal.GetTaskData() is not { } task) return [];
        var share = season.Progress.GetDueGoalShare(task.ContextId, goal.Collected);
        if (share <= 0) return [];
        var rewards = recipes.ChangesOf(task.RewardRecipeId);
        ResourceUtility.MultiplyResourceChanges(share, rewards);
        return rewards;
    }

    /// <summary>It begins with what is true already.</summary>
    ChangeObjectAdd Begin(TaskData next, TaskResource before)
    {
        var count = next.Type == TYPE_COMPLETE_QUEST
            ? next.Conditions?.GetValueOrDefault(CONDITION_QUEST_ID) is { Int: var quest } && season.Quest.HasTold(quest) ? 1 : 0
            : NewTask.FindCount(next, before);
        return NewTask.Begin(0, next, season.Data.GoalGroupContext, count);
    }
}
