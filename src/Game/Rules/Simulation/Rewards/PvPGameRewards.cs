namespace Ostrevan;

public class PvPGameRewards : PuzzleGameRewards
{
    [BlobPack] public ChangeSet? PvPTourneyChanges;
    [BlobPack] public List<PuzzleGoalReward>? PvPTourneyGoalBonuses;

    public PvPGameRewards()
    {
    }

    /// <summary>Takes over the rewards of the battle and of levels gained, and no chests.</summary>
    public PvPGameRewards(
        ChangeSet? tourneyRewards, List<PuzzleGoalReward>? tourneyGoalBonuses, PuzzleGameRewards gameRewards)
        : this(tourneyRewards, tourneyGoalBonuses, gameRewards.BattleRewards, gameRewards.LevelUpRewards, null, null)
    {
    }

    public PvPGameRewards(
        ChangeSet? tourneyRewards, List<PuzzleGoalReward>? tourneyGoalBonuses, ChangeSet? battleRewards,
        ChangeSet? levelUpRewards, ChangeSet? storyChestContents, ChangeSet? merchantVaultRewards)
        : base(battleRewards, levelUpRewards, storyChestContents, merchantVaultRewards)
    {
        PvPTourneyChanges = tourneyRewards;
        PvPTourneyGoalBonuses = tourneyGoalBonuses;
    }
}
