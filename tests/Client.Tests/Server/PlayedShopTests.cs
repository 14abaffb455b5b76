using Ostrevan.Client.Tests.Presentation.Input;
using PlatformIndependent;
using Tabletop;
using static Ostrevan.Client.MenuSystem;

namespace Ostrevan.Client.Tests.Server;

/// <summary>The shop as players meet it: they press its buttons, and the server sells.</summary>
public sealed class PlayedShopTests(ServerContentFixture fixture) : IAsyncLifetime
{
    PlayedGame game = null!;
    ShopMenu shop = null!;

    Member Member => game.Client.Member!;

    public async ValueTask InitializeAsync()
    {
        game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        game.WaitForMenu<AnchorBase>(LayerType.Primary).OnButtonShowShop();
        shop = game.WaitForMenu<ShopMenu>(LayerType.Primary);
    }

    public async ValueTask DisposeAsync()
    {
        TestStore.Next = TestStore.Answer.Ask;
        await game.DisposeAsync();
    }

    [Fact]
    public void TheGiftOfTheDayIsTakenOnce()
    {
        var coins = Member.Coin;
        var keys = Member.GetNumKeys(0);
        shop.FreeDailyCell.SelectableButton!.Click();
        PassRewards();
        Assert.Equal((coins + 100, keys + 1), (Member.Coin, Member.GetNumKeys(0)));
        shop.FreeDailyCell.SelectableButton!.Click();
        Assert.False(game.WaitForMenu<PurchaseConfirmationDailyRewardsMenu>(LayerType.Popup).PurchaseButton!.Button!.Interactable);
        game.Step(() => Member.HasCompletedTutorial(Tutorials.Id.DailyShopFreebies), "the lesson's end");
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void OnlyThoseByTheFireReadThatThereIsMoreInTheGift()
    {
        var more = shop.FreeDailyCell.AndMoreText;
        Assert.False(more.ActiveSelf);
        shop.FreeDailyCell.SelectableButton!.Click();
        PassRewards();
        Assert.False(more.ActiveSelf);
        Change(_ => new ChangeIntSet("VipTotalDays", 7));
        shop.RefreshStoreFront();
        Assert.True(more.ActiveSelf);
    }

    /// <summary>It lay under the pull of its drawer, and made the words above it small.</summary>
    [Fact]
    public void TheWayToTheNextChairIsReadInAnUprightWindow()
    {
        Change(_ => new ChangeIntSet("VipTotalDays", 7));
        shop.RefreshStoreFront();
        game.Engine.Screen.Resize(720, 1280);
        var cell = shop.VipCell;
        var pull = cell.Object.GetComponentsInChildren<Image>().Single(image => image.Sprite?.Name.Contains("pull") == true);
        game.Step(() => cell.Object.GetComponent<RectTransform>()!.Width > 1000, "an upright shop");
        Assert.True(cell.XpProgressBar!.Rectangle!.GetWorldArea().Y >= pull.Rectangle!.GetWorldArea().Top);
        var name = cell.Layout.TitleText!;
        Assert.Equal(name.Measure(null).Y, name.TextSize.Y, tolerance: 1);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void WhoIsInTheShopAtMidnightFindsTheNextGiftAndFullShelves()
    {
        shop.FreeDailyCell.SelectableButton!.Click();
        PassRewards();
        Assert.False(shop.FreeDailyCell.SelectableButton.IsCallToAction());
        shop.FreeDailyCell.SelectableButton.Click();
        var gifts = game.WaitForMenu<PurchaseConfirmationDailyRewardsMenu>(LayerType.Popup);
        game.AwaitAnswers();
        using var clock = new LaterClock(TimeSpan.FromSeconds(GameVariables.GetDurationToNextDailyReset(Utc.GetDate())));
        game.Step(() => shop.FreeDailyCell.SelectableButton.IsCallToAction(), "the next gift");
        // Whoever looks at those of yesterday sees them come, too.
        game.Step(() => gifts.PurchaseButton!.Button!.Interactable, "the next gifts");
        Assert.NotEqual("[SOON]".Localize(), gifts.SubTitleText!.Text);
        var coins = Member.Coin;
        gifts.PurchaseButton!.Button!.Click();
        PassRewards();
        Assert.Equal(coins + 100, Member.Coin);

        Give("Gem", 100);
        var list = Open(ShopMajorCategory.Bundles, ShopMinorCategory.Shards);
        var good = (PurchasableShopProduct)list.ShopItemListPanel.ShopItemData[list.ShopItemListPanel.CurrentCategory][0]
            .ShopItemDataArray![0];
        Change(owner => ShopProductResource.CreateResource(owner, good.Id, owner.GetDate(), good.Data.Stock));
        game.Step(() => !FindButton().Interactable, "an empty shelf");
        game.AwaitAnswers();
        clock.Lead += TimeSpan.FromDays(1);
        game.Step(() => FindButton().Interactable, "a full one");
        Assert.Empty(game.Errors);

        VyrnButton FindButton() => list.ShopItemListPanel.ShopScroller.ActiveCells[0].Object
            .GetComponentsInChildren<ShopItemCellViewMetro>(includeInactive: false).First().SelectableButton!;
    }

    [Fact]
    public void WhoBuysALookReadsHowElseItCanBeHad()
    {
        Give("Coin", 15_000);
        const ShopMinorCategory shelf = ShopMinorCategory.OtherRewards;
        var list = Open(GameVariables.Inst.GetMajorCategoryForMinorCategory(shelf), shelf);
        var (place, good) = list.ShopItemListPanel.ShopItemData[list.ShopItemListPanel.CurrentCategory]
            .SelectMany(row => row.ShopItemDataArray!).Index().First(good => good.Item.GetMainRewardChange() is ChangeSkinGroupAdd);
        var look = (ChangeSkinGroupAdd)good.GetMainRewardChange()!;
        var ways = LocalizationUtility.SkinLockedDescription($"{look.Profession}", look.SkinIndex).Localize();
        Assert.Contains(ways, Press(list, place).DescriptionText!.Text, StringComparison.Ordinal);
        Assert.Empty(game.Errors);
    }

    /// <summary>Shards for a piece that has to become rarer first, or for none.</summary>
    [Fact]
    public void WhoWouldBuyShardsInVainIsTold()
    {
        Give("Gem", 1_000);
        Give("HighestHeroLevel", 20);
        var list = Open(GameVariables.Inst.GetMajorCategoryForMinorCategory(ShopMinorCategory.Shards), ShopMinorCategory.Shards);
        var weapon = Member.GetItem(Member.GetActiveHero()!.ActiveLoadout!.GetEquippedItemResourceId(EquipSlotType.Weapon))!.ResourceId;
        Assert.DoesNotContain(Warning(), Read(), StringComparison.Ordinal);
        Change(_ => new ChangeNavigate(weapon, new ChangeIntSet("Level", GameVariables.Inst.CollectableMaxLevelPerRarity[0])));
        Assert.Contains(Warning(), Read(), StringComparison.Ordinal);
        Assert.Empty(game.Errors);

        string Read()
        {
            var offer = Press(list, 0);
            var text = offer.DescriptionText!.Text;
            offer.CloseMenu();
            game.WaitForMenu<ShopItemListMenu>(LayerType.Primary);
            game.Step(() => Get(LayerType.Popup)!.CurrentMenu == null, "list");
            return text;
        }

        static string Warning() => "[SHARD_NOT_NEEDED_YET]".Localize();
    }

    [Fact]
    public void TheFirstGiftIsTakenTogether()
    {
        var coins = Member.Coin;
        Give("HighestHeroLevel", 10);
        shop.TryRunTutorialOnPushComplete();
        game.Step(() => !Lessons.Follow() && Get(LayerType.Popup)!.CurrentMenu is RewardListMenu, "the gift");
        PassRewards();
        Assert.Equal(coins + 100, Member.Coin);
        game.Step(() => Member.HasCompletedTutorial(Tutorials.Id.DailyShopFreebies), "the lesson's end");
        Assert.Empty(game.Errors);
    }

    /// <summary>What it brings lies beside the text, and a press there would only tell what it is.</summary>
    [Theory]
    [InlineData(InputType.Touch)]
    [InlineData(InputType.Controller)]
    public void WhoHasReadOfTheFirstGiftGoesOnWithOnePress(InputType device)
    {
        Give("HighestHeroLevel", 10);
        shop.TryRunTutorialOnPushComplete();
        game.Step(() => IsAt(Tutorials.StepId.DailyShopFreebies3) || Lessons.Follow() && false, "the gift");
        var player = new DevicePlayer(game, device);
        player.Wake();
        // At first a lesson takes no press.
        var seen = game.Engine.Clock.RealTime;
        game.Step(() => game.Engine.Clock.RealTime - seen > 0.5, "a look");
        player.Use();
        game.Step(() => IsAt(Tutorials.StepId.DailyShopFreebies4), "the button that takes it");
        Assert.Empty(game.Errors);

        static bool IsAt(Tutorials.StepId step) =>
            Get(LayerType.Popup)!.CurrentMenu is TutorialMenu { InputBlocked: false } lesson && lesson.CurrentID == step;
    }

    [Fact]
    public void ADealOfTheDayIsBoughtAtItsPrice()
    {
        Give("Coin", 100_000);
        shop.RefreshStoreFront();
        var deal = (PurchasableDailyDeal)shop.DealCells[0].Product!;
        var currency = ResourceCache.TypeHash[deal.DealResource!.CostResource];
        var before = Member.GetNumResources(currency);
        var counter = LookAtCounter();
        var heard = Listen();
        shop.DealCells[0].SelectableButton!.Click();
        Buy(game.WaitForMenu<PurchaseConfirmationSingleItemMenu>(LayerType.Popup));
        Assert.Contains("Purchase", heard);
        Assert.Equal(before - deal.DealResource.CostAmount, Member.GetNumResources(currency));
        Assert.True(Member.IsDailyDealPurchased(deal.DealIndex, deal.IsVIP));
        // A second press meets nothing else.
        Assert.Equal(counter, LookAtCounter());

        // Once the day is over, new ones wait at home.
        Change(owner => new ChangeIntSet("DateOffset", owner.DateOffset + 24 * 60 * 60));
        shop.RefreshStoreFront();
        var sold = Array.Find(shop.DealCells, cell => ((PurchasableDailyDeal)cell.Product!).DealIndex == deal.DealIndex)!;
        Assert.Equal(
            ("[SHOP_NEW_GOODS_NEXT_TIME]".Localize(), "[SOON]".Localize()), (shop.NewGoodsText.Text, sold.Layout.PriceText!.Text));
        Assert.Empty(game.Errors);

        int[] LookAtCounter() => [.. shop.DealCells.Select(cell => ((PurchasableDailyDeal)cell.Product!).DealIndex)];
    }

    [Fact]
    public void SeveralAreBoughtAtOnceAndWhoCannotPayIsLedToGems()
    {
        var shard = ResourceCache.TypeHash["ShardWeapon"];
        Give("Gem", 100);
        var shards = Open(ShopMajorCategory.Bundles, ShopMinorCategory.Shards);
        var offer = Press(shards, 0);
        var price = RewardUtility.GetGemCost(offer.SelectedShopItem!.GetResourceChanges()!);
        var gems = Member.Gems;
        var owned = Member.GetNumResources(shard);
        offer.MultiPurchaseOptions!.IncrementValue();
        Assert.Equal(2, offer.PurchaseCount);
        Buy(offer);
        Assert.Equal(gems - 2 * price, Member.Gems);
        Assert.Equal(owned + 2 * 100, Member.GetNumResources(shard));

        Give("Gem", -Member.Gems);
        offer = Press(shards, 1);
        Assert.True(offer.PurchaseButton!.IsInteractable());
        offer.PurchaseButton.Button!.Click();
        var way = game.WaitForMenu<ShopItemListUpsellMenu>(LayerType.Primary);
        Assert.Contains(price.Localize(), way.ShopContextText.Text);
        game.Step(() => Get(LayerType.Popup)!.CurrentMenu == null, "free sight");

        // Such as by a payment that took a while.
        Give("Gem", price);
        Assert.False(way.ShopContextText.Object.ActiveSelf);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void NobodyPaysMoreThanTheScreenSays()
    {
        Give("Gem", 10_000);
        var offer = Press(Open(ShopMajorCategory.Bundles, ShopMinorCategory.Shards), 0);
        var recipe = ((PurchasableShopProduct)offer.SelectedShopItem!).Data.ProductRecipe!;
        game.Server!.Recipes.ByName[recipe].Changes.OfType<ChangeIntRemove>().Single().Value--;
        var gems = Member.Gems;
        var heard = Listen();
        offer.PurchaseButton!.Button!.Click();
        game.Step(() => MenuSystem.Get(LayerType.Overlay)!.CurrentMenu is MessageDialog { InputBlocked: false } dialog
            && Answer(dialog), "the refusal");
        game.Step(() => Get(LayerType.Popup)!.CurrentMenu == null, "the shop again");
        Assert.Equal(gems, Member.Gems);
        Assert.DoesNotContain("Purchase", heard);
        Assert.Empty(game.Errors);

        // The first question is whether the gems may be spent.
        bool Answer(MessageDialog dialog)
        {
            var isRefusal = dialog.Message.Text == "[PRICE_CHANGED]".Localize();
            dialog.OnButtonConfirm();
            return isRefusal;
        }
    }

    [Fact]
    public void ALookForAHeroIsSoldOnce()
    {
        Give("Coin", 15_000);
        var list = Open(ShopMajorCategory.Rewards, ShopMinorCategory.OtherRewards);
        var look = Press(list, 1);
        var product = look.SelectedShopItem!;
        Buy(look);
        Assert.NotEqual(ShopProductData.RestrictedStatus.None, product.IsPurchaseRestricted(Member, Member.GetDate()));
        game.Step(() => !list.ShopItemListPanel.ShopItemData.SelectMany(entries => entries).Any(entry => entry.Holds(product.GUID)),
            "an empty place");
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void TheTabTellsHowMuchHonourIsLeftAfterAPurchase()
    {
        Give("Honor", 100);
        var list = Open(ShopMajorCategory.Rewards, ShopMinorCategory.Honor);
        Buy(Press(list, 0));
        Assert.Equal(60, Member.Honor);
        Assert.Equal("[SHOP_YOU_HAVE_N]".Localize(60),
            list.ShopItemListPanel.CategoryHeaders.Single(tab => tab.Category == ShopMinorCategory.Honor).About);
        Assert.Empty(game.Errors);
    }

    /// <summary>Both may come with the press that closes it.</summary>
    [Fact]
    public void AListThatHasGoneFollowsNeitherThePurseNorTheServer()
    {
        var list = Open(ShopMajorCategory.Rewards, ShopMinorCategory.OtherRewards);
        list.Object.Destroy();
        Member.ApplyChangeSet(ChangeSet.Of(0, new ChangeIntSet("Coin", 7)));
        Assert.Empty(game.Errors);
        ClientRoom.NotifySyncInfoDone(new EditableSyncInfo(0, Requests.SeeProduct.Name, canRoomChange: false, static (_, _) => { }));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void WhatOneLacksIsOnePressAway()
    {
        var list = Open(ShopMajorCategory.Rewards, ShopMinorCategory.OtherRewards);
        Press(list, 1).PurchaseButton!.Button!.Click();
        var coins = game.WaitForMenu<ShopItemListUpsellMenu>(LayerType.Primary);
        Assert.Equal(ShopMinorCategory.Gold, coins.ShopItemListPanel.StartCategory);
        var lacked = (coins.ShopTitleText.Text, true);
        Assert.Equal(lacked, ReadHead());
        coins.ShopItemListPanel.IncrementTab(1);
        Assert.Equal((ShopMinorCategory.Gems.LocalizeTitle(), false), ReadHead());
        coins.ShopItemListPanel.IncrementTab(-1);
        Assert.Equal(lacked, ReadHead());
        coins.SendBackButtonEvent();
        game.WaitForMenu<ShopItemListMenu>(LayerType.Primary);

        Choose(list, ShopMinorCategory.Honor);
        Press(list, 0).PurchaseButton!.Button!.Click();
        Assert.Equal("Honor", game.WaitForMenu<MaterialFinderMenu>(LayerType.Popup).ResourceType);
        Assert.Empty(game.Errors);

        (string Title, bool TellsWhatIsMissing) ReadHead() => (coins.ShopTitleText.Text, coins.ShopContextText.Object.ActiveSelf);
    }

    [Fact]
    public void WhoComesBackFromTheGemsReadsWhatTheyLackedBefore()
    {
        Give("Gem", -Member.Gems);
        Press(Open(ShopMajorCategory.Rewards, ShopMinorCategory.OtherRewards), 1).PurchaseButton!.Button!.Click();
        var coins = game.WaitForMenu<ShopItemListUpsellMenu>(LayerType.Primary);
        var lacked = (coins.ShopTitleText.Text, coins.ShopContextText.Text);
        game.Step(() => coins.ShopItemListPanel.ShopScroller.ActiveCells.Count > 0, "goods");
        Press(coins, 0).PurchaseButton!.Button!.Click();
        game.Step(
            () => Get(LayerType.Primary)!.CurrentMenu is ShopItemListUpsellMenu { InputBlocked: false } gems && gems != coins, "gems");
        Get(LayerType.Primary)!.CurrentMenu!.SendBackButtonEvent();
        game.Step(() => Get(LayerType.Primary)!.CurrentMenu == coins && !coins.InputBlocked, "coins");
        Assert.Equal(lacked, (coins.ShopTitleText.Text, coins.ShopContextText.Text));
        Assert.Empty(game.Errors);
    }

    /// <summary>Its battles would turn them away.</summary>
    [Fact]
    public void WhoIsTooYoungForTheSeasonReadsWhenItOpens()
    {
        Press(Open(ShopMajorCategory.Season, ShopMinorCategory.Season), 0).PurchaseButton!.Button!.Click();
        var answer = game.WaitForMenu<MessageDialog>(LayerType.Overlay);
        var level = GameVariables.Inst.Features.GetAccountFlagLevelUnlock(AccountFlag.SeasonsUnlocked);
        Assert.EndsWith("[UNLOCKED_AT_LV_N]".Localize(level), answer.Message.Text, StringComparison.Ordinal);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void WhoBuysABundleTwiceReadsAllThatComes()
    {
        Give("Gem", 1_000);
        Give("HighestHeroLevel", 10);
        var list = Open(ShopMajorCategory.Bundles, ShopMinorCategory.OtherBundles);
        var offer = (PurchaseConfirmationBundleMenu)Press(list, FindPlace(list, "shop_tickets"));
        offer.SetPurchaseCount(2);
        var promised = offer.Contents.Items.Select(item => (Type: ((ChangeIntAdd)item).ResourceType!, item.GetAmount())).ToArray();
        Assert.Equal([("LootTicketSkirmish", 10), ("LootTicketDungeon", 6)], promised);
        var before = promised.Select(item => Member.RootResource.GetInt(item.Type)).ToArray();
        Buy(offer);
        Assert.Equal(before.Zip(promised, (had, item) => had + item.Item2), promised.Select(item => Member.RootResource.GetInt(item.Type)));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void ArmourIsCutToThePlayersWish()
    {
        Give("Coin", 8_000);
        Give("HighestHeroLevel", 10);
        var list = Open(ShopMajorCategory.Bundles, ShopMinorCategory.OtherBundles);
        var offer = (PurchaseConfirmationBundleMenu)Press(list, FindPlace(list, "shop_tailor"));
        Assert.False(offer.PurchaseButton!.IsInteractable());

        var piece = (ChangeItemObjectAddWithChoice)offer.Contents.Items.Single();
        offer.OpenChoiceMenu(piece);
        var question = game.WaitForMenu<ChooseItemMenu>(LayerType.Popup);
        Assert.Equal(offer.SubTitleText!.Text, question.TitleLabel.Text);
        foreach (var (group, index) in new[] { (question.GearTypeGroup, 2), (question.ElementTypeGroup, 1) })
        {
            game.Step(() => group.Scroller.GetCellAt(index) != null, "choices");
            ((ChooseCraftingAttributeToggle)group.Scroller.GetCellAt(index)!).Toggle.OnSubmit();
            game.Step(() => !question.InputBlocked, "chosen");
        }
        question.ConfirmSelectionButton.OnSubmit();
        Buy(game.WaitForMenu<PurchaseConfirmationBundleMenu>(LayerType.Popup));
        var boots = Member.Items.MaxBy(item => item.ResourceId)!;
        Assert.Equal(("RoyalBoots", ElementType.Poison, Member.HighestHeroLevel),
            (DataManager<ItemData>.Get(boots.ItemId)!.FileBase, (ElementType)boots.ElementIndex, boots.ActualLevel));
        Assert.Equal(boots.ActualLevel, piece.Level);
        Assert.Empty(game.Errors);
    }

    [Theory]
    [InlineData("Ore")]
    [InlineData("DungeonMark4")]
    public void AMaterialThatNobodySellsIsFoundElsewhere(string material)
    {
        ResourceChange[] price = [new ChangeIntRemove(material, -1_000_000), new ChangeIntAdd("Gem", 1)];
        Get(LayerType.Popup)!.BeginPushChildMenu(
            PurchaseConfirmationBaseMenu.GetAssetAddress(PurchaseConfirmationBaseMenu.Style.SingleItem),
            new PurchaseConfirmationBaseMenu.InitData { ShopItem = new PurchasableButton("", "", price) });
        game.WaitForMenu<PurchaseConfirmationBaseMenu>(LayerType.Popup).PurchaseButton!.Button!.Click();
        var finder = game.WaitForMenu<MaterialFinderMenu>(LayerType.Popup);
        Assert.Equal(material, finder.ResourceType);
        finder.SendBackButtonEvent();
        game.Step(() => Get(LayerType.Popup)!.CurrentMenu == null, "the shop again");
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void APurchaseThatCannotBeginEndsWithTheReason()
    {
        var offer = Press(Open(ShopMajorCategory.Currency, ShopMinorCategory.Crowns), 0);
        IAPManager.Inst!.Disconnect();
        offer.PurchaseButton!.Button!.Click();
        game.WaitForMenu<MessageDialog>(LayerType.Overlay).OnButtonCancel();
        Assert.False(offer.IsCurrentlyPurchasing);
        game.Step(() => Get(LayerType.Popup)!.CurrentMenu == null, "the shop again");
    }

    [Fact]
    public void GainsAreToldWithoutAPress()
    {
        StructureController.UpdateDisplayedCurrenciesWithRewards([new ChangeIntAdd("ShardWeapon", 5)]);
        Assert.Equal("ShardWeapon", Assert.Single(game.WaitForMenu<WalletMenu>(LayerType.Popup).ResourcesGained).ResourceType);
        game.Step(() => Get(LayerType.Popup)!.CurrentMenu == null, "the shop again");
        Assert.Empty(game.Errors);
    }

    /// <summary>Nobody who closes the wallet a moment too late means the screen below.</summary>
    [Fact]
    public void AWalletThatGoesByItselfTakesNoScreenAlong()
    {
        var screens = Get(LayerType.Primary)!.CurrentMenus.ToArray();
        StructureController.UpdateDisplayedCurrenciesWithRewards([new ChangeIntAdd("ShardWeapon", 5)]);
        game.WaitForMenu<WalletMenu>(LayerType.Popup);
        game.Step(() => Get(LayerType.Popup)!.CurrentMenu == null && game.Engine.Events.AcceptsMouse, "the shop again");
        GoBack();
        Assert.Equal(screens, Get(LayerType.Primary)!.CurrentMenus);
        GoBack();
        Assert.NotEqual(screens, Get(LayerType.Primary)!.CurrentMenus);

        void GoBack()
        {
            foreach (var kind in (DeviceEventKind[])[DeviceEventKind.KeyDown, DeviceEventKind.KeyUp])
                game.Engine.Devices.Post(new DeviceEvent(kind, Code: (int)Key.Escape));
            var now = game.Engine.Clock.RealTime;
            game.Step(() => game.Engine.Clock.RealTime > now + 1 && game.Engine.Events.AcceptsMouse, "rest");
        }
    }

    /// <summary>However the store answers, or does not, the player can leave.</summary>
    [Theory]
    [InlineData(TestStore.Answer.Pay, true)]
    [InlineData(TestStore.Answer.Cancel, false)]
    [InlineData(TestStore.Answer.Refuse, false)]
    [InlineData(TestStore.Answer.Lose, false)]
    [InlineData(TestStore.Answer.Delay, false)]
    [InlineData(TestStore.Answer.Forge, false)]
    public void EveryPurchaseEndsInAMenuThatCanBeClosed(TestStore.Answer answer, bool brings)
    {
        TestStore.Next = answer;
        var crowns = Open(ShopMajorCategory.Currency, ShopMinorCategory.Crowns);
        var offer = Press(crowns, 0);
        offer.PurchaseButton!.Button!.Click();
        offer.CloseMenu();
        Assert.True(brings || offer.IsCurrentlyPurchasing);
        if (brings) PassRewards();
        else game.Step(() =>
        {
            if (Get(LayerType.Overlay)!.CurrentMenu is MessageDialog { InputBlocked: false } reason) reason.OnButtonCancel();
            offer.SendBackButtonEvent();
            return Get(LayerType.Popup)!.CurrentMenu == null;
        }, "way out");
        Assert.Equal(brings, Member.Crowns > 0);
        game.WaitForMenu<ShopItemListMenu>(LayerType.Primary);
    }

    [Fact]
    public void WhoeverThinksAtTheTillIsNotToldThatItTakesTooLong()
    {
        var offer = Press(Open(ShopMajorCategory.Currency, ShopMinorCategory.Crowns), 0);
        offer.PurchaseButton!.Button!.Click();
        game.Step(() => Get(LayerType.Overlay)!.CurrentMenu is MessageDialog { InputBlocked: false }, "the till");
        var now = game.Engine.Clock.RealTime;
        game.Step(() => game.Engine.Clock.RealTime > now + 12, "a long look at it");
        Assert.Equal("[SHOP_PRODUCT_PURCHASING]".Localize(), offer.PurchasingText!.Text);
        PassRewards();
        Assert.True(Member.Crowns > 0);
    }

    /// <summary>For less than it costs to open the chest without one.</summary>
    [Fact]
    public void WhoeverHasNoKeyForAChestBuysOneOnTheWay()
    {
        const int tier = 2;
        foreach (var lesson in Lessons.AllBut()) Change(_ => lesson);
        Give("Gem", 100 - Member.Gems);
        ChangeObjectAdd chest = null!;
        Change(_ =>
        {
            chest = ChestResource.Create((int)ChestType.Regular, tier, level: 5, "tutorial_chest_openchest", 0);
            chest.ResourceId = 99_000;
            return chest;
        });
        BeginPushChildMenu(LayerType.Primary, AssetAddressConstants.Menu_RewardsDisplay, new RewardListData([chest]));
        var rewards = game.WaitForMenu<RewardListMenu>(LayerType.Primary);
        game.Step(() => rewards.ChestActions.Object.ActiveInHierarchy, "ways to open it");
        var key = rewards.ChestActions.OpenChestKeyButton.Button!;
        key.Click();
        var keys = game.WaitForMenu<ShopItemListMenu>(LayerType.Primary);
        Buy(Press(keys, FindPlace(keys, "shop_key_2")));
        Assert.Equal((1, 40), (Member.GetNumKeys(tier), Member.Gems));
        keys.SendBackButtonEvent();
        game.Step(() => Get(LayerType.Primary)!.CurrentMenu == rewards && !rewards.InputBlocked, "the chest again");
        Assert.True(key.IsCallToAction());
        key.Click();
        game.WaitForMenu<OpenChestMenu>(LayerType.Primary);
        Assert.Equal(0, Member.GetNumKeys(tier));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void ABoxTellsItsOddsAndIsOpenedAtOnce()
    {
        Give("Gem", 60);
        Give("HighestHeroLevel", 10);
        Change(_ => new ChangeBitArrayFlagAdd("CompletedTutorials", (int)Tutorials.Id.Relic));
        var list = Open(ShopMajorCategory.Bundles, ShopMinorCategory.OtherBundles);
        var box = (PurchaseConfirmationBundleChestMenu)Press(list, FindPlace(list, "shop_dip"));
        var gems = Member.Gems;
        var odds = box.ContentsList.ResourcesList;
        game.Step(() => odds.SubResources.Count > 0, "odds");
        Assert.Equal([60, 25, 10, 5], odds.SubResources.Select(thing => (int)MathF.Round(thing.Chance)));
        // Whoever looks closer comes back to them, not to the shop.
        box.ContentsList.ButtonOnEntrySelected(0);
        game.Step(() => odds.SubResources.Count == 5, "shards");
        box.SendBackButtonEvent();
        game.Step(() => odds.SubResources.Count == 4, "odds again");
        box.PurchaseButton!.Button!.Click();
        var hasOpened = false;
        game.Step(() =>
        {
            if (Get(LayerType.Overlay)!.CurrentMenu is MessageDialog { InputBlocked: false } question) question.OnButtonConfirm();
            return hasOpened |= Get(LayerType.Popup)!.CurrentMenu is OpenChestMenu;
        }, "the lid");
        PassRewards();
        Assert.Equal(gems - 60, Member.Gems);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void AGamepadTurnsNoPagesOfTheShopBehindAChest()
    {
        var list = Open(ShopMajorCategory.Currency, ShopMinorCategory.Crowns).ShopItemListPanel;
        var category = list.CurrentCategory;
        BeginPushChildMenu(LayerType.Popup, AssetAddressConstants.Menu_OpenChest, new OpenChestData(
            ResourceCache.TypeHash["ChestRegular"], 1, [new ChangeIntAdd("Coin", 5)], "", Tutorials.StepId.Invalid,
            isFromRewardsList: false, onRewardListCloseOverride: null));
        game.WaitForMenu<OpenChestMenu>(LayerType.Popup);
        TurnPage();
        Assert.Equal(category, list.CurrentCategory);
        game.WaitForMenu<RewardListMenu>(LayerType.Popup);
        TurnPage();
        Assert.Equal(category, list.CurrentCategory);
        PassRewards();
        TurnPage();
        Assert.NotEqual(category, list.CurrentCategory);

        void TurnPage()
        {
            game.Step(() => game.Engine.Events.AcceptsMouse && !AnyMenuSystemInputBlocked, "open input");
            foreach (var kind in new[] { DeviceEventKind.GamepadButtonDown, DeviceEventKind.GamepadButtonUp })
            {
                game.Engine.Devices.Post(new DeviceEvent(kind, 0, (int)GamepadButton.RightBumper));
                game.Engine.Frame(1 / 60f);
            }
        }
    }

    static int FindPlace(ShopItemListMenu list, string recipe) =>
        list.ShopItemListPanel.ShopItemData[list.ShopItemListPanel.CurrentCategory]
            .FindIndex(entry => entry.Holds(ShopProductDataManager.GetByRecipeId(recipe)!.Id));

    /// <summary>Names what sounds from now on.</summary>
    List<string> Listen()
    {
        var heard = new List<string>();
        game.Engine.Audio.Posted += (name, _) => heard.Add(name);
        return heard;
    }

    ShopItemListMenu Open(ShopMajorCategory drawer, ShopMinorCategory category)
    {
        shop.FolderCells[(int)drawer].SelectableButton!.Click();
        var list = game.WaitForMenu<ShopItemListMenu>(LayerType.Primary);
        Choose(list, category);
        return list;
    }

    void Choose(ShopItemListMenu list, ShopMinorCategory category)
    {
        list.ShopItemListPanel.CategoryHeaders.Single(tab => tab.Category == category).Toggle.IsOn = true;
        game.Step(() => list.ShopItemListPanel.ShopScroller.ActiveCells.Count > 0, "goods");
    }

    PurchaseConfirmationBaseMenu Press(VyrnMenu list, int place)
    {
        var rows = list.Object.GetComponentInChildren<ShopItemListPanel>()!.ShopScroller;
        game.Step(() => rows.ActiveCells.Count > 0, "goods");
        var row = rows.ActiveCells[0].Object;
        row.GetComponentsInChildren<ShopItemCellViewMetro>(includeInactive: false).ElementAt(place).SelectableButton!.Click();
        return game.WaitForMenu<PurchaseConfirmationBaseMenu>(LayerType.Popup);
    }

    /// <summary>Through the question whether it may cost gems.</summary>
    void Buy(PurchaseConfirmationBaseMenu offer)
    {
        offer.PurchaseButton!.Button!.Click();
        PassRewards();
    }

    void PassRewards()
    {
        var hasSeen = false;
        game.Step(() =>
        {
            if (Get(LayerType.Overlay)!.CurrentMenu is MessageDialog { InputBlocked: false } question) question.OnButtonConfirm();
            var popup = Get(LayerType.Popup)!.CurrentMenu;
            hasSeen |= popup is RewardListMenu;
            if (popup is RewardListMenu { InputBlocked: false }) popup.SendBackButtonEvent();
            return hasSeen && popup == null && Get(LayerType.Primary)!.CurrentMenu is { InputBlocked: false };
        }, "rewards");
    }

    /// <summary>On both sides.</summary>
    void Give(string resource, int amount) =>
        Change(owner => new ChangeIntSet(resource, owner.GetNumResources(ResourceCache.TypeHash[resource]) + amount));

    void Change(Func<Member, ResourceChange> change)
    {
        foreach (var owner in (Member[])[Member, game.Server!.Sessions.Single(session => session.Member != null).Member!])
            owner.ApplyChangeSet(ChangeSet.Of(0, change(owner)));
    }
}
