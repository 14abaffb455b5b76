using Tabletop;

namespace Ostrevan.Client.Tests.Features.Shop;

public sealed class PlainShopCellTests : IDisposable
{
    readonly ShopBench shop;
    readonly PurchasableItem[] goods;

    public PlainShopCellTests(ServerContentFixture fixture)
    {
        shop = new ShopBench(fixture);
        goods = [.. ShopManager.Inst!.GetProductsByCategory(ShopMinorCategory.Shards)!];
    }

    public void Dispose() => shop.Dispose();

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void APageTellsItsConfirmationOnceWhatThePlayerDecides(bool buys)
    {
        var decisions = new List<bool>();
        ShopBench.Primary.BeginPushChildMenu(AssetAddressConstants.Menu_ConsoleProduct, new PurchaseConfirmationBaseMenu.InitData(
            goods[0], new ShopItemUILayout.Config(goods[0], shop.Member)));
        var page = shop.Await<ConsoleProductMenu>();
        page.SetPurchaseDecisionDelegate(decisions.Add);
        if (buys) page.OnPurchase();
        else page.SendBackButtonEvent();
        shop.Await<ShopMenu>();
        Assert.Equal([buys], decisions);
    }
}
