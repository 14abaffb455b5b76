namespace Ostrevan;

public class BattleActionQueuePlayerEnemy : BattleAction
{
    [BlobPack] public PuzzleCharacter? EnemyCharacter;

    /// <summary>For the display.</summary>
    [BlobPack] public float CurrentChestStars = -1;

    public int PreviousEnemyCharacterId;

    public BattleActionQueuePlayerEnemy()
    {
    }

    /// <param name="enemyCharacter">Copied.</param>
    public BattleActionQueuePlayerEnemy(
        PuzzleCharacter enemyCharacter, BattleGame battleGame, float currentChestStars)
        : base(battleGame) =>
        throw new NotImplementedException();

    public override void Execute(BattleInstance battleInstance, BattleGame battleGame) =>
        throw new NotImplementedException();
}
