using System.Globalization;
using Tabletop;

namespace Ostrevan.Client.Tests.Server;

/// <summary>A week of duels as a player has it: by pressing what the screens offer.</summary>
public sealed class PlayedTourneyTests(ServerContentFixture fixture)
{
    const int Day = 86400, Level = 20;

    /// <summary>A week has tokens for 42.</summary>
    static readonly int battles =
        int.TryParse(Environment.GetEnvironmentVariable("TOURNEY_BATTLES"), CultureInfo.InvariantCulture, out var wanted) ? wanted : 12;

    static readonly int[] tiers = [50, 150, 400, 900, 2000];

    /// <summary>What the player has written down of a battle.</summary>
    sealed record Note(long Opponent, int Score);

    static MenuSystem Primary => MenuSystem.Get(MenuSystem.LayerType.Primary)!;

    static async Task<PlayedGame> StartAsync(ServerContentFixture fixture)
    {
        var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        game.StopClient();
        member.ApplyChangeSet(ChangeSet.Of(
            0, new ChangeIntSet("DateOffset", GetOffset()), new ChangeIntSet("HighestHeroLevel", Level),
            new ChangeNavigate("%ActiveHero%", new ChangeIntSet("Level", Level)),
            new ChangeBitArrayFlagAdd("CompletedTutorials", (int)Tutorials.Id.TourneyRewards),
            new ChangeBitArrayFlagAdd("CompletedTutorials", (int)Tutorials.Id.FirstLoss)));
        game.Server!.Accounts.Save(member);
        game.StartClient();
        game.EnterHub();
        game.FrameTime = 1 / 10f;
        return game;

        // Shortly after a tourney has begun.
        int GetOffset()
        {
            var running = game.Server!.Tourneys.FindRunning(Utc.GetDate())[0];
            return (int)(running.EndDate + 3600 - Utc.GetDate());
        }
    }

    static VersusMenu OpenVersus(PlayedGame game)
    {
        game.WaitForHub();
        MenuSystem.BeginOpenMenu(MenuSystem.LayerType.Primary, AssetAddressConstants.Menu_Versus);
        return game.WaitForMenu<VersusMenu>(MenuSystem.LayerType.Primary);
    }

    /// <summary>The battle itself is played elsewhere: here it ends at once, some of the hero's life being lost.</summary>
    static void Fight(PlayedGame game, bool isWon, int lifeLost)
    {
        game.WaitForMenu<VersusPlayerMenu>(MenuSystem.LayerType.Primary).ButtonStartBattle();
        var battle = new BattleOnScreen(game);
        battle.Arrive();
        var running = game.Server!.Battles.Find(game.Client.Member!.MemberId)!;
        var (hero, rival) = (running.Game.PlayerCharacter, running.Game.EnemyCharacter);
        Set(hero, isWon ? 100 - lifeLost : 0);
        Set(rival, isWon ? 0 : 100 - lifeLost);
        running.Host.Advance(running.Game);
        GoBack(game, battle);

        void Set(PuzzleCharacter fighter, int percent) => running.Host.Do(new BattleActionSetCharacterLife(
            fighter.CharacterId, fighter.LifePoints.TotalMax * percent / 100, running.Game));
    }

    static void GoBack(PlayedGame game, BattleOnScreen battle)
    {
        battle.ReadResults();
        game.Step(() =>
        {
            if (Primary.CurrentMenu is VersusMenu or VersusTourneyMenu) return Primary.CurrentMenu is { InputBlocked: false };
            Lessons.PassRewards(Primary.CurrentMenu);
            return false;
        }, "the way back");
    }

    /// <summary>Both sides of the table play by the rules, on both sides of the wire.</summary>
    [Fact]
    public async Task AQuickDuelIsFoughtToItsEnd()
    {
        await using var game = await StartAsync(fixture);
        OpenVersus(game).ButtonQuickBattle();
        game.WaitForMenu<VersusPlayerMenu>(MenuSystem.LayerType.Primary).ButtonStartBattle();
        var battle = new BattleOnScreen(game);
        battle.Arrive();
        battle.PlayToEnd();
        GoBack(game, battle);
        Assert.Equal(1, game.Client.Member!.VersusBattleCount);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task AWeekOfBattlesAddsUp()
    {
        await using var game = await StartAsync(fixture);
        OpenVersus(game).ButtonQuickBattle();
        Fight(game, isWon: true, lifeLost: 0);
        var member = game.Client.Member!;
        Assert.Equal((1, 1), (member.VersusBattleCount, member.VersusVictories));

        game.WaitForMenu<VersusMenu>(MenuSystem.LayerType.Primary).OpenTourney(PvPTourneyData.TourneyType.Open);
        game.WaitForMenu<JoinTourneyMenu>(MenuSystem.LayerType.Popup).ButtonJoinTourney();
        var (notes, trophies) = (new List<Note>(), 0);
        for (var i = 0; i < battles; i++)
        {
            var menu = game.WaitForMenu<VersusTourneyMenu>(MenuSystem.LayerType.Primary);
            var before = member.GetTourneyProgress(menu.TourneyData.TourneyId)!;
            if (before.Energy == 0) menu = SleepOver(game);
            var (isWon, lifeLost, isRematch) = (i % 5 != 4, i % 4 * 15, i % 10 == 9);
            var opponent = isRematch ? AskForRematch(game, menu) : Choose(game, menu, i % 3);
            var change = GameVariables.Inst.PvP.GetTrophyChangesFromTrophyDifference(trophies - opponent.TrophyCount)[isWon ? 0 : 1];
            trophies = Math.Max(0, trophies + change);
            notes.Add(new Note(opponent.MemberId, isWon
                ? opponent.PointValue * (100 - lifeLost / 2) / 100 : opponent.PointValue * lifeLost * 2 / 1000));
            Fight(game, isWon, lifeLost);
            member = game.Client.Member!;
            AssertAddsUp(member, notes, trophies);
            Rest(game);
        }
        AssertPays(game, notes);
        Assert.Empty(game.Errors);
    }

    static Opponent Choose(PlayedGame game, VersusTourneyMenu menu, int index)
    {
        menu.ButtonFindOpponent();
        game.WaitForMenu<TourneyChooseOpponentMenu>(MenuSystem.LayerType.Popup).Choose(index);
        var chosen = game.WaitForMenu<VersusPlayerMenu>(MenuSystem.LayerType.Primary);
        game.Step(() => MenuSystem.Get(MenuSystem.LayerType.Popup)!.CurrentMenu == null, "choice");
        Assert.Equal(index, chosen.OpponentIndex);
        return chosen.OpponentMember!;
    }

    static Opponent AskForRematch(PlayedGame game, VersusTourneyMenu menu)
    {
        menu.ButtonShowHistory();
        var history = game.WaitForMenu<TourneyHistoryMenu>(MenuSystem.LayerType.Primary);
        Assert.False(OffersRematch(TourneyHistoryMenu.ScoreDisplayModeType.History));
        Assert.True(OffersRematch(TourneyHistoryMenu.ScoreDisplayModeType.TopScores));
        history.AskForRematch(history.HistoryScoreList.Items[0]!.MemberId);
        return game.WaitForMenu<VersusPlayerMenu>(MenuSystem.LayerType.Primary).OpponentMember!;

        bool OffersRematch(TourneyHistoryMenu.ScoreDisplayModeType mode)
        {
            var frames = 0;
            history.SetScoreDisplayMode(mode);
            game.Step(() => ++frames > 2 && history.HistoryScoreList.View.ActiveCells.Count > 0, "results");
            return history.HistoryScoreList.View.ActiveCells[0].Object.GetComponentsInChildren<Button>(includeInactive: false).Any();
        }
    }

    /// <summary>No two battles are fought within a second.</summary>
    static void Rest(PlayedGame game)
    {
        foreach (var side in new[] { game.Client.Member!, game.Server!.Sessions.Single(session => session.Member != null).Member! })
            side.ApplyChangeSet(ChangeSet.Of(0, new ChangeIntSet("DateOffset", side.DateOffset + 60)));
    }

    /// <summary>New tokens come with the next day.</summary>
    static VersusTourneyMenu SleepOver(PlayedGame game)
    {
        var account = game.Server!.Sessions.Single(session => session.Member != null).Member!;
        game.StopClient();
        account.ApplyChangeSet(ChangeSet.Of(0, new ChangeIntSet("DateOffset", account.DateOffset + Day)));
        game.Server.Accounts.Save(account);
        game.StartClient();
        game.EnterHub();
        OpenVersus(game).OpenTourney(PvPTourneyData.TourneyType.Open);
        var menu = game.WaitForMenu<VersusTourneyMenu>(MenuSystem.LayerType.Primary);
        Assert.Equal(6, game.Client.Member!.GetTourneyProgress(menu.TourneyData.TourneyId)!.Energy);
        return menu;
    }

    /// <summary>The best score against each opponent counts, and of those the best ten.</summary>
    static void AssertAddsUp(Member member, List<Note> notes, int trophies)
    {
        var progress = member.Tourneys.Single(tourney => tourney.Active);
        var best = new List<Note>();
        foreach (var note in notes.Where(note => note.Score > 0))
        {
            var beaten = best.Find(other => other.Opponent == note.Opponent)
                ?? (best.Count == 10 ? best.MinBy(other => other.Score) : null);
            if (beaten?.Score >= note.Score) continue;
            if (beaten == null) best.Add(note);
            else best[best.IndexOf(beaten)] = note;
        }
        Assert.Equal((notes.Count, best.Sum(note => note.Score), trophies),
            (progress.BattlesFought, progress.TotalPoints, member.GetTourneyTrophies(PvPTourneyData.TourneyType.Open)));
        Assert.Equal(notes.TakeLast(20).Select(note => note.Score).Order(),
            progress.TourneyBattleResultsHistory.Select(result => result.TourneyScore).Order());
    }

    static void AssertPays(PlayedGame game, List<Note> notes)
    {
        var (menu, member) = (game.WaitForMenu<VersusTourneyMenu>(MenuSystem.LayerType.Primary), game.Client.Member!);
        var progress = member.GetTourneyProgress(menu.TourneyData.TourneyId)!;
        var reached = tiers.Count(points => points <= progress.TotalPoints);
        Assert.True(reached >= 4, $"{progress.TotalPoints} points from {notes.Count} battles");
        menu.ButtonShowRewards();
        var rewards = game.WaitForMenu<TourneyRewardsMenu>(MenuSystem.LayerType.Primary);
        var row = rewards.TourneyLeaderboard.Entries.Single(entry => entry.EntryHighlighted).EntryData;
        Assert.Equal((progress.TotalPoints, progress.Rank), (row.Value, row.Rank));
        var coins = member.Coin;
        rewards.ButtonCollectRewards();
        game.Step(() => progress.CollectedRewardTier == reached - 1 && !rewards.InputBlocked, "rewards");
        // 300 for the first step, and 300 more for each one.
        Assert.Equal(coins + 150 * reached * (reached + 1), member.Coin);
    }
}
