namespace Ostrevan.Server.Battles;

/// <summary>A battle that a sample hero plays alone, with all that is offered on the way.</summary>
public static class SampleFight
{
    /// <param name="level">The row of enemy levels to play against.</param>
    /// <param name="heroLevel">It tells the gear, too, as players really have it.</param>
    /// <param name="think">See <see cref="AutoPlayer"/>.</param>
    /// <param name="gearScore">In place of the usual one.</param>
    /// <param name="modifiers">What a place gives to either side.</param>
    /// <param name="life">The share that the hero comes with.</param>
    /// <param name="enemyLife">0 for the usual life.</param>
    /// <param name="watch">Sees the game before the first step and after each.</param>
    public static PlayedFight Play(
        BattleData battle, GearScoreData level, int heroId, int heroLevel, uint seed, bool think, ServerContent content,
        LiveEventData? liveEvent = null, int? gearScore = null, BattleData.BattleMod[]? modifiers = null, float life = 1,
        int enemyLife = 0, Action<BattleGame>? watch = null)
    {
        using var host = new BattleHost(battle, level, content, seed, liveEvent, enemyLife)
        {
            AsksPlayer = true, Modifiers = modifiers ?? [],
        };
        var hero = gearScore is { } score ? SampleHeroes.Create(heroId, heroLevel, score) : SampleHeroes.Create(heroId, heroLevel);
        var game = host.Join(memberId: 1, "Hero", hero, GameplayType.ActionPoints);
        var points = game.PlayerCharacter.LifePoints;
        if (life < 1)
            host.Do(new BattleActionSetCharacterLife(game.PlayerCharacter.CharacterId, Math.Max(1, (int)(life * points.TotalMax)), game));
        var player = new AutoPlayer(game, seed, think);
        watch?.Invoke(game);
        while (host.IsVictory == null)
        {
            Go(host, game, player);
            watch?.Invoke(game);
        }
        points = game.PlayerCharacter.LifePoints;
        return new PlayedFight(
            battle.Id, Step: 0, level.Level, level.GetEnemyGearScore(battle), heroId, heroLevel, hero.GearScore,
            IsFirstTry: true, host.IsVictory == true,
            game.PlayerCharacter.TurnsTaken, (float)points.Current / points.TotalMax, battle.GetAllEnemyIds());
    }

    /// <summary>Nobody pays for a revive or drinks a potion, and every altar is as good.</summary>
    static void Go(BattleHost host, BattleGame game, AutoPlayer player)
    {
        if (game.PlayerCharacter.IsDead) host.End(isVictory: false);
        else if (game.AvaliableAltars is [var altar, ..]) host.ChooseAltar(game, altar);
        else if (host.Notes.IsResting) host.EndRest(game, []);
        else
        {
            host.Do(game.QueuedEnemyCharacters.Count > 0 ? new BattleActionSetPlayerEnemy(game)
                : player.NextMove() ?? throw new InvalidOperationException($"Nobody can move: {game.GetGameDebugInfo()}"));
            host.Advance(game);
        }
    }
}
