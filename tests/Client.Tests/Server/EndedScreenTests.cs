using Tabletop;

namespace Ostrevan.Client.Tests.Server;

/// <summary>Screens about what ends while they open.</summary>
public sealed class EndedScreenTests(ServerContentFixture fixture)
{
    const int Event = 1;

    [Fact]
    public async Task TheyCloseAtOnceAndWriteNothingMore()
    {
        await using var game = await PlayedAdventureTests.StartAsync(fixture, Event);
        game.WaitForHub();
        var now = game.Client.Member!.GetDate();
        var tourney = new PvPTourneyData { Name = "[TOURNEY_COLD_CUTS]", EndDate = now };
        Open(AssetAddressConstants.Menu_JoinTourney, new JoinTourneyMenu.InitData(tourney, onJoinTourney: null));

        var adventure = AdventureEventDataManager.Get(Event);
        var end = adventure.EndDate;
        adventure.EndDate = now;
        try
        {
            Open(AssetAddressConstants.Menu_AdventureInfo, new AdventureInfoMenu.InitData(adventure, run: null),
                ClientRoom_Adventure.Context(Event, AdventureModeType.Event));
        }
        finally
        {
            adventure.EndDate = end;
        }
        Assert.Empty(game.Errors);

        void Open(string address, VyrnMenu.MenuData data, string room = "")
        {
            VyrnMenu? menu = null;
            MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Popup, address, data, opened => menu = opened, room);
            game.Step(() => menu != null && !menu.Exists() && !MenuSystem.Get(MenuSystem.LayerType.Popup)!.Transitioning, address);
        }
    }
}
