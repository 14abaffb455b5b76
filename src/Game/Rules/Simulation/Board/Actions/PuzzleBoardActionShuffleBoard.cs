namespace Ostrevan;

public class PuzzleBoardActionShuffleBoard : PuzzleBoardAction
{
    /// <summary>The board after the shuffle.</summary>
    public PuzzleGemData?[,]? BoardState;

    public PuzzleBoardActionShuffleBoard()
    {
    }

    public PuzzleBoardActionShuffleBoard(PuzzleBoard board) : base(board)
    {
    }

    public void RecordBoardState(PuzzleGemData?[,] boardGems) => throw new NotImplementedException();

    public override void Execute(PuzzleInstance instance, PuzzleGame puzzleGame, PuzzleBoard puzzleBoard) =>
        throw new NotImplementedException();
}
