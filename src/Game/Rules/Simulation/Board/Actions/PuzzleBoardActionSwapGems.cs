using System.Text;

namespace Ostrevan;

public class PuzzleBoardActionSwapGems : PuzzleBoardAction
{
    /// <summary>The gems that the swap has locked, because they now make a match.</summary>
    [BlobPack] public List<int>? LockedGemIds;

    public PuzzleBoard.SwapCode SwapResultCode;
    public bool EndTurn;

    public PuzzleBoardActionSwapGems()
    {
    }

    public PuzzleBoardActionSwapGems(
        int activeTurnCharacterId, PuzzleBoard board, Point originPoint, Point swapPoint)
        : base(board) =>
        throw new NotImplementedException();

    [BlobPack] public int ActiveTurnCharacterId { get; private set; }
    [BlobPack] public Point OriginPoint { get; private set; }
    [BlobPack] public Point SwapPoint { get; private set; }
    [BlobPack] public long ActionDateMs { get; private set; }

    public PuzzleBoard.MatchDirections GetDirection => throw new NotImplementedException();

    public override void Execute(PuzzleInstance instance, PuzzleGame puzzleGame, PuzzleBoard puzzleBoard) =>
        throw new NotImplementedException();

    public override void StringifyInner(int indent, StringBuilder text) => throw new NotImplementedException();
}
