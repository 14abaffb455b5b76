namespace Ostrevan;

public class BattleActionSetPlayerEnemyComplete : BattleAction
{
    public BattleActionSetPlayerEnemyComplete()
    {
    }

    public BattleActionSetPlayerEnemyComplete(BattleGame battleGame) : base(battleGame)
    {
    }

    public override void Execute(BattleInstance battleInstance, BattleGame battleGame) =>
        throw new NotImplementedException();
}
