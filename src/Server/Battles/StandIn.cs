namespace Ostrevan.Server.Battles;

/// <summary>Fights in a party for somebody whom the game plays, no faster than a player would.</summary>
sealed class StandIn(BattleGame game)
{
    /// <summary>In milliseconds.</summary>
    const int ShortestThought = 2_000, LongestThought = 4_000;

    readonly AutoPlayer player = new(game, (uint)Random.Shared.Next(1, int.MaxValue));
    long nextMove = Utc.GetDateMs() + LongestThought;

    /// <summary>None while there is nothing to do, or the time for it has not come.</summary>
    public PuzzleInstanceAction? FindMove()
    {
        if (game.QueuedEnemyCharacters.Count > 0) return new BattleActionSetPlayerEnemy(game);
        var now = Utc.GetDateMs();
        if (now < nextMove) return null;
        nextMove = now + Random.Shared.Next(ShortestThought, LongestThought);
        if (game.PlayerCharacter.IsDead)
            return now >= game.DeathDateMs + game.RespawnTimeMs
                ? new BattleActionRevivePlayer(BattleActionRevivePlayer.ReviveType.Time, game) : null;
        return game.AvaliableAltars is [var altar, ..]
            ? new BattleActionAltarPowerSelected(game, game.BattleInstance.GetBattleLevel(), altar) : player.NextMove();
    }
}
