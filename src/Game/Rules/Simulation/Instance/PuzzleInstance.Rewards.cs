namespace Ostrevan;

// What a finished encounter has brought, for the result screens.
public partial class PuzzleInstance
{
    public IReadOnlyList<ResourceChange>? GameRewards { get; private set; }
    public IReadOnlyList<ResourceChange>? LevelUpRewards { get; private set; }
    public IReadOnlyList<ResourceChange>? ChestRewards { get; private set; }
    public IReadOnlyList<ResourceChange>? MerchantVaultRewards { get; private set; }
    public IReadOnlyList<ResourceChange>? PvPTourneyChanges { get; private set; }
    public IReadOnlyList<PuzzleGoalReward>? PuzzleGoalRewards { get; private set; }

    public virtual void RegisterGameRewards(PuzzleGameRewards rewards)
    {
        var tourney = rewards as PvPGameRewards;
        RegisterGameRewards(
            rewards.BattleRewards!.Changes, rewards.LevelUpRewards?.Changes, rewards.ChestRewards?.Changes,
            rewards.MerchantVaultRewards?.Changes, tourney?.PvPTourneyChanges?.Changes,
            tourney?.PvPTourneyGoalBonuses);
    }

    public void RegisterGameRewards(
        IReadOnlyList<ResourceChange> rewards, IReadOnlyList<ResourceChange>? levelUpRewards,
        IReadOnlyList<ResourceChange>? chestRewards, IReadOnlyList<ResourceChange>? merchantVaultRewards,
        IReadOnlyList<ResourceChange>? tourneyChanges, IReadOnlyList<PuzzleGoalReward>? goalRewards)
    {
        GameRewards = rewards;
        LevelUpRewards = levelUpRewards;
        ChestRewards = chestRewards;
        MerchantVaultRewards = merchantVaultRewards;
        PvPTourneyChanges = tourneyChanges;
        PuzzleGoalRewards = goalRewards;
    }
}
