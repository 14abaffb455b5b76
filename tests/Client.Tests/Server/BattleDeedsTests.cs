using Ostrevan.Game.Tests.Util;
using Ostrevan.Server.Battles;

namespace Ostrevan.Client.Tests.Server;

/// <summary>What tasks count of a battle.</summary>
public sealed class BattleDeedsTests(ServerContentFixture fixture)
{
    const int FirstBattle = 400000, RedWeather = 200012, Lamp = 100;

    [Fact]
    public void GemsCountThatASpellClears()
    {
        var battle = DataManager<BattleData>.Get(FirstBattle)!;
        var level = GearScoreDataManager.GetDataByLevel(20);
        using var host = new BattleHost(battle, level, fixture.Content, seed: 5, enemyLife: 100_000) { AsksPlayer = true };
        var hero = SampleHeroes.Create(1, 20);
        hero.Spells = [new SpellDataProgress(RedWeather, 1, 0, 0, 0, 0, 0), .. hero.Spells!.Skip(1)];
        var game = host.Join(1, "Hero", hero, GameplayType.ActionPoints);
        var board = game.PuzzleBoard;
        var deeds = new BattleDeeds();
        host.Instance.OnClientActionExecute = action => deeds.Count(action, game);

        // As when nothing fits any more.
        host.Do(new PuzzleBoardActionDestroyGems([.. Enumerable.Range(0, board.BoardWidth * board.BoardHeight)], 0, [], board));
        Assert.Equal(0, deeds.GemsDestroyed.Sum());

        game.PlayerCharacter.FillAllManaPools();
        var red = board.CountGemsOfColor(GemColor.Red);
        game.BoardState.Cast<PuzzleGemData>().First(gem => gem.Color == GemColor.Red).GemLevel = GameVariables.Inst.BigGemLevelForGoldBonus;
        host.Do(new BattleActionCastSpell(game, game.PlayerCharacter.CharacterId, 0, game.EnemyCharacter.CharacterId, []));
        Assert.InRange(red, 1, int.MaxValue);
        Assert.Equal((red, red), (deeds.GemsDestroyed[(int)GemColor.Red], deeds.GemsDestroyed.Sum()));
        Assert.Equal(1, deeds.GoldenGems);
    }

    /// <summary>A lamp burns away what is round it, also when it is matched.</summary>
    [Fact]
    public void GemsCountThatAMatchTakesAlong()
    {
        var battle = DataManager<BattleData>.Get(FirstBattle)!;
        using var host = new BattleHost(battle, GearScoreDataManager.GetDataByLevel(20), fixture.Content, seed: 5, enemyLife: 100_000)
        {
            AsksPlayer = true,
        };
        var game = host.Join(1, "Hero", SampleHeroes.Create(1, 20), GameplayType.ActionPoints);
        var board = game.PuzzleBoard;
        var deeds = new BattleDeeds();
        int[]? first = null;
        host.Instance.OnClientActionExecute = action =>
        {
            deeds.Count(action, game);
            if (action is PuzzleBoardActionDestroyMatches) first ??= [.. deeds.GemsDestroyed];
        };
        var gems = game.BoardState.Cast<PuzzleGemData>()
            .Where(gem => gem.BoardPosition is { X: >= 1 and <= 3, Y: >= 1 and <= 3 }).ToArray();
        var lamp = gems.Single(gem => gem.BoardPosition is { X: 2, Y: 2 });
        (lamp.Type, lamp.Color) = (Lamp, GemColor.Red);
        gems[0].GemLevel = GameVariables.Inst.BigGemLevelForGoldBonus;
        var expected = Enumerable.Range(0, (int)GemColor.BaseGemTypeCount).Select(color => gems.Count(gem => (int)gem.Color == color))
            .ToArray();

        host.Do(new PuzzleBoardActionDestroyMatches(
            game.PlayerCharacter.CharacterId, board, [new MatchData(lamp)], null, null, resolvingTurn: false, cascadeCount: 0));
        Assert.Equal(expected, first);
        Assert.InRange(deeds.GoldenGems, 1, int.MaxValue);
    }
}
