using System.Globalization;
using System.Text;

namespace Ostrevan;

// A battle is a chain of actions: each step queues the next. Hero and enemy play in turns.
public partial class BattleGame
{
    public override void OnTurnStart(int characterId)
    {
        ActiveCharacter = GetCharacter(characterId)
            ?? throw new KeyNotFoundException($"Character {characterId} does not fight in game {PuzzleGameId}.");
        ActiveOpponentCharacter = GetOpponentForCharacter(characterId)!;
        EssenceGemIds.Clear();

        // The turn of the other one has just ended.
        if (TurnCount > 0) ActiveOpponentCharacter.ReduceStatusEffectDuration(BattleInstance, this, "", 1);
        ActiveCharacter.RecalculateStats();
        ActiveOpponentCharacter.RecalculateStats();
        if (TurnCount == 0 && !StartBattleCalled) StartBattle();
        if (!ActiveCharacter.IsStunned || Variables.EnableStartOfTurnEffectsWhenStunned)
            ActiveCharacter.InvokeOnStartTurn(TurnCount);
        if (TurnCount == 0)
        {
            Instance.QueueAction(new BattleActionApplyStartManaCap(PlayerCharacter.CharacterId, this));
            Instance.QueueAction(new BattleActionApplyStartManaCap(EnemyCharacter.CharacterId, this));
        }
        base.OnTurnStart(characterId);
    }

    public override void OnTurn(int characterId)
    {
        if (ActiveCharacter.IsDead) return;
        if (ActiveCharacter.IsStunned) Instance.QueueAction(new PuzzleBoardActionEndTurn(characterId, PuzzleBoard));
        else if (!IsPlayerId(characterId))
            Instance.QueueAction(new BattleActionAITurn(characterId, this, canCastSpell: true));
    }

    /// <summary>Without a living enemy the game waits for the next one.</summary>
    public override void OnTurnResolved(int characterId)
    {
        if (!EnemyCharacter.IsDead)
            Instance.QueueAction(new PuzzleBoardActionStartTurn(ActiveOpponentCharacter.CharacterId, PuzzleBoard));
    }

    public override void ApplyMatchEffects(
        int characterId, MatchData[] destroyedMatches, MatchData[] playerMatchesMade, bool resolvingTurn,
        float gemEffectMultiplier, bool endTurnOnNoPotentialMatches) =>
        Instance.QueueAction(
            new BattleActionDoMatchEffect(
                this, destroyedMatches, playerMatchesMade, characterId,
                GetOpponentForCharacter(characterId)!.CharacterId, gemEffectMultiplier, resolvingTurn));

    public override void ResetMoveCounter() =>
        PuzzleBoard.ResetMoveCounter(ActiveCharacterId, ActiveCharacter.IsStunned ? 0 : ActiveCharacter.Stats.Speed);

    public override void OnMatchMade(int matchCount, MatchData matchData, StringBuilder deepLog)
    {
        if (matchData.HasCompleteRow)
        {
            if (Variables.StunEnemyOnCompleteRow) Stun(ActiveOpponentCharacter, deepLog);
            InvokeOnMatchRow(matchData);
            ActiveCharacter.InvokeOnMatchRow(matchData);
            ActiveOpponentCharacter.InvokeOnOpponentMatchRow(matchData);
        }
        if (matchData.HasCompleteColumn)
        {
            InvokeOnMatchColumn(matchData);
            ActiveCharacter.InvokeOnMatchColumn(matchData);
            ActiveOpponentCharacter.InvokeOnOpponentMatchColumn(matchData);
        }
        LogCall(
            deepLog, "ActiveCharacter", ActiveCharacter,
            () => ActiveCharacter.InvokeOnMatchGems(matchCount, matchData.MatchColor, matchData.Size, deepLog));
        LogCall(
            deepLog, "ActiveOpponentCharacter", ActiveOpponentCharacter,
            () => ActiveOpponentCharacter.InvokeOnOpponentMatchGems(
                matchCount, matchData.MatchColor, matchData.Size, deepLog));
    }

    void StartBattle()
    {
        var player = PlayerCharacter;
        var enemy = EnemyCharacter;
        var isFinalBattle = BattleInstance.GetNumEnemiesRemaining() == 1;
        var enemyCount = BattleInstance.GetNumEnemies();
        player.InvokeOnStartBattle(enemy.CharacterId, enemyCount, isFinalBattle);
        player.InvokeOnEnemyEntered(enemy.CharacterId, enemyCount, isFinalBattle);
        enemy.InvokeOnStartBattle(player.CharacterId, Instance.PuzzleGames.Count, isFinalBattle);
        enemy.InvokeOnEnemyEntered(player.CharacterId, Instance.PuzzleGames.Count, isFinalBattle);
        GenerateEnemyColorWeightings();
        InvokeOnEnemySpawns(enemy.CharacterId);
        StartBattleCalled = true;
    }

    void Stun(PuzzleCharacter character, StringBuilder deepLog)
    {
        deepLog.Append("stun\n");
        Instance.QueueAction(
            new BattleActionCauseStatusEffect(
                character.CharacterId, Constants.STUN_STATUS_ID, duration: 1, ActiveCharacter.CharacterId, stackCount: 1, this,
                ElementType.None, canCleanse: true));
    }

    /// <summary>Notes how many numbers and actions a script has used.</summary>
    void LogCall(StringBuilder deepLog, string role, PuzzleCharacter character, Action call)
    {
        deepLog.Append(CultureInfo.InvariantCulture, $"{role} ({character.CharacterId}).InvokeOnMatchGems\n");
        var gameDraws = GameRNGoddess.GetSeedCount();
        var instanceDraws = Instance.InstanceRNG.GetSeedCount();
        var actions = Instance.GetActionQueue(out _).Count;
        call();
        gameDraws = GameRNGoddess.GetSeedCount() - gameDraws;
        instanceDraws = Instance.InstanceRNG.GetSeedCount() - instanceDraws;
        actions = Instance.GetActionQueue(out _).Count - actions;
        deepLog.Append(CultureInfo.InvariantCulture, $"\t -> grng: {gameDraws} irng: {instanceDraws} act: {actions}\n");
    }
}
