namespace Ostrevan;

public class PuzzleBoardActionNoPossibleMatches(PuzzleBoard board) : PuzzleBoardAction(board)
{
    public override void Execute(PuzzleInstance instance, PuzzleGame puzzleGame, PuzzleBoard puzzleBoard) =>
        puzzleGame.OnNoPossibleMatchesRemaining();
}
