namespace Ostrevan.Server.Events;

/// <summary>A player's part in one live event, which may have ended.</summary>
sealed class PlayedLiveEvent(Member member, LiveEventData data)
{
    public Member Member => member;
    public LiveEventData Data => data;
    public bool IsRunning => data.StartDate <= member.GetDate() && member.GetDate() < data.EndDate;
    public LiveEventProgressResource Progress =>
        member.GetLiveEventProgress(data.EventId) ?? throw new RefusedException("[ERROR_EVENT_HAS_FINISHED]");

    public int Tier => GameVariables.Inst.LiveEvent.FindTier(member, data);

    public LiveEventData.Rewards Rewards => data.RewardsPerTier!.ClampedGet(Tier);

    /// <summary>The last reward that a score is enough for; −1 for none.</summary>
    public int FindReward(int score) => Array.FindLastIndex(Rewards.Scores!, needed => needed <= score);

    /// <summary>What was earned and not taken, besides the prize of a rank.</summary>
    public IEnumerable<ResourceChange> FindOwed(Recipes recipes)
    {
        var collected = Progress.CollectedRewardTier;
        var earned = FindReward(Progress.Score);
        return Rewards.ChestRecipes!.Take(earned + 1).Skip(collected + 1).SelectMany(recipes.ChangesOf);
    }

    public ChangeNavigate Change(params ResourceChange[] changes) => new(Progress.ResourceId, changes);
}
