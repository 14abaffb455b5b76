namespace Ostrevan;

/// <summary>Begins the fight against an enemy whose scripts have loaded.</summary>
public class BattleActionSetPlayerEnemyComplete : BattleAction
{
    public BattleActionSetPlayerEnemyComplete()
    {
    }

    public BattleActionSetPlayerEnemyComplete(BattleGame battleGame) : base(battleGame)
    {
    }

    public override void Execute(BattleInstance battleInstance, BattleGame battleGame)
    {
        var player = battleGame.PlayerCharacter;
        var enemy = battleGame.EnemyCharacter;
        if (!enemy.FullLuaLoaded) throw new InvalidOperationException("Enemy has not finished loading!");
        battleGame.GenerateEnemyColorWeightings();

        var isLast = battleInstance.GetNumEnemiesRemaining() == 1;
        var gameCount = battleInstance.PuzzleGames.Count;
        enemy.InvokeOnStartBattle(player.CharacterId, gameCount, isLast);
        enemy.InvokeOnEnemyEntered(player.CharacterId, gameCount, isLast);
        battleGame.InvokeOnEnemySpawns(enemy.CharacterId);
        player.InvokeOnEnemyEntered(enemy.CharacterId, battleGame.EnemyKillCount, isLast);

        foreach (var modifier in battleGame.BattleModifiers)
            if (modifier.Target != BattleData.BattleMod.TargetType.Player)
                battleGame.QueueModifier(modifier, enemy);
        battleInstance.QueueAction(new PuzzleBoardActionStartTurn(player.CharacterId, battleGame.PuzzleBoard));
    }
}
