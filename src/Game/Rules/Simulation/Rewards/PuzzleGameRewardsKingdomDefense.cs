namespace Ostrevan;

public class PuzzleGameRewardsKingdomDefense : PuzzleGameRewards
{
    [BlobPack] public int PlayerDamageDone;
    [BlobPack] public int TotalDamageDone;

    public PuzzleGameRewardsKingdomDefense()
    {
    }

    public PuzzleGameRewardsKingdomDefense(
        int playerDamageDone, int totalDamageDone, ChangeSet? mainRewards, ChangeSet? levelUpRewards,
        ChangeSet? storyChestContents, ChangeSet? merchantVaultRewards)
        : base(mainRewards, levelUpRewards, storyChestContents, merchantVaultRewards)
    {
        PlayerDamageDone = playerDamageDone;
        TotalDamageDone = totalDamageDone;
    }
}
