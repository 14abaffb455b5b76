using Ostrevan.Game.Tests.Accounts;
using static Ostrevan.ShopProductData;

namespace Ostrevan.Game.Tests.Data;

public class ShopTests
{
    const long Day = 86400;

    /// <summary>Noon of Wednesday, 31 January 2024.</summary>
    const long Noon = 1706702400;
    const long Midnight = Noon - Day / 2;

    static Member Buyer(long purchaseDate, int count = 1) => new TestAccount
    {
        { "HighestHeroLevel", 10 },
        new TestResource("ShopProduct", 1)
        {
            { "ProductGuid", "guid-1" }, { "PurchaseDate", purchaseDate }, { "PurchaseCount", count },
        },
    };

    [Theory]
    [InlineData("Always", 0, -1)]
    [InlineData("Daily", Midnight, Midnight + Day)]
    [InlineData("Weekly", Midnight - 2 * Day, Midnight + 5 * Day)]
    [InlineData("CalendarMonth", Midnight - 30 * Day, Midnight + Day)]
    [InlineData("UnlockablePack", -1, -1)]
    [InlineData("UnlockablePack", Noon - 900, -1, 900)]
    [InlineData("Days30", Midnight, -1)]
    [InlineData("Days30", Noon - 30 * Day, Midnight, 30 * Day)]
    [InlineData("Days30", Midnight, -1, 31 * Day)]
    [InlineData("Days28", Midnight, -1, 29 * Day)]
    public void StockIsCountedWithinAPeriod(string reset, long start, long end, long boughtAgo = -1)
    {
        var product = new ShopProductData { Id = "guid-1", Reset = reset };
        var member = boughtAgo < 0 ? new TestAccount() : Buyer(Noon - boughtAgo);
        Assert.Equal(start, product.GetLastPurchaseResetDate(member, Noon));
        Assert.Equal(end, product.GetNextPurchaseResetDate(member, Noon));
    }

    [Theory]
    [InlineData(0, 4)]
    [InlineData(3, 0)]
    [InlineData(6, 3)]
    public void WeeksStartOnTheChosenDay(int day, int daysAfterThursday)
    {
        var product = new ShopProductData { Reset = "Weekly", Day = day };
        Assert.Equal(daysAfterThursday, product.GetLastPurchaseResetDate(null, Noon) / Day % 7);
    }

    [Theory]
    [InlineData("Weekly", 2, Midnight)]
    [InlineData("Weekly", 0, -1)]
    [InlineData("Daily", 2, -1)]
    [InlineData("UnlockablePack", 2, Midnight + 2 * Day)]
    public void AProductIsOfferedForSomeDays(string reset, int duration, long till)
    {
        var product = new ShopProductData { Id = "guid-1", Reset = reset, Duration = duration };
        Assert.Equal(till, product.GetAvailableTillDate(Buyer(Midnight - 3600), Noon));
        if (reset == "UnlockablePack")
            Assert.Equal(0, product.GetAvailableTillDate(new TestAccount(), Noon));
    }

    [Theory]
    [InlineData("{}", RestrictedStatus.None)]
    [InlineData("{ 'MinimumLevel': 11 }", RestrictedStatus.Unavaliable)]
    [InlineData("{ 'MaxLevel': 9 }", RestrictedStatus.Unavaliable)]
    [InlineData("{ 'MaxLevel': 0 }", RestrictedStatus.None)]
    [InlineData("{ 'RequiredFlags': 3 }", RestrictedStatus.Unavaliable)]
    [InlineData("{ 'Stock': 3 }", RestrictedStatus.OutOfStock, Midnight + Day)]
    [InlineData("{ 'Stock': 4, 'PurchasePassRequirement': 'VIP' }", RestrictedStatus.RequiresVIP, -1, 1)]
    [InlineData("{ 'Stock': 3, 'Id': 'guid-2' }", RestrictedStatus.None, -1, 3)]
    [InlineData("{ 'Reset': 'Weekly', 'Duration': 1 }", RestrictedStatus.Unavaliable, Midnight + 5 * Day)]
    [InlineData("{ 'Reset': 'UnlockablePack', 'Id': 'guid-2', 'Duration': 9 }", RestrictedStatus.Unavaliable)]
    [InlineData(
        "{ 'PurchasePassRequirement': 'SeasonGold', 'SeasonFileBase': 'Summer' }", RestrictedStatus.RequiresGoldPass)]
    public void PurchasesAreRestricted(string json, RestrictedStatus expected, long unlocksDate = -1, int stock = 0)
    {
        var product = new ShopProductData { Id = "guid-1", Reset = "Daily" };
        Newtonsoft.Json.JsonConvert.PopulateObject(json, product);

        var status = product.IsPurchaseRestricted(Buyer(Midnight, 3), Noon, out var unlocks, out var remaining);

        Assert.Equal((expected, unlocksDate, stock), (status, unlocks, remaining));
    }

    [Theory]
    [InlineData(PassRequirement.None, BattlePassType.Free, RestrictedStatus.None)]
    [InlineData(PassRequirement.SeasonGold, BattlePassType.Free, RestrictedStatus.RequiresGoldPass)]
    [InlineData(PassRequirement.SeasonGold, BattlePassType.Premium, RestrictedStatus.None)]
    [InlineData(PassRequirement.SeasonPlatinum, BattlePassType.Premium, RestrictedStatus.RequiresPlatinumPass)]
    [InlineData(PassRequirement.SeasonPlatinum, BattlePassType.PremiumPlus, RestrictedStatus.None)]
    public void SomeProductsNeedASeasonPass(PassRequirement required, BattlePassType pass, RestrictedStatus expected)
    {
        Member member = new TestAccount
        {
            new TestResource("SeasonProgress", 1)
            {
                { "FileBase", "Winter" }, new TestResource("BattlePass", 2) { { "BattlePassType", pass } },
            },
        };
        var product = new ShopProductData { PurchasePassRequirement = required, SeasonFileBase = "Winter" };
        Assert.Equal(
            expected != RestrictedStatus.None, product.IsPurchaseSeasonPassRestricted(member, out var status));
        Assert.Equal(expected, status);
    }

    /// <summary>The archive sells the goods of a season that has run twice.</summary>
    [Theory]
    [InlineData(BattlePassType.Free, BattlePassType.Premium)]
    [InlineData(BattlePassType.Premium, BattlePassType.Free)]
    public void AfterASeasonThePassOfAnyOfItsRunsIsEnough(BattlePassType first, BattlePassType second)
    {
        Member member = new TestAccount { Run(1, first), Run(3, second) };
        var product = new ShopProductData { PurchasePassRequirement = PassRequirement.SeasonGold, SeasonFileBase = "Winter" };
        Assert.False(product.IsPurchaseSeasonPassRestricted(member, out _));

        static TestResource Run(long id, BattlePassType pass) => new("SeasonProgress", id)
        {
            { "FileBase", "Winter" }, new TestResource("BattlePass", id + 1) { { "BattlePassType", pass } },
        };
    }

    [Theory]
    [InlineData("[{ChangeIntAdd,'Coin',5}]", 0, true)]
    [InlineData("[{ChangeIntAdd,'Coin',5}]", 1, false)]
    [InlineData("[{ChangeIntAdd,'Coin',5},{ChangeIntAdd,'CrownSubscriptionDays',30}]", 0, false)]
    [InlineData("[{ChangeObjectAdd,'ShopProduct', []}]", 0, false)]
    public void PlainContentsCanBeBoughtByTheDozen(string contents, int stock, bool expected)
    {
        var changes = StoredChanges.Read(contents, new RecipeParser());
        Assert.Equal(expected, new ShopProductData { Stock = stock }.CanPurchaseMultipleAtOnce(changes));
    }
}

[Collection(GameServicesCollection.Name)]
public sealed class ShopTableTests : IDisposable
{
    readonly OwnTable<ShopProductData> products = new(new ShopProductDataManager(), """
        [
          { "Id": "3d081dc1-8426-49ce-b8d1-04693bc69189", "ShopTabMinor": "Gems", "IsIAP": true,
            "IAPMobileCode": "gems" },
          { "Id": "165a9694-d101-4249-b454-59354becd4ba", "ShopTabMinor": "Gems", "Active": true, "Tag": "b" },
          { "Id": "380a977b-4e3d-41d5-bf36-086d2c442012", "ShopTabMinor": "Custom", "Active": true, "IsIAP": true,
            "IAPMobileCode": "pack", "OverrideAppleCode": "apple-pack", "IAPSwitchItemCode": "i",
            "IAPSwitchConsumableCode": "c" }
        ]
        """);

    public void Dispose() => products.Dispose();

    [Fact]
    public void OnlyActiveProductsAreListed()
    {
        Assert.Equal(["b"], ShopProductDataManager.GetByCategory(ShopMinorCategory.Gems)!.Select(item => item.Tag));
        Assert.Equal(["pack"], ShopProductDataManager.GetIAPShopData()!.Select(item => item.IAPMobileCode));
        Assert.Empty(ShopProductDataManager.GetByCategory(ShopMinorCategory.VIP)!);
        Assert.Null(ShopProductDataManager.GetByCategory(ShopMinorCategory.Custom));
        Assert.Null(ShopProductDataManager.GetByCategory(ShopMinorCategory.Count));
    }

    [Fact]
    public void ProductsAreFoundByTheCodesOfTheStores()
    {
        var pack = ShopProductDataManager.GetByMobileCode("pack");
        Assert.Same(pack, ShopProductDataManager.GetByIOSCode("apple-pack"));
        Assert.Same(pack, ShopProductDataManager.GetByProductCode("pack"));
        Assert.Same(pack, ShopProductDataManager.GetBySwitchCode("c:i"));
        Assert.Null(ShopProductDataManager.GetByIOSCode("pack"));
        Assert.Equal("b", ShopProductDataManager.GetByGooglePlayCode("None")!.Tag);
        Assert.Equal(
            "gems", ShopProductDataManager.GetByGuid(new Guid("3D081DC1842649CEB8D104693BC69189"))!.IAPMobileCode);
    }
}
