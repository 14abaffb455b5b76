namespace Ostrevan;

/// <summary>What the server grants at the end of a puzzle game.</summary>
[BlobPack]
public class PuzzleGameRewards
{
    [BlobPack] public ChangeSet? BattleRewards;
    [BlobPack] public ChangeSet? LevelUpRewards;
    [BlobPack] public ChangeSet? ChestRewards;
    [BlobPack] public ChangeSet? MerchantVaultRewards;

    public PuzzleGameRewards()
    {
    }

    public PuzzleGameRewards(
        ChangeSet? battleRewards, ChangeSet? levelUpRewards, ChangeSet? chestRewards, ChangeSet? merchantVaultRewards)
    {
        BattleRewards = battleRewards;
        LevelUpRewards = levelUpRewards;
        ChestRewards = chestRewards;
        MerchantVaultRewards = merchantVaultRewards;
    }
}
