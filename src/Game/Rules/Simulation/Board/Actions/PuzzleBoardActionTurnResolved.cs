/*
 * Tells the game, when its place among the actions comes, that the character's turn is resolved.
 */
namespace Ostrevan;

public class PuzzleBoardActionTurnResolved(int characterId, PuzzleBoard board) : PuzzleBoardAction(board)
{
    public readonly int CharacterId = characterId;

    public override void Execute(PuzzleInstance instance, PuzzleGame puzzleGame, PuzzleBoard puzzleBoard) =>
        puzzleGame.OnTurnResolved(CharacterId);
}
