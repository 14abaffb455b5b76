namespace Ostrevan;

/// <summary>Brings the next enemy that waits.</summary>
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

    public override void Execute(BattleInstance battleInstance, BattleGame battleGame)
    {
        if (battleGame.QueuedEnemyCharacters.Count == 0) throw new InvalidOperationException("no enemy queued!");
        EnemyCharacter = battleGame.QueuedEnemyCharacters[0];
        battleGame.QueuedEnemyCharacters.RemoveAt(0);

        var enemyId = EnemyCharacter.CharacterId;
        PreviousEnemyCharacterId = battleInstance.MemberEnemyCharacterIds.GetValueOrDefault(battleGame.MemberId);
        if (battleGame.EnemyCharacter.CharacterId == enemyId || PreviousEnemyCharacterId == enemyId)
            throw new InvalidOperationException("enemy already set???");

        battleInstance.MemberEnemyCharacterIds[battleGame.MemberId] = battleInstance.GetCharacter(enemyId).CharacterId;
        battleGame.UpdateEnemyCharacter(
            EnemyCharacter, onPuzzleCharacterComplete: null, initialiseStartingValues: false);
        battleInstance.QueueAction(new BattleActionSetPlayerEnemyComplete(battleGame));
    }
}
