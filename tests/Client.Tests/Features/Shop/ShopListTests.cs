using Ostrevan.Client.Tests.Server;
using Tabletop;
using static Ostrevan.Client.ShopItemListPanel;

namespace Ostrevan.Client.Tests.Features.Shop;

public sealed class ShopListTests(ServerContentFixture fixture)
{
    [Fact]
    public void SmallThingsShareACompartment()
    {
        using var shop = new ShopBench(fixture);
        var panel = shop.OpenList(ShopMinorCategory.Shards).ShopItemListPanel;
        Good small1 = new("SMALL"), large = new("SINGLE-ICON"), small2 = new("SMALL"), small3 = new("SMALL");
        var entries = new List<ShopItemCellViewData>();
        var news = 0;
        panel.AddToCategoryProducts([small1, large, small2, small3], entries, ref news, filteredSeasonFileBase: null);
        Assert.Equal(
            [(DisplayPrefabType.Product, [large]), (DisplayPrefabType.ProductPair, [small1, small2]),
                (DisplayPrefabType.Product, [small3])],
            entries.Select(entry => ((DisplayPrefabType)entry.DisplayPrefabType, entry.ShopItemDataArray!)));
    }

    [Fact]
    public void WhoPressesAThingMeansItsTag()
    {
        using var shop = new ShopBench(fixture);
        var list = shop.OpenList(ShopMinorCategory.Keys);
        shop.Frames(30);
        var cells = list.Object.GetComponentsInChildren<ShopItemCellViewMetro>().Where(cell => cell.Product != null).ToArray();
        Assert.NotEmpty(cells);
        Assert.All(cells, cell => Assert.Same(cell.SelectableButton, shop.Engine.Events.Raycaster.Raycast(
            cell.Layout.ResourceIcon!.Rectangle!.GetWorldArea().Center).Object?.GetComponentInParent<Button>()));
    }

    /// <summary>The picture shows no more than a head.</summary>
    [Fact]
    public void ALookCanBeSeenInFullBeforeItIsBought()
    {
        using var shop = new ShopBench(fixture);
        var looks = ShopManager.Inst!.GetProductsByCategory(ShopMinorCategory.OtherRewards)!
            .FindAll(product => product.GetMainRewardChange() is ChangeSkinGroupAdd);
        Assert.NotEmpty(looks);
        Assert.All(looks, look => Assert.True(new ShopItemUILayout.Config(look, shop.Member).ShowSkinPreview));
        var cell = ShopItemCells.Create(DisplayPrefabType.Product);
        ShopBench.Primary.Object.Add(cell.Object.Awaken());
        cell.Initialise(shop.Member, null, shopFrontDisplay: false);
        cell.SetData(looks[0]);
        cell.Layout.SkinPreviewGroup!.GetComponent<Button>()!.Clicked!();
        shop.Frames(20);
        var preview = Assert.IsType<CharacterPreviewMenu>(MenuSystem.Get(MenuSystem.LayerType.Popup)!.CurrentMenu);
        Assert.Equal(2, preview.CharacterIds.Count);
    }

    /// <summary>Seven days with seven more below them would be two weeks.</summary>
    [Fact]
    public void WhatThePictureShowsIsNotToldOnceMoreBelow()
    {
        using var shop = new ShopBench(fixture);
        foreach (var days in ShopManager.Inst!.GetProductsByCategory(ShopMinorCategory.VIP)!)
        {
            var cell = (ShopItemCellViewMetroBundle)ShopItemCells.Create(DisplayPrefabType.Bundle);
            ShopBench.Primary.Object.Add(cell.Object.Awaken());
            cell.Initialise(shop.Member, null, shopFrontDisplay: false);
            cell.SetData(days);
            Assert.True(cell.Layout.MainResourceAmountGroup!.ActiveSelf);
            Assert.DoesNotContain(cell.RewardIcons, icon => icon.Object.ActiveSelf);
        }
    }

    /// <summary>The small pictures beside it shone on.</summary>
    [Fact]
    public void WhatComesWithAThingFadesWithIt()
    {
        using var shop = new ShopBench(fixture);
        var cell = (ShopItemCellViewMetroBundle)ShopItemCells.Create(DisplayPrefabType.Bundle);
        ShopBench.Primary.Object.Add(cell.Object.Awaken());
        cell.Layout.Lock();
        Assert.NotEqual(1, cell.Layout.ThingGroup!.Alpha);
        Assert.All(cell.RewardIcons, icon =>
            Assert.Equal(cell.Layout.ThingGroup.Alpha, icon.Object.GetComponentInParent<CanvasGroup>()?.Alpha));
    }

    [Fact]
    public void EverybodySeesWhatThingsForVipsCost()
    {
        using var shop = new ShopBench(fixture);
        Assert.False(shop.Member.IsVIP);
        var data = DataManager<DailyDealData>.Inst!.AllData!.First(deal => deal.VIPSlot);
        var deal = new PurchasableDailyDeal(data.Id, dealIndex: 0, isVip: true);
        var cell = ShopItemCells.Create(DisplayPrefabType.Product);
        ShopBench.Primary.Object.Add(cell.Object.Awaken());
        cell.Initialise(shop.Member, null, shopFrontDisplay: false);
        cell.SetData(deal);
        var price = PriceTag.Write(deal.GetResourceChanges().GetResourceCostChanges(), shop.Member);
        Assert.Equal((price, 1), (cell.Layout.PriceText!.Text, cell.Layout.ThingGroup!.Alpha));
    }

    [Fact]
    public void ADealThatIsBoughtIsNotPromisedForTomorrow()
    {
        using var shop = new ShopBench(fixture);
        shop.Member.ApplyChangeSet(ChangeSet.Of(0, new ChangeIntSet("DailyDealPurchasedFlags", 1)));
        var cell = ShopItemCells.Create(DisplayPrefabType.Product);
        ShopBench.Primary.Object.Add(cell.Object.Awaken());
        cell.Initialise(shop.Member, null, shopFrontDisplay: false);
        cell.SetData(new PurchasableDailyDeal(DataManager<DailyDealData>.Inst!.AllData![0].Id, dealIndex: 0, isVip: false));
        shop.Frames(2);
        Assert.StartsWith("Others in ", cell.Layout.PriceText!.Text, StringComparison.Ordinal);
    }

    /// <summary>Beside a gift that costs nothing it was taken for one.</summary>
    [Fact]
    public void WhoHasNoSeatByTheFireReadsWhatTheCheapestCosts()
    {
        using var shop = new ShopBench(fixture);
        Assert.False(shop.Member.IsVIP);
        var prices = ShopManager.Inst!.GetProductsByCategory(ShopMinorCategory.VIP)!
            .Select(seat => seat.GetResourceChanges().GetResourceCost("Crown"));
        Assert.Contains(prices.Min().Localize(), shop.Await<ShopMenu>().VipCell.Layout.SubTitleText!.Text);
    }

    /// <summary>They look closed to whoever has none.</summary>
    [Fact]
    public void EverybodySeesWhatThingsForPassesCost()
    {
        using var shop = new ShopBench(fixture);
        var goods = ShopManager.Inst!.GetProductsByCategory(ShopMinorCategory.Season)!
            .FindAll(product => product.PurchasePassRequirement > ShopProductData.PassRequirement.VIP);
        Assert.NotEmpty(goods);
        Assert.All(goods, product =>
        {
            var face = new ShopItemUILayout.Config(product, shop.Member);
            var price = PriceTag.Write(product.GetResourceChanges().GetResourceCostChanges(), shop.Member, Palette.Bad);
            Assert.Equal((price, true), (face.PriceText, face.LooksClosed));
        });
    }

    /// <summary>A tag has no room for both, and what is lacking matters first.</summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(1_000, true)]
    public void WhoCannotPayIsNotToldHowFewAreLeft(int honor, bool isTold)
    {
        using var shop = new ShopBench(fixture);
        shop.Member.ApplyChangeSet(ChangeSet.Of(0, new ChangeIntSet("Honor", honor)));
        var goods = ShopManager.Inst!.GetProductsByCategory(ShopMinorCategory.Honor)!;
        Assert.NotEmpty(goods);
        Assert.All(goods, product => Assert.Equal(isTold, new ShopItemUILayout.Config(product, shop.Member).StockText != null));
    }

    /// <summary>Some take crystals for their work, also when they are fully grown.</summary>
    [Theory]
    [InlineData("Farmer", 49, null)]
    [InlineData("Farmer", 50, "Old Pim needs no more crystals.")]
    [InlineData("Armorer", 50, null)]
    [InlineData("Merchant", 0, "Tuppence waits for a better offer. Moves in at hero level 12.")]
    public void WhoWouldBuyCrystalsInVainIsTold(string follower, int level, string? warning)
    {
        using var shop = new ShopBench(fixture);
        shop.Member.ApplyChangeSet(ChangeSet.Of(0, new ChangeNavigate(follower, new ChangeIntSet("Level", level))));
        Assert.Equal(warning, GoodsUse.TellWhyNot(new ChangeIntAdd($"Crystal_{follower}", 1), shop.Member));
    }

    /// <summary>"Not yet" would promise that something takes them later.</summary>
    [Theory]
    [InlineData(50, RarityType.Mythic, "[SHARD_NOT_NEEDED]")]
    [InlineData(50, RarityType.Legendary, "[SHARD_NOT_NEEDED_YET]")]
    [InlineData(49, RarityType.Mythic, null)]
    public void WhoseWeaponIsFinishedNeedsNoMoreShards(int level, RarityType rarity, string? warning)
    {
        using var shop = new ShopBench(fixture);
        shop.Member.ApplyChangeSet(ChangeSet.Of(0,
        [
            new ChangeIntSet("HighestHeroLevel", 50),
            .. shop.Member.Items.Select(item => new ChangeNavigate(
                item.ResourceId, new ChangeIntSet("Level", level), new ChangeIntSet("CurrentRarity", (int)rarity))),
        ]));
        Assert.Equal(warning?.Localize(), GoodsUse.TellWhyNot(new ChangeIntAdd("ShardWeapon", 1), shop.Member));
    }

    [Fact]
    public void MinionsAtHomeHaveAUseForShards()
    {
        using var shop = new ShopBench(fixture);
        var hero = shop.Member.GetActiveHero()!;
        shop.Member.ApplyChangeSet(ChangeSet.Of(0, new ChangeNavigate(hero.ResourceId, new ChangeNavigate(
            hero.ActiveLoadoutId, [new ChangeLongSet("EquippedMinion0", 0), new ChangeLongSet("EquippedMinion1", 0)]))));
        Assert.Null(GoodsUse.TellWhyNot(new ChangeIntAdd("ShardMinion", 1), shop.Member));
    }

    [Fact]
    public void TabsWithoutGoodsArePassedOver()
    {
        using var shop = new ShopBench(fixture, (ShopMinorCategory.Shards, 0));
        var panel = shop.OpenList(ShopMinorCategory.Keys).ShopItemListPanel;
        Assert.Equal(ShopMinorCategory.Evolution, Step(1));
        Assert.Equal(ShopMinorCategory.Keys, Step(-1));
        Assert.Equal(ShopMinorCategory.OtherBundles, Step(-1));
        Assert.Equal(ShopMinorCategory.Keys, Step(1));

        ShopMinorCategory Step(int direction)
        {
            panel.IncrementTab(direction);
            Assert.Equal(panel.CurrentCategory, Assert.Single(panel.CategoryHeaders, tab => tab.Toggle.IsOn).CategoryIndex);
            return panel.SubCategories[panel.CurrentCategory];
        }
    }

    [Fact]
    public void EverythingThatIsSoldCanBeLookedAt()
    {
        using var shop = new ShopBench(fixture);
        var seen = new HashSet<string?>();
        ShopMajorCategory[] drawers =
            [ShopMajorCategory.Currency, ShopMajorCategory.Bundles, ShopMajorCategory.Rewards, ShopMajorCategory.Season];
        foreach (var drawer in drawers)
        {
            var panel = shop.OpenList(GameVariables.Inst.ShopSubCategory[(int)drawer][0]).ShopItemListPanel;
            for (var i = 0; i < panel.CategoryHeaders.Count; i++)
            {
                panel.CategoryHeaders[i].Toggle.IsOn = true;
                foreach (var entry in panel.ShopItemData[i])
                {
                    var cell = ShopItemCells.Create((DisplayPrefabType)entry.DisplayPrefabType);
                    ShopBench.Primary.Object.Add(cell.Object.Awaken());
                    cell.Initialise(shop.Member, LookAt, shopFrontDisplay: false);
                    cell.SetData(entry);
                    foreach (var shown in cell.Object.GetComponentsInChildren<ShopItemCellViewMetro>(includeInactive: false))
                        shown.OnPressed();
                    cell.Object.Destroy();
                }
            }
            ShopBench.Primary.CurrentMenu!.CloseMenu();
            shop.Await<ShopMenu>();
        }
        Assert.True(seen.Count > 50, $"Only {seen.Count}.");

        void LookAt(PurchaseConfirmationBaseMenu.InitData offer)
        {
            var layer = MenuSystem.Get(PurchaseConfirmationBaseMenu.GetMenuSystemLayer(offer))!;
            layer.BeginPushChildMenu(PurchaseConfirmationBaseMenu.GetAssetAddress(offer), offer);
            for (var i = 0; i < 60 && layer.CurrentMenu is not PurchaseConfirmationBaseMenu { InputBlocked: false }; i++) shop.Frames(1);
            var menu = Assert.IsAssignableFrom<PurchaseConfirmationBaseMenu>(layer.CurrentMenu);
            Assert.Same(offer.ShopItem, menu.SelectedShopItem);
            seen.Add(offer.ShopItem!.GUID);
            menu.CloseMenu();
            for (var i = 0; i < 60 && layer.CurrentMenu == menu; i++) shop.Frames(1);
        }
    }

    /// <summary>From there on a larger pack gives more for the money.</summary>
    [Theory]
    [InlineData("shop_vip_week", 3)]
    [InlineData("shop_gems_pinch", 4)]
    [InlineData("shop_gems_bucket", int.MaxValue)]
    [InlineData("shop_tickets", int.MaxValue)]
    public void SoManyOfOneKindAreWorthTheirPrice(string recipe, int count)
    {
        using var shop = new ShopBench(fixture);
        var data = ShopProductDataManager.GetByRecipeId(recipe)!;
        Assert.Equal(count, ShopManager.Inst!.FindProductByGuid(data.Id!, data.ShopTabMinor)!.MostWorthBuying);
    }

    /// <summary>Nobody is offered more months by the fire than can be paid for ahead.</summary>
    [Theory]
    [InlineData(0, 13)]
    [InlineData(200, 6)]
    [InlineData(390, 1)]
    public void SoManyMonthsCanBeChosen(int paidDays, int months)
    {
        using var shop = new ShopBench(fixture);
        shop.Member.ApplyChangeSet(ChangeSet.Of(
            shop.Member.GetDate(), new ChangeIntSet("VipDay", 0), new ChangeIntSet("VipTotalDays", paidDays)));
        var month = ShopManager.Inst!.BuildProductDataSet(ShopProductDataManager.GetByRecipeId("shop_vip_month")!);
        var popups = MenuSystem.Get(MenuSystem.LayerType.Popup)!;
        popups.BeginPushChildMenu(
            PurchaseConfirmationBaseMenu.GetAssetAddress(PurchaseConfirmationBaseMenu.Style.SingleItem),
            new PurchaseConfirmationBaseMenu.InitData { ShopItem = month });
        for (var i = 0; i < 60 && popups.CurrentMenu is not PurchaseConfirmationBaseMenu { InputBlocked: false }; i++) shop.Frames(1);
        var offer = Assert.IsAssignableFrom<PurchaseConfirmationBaseMenu>(popups.CurrentMenu);
        offer.MultiPurchaseOptions!.Value = 99;
        Assert.Equal(months, offer.PurchaseCount);
    }

    /// <summary>The next season brings its own, and some of the same again.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(5)]
    public void TheCourtSellsOnlyWhatBelongsToTheRunningSeason(int season)
    {
        var data = SeasonDataManager.Get(season)!;
        using var clock = new LaterClock(DateTimeOffset.FromUnixTimeSeconds(data.StartDate).AddDays(1));
        using var shop = new ShopBench(fixture);
        var goods = shop.OpenList(ShopMinorCategory.Season).ShopItemListPanel.ShopItemData[0]
            .SelectMany(entry => entry.ShopItemDataArray!).ToArray();
        Assert.Equal(4, goods.Length);
        Assert.All(goods, product => Assert.Equal(data.FileBase, product.SeasonFileBase));
    }

    [Fact]
    public void TheShowcaseHasAnotherPackEachDay()
    {
        using var shop = new ShopBench(fixture);
        using var clock = new LaterClock(TimeSpan.Zero);
        var shown = new List<string>();
        for (var day = 0; day < 4; day++, clock.Lead += TimeSpan.FromDays(1))
            shown.Add(ShopMenu.ChoosePack(shop.Member, ShopManager.Inst!)!.Id);
        Assert.Equal(shown.Count, shown.Distinct().Count());
    }

    /// <summary>Their battles are still closed, and so tickets for them would be of no use.</summary>
    [Fact]
    public void TheShowcaseHasSomethingForBeginners()
    {
        using var shop = new ShopBench(fixture);
        shop.Member.ApplyChangeSet(ChangeSet.Of(0, new ChangeIntSet("HighestHeroLevel", 1)));
        Assert.Equal("shop_basket_workshop", ShopMenu.ChoosePack(shop.Member, ShopManager.Inst!)?.Data.ProductRecipe);
    }

    /// <summary>Of a chest one reads first what may be in it, and of a large pack that there is more than can be seen.</summary>
    [Theory]
    [InlineData("shop_basket_workshop", PurchaseConfirmationBaseMenu.Style.Bundle, false)]
    [InlineData("shop_starter_boots", PurchaseConfirmationBaseMenu.Style.Bundle, true)]
    [InlineData("shop_dip", PurchaseConfirmationBaseMenu.Style.BundleChest, false)]
    public void TheShowcaseTellsWhatIsInIt(string recipe, PurchaseConfirmationBaseMenu.Style style, bool hasMore)
    {
        using var shop = new ShopBench(fixture);
        var data = ShopProductDataManager.GetByRecipeId(recipe)!;
        var asked = new List<PurchaseConfirmationBaseMenu.InitData>();
        var showcase = shop.Await<ShopMenu>().BundleCell;
        showcase.Initialise(shop.Member, asked.Add, shopFrontDisplay: true);
        showcase.SetData(ShopManager.Inst!.FindProductByGuid(data.Id!, data.ShopTabMinor)!);
        showcase.OnPressed();
        Assert.Equal((style, hasMore), (Assert.Single(asked).MenuStyle, showcase.AndMoreText?.ActiveSelf == true));
    }

    /// <summary>Bought while no menu could show it. What only opens a door has nothing to unpack.</summary>
    [Fact]
    public void LatePurchasesAreUnpackedOneAfterTheOther()
    {
        using var shop = new ShopBench(fixture);
        var door = new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.FirstPurchase);
        ResourceChange[] bought = [new ChangeIntAdd("Coin", 5), door, new ChangeIntAdd("Gem", 7)];
        foreach (var change in bought)
            ShopManager.Inst!.AddToPurchaseResultQueue(new PurchaseResult { ChangeSet = ChangeSet.Of(0, change) });
        var popups = MenuSystem.Get(MenuSystem.LayerType.Popup)!;
        var seen = new List<VyrnMenu>();
        var showing = ShopManager.Inst!.CycleThroughAllRewards();
        for (var i = 0; i < 900 && showing.IsRunning; i++)
        {
            if (popups.CurrentMenu is RewardListMenu { InputBlocked: false } list)
            {
                if (!seen.Contains(list)) seen.Add(list);
                list.SendBackButtonEvent();
            }
            shop.Frames(1);
        }
        Assert.Equal((false, 2), (showing.IsRunning, seen.Count));
    }

    /// <summary>A lesson over the prizes would lock the player in.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TheLessonWaitsWhileThereIsSomethingToUnpack(bool hasPurchase)
    {
        using var shop = new ShopBench(fixture);
        shop.Member.ApplyChangeSet(
            ChangeSet.Of(0, new ChangeBitArrayFlagRemove("CompletedTutorials", (int)Tutorials.Id.DailyShopFreebies)));
        if (hasPurchase) ShopManager.Inst!.AddToPurchaseResultQueue(
            new PurchaseResult { ChangeSet = ChangeSet.Of(0, new ChangeIntAdd("Coin", 5)) });
        ShopBench.Primary.BeginPushChildMenu(AssetAddressConstants.Menu_Shop);
        shop.Frames(120);
        Assert.Equal((hasPurchase, !hasPurchase),
            (MenuSystem.Get(MenuSystem.LayerType.Popup)!.CurrentMenu is RewardListMenu, TutorialMenu.TutorialActive));
    }

    [Fact]
    public void WithoutASeasonNobodyCanPayInItsMoney()
    {
        using var shop = new ShopBench(fixture);
        ResourceChange price = new ChangeNavigate("%ActiveSeason%", new ChangeIntRemove("SeasonCurrency", -40));
        foreach (var season in shop.Member.Seasons.ToArray())
            shop.Member.ApplyChangeSet(ChangeSet.Of(0, new ChangeNavigate(season.ResourceId, new ChangeIntSet("Active", 0))));
        Assert.Equal(40, RewardUtility.GetMissingAmount(price, shop.Member.RootResource));
    }

    /// <summary>The shop's own products keep their prices.</summary>
    [Fact]
    public void WhenASeasonIsOverItsGoodsCostAncientCoins()
    {
        using var shop = new ShopBench(fixture);
        var list = shop.OpenList(ShopMinorCategory.Season);
        var panel = list.ShopItemListPanel;
        panel.Initialise(list, ShopMajorCategory.Season, [ShopMinorCategory.Season], useArchiveCurrency: true);
        panel.RefreshCategories();
        var sold = panel.ShopItemData[0].SelectMany(entry => entry.ShopItemDataArray!).Cast<PurchasableShopProduct>().ToArray();
        Assert.NotEmpty(sold);
        Assert.All(sold, product =>
        {
            var own = ShopManager.Inst!.FindProductByGuid(product.Id, ShopMinorCategory.Season)!;
            var price = Assert.IsType<ChangeIntRemove>(Assert.Single(product.GetResourceChanges().GetResourceCostChanges()));
            Assert.Equal("AncientCoin", price.ResourceType);
            Assert.Equal(((ChangeIntRemove)((ChangeNavigate)own.Recipe!.Changes[0]).Then![0]).Value, price.Value);
        });
    }

    [Fact]
    public void AListCannotStartWhereItHasNoTab() => Assert.Throws<ArgumentException>(() =>
        new IShopItemListMenu.InitData(ShopMajorCategory.Currency, ShopMinorCategory.Gems, [ShopMinorCategory.Crowns]));

    sealed class Good(string layout) : PurchasableItem
    {
        public override string Id => layout;
        public override string GetShopLayout() => layout;
        public override ResourceChange[]? GetResourceChanges(bool resetCachedValues = false) => [];
    }
}
