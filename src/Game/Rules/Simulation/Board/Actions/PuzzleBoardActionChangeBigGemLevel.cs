namespace Ostrevan;

public class PuzzleBoardActionChangeBigGemLevel : PuzzleBoardAction
{
    [BlobPack] public int[]? GemIds;

    /// <summary>For the display.</summary>
    [BlobPack] public int[]? OldGemLevels;

    [BlobPack] public int[]? BigGemLevels;

    public PuzzleBoardActionChangeBigGemLevel()
    {
    }

    public PuzzleBoardActionChangeBigGemLevel(
        int[]? gemIds, int[]? oldGemLevels, int[]? bigGemLevels, PuzzleBoard board)
        : base(board)
    {
        GemIds = gemIds;
        OldGemLevels = oldGemLevels;
        BigGemLevels = bigGemLevels;
    }

    public override void Execute(PuzzleInstance instance, PuzzleGame puzzleGame, PuzzleBoard puzzleBoard) =>
        puzzleBoard.SetBigGemLevels(GemIds, BigGemLevels);
}
