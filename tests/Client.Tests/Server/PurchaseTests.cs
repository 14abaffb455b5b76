using Newtonsoft.Json;
using static Ostrevan.ShopProductData;

namespace Ostrevan.Client.Tests.Server;

/// <summary>Buying, over a real connection.</summary>
public sealed class PurchaseTests(ServerContentFixture fixture) : ShopVisit(fixture)
{
    readonly Dictionary<string, string> texts =
        JsonConvert.DeserializeObject<Dictionary<string, string>>(fixture.Content.Read("Localization/Tarnwyrd_Core_enUS.json"))!;

    static ShopProductData Product(string recipe) => ShopProductDataManager.GetByRecipeId(recipe)!;

    /// <summary>Those of a time of their own come in a test of their own.</summary>
    static IEnumerable<ShopProductData> Products => DataManager<ShopProductData>.Inst!.AllData!.Where(product => !product.IsFlashOffer);

    [Fact]
    public void EveryProductGivesWhatItsCellPromises()
    {
        EnterShop(member =>
        [
            .. Products.Where(product =>
                product.Reset == ResetValues.UnlockablePack && member.GetProductByGuid(product.Id!) == null).Select(Unlock),
            .. DataManager<SeasonData>.Inst!.AllData!.DistinctBy(season => season.FileBase).Where(season =>
                member.GetSeasonProgressByFileBase(season.FileBase!) == null).Select(TakePart),
        ]);
        using var clock = new LaterClock(TimeSpan.Zero);
        var faults = Products.OrderByDescending(IsInSeason).ThenBy(product => product.SeasonFileBase)
            .Select(product => (product.ProductRecipe, Fault: TryOutInSeason(clock, product)))
            .Where(product => product.Fault != "").ToArray();
        Assert.True(faults.Length == 0, string.Join('\n', faults.Select(fault => $"{fault.ProductRecipe}: {fault.Fault}")));
        AssertSameOnServer();
    }

    static ResourceChange Unlock(ShopProductData pack) =>
        new ChangeObjectAdd("ShopProduct", [new ChangeStringSet("ProductGuid", pack.Id!), new ChangeLongSet("PurchaseDate", Utc.GetDate()),
            new ChangeIntSet("PurchaseCount", 0)]);

    /// <summary>Some of a season's goods are for those with its pass.</summary>
    static ResourceChange TakePart(SeasonData season) => SeasonProgressResource.Create(
        season.Id, Utc.GetDate(), active: false, season.FileBase!, skirmishRand: 0, BattlePassType.PremiumPlus);

    static bool IsInSeason(ShopProductData product) => string.IsNullOrEmpty(product.SeasonFileBase)
        || product.SeasonFileBase == SeasonDataManager.GetActiveSeason(Utc.GetDate())!.FileBase;

    /// <summary>What belongs to another season is refused until that one runs.</summary>
    string TryOutInSeason(LaterClock clock, ShopProductData product)
    {
        if (IsInSeason(product)) return TryOut(product);
        if (Buy(product) == "") return "can be bought out of season";
        var season = DataManager<SeasonData>.Inst!.AllData!.First(season => season.FileBase == product.SeasonFileBase);
        clock.Lead += TimeSpan.FromSeconds(season.StartDate - Utc.GetDate() + 60);
        Connection.Restart();
        LogIn();
        Connection.Server.ChangeOther(
            Member.MemberId, new ChangeNavigate("%ActiveSeason%", new ChangeIntSet("SeasonCurrency", 1_000_000)));
        Connection.Await(Room.Do_GetServerTime());
        return TryOut(product);
    }

    string TryOut(ShopProductData product)
    {
        var (item, promise) = Show(product);
        if (item.IsPurchaseRestricted(Member, Member.GetDate()) is not RestrictedStatus.None and var status)
            return $"cannot be bought: {status}";
        var claims = new CellClaims(item, Member, texts);
        var before = new Possessions(Member);
        Possessions[] expected = [.. ListOutcomes(promise).Select(outcome => new Possessions(Member).Add(outcome))];
        var choice = promise.OfType<ChangeItemObjectAddWithChoice>().Select(Possessions.FirstOf).SingleOrDefault();
        if (Buy(product, choice: choice, order: product.IsIAP ? $"order of {product.Id}" : "") is not "" and var refusal) return refusal;
        var now = new Possessions(Member);
        var differences = expected.Select(now.Compare).ToArray();
        return differences.Contains("") ? string.Join(", ", claims.FindLies(now.FindGains(before))) : differences[0];
    }

    /// <summary>One, unless something is drawn.</summary>
    static IEnumerable<IEnumerable<ResourceChange>> ListOutcomes(ResourceChange[] promise) =>
        promise.OfType<IPossibleResourceChangeList>().SingleOrDefault() is { } draw
            ? ListDraws(draw).Select(drawn => promise.Where(change => change != draw).Append(drawn)) : [promise];

    static IEnumerable<ResourceChange> ListDraws(IPossibleResourceChangeList draw) => draw.PossibleChanges.SelectMany(possible =>
        possible.Data is IPossibleResourceChangeList next ? ListDraws(next) : [possible.Data]);

    /// <summary>Who has taken one of two baskets can still have the other.</summary>
    [Theory]
    [InlineData(GameVariables.ShopOfferIds.VIP, "shop_vip_month")]
    [InlineData(GameVariables.ShopOfferIds.CrownSubscription, "shop_crown_days")]
    [InlineData(GameVariables.ShopOfferIds.Provisions, "shop_basket_workshop", "shop_basket_kitchen")]
    public void WhatThePlayerHasTakenIsOfferedNoLonger(string offer, params string[] taken)
    {
        EnterShop(member =>
        [
            .. member.ShopProducts.Select(known => new ChangeObjectRemove(known.Type, known.ResourceId)),
            new ChangeObjectAdd("ShopProduct",
            [
                new ChangeStringSet("ProductGuid", GameVariables.Inst.ShopSideBySideOffers[offer][0]), new ChangeIntSet("PurchaseCount", 0),
                new ChangeStringSet("ShopOfferId", offer), new ChangeLongSet("ShopOfferEndDate", member.GetDate() + 3600),
            ]),
        ]);
        foreach (var recipe in taken)
        {
            Assert.True(IsOffered());
            Assert.Equal("", Buy(Product(recipe), order: Product(recipe).IsIAP ? "a" : ""));
        }
        Assert.False(IsOffered());
        AssertSameOnServer();

        bool IsOffered() => Member.GetActiveShopOffers(Member.GetDate()).Exists(shown => shown.OfferId == offer);
    }

    /// <summary>Only whole honest receipts bring something.</summary>
    [Theory]
    [InlineData("", "ostrevan.crowns_chest", "")]
    [InlineData("a", "ostrevan.crowns_purse", "a")]
    [InlineData("a", "ostrevan.crowns_chest", "b")]
    public void ForgedReceiptsBringNothing(string order, string paidFor, string receiptOrder)
    {
        EnterShop();
        var before = new Possessions(Member);
        var receipt = order == "" ? "" : new StoreReceipt(StoreReceipt.TestStore, receiptOrder, paidFor).ToJson();
        var purchase = Connection.Await(Room.Do_PurchaseProduct(
            new(Product("shop_crowns_chest").Id!, TransactionId: order, Receipt: receipt, CurrencyType: "USD")));
        Assert.Equal(("[ERROR_SHOP_PURCHASE_FAILED]", ""), (purchase.Result.ErrorMesssage, new Possessions(Member).Compare(before)));
        AssertSameOnServer();
    }

    [Theory]
    [InlineData("shop_vip_month", 14, "[SHOP_VIP_DAYS_FULL]")]
    [InlineData("shop_free_daily", 2, "[SHOP_PRODUCT_UNAVAILABLE]")]
    public void NobodyBuysMoreThanThereIs(string recipe, int times, string refusal)
    {
        EnterShop();
        var answers = Enumerable.Range(0, times).Select(_ => Buy(Product(recipe))).ToArray();
        Assert.Equal(refusal, answers[^1]);
        Assert.All(answers.SkipLast(1), answer => Assert.Equal("", answer));
        AssertSameOnServer();
    }

    /// <summary>The first pack of each size doubles its crowns, and says so only then.</summary>
    [Fact]
    public void TheFirstCrownsAreDoubled()
    {
        EnterShop();
        var product = Product("shop_crowns_helm");
        var crowns = Member.Crowns;
        Assert.True(Show(product).Item.GetConfirmationBonusText(Member, out _, out _));
        Buy(product, order: "first");
        Assert.False(Show(product).Item.GetConfirmationBonusText(Member, out _, out _));
        Buy(product, order: "second");
        Assert.Equal(crowns + 3 * 700, Member.Crowns);
    }

    /// <summary>Offers are made on their day, once, and what was chosen is what comes: also when it is paid for in the store, which does
    /// not tell of it.</summary>
    [Theory]
    [InlineData("shop_flash_geese", 1)]
    [InlineData("shop_flash_names", 1)]
    [InlineData("shop_flash_jars", 4)]
    [InlineData("shop_flash_wagon", 6)]
    [InlineData("shop_flash_fitting", 3)]
    [InlineData("shop_flash_wardrobe", 6)]
    [InlineData("shop_flash_upgrade", 2)]
    public void OffersAreForOneDayAndOnePurchase(string recipe, int dayOfFebruary)
    {
        var clock = Utc.Clock;
        Utc.Clock = new FixedClock(new DateTimeOffset(2027, 2, dayOfFebruary, 15, 0, 0, TimeSpan.Zero));
        try
        {
            EnterShop(member => Dress(member, RarityType.Rare, level: 25));
            var product = Product(recipe);
            var (item, promise) = Show(product);
            Assert.IsType<PurchasableOffer>(item);
            var offered = promise.OfType<ChangeIntAddWithChoice>().SingleOrDefault();
            ResourceChangeChoice? choice = promise.FirstOrDefault(change => change is IResourceChangeWithChoice) switch
            {
                ChangeIntAddWithChoice => new ChangeIntAddWithChoice.ChangeChoice
                {
                    ResourcesSelected = ["ShardSpell", "ShardMinion"], ResouceAmounts = [100, offered!.Value - 100],
                },
                ChangeItemObjectAddWithChoice piece => Possessions.FirstOf(piece),
                ChangeSkinGroupAddWithChoice { PossibleSkins: [var look, ..] } =>
                    new ChangeSkinGroupAddWithChoice.ChangeChoice { Profession = look.Profession, SkinIndex = look.SkinIndex },
                _ => null,
            };
            var expected = new Possessions(Member).Add(promise.Where(change => change != offered));
            if (offered != null) expected.Add([new ChangeIntAdd("ShardSpell", 100), new ChangeIntAdd("ShardMinion", offered.Value - 100)]);

            var offer = ((PurchasableOffer)item).Offer;
            var displays = ((PurchasableOffer)item).Offer.DisplaysRemaining;
            Connection.Await(Room.Do_FlashOfferDisplayed(offer.ResourceId));
            Assert.Equal((displays - 1, Member.GetDate() + offer.PopupInterval), (offer.DisplaysRemaining, offer.NextDisplayDate));
            foreach (var count in new[] { 2, 0, -5 }) if (!product.IsIAP)
                Assert.Equal("[SHOP_PRODUCT_UNAVAILABLE]", Buy(product, count, choice));
            var claims = new CellClaims(item, Member, texts);
            var before = new Possessions(Member);
            if (product.IsIAP) Assert.True(Connection.Await(Room.Do_CheckIAPProduct(new(product.Id!, new(choice)))).Result.CanBuy);
            Assert.Equal("", Buy(product, choice: product.IsIAP ? null : choice, order: product.IsIAP ? "paid" : ""));
            Assert.Equal("", new Possessions(Member).Compare(expected));
            Assert.Empty(claims.FindLies(new Possessions(Member).FindGains(before)));
            Assert.False(new PurchasableOffer(Member.GetOfferByGuid(product.Id!)!).IsVisible(Member));
            if (!product.IsIAP) Assert.Equal("[SHOP_PRODUCT_UNAVAILABLE]", Buy(product, choice: choice));
            AssertSameOnServer();
        }
        finally
        {
            Utc.Clock = clock;
        }
    }

    /// <summary>Materials for something are sold only while it is there and needs them.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void NobodyPaysForWhatHasGrownOrGone(bool hasGone)
    {
        using var tuesday = new LaterClock(new DateTimeOffset(2027, 2, 2, 15, 0, 0, TimeSpan.Zero));
        EnterShop(member => Dress(member, RarityType.Rare, level: 25));
        var product = Product("shop_flash_upgrade");
        var offer = Member.GetOfferByGuid(product.Id!)!;
        Assert.Contains(offer, Member.GetActiveOffers(Member.GetDate(), PlatformType.PC));
        Connection.Server.ChangeOther(Member.MemberId, hasGone
            ? new ChangeNavigate(offer.ResourceId, new ChangeLongSet("CollectableResourceId", long.MaxValue))
            : new ChangeNavigate(offer.CollectableResourceId, new ChangeIntSet("CurrentRarity", (int)RarityType.Epic)));
        Assert.Equal("[SHOP_PRODUCT_UNAVAILABLE]", Buy(product));
        Assert.DoesNotContain(offer, Member.GetActiveOffers(Member.GetDate(), PlatformType.PC));
    }

    /// <summary>Some offers are only for heroes up to a level.</summary>
    [Fact]
    public void NobodyIsOfferedWhatTheyHaveOutgrown()
    {
        using var wednesday = new LaterClock(new DateTimeOffset(2027, 2, 3, 15, 0, 0, TimeSpan.Zero));
        var product = Product("shop_flash_fitting");
        EnterShop(_ => [new ChangeIntSet("HighestHeroLevel", product.MaxLevel)]);
        var offer = Member.GetOfferByGuid(product.Id!)!;
        Assert.Contains(offer, Member.GetActiveOffers(Member.GetDate(), PlatformType.PC));
        Connection.Server.ChangeOther(Member.MemberId, new ChangeIntAdd("HighestHeroLevel", 1));
        Assert.Equal("[SHOP_PRODUCT_UNAVAILABLE]", Buy(product));
        Assert.DoesNotContain(offer, Member.GetActiveOffers(Member.GetDate(), PlatformType.PC));
    }

    /// <summary>A deal names only the kind of a piece; which one it is shows when it is bought.</summary>
    [Theory]
    [InlineData("Gear", "Armor2")]
    [InlineData("Spell", "Spell1")]
    [InlineData("Minion", "Minion3")]
    public void ADealForAPieceGivesOneOfItsKind(string type, string reward)
    {
        var (shop, deal) = VisitDeal(type, reward);
        var coins = Member.Coin;
        var bought = Connection.Await(shop.Do_PurchaseDailyDeal(deal));
        Assert.False(bought.GetError(), bought.GetResult() as string);
        var piece = Assert.Single(bought.Result.OfType<ChangeObjectAdd>());
        piece.GetCollectableVariables(out _, out var rarity, out _, out _, out _);
        Assert.Equal((coins - 100, reward[^1] - '0'), (Member.Coin, rarity));
        Assert.True(Connection.Await(shop.Do_PurchaseDailyDeal(deal)).GetError());
        AssertSameOnServer();
    }

    /// <summary>Some spells are the enemies' own, and can't be improved, and others are the prizes of events.</summary>
    [Fact]
    public void ADealForASpellGivesOneThatChanceMayGive()
    {
        const int purchases = 40;
        var (shop, deal) = VisitDeal("Spell", "Spell1");
        for (var i = 0; i < purchases; i++)
        {
            var bought = Connection.Await(shop.Do_PurchaseDailyDeal(deal));
            Assert.False(bought.GetError(), bought.GetResult() as string);
            Assert.Single(bought.Result.OfType<ChangeObjectAdd>()).GetCollectableVariables(out _, out _, out _, out var spell, out _);
            Assert.Contains(spell, SpellDataManager.GetReleasedIdsOfElement(Utc.GetDate(), element: -1));
            Connection.Server.ChangeOther(Member.MemberId, new ChangeIntSet("DailyDealPurchasedFlags", 0), new ChangeIntAdd("Coin", 100));
        }
    }

    (ClientRoom_Shop Shop, DailyDealResource Deal) VisitDeal(string type, string reward)
    {
        const int Index = 9;
        EnterShop();
        Connection.Await(Room.Do_ChangeRoom(RoomType.Shop));
        var shop = Connection.Enter<ClientRoom_Shop>();
        var data = new DailyDealData { Id = 1, Type = type, Reward = reward, Amount = 1, CurrencyType = "Coin", CurrencyCost = 100 };
        Connection.Server.ChangeOther(Member.MemberId, DailyDealResource.CreateResource(data, Index, isVIP: false, null));
        Connection.Step(() => Member.DailyDeals.Exists(deal => deal.DealIndex == Index));
        return (shop, Member.DailyDeals.Find(deal => deal.DealIndex == Index)!);
    }

    sealed class FixedClock(DateTimeOffset now) : TimeProvider
    {
        public override DateTimeOffset GetUtcNow() => now;
    }

    [Theory]
    [InlineData(12, 12, RarityType.Rare)]
    [InlineData(32, 32, RarityType.Epic)]
    [InlineData(50, 45, RarityType.Legendary)]
    public void GearOfAnyRarityIsAsGoodAsTheBuyer(int hero, int level, RarityType rarity)
    {
        EnterShop(_ => [new ChangeIntSet("HighestHeroLevel", hero)]);
        var season = SeasonDataManager.GetActiveSeason(Utc.GetDate())!.FileBase;
        var shoes = Array.Find(DataManager<ShopProductData>.Inst!.AllData!,
            product => product.SeasonFileBase == season && product.Reset == ShopProductData.ResetValues.Never)!;
        Assert.Single(Show(shoes).Promise.OfType<ChangeObjectAdd>())
            .GetCollectableVariables(out var shownLevel, out var shownRarity, out _, out var item, out _);
        Assert.Equal((level, (int)rarity), (shownLevel, shownRarity));
        var owned = Member.Items.Select(held => held.ResourceId).ToHashSet();
        Assert.Equal("", Buy(shoes));
        var got = Assert.Single(Member.Items, held => !owned.Contains(held.ResourceId));
        Assert.Equal((item, level, (int)rarity), (got.ItemId, got.Level, got.RarityIndex));
    }
}
