namespace Ostrevan.Client.Tests.Server;

/// <summary>Bought is bought: whatever happens, it is paid once and received once, and both sides know it.</summary>
public sealed class PurchaseMishapTests(ServerContentFixture fixture) : ShopVisit(fixture)
{
    const int Count = 1000;

    readonly Random random = new(20262);
    readonly List<(ShopProductData Product, string Order)> redeemed = [];
    readonly Dictionary<string, int> outcomes = [];
    DailyDealResource[] lastDeals = [];

    int[] Purses => [.. CrownDistribution.CROWN_TYPES.Select(purse => Member.RootResource.GetInt(purse))];

    [Fact]
    public async Task AThousandPurchasesArePaidAndReceivedOnce()
    {
        EnterShop();
        GoToCounter();
        // What is drawn can't be foretold.
        var products = Array.FindAll(DataManager<ShopProductData>.Inst!.AllData!, product =>
            !Array.Exists(Show(product).Promise, change => change is IPossibleResourceChangeList));
        for (var i = 0; i < Count; i++)
        {
            if (i % 25 == 0) LetTimePass();
            var before = new Possessions(Member);
            var purses = Purses;
            var (what, expected) = random.Next(40) switch
            {
                0 => ("answer lost", BuyAny(products, lostAnswer: true)),
                1 => ("server died before", await DieAsync(products, isStored: false)),
                2 => ("server died after", await DieAsync(products, isStored: true)),
                3 or 4 => ("order told again", TellAgain()),
                < 9 => ("deal", BuyDeal()),
                9 => ("other deals", Redraw()),
                10 => ("gifts", CollectGifts()),
                11 => ("deal of another day", BuyOldDeal()),
                12 => ("old price", BuyAtOldPrice(products)),
                _ => ("product", BuyAny(products)),
            };
            if (expected == null) what += ", refused";
            if (Purses.Zip(purses).Count(purse => purse.First < purse.Second) > 1) what += ", from several purses";
            outcomes[what] = outcomes.GetValueOrDefault(what) + 1;
            Assert.True(new Possessions(Member).Compare(before.Add(expected ?? [])) is "", new Possessions(Member).Compare(before) + what);
            AssertSameOnServer();
        }
        Assert.True(outcomes.Count >= 15 && outcomes.ContainsKey("product, from several purses"), string.Join(", ", outcomes));
    }

    /// <summary>A new day begins at home, with a few crowns in the purse that is spent first.</summary>
    void LetTimePass()
    {
        lastDeals = [.. Member.DailyDeals];
        Connection.Server.ChangeOther(Member.MemberId, new ChangeIntSet("CrownGoogle", 120));
        Wait(hours: random.Next(24, 60));
        Connection.Await(Room.Do_ChangeRoom(RoomType.Anchor));
        Connection.Enter<ClientRoom_Anchor>();
        GoToCounter();
    }

    void GoToCounter()
    {
        Connection.Await(Room.Do_ChangeRoom(RoomType.Shop));
        Connection.Enter<ClientRoom_Shop>();
    }

    /// <returns>What should have changed; nothing when it was refused.</returns>
    IEnumerable<ResourceChange>? BuyAny(ShopProductData[] products, bool lostAnswer = false)
    {
        var product = products[random.Next(products.Length)];
        var (item, promise) = Show(product);
        var order = product.IsIAP ? $"order {random.Next()}" : "";
        if (product.IsIAP) redeemed.Add((product, order));
        var count = item.CanPurchaseMultipleAtOnce() ? random.Next(-1, 4) : 1;
        var purchase = BeginToBuy(product, count, order: order);
        if (lostAnswer) Connection.Client.HaxKillSocket();
        Connection.Await(purchase);
        Assert.False(purchase.GetError(), purchase.GetResult() as string);
        return purchase.Result.ErrorMesssage != "" ? null : Enumerable.Repeat(promise, count).SelectMany(changes => changes);
    }

    /// <summary>It has become dearer while the player looked at it.</summary>
    IEnumerable<ResourceChange>? BuyAtOldPrice(ShopProductData[] products)
    {
        var dear = Array.FindAll(products, product => product is { Stock: 0, IsIAP: false, ShopTabMinor: not ShopMinorCategory.VIP });
        var product = dear[random.Next(dear.Length)];
        ChangePrice(product, 1);
        Assert.Equal("[PRICE_CHANGED]", Buy(product));
        ChangePrice(product, -1);
        return null;
    }

    /// <summary>The player never hears what has become of it.</summary>
    async Task<IEnumerable<ResourceChange>> DieAsync(ShopProductData[] products, bool isStored)
    {
        var endless = Array.FindAll(products, product => product is { Stock: 0, IsIAP: false, ShopTabMinor: not ShopMinorCategory.VIP });
        var product = endless[random.Next(endless.Length)];
        var promise = Show(product).Promise;
        var account = Connection.Server.Sessions.Single().Member!;
        var before = new Possessions(account);
        BeginToBuy(product);
        Connection.Client.Update();
        for (var patience = new Patience(); isStored && new Possessions(account).Compare(before) == "" && !patience.IsOver();)
            Connection.Server.Update();
        await Connection.RestartServerAsync();
        LogIn();
        GoToCounter();
        return isStored ? promise : [];
    }

    /// <summary>The store tells of a payment until it hears that it is done, also days later.</summary>
    IEnumerable<ResourceChange>? TellAgain()
    {
        if (redeemed.Count == 0) return null;
        var (product, order) = redeemed[random.Next(redeemed.Count)];
        Assert.Equal("", Buy(product, order: order));
        return [];
    }

    IEnumerable<ResourceChange>? BuyDeal()
    {
        var deals = Member.DailyDeals.FindAll(deal => deal.GetCollectableType() == CollectableType.None);
        var deal = deals[random.Next(deals.Count)];
        var promise = new PurchasableDailyDeal(deal).GetResourceChanges();
        return Connection.Await(((ClientRoom_Shop)Room).Do_PurchaseDailyDeal(deal)).GetError() ? null : promise;
    }

    /// <summary>It still stands on the screen, but there are others by now.</summary>
    IEnumerable<ResourceChange>? BuyOldDeal()
    {
        var purchase = Connection.Await(((ClientRoom_Shop)Room).Do_PurchaseDailyDeal(lastDeals[random.Next(lastDeals.Length)]));
        Assert.True(purchase.GetError());
        return null;
    }

    IEnumerable<ResourceChange>? Redraw()
    {
        var cost = new PurchasableDailyDealReset(Member.DailyDealRefreshCount).GetResourceChanges();
        return Connection.Await(((ClientRoom_Shop)Room).Do_ResetDailyDeals()).GetError() ? null : cost;
    }

    IEnumerable<ResourceChange>? CollectGifts()
    {
        var gift = Show(ShopProductDataManager.GetByCategory(ShopMinorCategory.FreeDaily)!.Single());
        var isFree = gift.Item.IsPurchaseRestricted(Member, Member.GetDate()) == ShopProductData.RestrictedStatus.None;
        var days = Member.VIPCollectionDaysAvailable;
        var vip = days > 0 ? new PurchasableVIPDailyRewards(
            Math.Min(Member.CurrentVIPDay, Member.VIPRewardsCollectedDay + 1), days, Member.VIPLevel).GetResourceChanges() : [];
        var answer = Connection.Await(((ClientRoom_Shop)Room).Do_CollectDailyRewards()).Result;
        return answer.ErrorMesssage != "" ? null : [.. isFree ? gift.Promise : [], .. vip];
    }
}
