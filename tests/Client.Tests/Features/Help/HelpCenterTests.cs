using Ostrevan.Client.Tests.Presentation;
using Ostrevan.Server.Samples;
using Tabletop;
using static Ostrevan.Client.HelpCenterMenu;

namespace Ostrevan.Client.Tests.Features.Help;

public sealed class HelpCenterTests(ServerContentFixture fixture)
{
    /// <summary>Nobody has named a page to write to, and the hub has no page of its own in the guide.</summary>
    [Theory]
    [InlineData(TabType.Community, TabType.Community)]
    [InlineData(TabType.Info, TabType.Info)]
    [InlineData(TabType.Feedback, TabType.Support)]
    [InlineData(TabType.Guide, TabType.Support)]
    public void ItOpensWhereThereIsSomethingToRead(TabType wanted, TabType shown)
    {
        using var bench = new MenuBench(SampleAccounts.CreateMember(fixture.Content));
        bench.Push(new VyrnMenu());
        bench.Primary.BeginPushChildMenu(AssetAddressConstants.Menu_HelpCenter, new HelpCenterData(wanted));
        bench.Frames(20);
        var menu = Assert.IsType<HelpCenterMenu>(bench.Primary.CurrentMenu);
        Assert.Equal(shown, (TabType)menu.ActiveTabIndex);
        Assert.NotEmpty(menu.ActivePanel!.Object.GetComponentsInChildren<Label>());
    }

    /// <summary>Hero and gear are at hand on the map, which has a page of its own.</summary>
    [Fact]
    public void ItExplainsWhatThePlayerHasJustLookedAt()
    {
        using var bench = new MenuBench(SampleAccounts.CreateMember(fixture.Content));
        bench.Push(new AdventureMapMenu());
        bench.Push(new VyrnMenu { HelpTutorialId = Tutorials.Id.Inventory });
        bench.Primary.BeginPushChildMenu(AssetAddressConstants.Menu_HelpCenter);
        bench.Frames(20);
        var menu = Assert.IsType<HelpCenterMenu>(bench.Primary.CurrentMenu);
        Assert.True(menu.TabButtons[(int)TabType.Guide]!.Object.ActiveSelf);
        Assert.Equal(("", Tutorials.Id.Inventory), menu.HelpOfScreen);
    }

    /// <summary>Letters need no explanation, and whoever has just read them asks for none of the hunts below.</summary>
    [Fact]
    public void ItExplainsNothingThatLiesBelowTheLastScreen()
    {
        using var bench = new MenuBench(SampleAccounts.CreateMember(fixture.Content));
        bench.Push(new VyrnMenu { HelpTutorialId = Tutorials.Id.Hunts });
        bench.Push(new VyrnMenu());
        bench.Primary.BeginPushChildMenu(AssetAddressConstants.Menu_HelpCenter);
        bench.Frames(20);
        var menu = Assert.IsType<HelpCenterMenu>(bench.Primary.CurrentMenu);
        Assert.False(menu.TabButtons[(int)TabType.Guide]!.Object.ActiveSelf);
    }

    /// <summary>Pages are found by the name of the screen's class.</summary>
    sealed class AdventureMapMenu : VyrnMenu;

    /// <summary>Some languages need many letters.</summary>
    [Fact]
    public void ThePictureOfALinkStandsBesideItsWords()
    {
        using var bench = new MenuBench(SampleAccounts.CreateMember(fixture.Content));
        bench.Push(new VyrnMenu());
        bench.Primary.BeginPushChildMenu(AssetAddressConstants.Menu_HelpCenter, new HelpCenterData(TabType.Info));
        bench.Frames(20);
        var links = Assert.IsType<HelpCenterMenu>(bench.Primary.CurrentMenu).ActivePanel!.Object.GetComponentInChildren<GridGroup>()!;
        Assert.All(links.Object.GetComponentsInChildren<Button>(), link =>
        {
            var words = link.Object.GetComponentInChildren<Label>()!.Rectangle!.GetWorldArea();
            var picture = link.Object.GetComponentsInChildren<Image>().Find(image => image.KeepsAspect)!.Rectangle!.GetWorldArea();
            Assert.False(picture.Overlaps(words));
        });
    }
}
