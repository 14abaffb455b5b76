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

    public void RecordBoardState(PuzzleGemData?[,] boardGems)
    {
        BoardState = new PuzzleGemData?[boardGems.GetLength(0), boardGems.GetLength(1)];
        for (var x = 0; x < boardGems.GetLength(0); x++)
            for (var y = 0; y < boardGems.GetLength(1); y++)
                BoardState[x, y] = boardGems[x, y] is { } gem ? new PuzzleGemData(gem) : null;
    }

    public override void Execute(PuzzleInstance instance, PuzzleGame puzzleGame, PuzzleBoard puzzleBoard)
    {
        if (puzzleBoard.ShuffleBoard(null)) RecordBoardState(puzzleBoard.BoardGems);
        else instance.QueueAction(new PuzzleBoardActionNoPossibleMatches(puzzleBoard));
    }
}
