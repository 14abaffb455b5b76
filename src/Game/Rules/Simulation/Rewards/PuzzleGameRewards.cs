namespace Ostrevan;

/// <summary>What the server grants at the end of a puzzle game.</summary>
[BlobPack]
public class PuzzleGameRewards
{
    static readonly Dictionary<int, Func<PuzzleGameRewards>> kinds = new()
    {
        [Crypto.DumbHash(typeof(PuzzleGameRewards))] = () => new(),
        [Crypto.DumbHash(typeof(PuzzleGameRewardsLiveEvent))] = () => new PuzzleGameRewardsLiveEvent(),
        [Crypto.DumbHash(typeof(PuzzleGameRewardsKingdomDefense))] = () => new PuzzleGameRewardsKingdomDefense(),
        [Crypto.DumbHash(typeof(PvPGameRewards))] = () => new PvPGameRewards(),
    };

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

    /// <summary>A stored battle keeps the rewards of any mode.</summary>
    public static PuzzleGameRewards BlobPackCreate(int typeHash) =>
        kinds.TryGetValue(typeHash, out var create) ? create() : throw new BlobException($"There are no rewards of the class {typeHash}.");
}
