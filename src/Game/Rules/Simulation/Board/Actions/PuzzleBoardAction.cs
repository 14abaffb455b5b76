namespace Ostrevan;

/// <summary>An action on the board of one game.</summary>
public abstract class PuzzleBoardAction : PuzzleGameAction
{
    protected PuzzleBoardAction()
    {
    }

    protected PuzzleBoardAction(PuzzleBoard board) : base(board.PuzzleGame)
    {
    }

    public override void Execute(PuzzleInstance instance, PuzzleGame puzzleGame) =>
        Execute(instance, puzzleGame, puzzleGame.PuzzleBoard);

    public abstract void Execute(PuzzleInstance instance, PuzzleGame puzzleGame, PuzzleBoard puzzleBoard);
}
