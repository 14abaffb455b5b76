namespace Ostrevan;

/// <summary>A board on which every character has a number of moves in its turn.</summary>
public class PuzzleBoardTurnBased : PuzzleBoard
{
    public PuzzleBoardTurnBased(PuzzleGame puzzleGame) : base(puzzleGame)
    {
    }

    public PuzzleBoardTurnBased(PuzzleGame puzzleGame, Data gameData) : base(puzzleGame, gameData)
    {
    }
}
