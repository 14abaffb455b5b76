namespace Ostrevan;

public class BattleActionSetPlayerEnemy : BattleAction
{
    public int PreviousEnemyCharacterId;

    public BattleActionSetPlayerEnemy()
    {
    }

    public BattleActionSetPlayerEnemy(BattleGame battleGame) : base(battleGame)
    {
    }

    public PuzzleCharacter? EnemyCharacter { get; private set; }

    public override void Execute(BattleInstance battleInstance, BattleGame battleGame) =>
        throw new NotImplementedException();
}
