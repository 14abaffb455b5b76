namespace Ostrevan;

public class PuzzleBoardActionStartTurn : PuzzleBoardAction
{
    public int CharacterId;

    public PuzzleBoardActionStartTurn()
    {
    }

    public PuzzleBoardActionStartTurn(int characterId, PuzzleBoard board) : base(board) => CharacterId = characterId;

    public override void Execute(PuzzleInstance instance, PuzzleGame puzzleGame, PuzzleBoard puzzleBoard) =>
        throw new NotImplementedException();
}
