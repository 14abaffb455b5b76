using Ostrevan.Client.Tests.Server;
using Tabletop;
using static Ostrevan.Client.BattlesMenu;

namespace Ostrevan.Client.Tests.Features.Battles;

public sealed class BattlesMenuTests(ServerContentFixture fixture)
{
    static BattleModes[] Shown(BattlesMenu menu) =>
        [.. menu.Scroller.ActiveCells.OfType<BattleModeCellView>().SelectMany(cell => cell.Tiles).Where(tile => tile.Object.ActiveSelf)
            .Select(tile => tile.CurrentBattleMode)];

    [Fact]
    public async Task ThePlayerChoosesWhatToFightAndWhatStandsFirst()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var hub = game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary);
        hub.BattlesButton.Button.Click();
        var menu = game.WaitForMenu<BattlesMenu>(MenuSystem.LayerType.Primary);
        game.Step(() => menu.Scroller.ActiveCells.Count > 2, "the tiles");
        Assert.Equal(
            [BattleModes.Story, BattleModes.Season, BattleModes.Adventure, BattleModes.Hunt, BattleModes.Versus], Shown(menu)[..5]);

        // No press would change that.
        Assert.False(Find(menu.FavouriteMode).FavouriteButton is { Object.ActiveSelf: true });
        Assert.False(Find(BattleModes.Hunt).MetroTile.Interactable);
        Find(BattleModes.Hunt).OnButtonSetFavouriteBattleMode();
        Assert.Equal(
            [BattleModes.Hunt, BattleModes.Story, BattleModes.Season, BattleModes.Adventure, BattleModes.Versus], Shown(menu)[..5]);
        game.Step(() => game.Client.Member!.GetActiveHero()!.FavouriteBattleMode == (int)BattleModes.Hunt, "the server");

        game.Step(() => !menu.InputBlocked, "the answer");
        menu.Scroller.JumpTo(menu.Scroller.CellCount - 1);
        var alone = Assert.Single(((BattleModeCellView)menu.Scroller.GetCellAt(menu.Scroller.CellCount - 1)!).Tiles, static tile =>
            tile.Object.ActiveSelf).CurrentBattleMode;
        Assert.Equal(
            AssetAddressUtility.BattleTileBackground(alone, small: false), menu.BuildMetroTileConfig(alone)!.BackgroundImageOverride);
        Find(BattleModes.Party).OnButtonSetFavouriteBattleMode();
        game.Step(() => menu.Scroller.Position == 0 && !menu.InputBlocked, "the favourite");

        Find(BattleModes.Story).MetroTile.Button!.Click();
        var map = game.WaitForMenu<StoryMapMenu>(MenuSystem.LayerType.Primary);
        MenuSystem.BeginOpenMenu(MenuSystem.LayerType.Popup, "Hero/PF_Menu_StoryInfoPopup");
        var next = game.WaitForMenu<StoryInfoPopupMenu>(MenuSystem.LayerType.Popup);
        Assert.NotEmpty(next.RewardsPanel.CommonRewardsScroller.ProductRewards);
        next.CloseMenu();
        game.Step(() => MenuSystem.Get(MenuSystem.LayerType.Popup)!.CurrentMenu == null && !map.InputBlocked, "the map");
        map.SendBackButtonEvent();
        Assert.Same(menu, game.WaitForMenu<BattlesMenu>(MenuSystem.LayerType.Primary));
        menu.SendBackButtonEvent();
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary);
        Assert.Empty(game.Errors);

        MetroTileBattleMode Find(BattleModes mode) => menu.Scroller.ActiveCells.OfType<BattleModeCellView>()
            .SelectMany(cell => cell.Tiles).First(tile => tile.CurrentBattleMode == mode && tile.Object.ActiveSelf);
    }

    [Fact]
    public async Task AnArchiveThatIsOpenComesFirstForThoseWhoMayGoThere()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        game.StopClient();
        var week = DataManager<SeasonData>.Get(1)!.EndDate + PlayedGame.Noon;
        while (EventIdDataManager.GetLatestActiveArchiveSeason(week) == null) week += TimeUtility.SECONDS_IN_DAY;
        member.ApplyChangeSet(ChangeSet.Of(0, new ChangeIntSet("DateOffset", (int)(week - Utc.GetDate()))));
        game.Server!.Accounts.Save(member);
        game.StartClient();
        member = game.EnterHub();
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary).BattlesButton.Button.Click();
        var menu = game.WaitForMenu<BattlesMenu>(MenuSystem.LayerType.Primary);
        game.Step(() => menu.Scroller.ActiveCells.Count > 2, "the tiles");
        Assert.Equal([BattleModes.Story, BattleModes.Season, BattleModes.Adventure], Shown(menu)[..3]);

        member.ApplyChangeSet(ChangeSet.Of(0, new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.SeasonsUnlocked)));
        menu.RefreshVisibleCells();
        Assert.Equal([BattleModes.Story, BattleModes.Archive, BattleModes.Season], Shown(menu)[..3]);
        Assert.Empty(game.Errors);
    }
}
