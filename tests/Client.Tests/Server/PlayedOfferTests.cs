using Tabletop;
using static Ostrevan.Client.MenuSystem;

namespace Ostrevan.Client.Tests.Server;

/// <summary>What is offered for a time, as players meet it: from the button in the system bar to what they get.</summary>
public sealed class PlayedOfferTests(ServerContentFixture fixture) : IAsyncLifetime
{
    const int NewsOfTheBridge = 9001;

    /// <summary>Both are on offer then.</summary>
    static readonly DateTimeOffset thursday = new(2027, 2, 4, 15, 0, 0, TimeSpan.Zero);

    readonly LaterClock clock = new(thursday);
    PlayedGame game = null!;

    Member Member => game.Client.Member!;

    public async ValueTask InitializeAsync()
    {
        game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        game.WaitForMenu<AnchorBase>(LayerType.Primary);
    }

    public async ValueTask DisposeAsync()
    {
        await game.DisposeAsync();
        clock.Dispose();
    }

    [Fact]
    public void WhatIsChosenIsWhatComes()
    {
        var jars = ShopProductDataManager.GetByRecipeId("shop_flash_jars")!;
        Give(new ChangeIntSet("HighestHeroLevel", 10), new ChangeIntSet("Gem", 50), Offer(jars));
        OpenOffers(rows: 1).ActiveCells[0].Object.GetComponent<Button>()!.Click();
        var offer = game.WaitForMenu<ChooseResourceFlashOfferMenu>(LayerType.Primary);
        Assert.False(offer.PurchaseButton!.IsInteractable());

        game.Step(() => offer.Things.View.ActiveCells.Count == 1, "question");
        offer.Things.View.ActiveCells[0].Object.GetComponentsInChildren<Button>(includeInactive: false).Single().Click();
        var question = game.WaitForMenu<ChooseResourceMenu>(LayerType.Popup);
        for (var i = 0; i < 10; i++) question.Items[i % 2].PictureButton.Click();
        question.ButtonContinue();
        game.Step(() => offer.PurchaseButton.IsInteractable(), "open purchase");
        var gains = offer.Things.Items.Cast<ChangeIntAdd>();
        Assert.Equal([("ShardWeapon", 150), ("ShardArmor", 150)], gains.Select(gain => (gain.ResourceType!, gain.Value)));

        offer.PurchaseButton.Button!.Click();
        PassRewards();
        Assert.Equal((0, 150, 150), (Member.Gems, Count("ShardWeapon"), Count("ShardArmor")));
        Assert.Empty(Member.GetActiveOffers(Member.GetDate(), GameManager.Platform));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void WhatAnOfferBringsIsWhatThePieceNeeds()
    {
        clock.Lead += TimeSpan.FromDays(5);
        var id = Member.GetActiveHero()!.ActiveLoadout!.GetGearAndSpells(Member).OfType<ItemResource>().First().ResourceId;
        game.ReturnWith(
            new ChangeIntSet("HighestHeroLevel", 25), new ChangeIntSet("Gem", 500), new ChangeNavigate(id,
                new ChangeIntSet("Level", 25), new ChangeIntSet("CurrentRarity", (int)RarityType.Rare),
                new ChangeIntSet("Element", (int)ElementType.Fire)));
        game.WaitForHub();
        var item = Member.GetItem(id)!;
        var gems = Member.Gems;
        var offers = InterstitialOfferData.FindAll(Member);
        var place = Array.FindIndex(offers, offer => offer.FlashOffer?.CollectableResourceId == id);
        OpenOffers(offers.Length).ActiveCells[place].Object.GetComponent<Button>()!.Click();
        var offer = game.WaitForMenu<FlashOfferMenu>(LayerType.Primary);
        Assert.True(offer.Upgrade.Object.ActiveSelf && offer.Upgrade.CurrentStateIcon.Object.ActiveSelf && offer.ValueGroup.ActiveSelf);
        Assert.Equal(LocalizationUtility.GetRarityCollectableName(item, (int)RarityType.Epic), offer.Upgrade.Title);
        Assert.Equal("30% off", offer.ValueLabel.Text);

        offer.PurchaseButton!.Button!.Click();
        game.WaitForMenu<MessageDialog>(LayerType.Overlay).OnButtonConfirm();
        game.Step(() => Member.Gems == gems - 84, "purchase");
        game.WaitForHub();
        var evolution = ((ClientRoom)game.Client.PrimaryRoom!).Do_UpgradeItem(item, item.Level, (int)RarityType.Epic);
        game.Step(evolution.GetComplete, "evolution");
        Assert.Equal((int)RarityType.Epic, item.CurrentRarity);
        Assert.Equal((0, 0), (Count("Relic1"), Count("Rune2_02")));
        Assert.Empty(game.Errors);
    }

    /// <summary>From the list of offers to the account.</summary>
    [Fact]
    public void WhatComesOnTopIsToldAndComesOnce()
    {
        clock.Lead += TimeSpan.FromDays(5);
        game.ReturnWith(new ChangeIntSet("HighestHeroLevel", 10), new ChangeIntSet("Gem", 60), new ChangeIntSet("Food", 5));
        game.WaitForHub();
        var geese = ShopProductDataManager.GetByRecipeId("shop_flash_geese")!;
        var offers = InterstitialOfferData.FindAll(Member);
        var place = Array.FindIndex(offers, offer => offer.FlashOffer?.ProductGuid == geese.Id);
        OpenOffers(offers.Length).ActiveCells[place].Object.GetComponent<Button>()!.Click();
        var offer = game.WaitForMenu<FlashOfferMenu>(LayerType.Primary);
        Assert.True(offer.BonusRewardDisplay.Object.ActiveInHierarchy);
        Assert.Equal(
            ("60 Food", "Comes on top"),
            (offer.BonusRewardDisplay.BonusRewardNameText.Text, offer.BonusRewardDisplay.RemainingStockText.Text));
        offer.BonusRewardDisplay.Button.Click();
        game.WaitForMenu<TooltipMenu>(LayerType.Popup).CloseMenu();
        game.Step(() => !offer.InputBlocked, "offer");

        offer.PurchaseButton!.Button!.Click();
        var shown = PassRewards();
        Assert.Equal(60, Assert.Single(shown.OfType<ChangeIntAdd>(), gain => gain.ResourceType == "Food").Value);
        Assert.Equal((0, 65), (Member.Gems, Count("Food")));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void TheShieldLeadsBackToATableThatIsOpenAlready()
    {
        var bar = game.WaitForMenu<SystemBarMenuFull>(LayerType.Utility);
        var primary = Get(LayerType.Primary)!;
        bar.ButtonShowVIP();
        var table = game.WaitForMenu<VIPMenu>(LayerType.Primary);
        game.Step(() => !table.InputBlocked, "usable table");
        table.OnShowLoyaltyRewards();
        game.Step(() => primary.CurrentMenu is { InputBlocked: false } top && top != table, "what loyalty brings");
        ((SystemBarMenuFull)Get(LayerType.Utility)!.CurrentMenu!).ButtonShowVIP();
        game.Step(() => primary.CurrentMenu == table, "the same table");
        Assert.Single(primary.CurrentMenus.OfType<VIPMenu>());
    }

    /// <summary>Only the gifts of the own rank can be taken.</summary>
    [Fact]
    public void AHigherRankShowsItsOwnGiftsAtOnce()
    {
        game.WaitForMenu<SystemBarMenuFull>(LayerType.Utility).ButtonShowVIP();
        var gifts = game.WaitForMenu<VIPMenu>(LayerType.Primary).LoyaltyRewardsPanel;
        Member.ApplyChangeSet(ChangeSet.Of(0, new ChangeIntSet("VipExperience", GameVariables.Inst.GetVIPExpRequiredForLevel(2))));
        Assert.Equal((2, 2), (Member.VIPLevel, gifts.DisplayVIPRank));
        gifts.OnIncreaseLoyaltyRankDisplay();
        gifts.RefreshDisplay(refreshVisibleCells: true);
        Assert.Equal(3, gifts.DisplayVIPRank);
    }

    [Fact]
    public void OfTwoBasketsTheOneThatIsPressedIsBought()
    {
        Give(new ChangeIntSet("HighestHeroLevel", 10), new ChangeIntSet("Gem", 100), Offer(GameVariables.ShopOfferIds.Provisions));
        var choice = Choose<PurchaseConfirmationSideBySideMenu>(GameVariables.ShopOfferIds.Provisions);
        Assert.All(choice.PurchaseButtons, button => Assert.EndsWith("100", button.Label!.Text));
        choice.PurchaseButtons[1].Button!.Click();
        game.WaitForMenu<MessageDialog>(LayerType.Overlay).OnButtonConfirm();
        game.Step(() => choice.IsCurrentlyPurchasing, "purchase");
        Assert.Equal((true, false), (choice.PurchasingPanel!.ActiveSelf, choice.PurchaseButtonGroup!.ActiveSelf));
        PassRewards();
        Assert.Equal((0, 80), (Member.Gems, Count("ShardWeapon")));
        Assert.Empty(game.Errors);
    }

    /// <summary>The first task of the days between the years asks for coins, and one of the baskets has them.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void CoinsFromABasketCountForTheHolidayOnTheScreenBelow(bool isHub)
    {
        game.AwaitAnswers();
        clock.Lead += new DateTimeOffset(2027, 12, 30, 12, 0, 0, TimeSpan.Zero) - Utc.Clock.GetUtcNow();
        var holiday = HolidayEventDataManager.GetActiveHolidayEvents(Utc.GetDate())![0];
        game.ReturnWith(
            new ChangeIntSet("HighestHeroLevel", 12), new ChangeNavigate("%ActiveHero%", new ChangeIntSet("Level", 12)));
        var hub = game.WaitForHub();
        if (!isHub) hub.TimedEventsList.Scroller.ActiveCells.Cast<HolidayEventButton>().First().ButtonOnPress();
        var page = isHub ? null : game.WaitForMenu<HolidayEventMenu>(LayerType.Primary);
        Give(new ChangeIntSet("Gem", 100), Offer(GameVariables.ShopOfferIds.Provisions));
        Assert.Equal((0, 0), CountStages());

        Choose<PurchaseConfirmationSideBySideMenu>(GameVariables.ShopOfferIds.Provisions).PurchaseButtons[1].Button!.Click();
        PassPopups(() => Member.Gems == 0);
        Assert.Equal((1, 1), CountStages());
        Assert.Empty(game.Errors);

        (int Own, int Shown) CountStages() => (Member.GetHolidayEventProgressById(holiday.Id)!.GetUnclaimedRewardCount(),
            page == null ? hub.TimedEventsList.Events[0].Notifications : page.CurrentRewardTierIndex + 1);
    }

    /// <summary>The offer lies over the inventory, which was never left.</summary>
    [Fact]
    public void ShardsFromABasketShowInTheInventoryWhatTheyImprove()
    {
        Give(
            new ChangeIntSet("HighestHeroLevel", 10), new ChangeNavigate("%ActiveHero%", new ChangeIntSet("Level", 10)),
            new ChangeIntSet("ShardWeapon", 0), new ChangeIntSet("Gem", 100), Offer(GameVariables.ShopOfferIds.Provisions));
        game.WaitForHub().OnButtonGear();
        var weapon = game.WaitForMenu<InventoryMenu>(LayerType.Primary).GetGearLoadoutButton(EquipSlotType.Weapon)!.CollectableButton!;
        Assert.False(weapon.UpgradeableIconFlag!.ActiveSelf);
        Choose<PurchaseConfirmationSideBySideMenu>(GameVariables.ShopOfferIds.Provisions).PurchaseButtons[1].Button!.Click();
        PassPopups(() => Member.Gems == 0);
        game.Step(() => weapon.UpgradeableIconFlag.ActiveSelf, "sign on the weapon");
        Assert.Empty(game.Errors);
    }

    /// <summary>Every purchase for money brings a better chair nearer.</summary>
    [Fact]
    public void CrownsThatAreBoughtOverTheListOfChairsCountThere()
    {
        const string Crowns = GameVariables.ShopOfferIds.CrownSubscription;
        Give(new ChangeIntSet("VipTotalDays", 9), Offer(Crowns));
        game.WaitForMenu<SystemBarMenuFull>(LayerType.Utility).ButtonShowVIP();
        game.WaitForMenu<VIPMenu>(LayerType.Primary).OnShowLoyaltyRewards();
        var chairs = game.WaitForMenu<VIPLoyaltyRewardsMenu>(LayerType.Primary);
        var own = chairs.VipRankText.Text;
        Choose<PurchaseConfirmationCrownSubscriptionMenu>(Crowns).PurchaseButton!.Button!.Click();
        PassPopups(() => Member.CrownSubscriptionDays > 0);
        Assert.Equal((2, 2), (Member.VIPLevel, chairs.LoyaltyDisplayRank));
        Assert.NotEqual(own, chairs.VipRankText.Text);
        Assert.Empty(game.Errors);
    }

    /// <summary>Everybody else finds news there.</summary>
    [Theory]
    [InlineData(GameVariables.ShopOfferIds.VIP, "VipTotalDays", 4, typeof(PurchaseConfirmationSideBySideMenu))]
    [InlineData(
        GameVariables.ShopOfferIds.CrownSubscription, "CrownSubscriptionDays", 1, typeof(PurchaseConfirmationCrownSubscriptionMenu))]
    public void WhoeverRunsOutOfPaidDaysIsAskedOnceWhetherToGoOn(string offer, string days, int left, Type question)
    {
        clock.Lead += TimeSpan.FromDays(1);
        game.ReturnWith(
            new ChangeIntSet(days, left), new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.AllowNewsAndMailNotifications));
        var shown = game.WaitForMenu<PurchaseConfirmationBaseMenu>(LayerType.Popup);
        Assert.IsType(question, shown);
        shown.CloseMenu();
        game.Step(() => Member.GetProductByOfferId(offer) is { RequiresAttention: false }, "answer");

        clock.Lead += TimeSpan.FromHours(1);
        game.WaitForHub().OnButtonShowBattles();
        game.WaitForMenu<BattlesMenu>(LayerType.Primary).CloseMenu();
        game.WaitForMenu<InterstitialsMenu>(LayerType.Primary);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void TheVaultIsBoughtOutAndFillsAnew()
    {
        Give(
            new ChangeIntSet("Crown", 250), new ChangeIntSet("Gem", 0),
            new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.MerchantVaultUnlocked),
            new ChangeBitArrayFlagAdd("CompletedTutorials", (int)Tutorials.Id.MerchantVault),
            MerchantVaultProgressResource.CreateForResource("Gem", 1000, 630));
        Give(Member.MerchantVault!.GetResourceChangeForAdd(10, enableTimerOnUnlock: true)!);
        OpenOffers(rows: 1).ActiveCells[0].Object.GetComponent<Button>()!.Click();
        var vault = game.WaitForMenu<MerchantVaultMenu>(LayerType.Popup);
        Assert.Equal(["0", "250", "500", "750", "1,000"], vault.Milestones.Select(amount => amount.Text));

        vault.PurchaseButton.Button!.Click();
        game.WaitForMenu<MessageDialog>(LayerType.Overlay).OnButtonConfirm();
        Assert.Equal(640, Assert.Single(game.WaitForMenu<WalletMenu>(LayerType.Popup).ResourcesGained).Value);
        Assert.Same(vault, game.WaitForMenu<MerchantVaultMenu>(LayerType.Popup));
        game.Step(() => Member.MerchantVault.Count == 0 && !vault.ProgressBar.UpdateInProgress, "empty vault");
        Assert.Equal((0, 640), (Member.Crowns, Member.Gems));
        Assert.False(vault.PurchaseButton.IsInteractable());
        Assert.Empty(game.Errors);
    }

    /// <summary>What comes up by itself is told once.</summary>
    [Fact]
    public void AnAnnouncementIsSeenWhenItOpens()
    {
        var id = Assert.Single(Member.InterstitialQueued).InterstitialId;
        BeginOpenMenu(LayerType.Primary, "PF_Menu_Interstitials", new InterstitialsMenu.InterstitialMenuData(id));
        var announcement = game.WaitForMenu<InterstitialsMenu>(LayerType.Primary);
        Assert.Equal((0, id), (Member.InterstitialQueued.Count, Assert.Single(Member.InterstitialViewed).InterstitialId));
        announcement.MainDisplayPanel.NewsButton.Button!.Click();
        game.WaitForMenu<AnchorBase>(LayerType.Primary);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void NewsCanBeTurnedOverWithoutEnd()
    {
        game.WaitForMenu<AnchorBase>(LayerType.Primary).SendMenuControllerEvent(VyrnMenu.MenuEvent_ShowNewsMenu, NewsOfTheBridge);
        var news = game.WaitForMenu<NewsMenu>(LayerType.Primary);
        var first = news.MainDisplayPanel.ThisNewsData;
        Assert.Equal(NewsOfTheBridge, first!.Id);
        news.OnControllerEvent(VyrnMenu.ControllerEvent_BumperLeft, null);
        Assert.Equal(news.UserNews.Items.Count - 1, news.CurrentNewsDataIndex);
        news.OnControllerEvent(VyrnMenu.ControllerEvent_BumperRight, null);
        Assert.Same(first, news.MainDisplayPanel.ThisNewsData);
        Assert.Empty(game.Errors);
    }

    /// <summary>The server also tells what a season will have, and what it had.</summary>
    [Fact]
    public void NewsAreAboutWhatIsGoingOn()
    {
        Give(new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.SeasonsUnlocked));
        game.WaitForMenu<AnchorBase>(LayerType.Primary).SendMenuControllerEvent(VyrnMenu.MenuEvent_ShowNewsMenu, NewsOfTheBridge);
        var news = game.WaitForMenu<NewsMenu>(LayerType.Primary).UserNews.Items;
        Assert.All(news, item => Assert.True(item.IsActive(Member.GetDate()), item.GetLocalizedHeading()));
        Assert.Empty(game.Errors);
    }

    /// <summary>On both sides.</summary>
    void Give(params ResourceChange[] changes)
    {
        game.Server!.ChangeOther(Member.MemberId, changes);
        var request = ((ClientRoom)game.Client.PrimaryRoom!).Do_GetServerTime();
        game.Step(request.GetComplete, "news from the server");
    }

    ResourceChange Offer(ShopProductData product) => OfferResource.Create(
        Member, product.Id!, ShopManager.Inst!.ShopProductRecipes!.GetRecipe(product.ProductRecipe!)!.CloneResourceChanges(), null,
        displayCount: 1, popupInterval: 0, priority: 0, offerId: 0, remainingPurchases: 1,
        startPopupDelayTime: 0, value: 0, collectableResourceId: 0, 0, Member.GetDate(), Member.GetDate() + 3600, "", "",
        product.ProductRecipe!.ToUpperInvariant(), null);

    ResourceChange Offer(string offer) => new ChangeObjectAdd("ShopProduct",
    [
        new ChangeStringSet("ShopOfferId", offer),
        new ChangeStringSet("ProductGuid", GameVariables.Inst.ShopSideBySideOffers[offer][0]),
        new ChangeLongSet("ShopOfferEndDate", Member.GetDate() + 3600),
    ]);

    T Choose<T>(string offer) where T : PurchaseConfirmationBaseMenu
    {
        var offers = InterstitialOfferData.FindAll(Member);
        var place = Array.FindIndex(offers, other => other.OfferId == offer);
        OpenOffers(offers.Length).ActiveCells[place].Object.GetComponent<Button>()!.Click();
        return game.WaitForMenu<T>(LayerType.Popup);
    }

    /// <summary>Until the player is back on the screen below.</summary>
    void PassPopups(Func<bool> isBought) => game.Step(() =>
    {
        if (Get(LayerType.Overlay)!.CurrentMenu is MessageDialog { InputBlocked: false } question) question.OnButtonConfirm();
        if (Get(LayerType.Popup)!.CurrentMenu is RewardListMenu { InputBlocked: false } rewards) rewards.SendBackButtonEvent();
        return isBought() && Get(LayerType.Popup)!.CurrentMenu == null && !AnyMenuSystemInputBlocked;
    }, "purchase");

    ListView OpenOffers(int rows)
    {
        var bar = (SystemBarMenuFull)Get(LayerType.Utility)!.CurrentMenu!;
        bar.RefreshFlashOffers();
        bar.OpenFlashOffers();
        var offers = game.WaitForMenu<FlashOfferListMenu>(LayerType.Popup).Offers.View;
        game.Step(() => offers.ActiveCells.Count == rows, "offers");
        return offers;
    }

    int Count(string resource) => Member.GetNumResources(ResourceCache.TypeHash[resource]);

    /// <returns>What was shown as bought.</returns>
    ResourceChange[] PassRewards()
    {
        ResourceChange[] shown = [];
        game.Step(() =>
        {
            if (Get(LayerType.Overlay)!.CurrentMenu is MessageDialog { InputBlocked: false } question) question.OnButtonConfirm();
            var rewards = All.Select(system => system.CurrentMenu).OfType<RewardListMenu>().FirstOrDefault();
            if (rewards is { PendingRewards.Length: > 0 }) shown = rewards.PendingRewards;
            if (rewards is { InputBlocked: false }) rewards.SendBackButtonEvent();
            return shown.Length > 0 && Get(LayerType.Primary)!.CurrentMenu is AnchorBase { InputBlocked: false };
        }, "rewards");
        return shown;
    }
}
