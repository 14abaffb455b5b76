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

    public override void Execute(BattleInstance battleInstance, BattleGame battleGame) =>
        throw new NotImplementedException();
}
