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

        // The player goes on at once when a foe falls in the player's turn: ills would last a turn longer with each.
        var isPlayersTurn = battleGame.ActiveCharacterId == player.CharacterId;
        if (isPlayersTurn)
            foreach (var ill in player.GetStatusEffectsList(debuffs: true, cleanseableOnly: false, visibleOnly: false))
                player.ReduceStatusEffectDuration(battleInstance, battleGame, ill, 1);

        battleInstance.QueueAction(new PuzzleBoardActionStartTurn(player.CharacterId, battleGame.PuzzleBoard));
        if (!isPlayersTurn) battleGame.ClearMatchesOfFallen(except: battleGame.EssenceGemIds);
    }
}
