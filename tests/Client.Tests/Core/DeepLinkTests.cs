using Ostrevan.Client.Tests.Server;
using Tabletop;

namespace Ostrevan.Client.Tests.Core;

public sealed class DeepLinkTests(ServerContentFixture fixture)
{
    static VyrnMenu? Current => MenuSystem.Get(MenuSystem.LayerType.Primary)!.CurrentMenu;

    [Fact]
    public void TextsThatAreNoLinksAreRefused()
    {
        Assert.Throws<FormatException>(() => DeepLinkUtility.CreateDeepLinkQueryString("menu0=Battles&a=b=c"));
        Assert.Null(DeepLinkUtility.CreateDeepLinkQueryString("menu0=Battles&exitEarly1")["exitEarly1"]);
    }

    [Fact]
    public async Task ALinkLeadsThroughItsMenusAndNoFurtherThanThePlayerMayGo()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary);
        var member = game.Client.Member!;
        Assert.True(Can("menu0=3"));
        Assert.False(Can("menu1=Battles"));
        Assert.False(Can("menu0=Battles&menu1=Dungeon&data1=3"));
        foreach (var unknown in new[] { "menu0=battles", "menu0=Battles,Dungeon", "menu0=+3" }) Assert.Throws<ArgumentException>(() => Can(unknown));

        GameServices.Links.FollowDeepLink("menu0=Inventory&data0=Spell");
        game.Step(() => Current is InventoryMenu { InputBlocked: false } && LoadingScreenUtility.LoadingScreenCount == 0, "inventory");
        Assert.Equal(InventoryMenu.DisplayModeType.Spell, ((InventoryMenu)Current!).DisplayMode);
        GameServices.Links.FollowDeepLink("menu0=AnchorBase");
        game.Step(() => Current is AnchorBase { InputBlocked: false } && LoadingScreenUtility.LoadingScreenCount == 0, "home");
        Assert.Empty(game.Errors);

        bool Can(string link) => DeepLinkUtility.CanAccessDeepLink(member, DeepLinkUtility.CreateDeepLinkQueryString(link));
    }

    /// <summary>Whoever lacks a material is told where it is, and goes there.</summary>
    [Fact]
    public async Task MaterialsAreFound()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary);
        MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Popup, "PF_Menu_MaterialFinder", new MaterialFinderMenu.InitData("ShardWeapon0"));
        var finder = game.WaitForMenu<MaterialFinderMenu>(MenuSystem.LayerType.Popup);
        var places = finder.Entries.Where(entry => entry.Object.ActiveSelf).ToArray();
        Assert.Equal([true, true, false], places.Select(place => place.Button.Interactable));
        Assert.All(places, place => Assert.DoesNotContain('[', place.TitleLabel.Text + place.DescriptionLabel.Text));
        places[1].Button.OnSubmit();
        game.Step(() => Current is InventoryMenu { InputBlocked: false } && !finder.Exists(), "gear");
        Assert.Empty(game.Errors);
    }

    /// <summary>Every place that the game names has words.</summary>
    [Fact]
    public async Task EveryPlaceOfAMaterialIsTold()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        foreach (var (key, places) in GameVariables.Inst.MaterialFinder.MaterialFinderData)
            for (var place = 0; place < places.Locations.Length; place++)
                Assert.DoesNotContain('[', LocalizationManager.GetText(LocalizationCodesUtility.GetMaterialFinderLocationName(places.Locations[place])) + places.LocalizeDescription(key, place, key));
    }
}
