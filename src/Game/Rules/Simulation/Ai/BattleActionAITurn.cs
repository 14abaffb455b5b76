namespace Ostrevan;

/// <summary>One step of an enemy's turn: its script decides.</summary>
public class BattleActionAITurn : BattleAction
{
    public int CharacterId;
    public bool CanCastSpell;

    public BattleActionAITurn()
    {
    }

    public BattleActionAITurn(int characterId, BattleGame battleGame, bool canCastSpell) : base(battleGame)
    {
        CharacterId = characterId;
        CanCastSpell = canCastSpell;
    }

    public override void Execute(BattleInstance battleInstance, BattleGame battleGame)
    {
        var character = battleGame.GetCharacter(CharacterId)
            ?? throw new InvalidOperationException(
                $"Character {CharacterId} is null for game {battleGame.PuzzleGameId}");
        if (character.IsDead) return;
        var opponent = battleGame.GetOpponentForCharacter(CharacterId)
            ?? throw new InvalidOperationException(
                $"No Opponent Character for Character {CharacterId} in game {battleGame.PuzzleGameId}");

        var board = battleGame.PuzzleBoard;
        if (opponent.IsDead) board.UseAIAction(CharacterId, board.MoveCounters[CharacterId], 0);
        else if (!board.ShouldTurnEnd(CharacterId, ignoreHasPotentialMatch: false)
                 && character.InvokeOnDoTurn(opponent.CharacterId) == false
                 && !board.ShouldTurnEnd(CharacterId, ignoreHasPotentialMatch: false))
        {
            battleInstance.QueueAction(new BattleActionAITurn(CharacterId, battleGame, canCastSpell: false));
            return;
        }

        character.InvokeOnPostDoTurn(opponent.CharacterId);
        if (!character.IsDead) battleInstance.QueueAction(new PuzzleBoardActionEndTurn(CharacterId, board));
    }
}
