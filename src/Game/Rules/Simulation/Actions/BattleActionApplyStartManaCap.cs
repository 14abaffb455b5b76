namespace Ostrevan;

public class BattleActionApplyStartManaCap(int characterId, BattleGame battleGame) : BattleAction(battleGame)
{
    public readonly int CharacterId = characterId;

    public override void Execute(BattleInstance battleInstance, BattleGame battleGame) =>
        throw new NotImplementedException();
}
