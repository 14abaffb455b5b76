using Ostrevan.Server.Battles;

namespace Ostrevan.Client.Tests.Battles;

public class BattleTests(ServerContentFixture fixture)
{
    static readonly GearScoreData Level = new() { Level = 5, GearScoreMax = 100, EnemyLevels = [4, 5] };

    static BattleData Battle(params int[] enemies) =>
        new() { Id = -1, EnemyIds = enemies, BattleLuaScript = "Game/BattleGameSeasonOne.lua" };

    [Fact]
    public void ABattleRunsFromItsSeedToItsEnd()
    {
        using var host = new BattleHost(Battle(100001, 100008), Level, fixture.Content, 7);
        var game = host.Join(1, "Hero", SampleHeroes.Create(0, 5), GameplayType.ActionPoints);
        var player = new AutoPlayer(game, 7);
        for (var move = 0; move < 2000 && host.IsVictory == null; move++)
        {
            if (player.NextMove() is { } action) host.Instance.QueueAction(action);
            host.Instance.PopAllActions();
            host.Advance(game);
        }
        Assert.NotNull(host.IsVictory);
        Console.WriteLine($"{host.IsVictory} {game.TurnCount} {game.GetGameDebugInfo()} {game.PlayerCharacter.LifePoints.Current}/{game.PlayerCharacter.LifePoints.TotalMax}");
    }
}
