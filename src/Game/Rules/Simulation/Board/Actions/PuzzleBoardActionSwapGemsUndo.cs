/*
 * Undoes the latest swap on a board and keeps the result for the display. Execute lets the board
 * do the undoing, then turns the returned move round: its swap cell becomes the start and its
 * origin the target. If there was nothing to undo, the points and UnlockedGemIds keep their former
 * values.
 */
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

    public override void Execute(PuzzleInstance instance, PuzzleGame puzzleGame, PuzzleBoard puzzleBoard)
    {
        if (puzzleBoard is PuzzleBoardTimed)
            throw new InvalidOperationException("Cannot undo moves in Timed Puzzle boards!");
        puzzleBoard.UndoLastSwap(out var undone, out var lockedGemIds);
        LockedGemIds = lockedGemIds;
        if (undone == null) return;
        OriginPoint = undone.SwapPoint;
        SwapPoint = undone.OriginPoint;
        // Starts from the ids recorded with the undone move plus its origin cell; the next line
        // takes out those the board reports as locked after the undo.
        UnlockedGemIds = [.. undone.LockedGemIds ?? [], puzzleBoard.GetGemId(undone.OriginPoint)];
        foreach (var id in lockedGemIds ?? []) UnlockedGemIds.Remove(id);
    }
}
