using static Ostrevan.Constants.Followers;

namespace Ostrevan.Client.Tests.Server;

/// <summary>What a new day brings to the shop.</summary>
public sealed class ShopDayTests(ServerContentFixture fixture) : ShopVisit(fixture)
{
    const int Day = 24;

    readonly string texts = fixture.Content.Read("Localization/Tarnwyrd_Core_enUS.json");

    string[] Deals => [.. Member.DailyDeals.Select(deal => $"{deal.DealIndex} {deal.IsVIPDeal} {deal.DealId}")];

    void ComeBackAfter(int hours)
    {
        Wait(hours);
        Connection.Await(Room.Do_ChangeRoom(RoomType.Shop));
        Connection.Enter<ClientRoom_Shop>();
        Connection.Await(Room.Do_ChangeRoom(RoomType.Anchor));
        Connection.Enter<ClientRoom_Anchor>();
        AssertSameOnServer();
    }

    [Fact]
    public void TheDealsOfADayAreOthersThanYesterdays()
    {
        EnterShop();
        var days = new HashSet<string>();
        var count = GameVariables.Inst.DailyDealCount + GameVariables.Inst.VIPDailyDealCount;
        for (var day = 0; day < 7; day++)
        {
            Assert.Equal(count, Deals.Distinct().Count());
            Assert.True(days.Add(string.Join(", ", Deals)));
            var before = Deals;
            ComeBackAfter(hours: 0);
            Assert.Equal(before, Deals);
            ComeBackAfter(Day);
        }
    }

    /// <summary>Heroes of high levels have few deals to choose from, and some are only for those with a VIP pass.</summary>
    [Fact]
    public void WhoPaysForOtherDealsCanBuyOthers()
    {
        EnterShop(_ => [new ChangeIntSet("HighestHeroLevel", 50)]);
        Connection.Await(Room.Do_ChangeRoom(RoomType.Shop));
        var shop = Connection.Enter<ClientRoom_Shop>();
        for (var redraw = 0; redraw < 20; redraw++)
        {
            var before = Member.DailyDeals.Select(deal => deal.DealId).ToArray();
            Assert.False(Connection.Await(shop.Do_ResetDailyDeals()).GetError());
            var open = Member.DailyDeals.Where(deal => !deal.IsVIPDeal).Select(deal => deal.DealId);
            Assert.InRange(open.Except(before).Count(), 3, before.Length);
        }
    }

    [Fact]
    public void NobodyPaysForOtherDealsThatTheNewDayBrings()
    {
        EnterShop();
        Connection.Await(Room.Do_ChangeRoom(RoomType.Shop));
        var shop = Connection.Enter<ClientRoom_Shop>();
        Wait(Day);
        var gems = Member.Gems;
        Assert.Equal("[SHOP_NEW_GOODS_NEXT_TIME]", Connection.Await(shop.Do_ResetDailyDeals()).GetResult());
        Assert.Equal(gems, Member.Gems);
        AssertSameOnServer();
    }

    [Theory]
    [InlineData(1)]
    [InlineData(8)]
    [InlineData(14)]
    public void CrystalsAreSoldForFollowersWhoHaveMovedIn(int heroLevel)
    {
        EnterShop(member =>
        [
            new ChangeIntSet("HighestHeroLevel", heroLevel),
            .. member.Heroes.Select(hero => new ChangeNavigate(hero.ResourceId, new ChangeIntSet("Level", heroLevel))),
            .. member.FollowerRetinue.Where(follower => follower.Type is not (Citadel or Seneschal or Farmer or Miner))
                .Select(follower => new ChangeObjectRemove(follower)),
        ]);
        var sold = ShopProductDataManager.GetByCategory(ShopMinorCategory.Evolution)!
            .Where(product => product.IsPurchaseRestricted(Member, Member.GetDate()) == ShopProductData.RestrictedStatus.None)
            .SelectMany(product => Connection.Server.Recipes.ChangesOf(product.ProductRecipe)).OfType<ChangeIntAdd>()
            .Where(goods => ResourceCache.IsFollowerCrystalHash(goods.Hash)).Select(goods => goods.ResourceType);
        var wanted = Member.FollowerRetinue.Where(follower => follower.Type != Citadel)
            .Select(follower => ResourceCache.FollowerCrystalResourceName(follower.Type));
        Assert.Equal(wanted.Order(), sold.Order());
    }

    static IEnumerable<ResourceChange> GrowFollowers(Member member, string exceptFor = "") => member.FollowerRetinue
        .Where(follower => follower.Type != Citadel && follower.Type != exceptFor)
        .Select(follower => new ChangeNavigate(follower.Type,
            new ChangeIntSet("Level", follower.UpgradeLevelCap), new ChangeIntSet("CurrentRarity", follower.UpgradeRarityCap)));

    /// <summary>The only ones at that level are for two who take them for nothing else.</summary>
    [Fact]
    public void NoDealIsACrystalThatNoFollowerNeedsAnyMore()
    {
        EnterShop(member => [new ChangeIntSet("HighestHeroLevel", 50), .. GrowFollowers(member)]);
        for (var day = 0; day < 7; day++)
        {
            AssertNone();
            ComeBackAfter(Day);
        }
        Connection.Await(Room.Do_ChangeRoom(RoomType.Shop));
        var shop = Connection.Enter<ClientRoom_Shop>();
        for (var redraw = 0; redraw < 7; redraw++)
        {
            Assert.False(Connection.Await(shop.Do_ResetDailyDeals()).GetError());
            AssertNone();
        }

        void AssertNone() => Assert.DoesNotContain(Member.DailyDeals, deal =>
            DataManager<DailyDealData>.Get(deal.DealId)!.Reward!.StartsWith("Crystal_", StringComparison.Ordinal));
    }

    [Fact]
    public void CrystalsOfAnyFollowerAreForOneWhoStillNeedsThem()
    {
        EnterShop(member => GrowFollowers(member, exceptFor: Bard));
        var made = Connection.Server.ChangeOther(Member.MemberId, new ChangeIntAddFollowerCrystal(300));
        var drawn = made.Changes.OfType<ChangeIntAddFollowerCrystal>().Single().Then!.OfType<ChangeIntAdd>();
        Assert.Equal(
            new[] { Armorer, Artisan, Bard, Fae, Guard, Seneschal, Weaponsmith }.Select(ResourceCache.FollowerCrystalResourceName),
            drawn.Select(crystal => crystal.ResourceType).Distinct().Order(StringComparer.Ordinal));
    }

    /// <summary>Some take them also for their work. The kingdom's bazaar, which sells them to all, warns of the others.</summary>
    [Fact]
    public void NobodyIsSoldCrystalsThatNoFollowerNeedsAnyMore()
    {
        EnterShop();
        var crystals = ShopProductDataManager.GetByCategory(ShopMinorCategory.Evolution)!
            .Where(product => product.ProductRecipe!.StartsWith("shop_crystal_", StringComparison.Ordinal)).ToArray();
        Assert.All(crystals, product => Assert.True(Show(product).Item.IsVisible(Member)));
        Connection.Server.ChangeOther(Member.MemberId, [.. GrowFollowers(Member)]);
        Connection.Await(Room.Do_GetServerTime());
        var sold = crystals.Where(product => Show(product).Item.IsVisible(Member)).ToArray();
        Assert.NotEmpty(sold);
        Assert.Equal(sold, crystals.Where(product => GoodsUse.TellWhyNot(Show(product).Item.GetMainRewardChange(), Member) == null));
        Assert.All(crystals.Except(sold), product => Assert.Equal("[SHOP_PRODUCT_UNAVAILABLE]", Buy(product)));
        Assert.All(sold, product =>
            Assert.Matches($@"\[{product.ProductRecipe![5..].ToUpperInvariant()}_DESC\]"": ""[^""]* who also ", texts));
    }

    /// <summary>Nothing that was paid for is lost by staying away.</summary>
    [Fact]
    public void DaysAsAVipAreCollectedLaterAndTheirEndIsToldOnce()
    {
        EnterShop(_ =>
            [new ChangeIntSet("VipDay", 0), new ChangeIntSet("VipTotalDays", 5), new ChangeIntSet("VipRewardsCollectedDay", -1)]);
        ComeBackAfter(Day);
        Assert.Null(Member.GetProductByOfferId(GameVariables.ShopOfferIds.VIP));
        ComeBackAfter(Day);
        var renewal = Member.GetProductByOfferId(GameVariables.ShopOfferIds.VIP)!;
        Assert.Equal((3, true), (Member.VIPDaysRemaining, renewal.OfferDisplayEndDate > Member.GetDate()));
        Assert.True(renewal.RequiresAttention);
        Connection.Await(Room.Do_SetProductOfferSeen(GameVariables.ShopOfferIds.VIP));
        Assert.False(renewal.RequiresAttention);
        var end = renewal.OfferDisplayEndDate;
        ComeBackAfter(6 * Day);
        Assert.Equal((false, 5, end), (Member.IsVIP, Member.VIPCollectionDaysAvailable, renewal.OfferDisplayEndDate));

        Connection.Await(Room.Do_ChangeRoom(RoomType.Shop));
        var shop = Connection.Enter<ClientRoom_Shop>();
        var keys = Member.GetNumKeys(2);
        Assert.Equal("", Connection.Await(shop.Do_CollectDailyRewards()).Result.ErrorMesssage);
        Assert.Equal((keys + 5, 0), (Member.GetNumKeys(2), Member.VIPCollectionDaysAvailable));
        Assert.NotEqual("", Connection.Await(shop.Do_CollectDailyRewards()).Result.ErrorMesssage);
    }

    [Fact]
    public void TwoBasketsAreOfferedInTheMiddleOfEachWeek()
    {
        using var thursday = new LaterClock(new DateTimeOffset(2027, 1, 14, 12, 0, 0, TimeSpan.Zero));
        EnterShop();
        var starts = new HashSet<DateTimeOffset>();
        for (var day = 0; day < 14; day++)
        {
            ComeBackAfter(Day);
            if (Member.GetProductByOfferId(GameVariables.ShopOfferIds.Provisions) is { } offer)
                starts.Add(DateTimeOffset.FromUnixTimeSeconds(GameVariables.GetLastDailyReset(offer.OfferDisplayStartDate)));
        }
        Assert.Equal([DayOfWeek.Wednesday, DayOfWeek.Wednesday], starts.Select(start => start.DayOfWeek));
    }

    [Theory]
    [InlineData(8, true)]
    [InlineData(9, false)]
    public void LooksAreOfferedToWhoHasNotAllOfThem(int owned, bool isOffered)
    {
        const int Look = 2;
        const string Wardrobe = "b70d284e-c866-5cbc-b629-cef568f88248";
        EnterShop(_ => Enumerable.Range(0, owned).SelectMany(hero => SkinGroup.Unlock((ProfessionType)hero, Look)));
        var wasOffered = false;
        for (var day = 0; day < 7; day++)
        {
            ComeBackAfter(Day);
            wasOffered |= Member.GetOfferByGuid(Wardrobe) != null;
        }
        Assert.Equal(isOffered, wasOffered);
    }

    /// <summary>Where only materials are missing, and the shop sells the dearest of them.</summary>
    [Theory]
    [InlineData(RarityType.Common, 5, 0, null)]
    [InlineData(RarityType.Uncommon, 15, 0, 14)]
    [InlineData(RarityType.Rare, 24, 0, null)]
    [InlineData(RarityType.Rare, 25, 0, 84)]
    [InlineData(RarityType.Rare, 25, 2, null)]
    [InlineData(RarityType.Epic, 35, 0, null)]
    public void WhatTheHeroWearsIsOfferedItsNextRarity(RarityType rarity, int level, int relics, int? price)
    {
        using var tuesday = new LaterClock(new DateTimeOffset(2027, 1, 12, 12, 0, 0, TimeSpan.Zero));
        EnterShop(member => [.. Dress(member, rarity, level), new ChangeIntSet("Relic1", relics)]);
        var offer = Member.Offers.SingleOrDefault(offer => offer.CollectableResourceId != 0);
        Assert.Equal(price, offer?.GetResourceChanges(new RecipeParser(), appendBonusChanges: false)
            .OfType<ChangeIntRemove>().Single().GetAmount(alwaysPositive: true));
    }

    [Fact]
    public void CrownsComeOnTheDaysOnWhichThePlayerDoes()
    {
        EnterShop(_ => [new ChangeIntSet("CrownSubscriptionDays", 3)]);
        var days = Member.CrownSubscriptionDays;
        var crowns = Member.Crowns;
        for (; days > 0; days--) ComeBackAfter(3 * Day);
        Assert.Equal(0, Member.CrownSubscriptionDays);
        Assert.Equal(0, (Member.Crowns - crowns) % GameVariables.Inst.CrownSubscriptionDailyCrowns);
        Assert.True(Member.Crowns > crowns);
        Assert.NotNull(Member.GetProductByOfferId(GameVariables.ShopOfferIds.CrownSubscription));
        ComeBackAfter(Day);
        Assert.Equal(0, Member.CrownSubscriptionDays);
    }

    [Fact]
    public void AVaultWhoseTimeIsOverBeginsAnew()
    {
        EnterShop(member =>
        [
            new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.MerchantVaultUnlocked),
            .. member.MerchantVault == null
                ? [MerchantVaultProgressResource.CreateForResource("Gem", 600, 0)] : Array.Empty<ResourceChange>(),
        ]);
        Connection.Server.ChangeOther(Member.MemberId, Member.MerchantVault!.GetResourceChangeForAdd(590, enableTimerOnUnlock: true)!);
        Connection.Step(() => Member.MerchantVault!.IsUnlocked);
        var vault = Member.MerchantVault!;
        var crowns = Member.Crowns;
        var count = vault.Count;
        var owned = Member.GetNumResources(vault.RewardHash);
        var bought = Connection.Await(Room.Do_PurchaseMerchantVault(count));
        Assert.False(bought.GetError(), bought.GetResult() as string);
        Assert.Equal(
            (owned + count, crowns - GameVariables.Inst.MerchantVaultCrownCostAmount, 0),
            (Member.GetNumResources(vault.RewardHash), Member.Crowns, vault.Count));
        Assert.True(Connection.Await(Room.Do_PurchaseMerchantVault(count)).GetError());

        Connection.Server.ChangeOther(Member.MemberId, Member.MerchantVault.GetResourceChangeForAdd(590, enableTimerOnUnlock: true)!);
        Connection.Step(() => Member.MerchantVault.IsUnlocked);
        ComeBackAfter(30 * Day);
        Assert.Equal((0, null), (Member.MerchantVault.Count, Member.MerchantVault.Timer));
    }

    /// <summary>Until the player has seen it.</summary>
    [Fact]
    public void AnAnnouncementWaitsAtHome()
    {
        const int Welcome = 9101, Old = 5;
        EnterShop(member =>
        [
            .. member.InterstitialQueued.Concat(member.InterstitialViewed)
                .Select(known => new ChangeObjectRemove(known.Type, known.ResourceId)),
            InterstitialViewedResource.Create(Old, member.GetDate(), isQueueType: true),
        ]);
        for (var visit = 0; visit < 2; visit++)
        {
            Assert.Equal(Welcome, Assert.Single(Member.InterstitialQueued).InterstitialId);
            // The player's clock may be a second behind.
            Connection.Step(() => NewsManager.MemberHasQueuedInterstitial(Member, out _));
            ComeBackAfter(Day);
        }
        Connection.Await(Room.Do_InterstitialSeen(Welcome));
        ComeBackAfter(Day);
        Assert.Empty(Member.InterstitialQueued);
    }
}
