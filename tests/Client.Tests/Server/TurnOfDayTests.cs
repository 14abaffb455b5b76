using Tabletop;

namespace Ostrevan.Client.Tests.Server;

/// <summary>What a screen shows may be over while somebody looks at it. There is a way on, and nothing is lost.</summary>
public sealed class TurnOfDayTests(ServerContentFixture fixture)
{
    static readonly DateTimeOffset start = new(2027, 2, 7, 12, 0, 0, TimeSpan.Zero);

    /// <summary>One for each day. Holiday, live event, tourney, quest pass and season end while they are on the screen.</summary>
    static readonly string[] screens =
    [
        "HolidayEvent&data0=3", "Mail", "Shop", "Events", "Tavern", "KingdomLanding", "Challenges", "Versus", "QuestPass",
        "Season&tab0=Battles", "ArchiveLanding", "Season&tab0=Goals", "Inventory", "Season&tab0=SeasonPass", "Season&tab0=StoryQuest",
    ];

    static VyrnMenu? Screen => MenuSystem.Get(MenuSystem.LayerType.Primary)!.CurrentMenu;

    [Fact]
    public async Task TheDayEndsOnEveryScreen()
    {
        using var clock = new LaterClock(start);
        await using var game = await PlayedGame.StartAsync(fixture);
        var player = new AttentivePlayer(game);
        var id = game.EnterHubAsSample().MemberId;
        foreach (var screen in screens)
        {
            clock.Lead += TimeSpan.FromSeconds(GameVariables.GetDurationToNextDailyReset(Utc.GetDate()) - 30);
            Open(game, player, screen);
            player.Read.Clear();
            clock.Lead += TimeSpan.FromMinutes(1);
            player.Wait(frames: 60);
            player.GoHome();
            Open(game, player, "Tavern");

            var member = game.Client.Member!;
            Assert.Equal(GameVariables.GetLastDailyReset(Utc.GetDate()), member.LastResetDate);
            Assert.True(player.Read.Count <= 1, $"{screen}: {string.Join(" | ", player.Read)}");
            game.Step(() => AccountText.Sum(member.RootResource) == AccountText.Sum(
                game.Server!.Sessions.First(session => session.Member?.MemberId == id).Member!.RootResource), "the same account");
            Assert.True(game.Errors.Count == 0, $"{screen}: {string.Join('\n', game.Errors)}");
            player.GoHome();
        }
    }

    /// <summary>A day that is over leads home first.</summary>
    static void Open(PlayedGame game, AttentivePlayer player, string screen)
    {
        var link = DeepLinkUtility.CreateDeepLinkQueryString($"menu0={screen}");
        for (var tries = 0; Screen is AnchorBase or DailyLoginRewardsMenu; tries++)
        {
            Assert.InRange(tries, 0, 2);
            player.GoHome();
            Assert.True(DeepLinkUtility.TryNavigateToDeeplink(link, game.Client.Member!), screen);
            player.Wait(frames: 60);
            player.Step(() => AttentivePlayer.IsFree, screen);
        }
    }
}
