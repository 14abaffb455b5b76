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
        : base(battleGame)
    {
        EnemyCharacter = enemyCharacter.DeepCopy();
        CurrentChestStars = currentChestStars;
    }

    public override void Execute(BattleInstance battleInstance, BattleGame battleGame)
    {
        var enemyId = battleInstance.GetCharacter(EnemyCharacter!.CharacterId).CharacterId;
        if (battleGame.EnemyCharacter.CharacterId == enemyId)
            throw new InvalidOperationException("enemy already set???");
        PreviousEnemyCharacterId = battleInstance.MemberEnemyCharacterIds.GetValueOrDefault(battleGame.MemberId);
        if (PreviousEnemyCharacterId == enemyId)
            throw new InvalidOperationException("enemy already set as previous???");
        battleGame.QueuedEnemyCharacters.Add(EnemyCharacter);
    }
}
