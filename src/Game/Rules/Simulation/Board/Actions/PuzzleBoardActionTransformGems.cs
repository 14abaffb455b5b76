/*
 * Changes the listed gems to a new type and records the outcome in NewColor and LockedGemIds.
 * Execute transforms through the board, reads back the colour, locks matches if LockMatches allows
 * it, and finally hands itself to the game.
 */
namespace Ostrevan;

public class PuzzleBoardActionTransformGems : PuzzleBoardAction
{
    [BlobPack] public int ActiveCharacterId;
    [BlobPack] public int[]? GemIdsToTransform;
    [BlobPack] public int TransformToType;
    [BlobPack] public bool KeepExistingGemLevels;
    [BlobPack] public int BigGemLevels;

    public List<int>? LockedGemIds;
    public GemColor NewColor = GemColor.None;

    public PuzzleBoardActionTransformGems()
    {
    }

    public PuzzleBoardActionTransformGems(
        int[]? gemIds, int newType, bool keepExistingGemLevels, int bigGemLevels, int activeCharacterId,
        PuzzleBoard board)
        : base(board)
    {
        GemIdsToTransform = gemIds;
        TransformToType = newType;
        KeepExistingGemLevels = keepExistingGemLevels;
        BigGemLevels = bigGemLevels;
        ActiveCharacterId = activeCharacterId;
    }

    /// <summary>Whether new matches are locked until the end of the turn.</summary>
    public virtual bool LockMatches => true;

    public override void Execute(PuzzleInstance instance, PuzzleGame puzzleGame, PuzzleBoard puzzleBoard)
    {
        var gemIds = GemIdsToTransform ?? [];
        puzzleBoard.TransformGemsToType(gemIds, TransformToType, KeepExistingGemLevels, BigGemLevels, null);
        // Read from the board after the change, and from the first id only; it stays None without
        // ids or when no gem is found there.
        if (gemIds.Length > 0) NewColor = puzzleBoard.GetGem(gemIds[0])?.Color ?? GemColor.None;
        // Must follow the transformation, since the new colours are what can form matches.
        if (LockMatches) LockedGemIds = puzzleBoard.LockMatchedGems();
        // Comes last because the game receives this action and can read both results from it.
        puzzleGame.OnGemsTransformed(this);
    }
}
