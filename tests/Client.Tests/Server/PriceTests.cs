namespace Ostrevan.Client.Tests.Server;

/// <summary>Nobody pays more than they have read, however long the menu has stood open.</summary>
public sealed class PriceTests(ServerContentFixture fixture) : ShopVisit(fixture)
{
    const string Refusal = "[PRICE_CHANGED]";

    static ShopProductData Shards => ShopProductDataManager.GetByCategory(ShopMinorCategory.Shards)![0];

    /// <summary>Who is shown more than it costs pays what it costs.</summary>
    [Theory]
    [InlineData(1, Refusal)]
    [InlineData(-1, "")]
    public void AProductThatHasBecomeDearerIsNotSold(int difference, string answer)
    {
        EnterShop();
        ChangePrice(Shards, difference);
        var before = new Possessions(Member);
        var price = Connection.Server.Recipes.ChangesOf(Shards.ProductRecipe);
        Assert.Equal(answer, Buy(Shards, count: 3));
        Assert.Equal("", new Possessions(Member).Compare(answer == "" ? before.Add(price, 3) : before));
        Assert.Equal("", Buy(Shards, shown: ShownPrice.Of(price)));
        AssertSameOnServer();
    }

    /// <summary>Also not for another currency, of which the player has plenty.</summary>
    [Fact]
    public void APriceInAnotherCurrencyIsAnotherPrice()
    {
        EnterShop();
        Assert.Equal(Refusal, Buy(Shards, shown: ShownPrice.Of([new ChangeIntRemove("Coin", -1_000_000)])));
        Assert.Equal(Refusal, Buy(Shards, shown: ShownPrice.Of([])));
        Assert.Equal("", Buy(Shards, shown: default(ShownPrice)));
    }

    [Fact]
    public void OtherDealsCostMoreEachTime()
    {
        EnterShop();
        Connection.Await(Room.Do_ChangeRoom(RoomType.Shop));
        var shop = Connection.Enter<ClientRoom_Shop>();
        var shown = ShownPrice.Of(new PurchasableDailyDealReset(Member.DailyDealRefreshCount).GetResourceChanges());
        var first = shop.Do_ResetDailyDeals(shown);
        var second = shop.Do_ResetDailyDeals(shown);
        Connection.Await(second);
        Assert.False(first.GetError(), first.GetResult() as string);
        Assert.Equal(Refusal, second.GetResult() as string);
        Assert.Equal(1, Member.DailyDealRefreshCount);
        AssertSameOnServer();
    }

    /// <summary>The last season that has ended costs crowns, those before it gems.</summary>
    [Fact]
    public void ASeasonEndsWhileSomebodyThinksAboutTheOneBefore()
    {
        const int Season = 0;
        var hourBefore = SeasonDataManager.Get(Season + 1)!.EndDate - 3600;
        EnterShop(_ => [new ChangeIntSet("DateOffset", (int)(hourBefore - Utc.GetDate()))]);
        Connection.Await(Room.Do_ChangeRoom(RoomType.Quests));
        var room = Connection.Enter<ClientRoom_Quests>();
        var shown = FindPrice();
        Wait(hours: 2);
        var before = new Possessions(Member);
        Assert.Equal(Refusal, Connection.Await(room.Do_PurchaseSeasonAccess(Season, ShownPrice.Of(shown))).GetResult() as string);
        Assert.Equal("", new Possessions(Member).Compare(before));
        var gems = Member.Gems;
        Assert.False(Connection.Await(room.Do_PurchaseSeasonAccess(Season, ShownPrice.Of(FindPrice()))).GetError());
        Assert.Equal(gems - RewardUtility.GetGemCost(FindPrice()), Member.Gems);
        AssertSameOnServer();

        ResourceChange[] FindPrice() => GameVariables.Inst.Season.GetSeasonArchivePurchaseCost(Season, Member.GetDate());
    }
}
