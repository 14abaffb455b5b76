using Ostrevan.Client.Tools;
using Ostrevan.Server.Samples;
using Tabletop;

namespace Ostrevan.Client.Tests.Features;

public sealed class TownTests(ServerContentFixture fixture)
{
    /// <summary>In a shop or a report that lies over the town.</summary>
    [Fact]
    public void SpendingMakesRoomForWhatTheTownHasGathered()
    {
        using var bench = new Town(fixture);
        var page = (TavernTabPanelFollowers)bench.Await<TavernMenu>().ActivePanel!;
        bench.Member.ApplyChangeSet(ChangeSet.Of(0, new ChangeIntSet("Coin", 10_000_000),
            new ChangeNavigate("Merchant", new ChangeLongSet("CollectDate", bench.Member.GetDate() - 100_000))));
        var whenFull = Read();
        bench.Member.ApplyChangeSet(ChangeSet.Of(0, new ChangeIntSet("Coin", 0)));
        Assert.NotEqual(whenFull, Read());

        string Read() => page.CollectAllResourcesButton.Button!.Object.GetComponentInChildren<Label>()!.Text;
    }

    /// <summary>At the door one would read that there is no time for it.</summary>
    [Fact]
    public void WhoeverIsAtWorkIsNotSaidToGrow()
    {
        using var bench = new Town(fixture);
        var hammer = ((TavernTabPanelFollowers)bench.Await<TavernMenu>().ActivePanel!).Displays["Mage"].LevelUpNotification;
        bench.Member.ApplyChangeSet(ChangeSet.Of(
            0, [.. new[] { "Coin", "Food", "Ore", "Crystal_Mage" }.Select(goods => new ChangeIntSet(goods, 100_000))]));
        Assert.False(hammer.ActiveSelf);
        bench.Member.ApplyChangeSet(ChangeSet.Of(0, new ChangeNavigate("Mage", new ChangeObjectRemove("Timer"))));
        Assert.True(hammer.ActiveSelf);
    }

    [Fact]
    public void WhoeverCannotPayForAnErrandReadsSoAndIsLedToWhereThereIsMore()
    {
        using var bench = new Town(fixture);
        var page = bench.OpenErrands();
        var price = page.Missions.Object.GetComponentsInChildren<Label>()
            .First(label => label.Text.StartsWith("[MISSION_SKIP_FOR_N]".Localize(""), StringComparison.Ordinal));
        Assert.DoesNotContain("<color", price.Text);
        bench.Member.ApplyChangeSet(ChangeSet.Of(0, new ChangeIntSet("Coin", 0)));
        bench.Frames(60);
        Assert.Contains("<color", price.Text);
        price.Object.GetComponentInParent<Button>()!.Click();
        Assert.Equal(ShopMinorCategory.Gold, bench.Await<ShopItemListUpsellMenu>().ShopItemListPanel.StartCategory);
    }

    /// <summary>Whoever looks in at night finds what they had left in the morning no more.</summary>
    [Fact]
    public void TheBoardSaysHowLongErrandsWait()
    {
        using var bench = new Town(fixture);
        Assert.Contains("12h", bench.OpenErrands().MissionsAvailableCountLabel.Text, StringComparison.Ordinal);
    }

    /// <summary>None come to beginners, who would wait for them morning after morning.</summary>
    [Fact]
    public void TheBoardTellsBeginnersFromWhichLevelOnThereAreErrands()
    {
        using var bench = new Town(fixture);
        bench.Member.ApplyChangeSet(ChangeSet.Of(0, new ChangeIntSet("HighestHeroLevel", 4)));
        var page = bench.OpenErrands();
        Assert.Equal("[DAILIES_FROM_LEVEL_N]".Localize(5), page.MissionsAvailableCountLabel.Text);
    }

    sealed class Town : ScreenBench
    {
        public Town(ServerContentFixture fixture) : base(fixture) =>
            Engine.Assets.Load<Template>(AssetAddressConstants.Menu_Tavern, template => ScreenPreview.Open(
                template!, AssetAddressConstants.Menu_Tavern, Member, SampleAccounts.CreateHub(fixture.Content, Member)));

        public TavernTabPanelMinionMissions OpenErrands()
        {
            var menu = Await<TavernMenu>();
            menu.ToggleOnTab((int)TavernMenu.TavernTabType.MinionMissions);
            Frames(60);
            return (TavernTabPanelMinionMissions)menu.ActivePanel!;
        }
    }
}
