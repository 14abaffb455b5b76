using System.Globalization;
using Ostrevan.Client.Tests.Monkey;
using Ostrevan.Client.Tests.Net.RoomControllers;
using Ostrevan.Server.Samples;
using Tabletop;
using static Ostrevan.Client.SystemBarModeType;

namespace Ostrevan.Client.Tests.Presentation;

public sealed class SystemBarTests : IDisposable
{
    readonly Member member;
    readonly MenuBench bench;
    SceneObject[] store = [];

    public SystemBarTests(ServerContentFixture fixture)
    {
        member = SampleAccounts.CreateMember(fixture.Content);
        bench = new MenuBench(member);
    }

    SystemBarMenuFull Full => Assert.IsType<SystemBarMenuFull>(Assert.Single(bench.Bars.CurrentMenus));

    public void Dispose()
    {
        foreach (var part in store) part.Destroy();
        bench.Frames(1);
        bench.Dispose();
    }

    [Fact]
    public void EachMenuGetsTheBarItAsksFor()
    {
        var hub = Push(SystemBarModeType.Full);
        var bar = Full;
        Push(SystemBarModeType.Full);
        Push(Ignore);
        Assert.Same(bar, Full);

        Push(Currency);
        Assert.IsType<SystemBarMenuCurrency>(bench.Bars.CurrentMenu);
        bench.Primary.BeginPopToMenu(hub);
        bench.Frames(16);
        Assert.Same(bar, Full);

        Push(None);
        Assert.Empty(bench.Bars.CurrentMenus);
    }

    [Fact]
    public void AMenuIsNotUsedBeforeItsBarIsThere()
    {
        var menu = bench.Push(new Punctual { SystemBarMode = SystemBarModeType.Full });
        Assert.Same(Full, menu.BarAtFirst);
        Assert.Equal("48,250", Full.CoinText!.Text);
    }

    [Fact]
    public void TheBarsBackButtonMeansTheMenuBelow()
    {
        var below = Push(SystemBarModeType.Full);
        var menu = Push(SystemBarModeType.Full);
        Full.SendBackButtonEvent();
        bench.Frames(16);
        Assert.False(menu.Exists());
        Assert.Same(below, bench.Primary.CurrentMenu);
    }

    [Theory]
    [InlineData(Tutorials.Id.Inventory, "ShowHelp")]
    [InlineData(Tutorials.Id.Invalid, "ShowAdventurersGuide")]
    public void HelpBeginsWithWhatExplainsTheScreen(Tutorials.Id lesson, string message)
    {
        bench.Push(new VyrnMenu { SystemBarMode = SystemBarModeType.Full, HelpTutorialId = lesson }, frames: 16);
        Full.OpenHelp();
        Assert.Contains(message, bench.Room.Messages);
    }

    /// <summary>The game's own pages are in all languages, those in the web only in English.</summary>
    [Theory]
    [InlineData("PF_Menu_Reading_Purchases", "ShowHelp")]
    [InlineData("https://example.com/purchases", "ShowAdventurersGuide")]
    public void HelpLeadsToPagesThatThePlayerCanRead(string page, string message)
    {
        Push(SystemBarModeType.Full);
        Full.SetAdventurersGuideData(page);
        Full.OpenHelp();
        Assert.Contains(message, bench.Room.Messages);
    }

    [Fact]
    public void APopupCoversTheBar()
    {
        Push(SystemBarModeType.Full);
        Assert.Same(Full, MenuUnderThePauseButton());

        var popups = MenuSystem.Get(MenuSystem.LayerType.Popup)!;
        var popup = new VyrnMenu { MenuReplaceType = ReplaceType.PopOver };
        popups.Object.Add(new SceneObject("Popup", new RectTransform().Stretch()) { popup, MenuBlocker.Build() });
        popups.BeginPushChildMenu(popup, popups);
        bench.Frames();
        Assert.Same(popup, MenuUnderThePauseButton());

        VyrnMenu? MenuUnderThePauseButton()
        {
            var place = Full.Pause.Transform.Position;
            return bench.Engine.Events.Raycaster.Raycast(new(place.X, place.Y)).Object?.GetComponentInParent<VyrnMenu>();
        }
    }

    /// <summary>Below a screen without a bar, a text of it has changed its height.</summary>
    [Fact]
    public void AHighPopupStandsBelowTheBarThatComesBack()
    {
        Push(SystemBarModeType.Full);
        var popup = new VyrnMenu();
        Kit.Popup("Title", popup, new SceneObject("Much", new RectTransform()).Sized(height: 2000)).Awaken();
        bench.Primary.BeginPushChildMenu(popup, bench.Primary);
        bench.Frames(16);
        var panel = popup.Object.GetComponentInChildren<WindowFitter>()!;
        var place = panel.Rectangle!;
        var top = place.GetWorldArea().Top;

        var screen = bench.Push(new VyrnMenu { SystemBarMode = None, MenuReplaceType = ReplaceType.PopOver }, frames: 16);
        panel.MarkLayoutDirty();
        bench.Frames(16);
        screen.CloseMenu();
        bench.Frames(16);
        Assert.Equal(top, place.GetWorldArea().Top, tolerance: 1f);
    }

    [Fact]
    public void CountersFollowTheAccount()
    {
        Push(SystemBarModeType.Full);
        ResourceChange[] gains = [new ChangeIntAdd("Gem", 100), new ChangeIntAdd("Crown", 2)];
        member.ApplyChangeSet(ChangeSet.Of(member.GetDate(), gains));
        Assert.Equal("940", Full.GemText!.Text);
        SystemBarMenu.BeginUpdateResources(gains);
        Assert.Equal(("1,040", "17"), (Full.GemText!.Text, Full.CrownText!.Text));
    }

    [Theory]
    [InlineData(5)]
    [InlineData(3600)] // the computer sleeps meanwhile
    public void AChestThatOpensWhileThePlayerLooksIsMarked(int seconds)
    {
        var left = member.ChestMissions.Min(mission => mission.Timer!.EndDate) - member.GetDate();
        using var clock = new FrameClock(Utc.Clock.GetUtcNow().AddSeconds(left - seconds));
        Push(SystemBarModeType.Full);
        Assert.False(Full.HeroSummary!.CollectionNotification.ActiveSelf);
        clock.Advance(seconds + 1);
        bench.Frames(100);
        Assert.True(Full.HeroSummary.CollectionNotification.ActiveSelf);
    }

    /// <summary>The first lessons give such chests: whoever leaves before opening one finds it at home.</summary>
    [Fact]
    public void AChestThatNeedsNoKeyIsMarked()
    {
        Push(SystemBarModeType.Full);
        Assert.False(Full.HeroSummary!.CollectionNotification.ActiveSelf);
        var open = new ChangeIntSet("Flags", ChestResource.FlagTypes.Unlocked);
        member.ApplyChangeSet(ChangeSet.Of(member.GetDate(), new ChangeNavigate(member.Chests[0].ResourceId, open)));
        Assert.True(Full.HeroSummary.CollectionNotification.ActiveSelf);
    }

    [Fact]
    public void AGainFliesIntoItsCounter()
    {
        var gain = new ChangeIntAdd("Gem", 250);
        member.ApplyChangeSet(ChangeSet.Of(member.GetDate(), gain));
        bench.Bars.BeginPushChildMenu("SystemBar/PF_Menu_SystemBarFull", new SystemBarMenuFull.InitData([gain]));
        bench.Frames();
        Assert.Equal("940", Full.GemText!.Text);

        Full.BeginPlayGainedCurrencies([gain], new Rect(100, 100, 50, 50));
        bench.Frames(1);
        Assert.Equal(10, Full.Object.GetComponentsInChildren<TrailEffect>().Count(flight => flight.Playing));
        bench.Frames(20);
        Assert.Equal("1,190", Full.GemText!.Text);

        Full.BeginEnter();
        Assert.Equal("1,190", Full.GemText!.Text);
    }

    /// <summary>What was bought is shown in a popup over the shop.</summary>
    [Theory]
    [InlineData(MenuSystem.LayerType.Primary)]
    [InlineData(MenuSystem.LayerType.Popup)]
    public void WhatWasWonIsCountedWhenItsListIsLeft(MenuSystem.LayerType layer)
    {
        Push(SystemBarModeType.Full);
        var gain = new ChangeIntAdd("Gem", 250);
        member.ApplyChangeSet(ChangeSet.Of(member.GetDate(), gain));
        var menus = MenuSystem.Get(layer)!;
        menus.BeginPushChildMenu(AssetAddressConstants.Menu_RewardsDisplay, new RewardListData([gain]));
        bench.Frames(40);
        Assert.Null(bench.Bars.CurrentMenu);

        menus.CurrentMenu!.CloseMenu();
        var shown = new List<string>();
        for (var frame = 0; frame < 60; frame++)
        {
            bench.Frames(1);
            if (bench.Bars.CurrentMenu is SystemBarMenuFull { GemText.Text: { Length: > 0 } amount }) shown.Add(amount);
        }
        Assert.Equal(("940", "1,190"), (shown[0], shown[^1]));
        Assert.True(shown.Distinct().Count() > 2);
    }

    [Fact]
    public void AnAmountCountsOnFromWhatIsShownInEveryLanguage()
    {
        var culture = CultureInfo.CurrentCulture;
        CultureInfo.CurrentCulture = new CultureInfo("de-DE");
        try
        {
            Push(SystemBarModeType.Full);
            Assert.Equal("48.250", Full.CoinText!.Text);
            Full.BeginPlayGainCurrency(Full.CoinText, "", 48_300, default, numTrails: 1, duration: 0.1f);
            for (var frame = 0; frame < 8; frame++)
            {
                bench.Frames(1);
                Assert.StartsWith("48.", Full.CoinText.Text);
            }
        }
        finally
        {
            CultureInfo.CurrentCulture = culture;
        }
    }

    [Theory]
    [InlineData("Crown,Honor,Coin,Gem", "Coin,Gem,Crown")]
    [InlineData("Crown,Coin", "Crown,Coin")]
    [InlineData("Honor,Food,Ore,Gem,Food", "Gem,Honor,Food")]
    public void WithoutRoomForAllTheUsualCurrenciesComeFirst(string asked, string shown) =>
        Assert.Equal(shown.Split(','), CurrencyDisplayList.Choose(asked.Split(','), places: 3));

    [Fact]
    public void ACurrencyTellsWhatItIsGoodFor()
    {
        bench.Push(new VyrnMenu { SystemBarMode = Currency, SystemBarCurrencies = ["Coin", "Honor"] }, frames: 16);
        var bar = Assert.IsType<SystemBarMenuCurrency>(bench.Bars.CurrentMenu);
        bar.CurrencyList.CurrencyItems[1].Object.GetComponent<Button>()!.Click();
        bench.Frames(12);
        var tooltip = Assert.IsType<TooltipMenu>(MenuSystem.Get(MenuSystem.LayerType.Popup)!.CurrentMenu);
        Assert.Contains("HONOR", tooltip.ToolTipPanel.Title.Text.ToUpperInvariant());
    }

    [Theory]
    [InlineData(SystemBarModeType.Full)]
    [InlineData(Currency)]
    public void TheWayToTheShopLeadsToItsCrowns(SystemBarModeType mode)
    {
        OpenShop();
        Push(mode);
        GoToCrowns();
        var list = Assert.IsType<ShopItemListUpsellMenu>(bench.Primary.CurrentMenu).ShopItemListPanel;
        Assert.Equal((ShopMajorCategory.Currency, ShopMinorCategory.Crowns), (list.MajorCategory, list.StartCategory));
        GoToCrowns();
        Assert.Single(bench.Primary.CurrentMenus.OfType<ShopItemListUpsellMenu>());

        void GoToCrowns()
        {
            ((SystemBarMenu)bench.Bars.CurrentMenu!).OpenShop();
            bench.Frames(16);
        }
    }

    [Fact]
    public void WhoLooksAtCrownsInTheShopStaysThere()
    {
        OpenShop();
        bench.Primary.BeginPushChildMenu(
            AssetAddressConstants.Menu_ShopItemList, new IShopItemListMenu.InitData(ShopMajorCategory.Currency));
        bench.Frames(30);
        var list = Assert.IsType<ShopItemListMenu>(bench.Primary.CurrentMenu);
        Full.OpenShop();
        bench.Frames(16);
        Assert.Same(list, bench.Primary.CurrentMenu);

        list.ShopItemListPanel.SelectCategory(Array.IndexOf(list.ShopItemListPanel.SubCategories, ShopMinorCategory.Gems));
        Full.OpenShop();
        bench.Frames(16);
        Assert.IsType<ShopItemListUpsellMenu>(bench.Primary.CurrentMenu);
    }

    [Fact]
    public void OffersThatThePlayerHasLookedThroughAreNoNews()
    {
        MakeOffer();
        Push(SystemBarModeType.Full);
        Full.OpenFlashOffers();
        Assert.Equal("1", Full.Pause.Notification.NotificationLabel.Text);

        OpenShop();
        Full.OpenFlashOffers();
        bench.Frames();
        Full.RefreshFlashOffers();
        Assert.Equal(0, Full.FlashOffers.Count);
    }

    /// <summary>The bar stays when a new day brings them.</summary>
    [Fact]
    public void OffersThatComeUnderTheBarAreNews()
    {
        Push(SystemBarModeType.Full);
        Assert.Equal((0, 0), (Full.OfferCount, Full.FlashOffers.Count));
        MakeOffer();
        Assert.Equal((1, 1), (Full.OfferCount, Full.FlashOffers.Count));
    }

    [Fact]
    public void AVaultThatIsForSaleIsNewsUntilThePlayerHasSeenIt()
    {
        OpenShop();
        Push(SystemBarModeType.Full);
        var others = Full.FlashOffers.Count;
        Tools.Samples.FillVault(member);
        Assert.Equal(others + 1, Full.FlashOffers.Count);
        Full.OpenFlashOffers();
        bench.Frames();
        Full.RefreshFlashOffers();
        Assert.Equal(0, Full.FlashOffers.Count);
    }

    /// <summary>Most offers stay for some days. What goes with the day lies on a shelf of the shop.</summary>
    [Fact]
    public void TheWayToTheOffersIsNotCalledLikeAShelf()
    {
        MakeOffer();
        Push(SystemBarModeType.Full);
        var ways = BarShortcutRow.Create(static () => { });
        ways.Object.Awaken();
        bench.Frames();
        var name = ways.FlashOffers.Object.GetComponentsInChildren<Label>().First(static label => label.Text != "").Text;
        var texts = SceneObject.Create("Texts").AddComponent<LocalizationManager>();
        foreach (var language in Enum.GetValues<LocalizationCodesUtility.LanguageType>().Where(LocalizationManager.IsLanguageAvailable))
        {
            texts.BeginSetLanguage(language);
            bench.Frames();
            Assert.NotEqual(name, name.Localize());
            Assert.DoesNotContain(name.Localize(), Enum.GetValues<ShopMinorCategory>().Select(static shelf => shelf.LocalizeTitle()));
        }
        texts.Object.Destroy();
    }

    /// <summary>The shop tells none either.</summary>
    [Fact]
    public void WhoDoesNotSitByTheFireHasNoRankThere()
    {
        Push(SystemBarModeType.Full);
        var ways = BarShortcutRow.Create(static () => { });
        ways.Object.Awaken();
        bench.Frames();
        var rank = ways.VIPShieldIcon.VIPLevelText!;
        Assert.Equal((true, false), (ways.VIP.Object.ActiveInHierarchy, rank.Object.ActiveInHierarchy));
        member.ApplyChangeSet(ChangeSet.Of(member.GetDate(), new ChangeIntSet("VipTotalDays", member.CurrentVIPDay + 1)));
        Assert.Equal((true, $"{member.VIPDisplayRank}"), (rank.Object.ActiveInHierarchy, rank.Text));
    }

    [Fact]
    public void OnlyMailThatWaitsForThePlayerCounts()
    {
        const long sender = 55;
        Push(SystemBarModeType.Full);
        Assert.Equal("2", Full.Mail.Notification.NotificationLabel.Text);
        Add("Mail", new ChangeLongSet("MemberId", sender));
        Assert.Equal("3", Full.Mail.Notification.NotificationLabel.Text);
        Add("BlockedMember", new ChangeLongSet("MemberId", sender));
        Assert.Equal("2", Full.Mail.Notification.NotificationLabel.Text);

        // Nothing can be done any more with a letter whose time is over.
        Add("Mail", new ChangeLongSet("EndDate", member.GetDate() - 1));
        Assert.Equal("2", Full.Mail.Notification.NotificationLabel.Text);

        void Add(string type, ResourceChange field) =>
            member.ApplyChangeSet(
                ChangeSet.Of(member.GetDate(), new ChangeObjectAdd(type, [field]) { ResourceId = 9000 + member.Mails.Count }));
    }

    void MakeOffer()
    {
        var product = Array.Find(
            DataManager<ShopProductData>.Inst!.AllData!, static product => product is { IsIAP: false, IsValid: true })!;
        ResourceChange[] offer = [new ChangeStringSet("ProductGuid", product.Id!), new ChangeIntSet("Priority", 0),
            new ChangeLongSet("StartDate", member.GetDate() - 1)];
        member.ApplyChangeSet(ChangeSet.Of(member.GetDate(), new ChangeNavigate(member.Offers[0].ResourceId, offer)));
    }

    void OpenShop()
    {
        var platform = SceneObject.Create("Platform").AddComponent<PlatformManager>();
        var shop = SceneObject.Create("Shop").AddComponent<ShopManager>();
        store = [platform.Object, shop.Object];
        shop.LoadData();
        bench.Frames();
    }

    VyrnMenu Push(SystemBarModeType mode) => bench.Push(new VyrnMenu { SystemBarMode = mode }, frames: 16);

    sealed class Punctual : VyrnMenu
    {
        public VyrnMenu? BarAtFirst { get; private set; }

        public override void Activate(bool initial) => BarAtFirst = MenuSystem.Get(MenuSystem.LayerType.Utility)!.CurrentMenu;
    }
}
