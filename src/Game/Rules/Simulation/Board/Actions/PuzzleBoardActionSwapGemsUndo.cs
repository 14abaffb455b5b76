namespace Ostrevan;

public class PuzzleBoardActionSwapGemsUndo : PuzzleBoardAction
{
    public List<int>? UnlockedGemIds;

    /// <summary>The way back, for the display.</summary>
    public Point OriginPoint;
    public Point SwapPoint;

    public PuzzleBoardActionSwapGemsUndo()
    {
    }

    public PuzzleBoardActionSwapGemsUndo(PuzzleBoard board) : base(board)
    {
    }

    public List<int>? LockedGemIds { get; private set; }

    public override void Execute(PuzzleInstance instance, PuzzleGame puzzleGame, PuzzleBoard puzzleBoard) =>
        throw new NotImplementedException();
}
