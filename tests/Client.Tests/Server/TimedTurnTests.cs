using Ostrevan.Game.Tests.Util;
using Ostrevan.Server.Battles;
using Tabletop;

namespace Ostrevan.Client.Tests.Server;

/// <summary>Players against the clock, whose connection is not always there.</summary>
public sealed class TimedTurnTests(ServerContentFixture fixture) : IDisposable
{
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("turns");

    public void Dispose() => folder.Delete(recursive: true);

    [Fact]
    public async Task MovesMadeInTimeCountAlsoWhenTheyArriveLate()
    {
        using var clock = new LaterClock(TimeSpan.Zero);
        await using var visit = await BattleVisit.StartAsync(
            fixture, folder.FullName, new ChangeIntSet("PreferredGameplayType", (int)GameplayType.Timer));
        visit.Begin(400002, GearScoreDataManager.GetDataByLevel(1), new BattlePlan { Mode = BattleMode.Story });
        Assert.NotNull(visit.Game.TimedPuzzleBoard);
        var player = new AutoPlayer(visit.Game, 1);
        visit.Do(player.NextMove()!);
        visit.Client.HaxKillSocket();
        visit.Room.Do_ActionExecute(player.NextMove()!);
        visit.Instance.PopAllActions();
        clock.Lead += TimeSpan.FromSeconds(20);
        visit.Settle();
        visit.AssertInStep("a cut connection");
    }

    /// <summary>A turn goes on when an enemy has fallen, and so does what was added to it.</summary>
    [Fact]
    public void WhoseEnemyFallsKeepsTheTimeForAHeroicEffort()
    {
        const int someEnemy = 100021;
        var battle = new BattleData(DataManager<BattleData>.Get(400002)!) { EnemyIds = [someEnemy, someEnemy] };
        using var host = new BattleHost(battle, GearScoreDataManager.GetDataByLevel(1), fixture.Content, seed: 3);
        var game = host.Join(memberId: 1, "Hero", SampleHeroes.Create(1, 5), GameplayType.Timer);
        var hero = game.PlayerCharacter;
        var usual = hero.Stats.Speed;
        host.Do(new PuzzleBoardActionHeroicEffort(hero.CharacterId, game));
        host.Do(new PuzzleBoardActionEndTurn(hero.CharacterId, game.PuzzleBoard));
        host.Do(new BattleActionKill(game.EnemyCharacter.CharacterId, hero.CharacterId, game));
        host.Advance(game);
        Assert.Equal((false, usual + 75), (game.EnemyCharacter.IsDead, hero.Stats.Speed));
    }

    /// <summary>Turns were shorter in an earlier version.</summary>
    [Fact]
    public void ABattleThatWasLeftGoesOnWithTheTimeThatANewOneGives()
    {
        var host = new BattleHost(
            DataManager<BattleData>.Get(400002)!, GearScoreDataManager.GetDataByLevel(1), fixture.Content, seed: 3) { AsksPlayer = true };
        host.Join(memberId: 1, "Hero", SampleHeroes.Create(1, 5), GameplayType.Timer);
        using var left = new RunningBattle(1, new BattlePlan(), host);
        left.Game!.PuzzleBoard.GameData!.PlayerMoveTime = 1;
        var packed = left.Pack();
        packed.SetOffset(0);
        using var next = RunningBattle.Unpack(packed, fixture.Content);
        Assert.Equal(GameVariables.Inst.MoveTime, next.Game!.PuzzleBoard.BasePlayerMoveTime);
    }

    /// <summary>Their clock begins with it.</summary>
    [Fact]
    public async Task WhoIsElsewhereWhenTheirFirstMoveIsShownHasTheirTimeAfterwards()
    {
        using var clock = new LaterClock(TimeSpan.Zero);
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        game.Step(((ClientRoom)game.Client.PrimaryRoom!).Do_MarkTutorialComplete((int)Tutorials.Id.MultipleMatches).GetComplete, "lesson");
        var battle = new BattleOnScreen(game);
        battle.ComeBackTo(DataManager<BattleData>.Get(400002)!, level: 1, SampleHeroes.Create(1, 5), GameplayType.Timer);
        for (var i = 0; i < 200; i++)
        {
            game.Step(() => !Lessons.Follow() && battle.IsOnTurn, "turn");
            game.Engine.Frame(1 / 30f);
        }
        Swap();
        // As below a menu that has come at once.
        battle.Controller.Object.SetActive(false);
        var later = game.Engine.Clock.Frame + 30;
        game.Step(() => game.Engine.Clock.Frame > later && game.Client.GetSyncListCount() == 0, "the server's clock");
        clock.Lead += TimeSpan.FromSeconds(20);
        battle.Controller.Object.SetActive(true);
        game.Step(() => !Lessons.Follow() && battle.IsOnTurn, "the turn again");
        Swap();
        var hero = battle.Rules.PlayerCharacter.CharacterId;
        game.Step(() => battle.Rules.PuzzleBoard.MoveCounters[hero] != 1, "second move");
        game.AwaitAnswers();
        Assert.Empty(game.Errors);

        void Swap()
        {
            var match = battle.Rules.PuzzleBoard.GetPossibleMatches(endOnceFound: true)[0];
            battle.Tap(match.ToMatchGemLocation);
            battle.Tap(match.OriginBoardLocation);
        }
    }

    /// <summary>The card with the clock has no time to turn over then.</summary>
    [Fact]
    public async Task TheClockIsFullAgainWhenAnEnemyHasMissedItsTurn()
    {
        using var clock = new LaterClock(TimeSpan.Zero);
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        game.ReturnWith(Lessons.AllBut());
        var battle = new BattleOnScreen(game);
        battle.ComeBackTo(DataManager<BattleData>.Get(400009)!, level: 30, SampleHeroes.Create(1, 30), GameplayType.Timer);
        var full = ReadClock();
        for (var turn = 0; turn < 2; turn++)
        {
            battle.Happen(rules => new BattleActionCauseStatusEffect(rules.EnemyCharacter.CharacterId, "Stun", duration: 2,
                rules.PlayerCharacter.CharacterId, stackCount: 1, rules, ElementType.None, canCleanse: true));
            battle.TapMatch();
            game.Step(() => battle.Controller.IsMoveTimerRunning, "clock");
            clock.Lead += TimeSpan.FromSeconds(20);
            game.Step(() => !battle.Controller.IsMoveTimerRunning, "end of the time");
            Assert.Equal(full, ReadClock());
        }
        Assert.Empty(game.Errors);

        (float Bar, string Seconds) ReadClock()
        {
            var rested = 0;
            game.Step(() => (rested = battle.IsOnTurn ? rested + 1 : 0) > 60, "turn");
            var ui = battle.Controller.UI;
            return (ui.GetBattleMoveTimerValue(), ui.PlayerTimerActiveTurnDisplay.Object.GetComponentsInChildren<Label>()[0].Text);
        }
    }
}
