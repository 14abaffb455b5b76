namespace Ostrevan;

public class PuzzleBoardActionStartTurn : PuzzleBoardAction
{
    public int CharacterId;

    public PuzzleBoardActionStartTurn()
    {
    }

    public PuzzleBoardActionStartTurn(int characterId, PuzzleBoard board) : base(board) => CharacterId = characterId;

    public override void Execute(PuzzleInstance instance, PuzzleGame puzzleGame, PuzzleBoard puzzleBoard)
    {
        // The turn of a dead player does not start.
        var player = (puzzleGame as BattleGame)?.PlayerCharacter;
        if (player == null || player.CharacterId != CharacterId || !player.IsDead) puzzleGame.OnTurnStart(CharacterId);
    }
}
