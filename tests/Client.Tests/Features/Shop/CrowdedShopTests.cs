namespace Ostrevan.Client.Tests.Features.Shop;

public sealed class CrowdedShopTests(ServerContentFixture fixture)
{
    const int Products = 300, Frames = 200, AllowedBytes = 150 * Frames;

    /// <summary>What has been seen before costs nothing: no picture is fetched anew, no text put together.</summary>
    [Theory]
    [InlineData(ShopMinorCategory.Shards)]
    [InlineData(ShopMinorCategory.Honor)]
    public void HundredsOfProductsScrollWithoutGarbage(ShopMinorCategory category)
    {
        using var shop = new ShopBench(fixture, (category, Products));
        var scroller = shop.OpenList(category).ShopItemListPanel.ShopScroller;
        Scroll();
        Assert.InRange(Garbage.Of(Scroll, AllowedBytes), 0, AllowedBytes);

        void Scroll()
        {
            scroller.Position = 0;
            for (var i = 0; i < Frames; i++)
            {
                scroller.Position += 45;
                shop.Frames(1);
            }
        }
    }

    /// <summary>Only what is seen is made: what a menu leaves for the collector tells how much that was.</summary>
    [Fact]
    public void TheShopAndItsDrawersOpenAtOnce()
    {
        const int AllowedForMenu = 450_000, AllowedForDrawer = 800_000;
        using var shop = new ShopBench(fixture, (ShopMinorCategory.Shards, Products));
        Assert.InRange(WorkOf(shop.OpenShop, AllowedForMenu), 0, AllowedForMenu);
        Assert.InRange(WorkOf(() => shop.OpenList(ShopMinorCategory.Shards), AllowedForDrawer), 0, AllowedForDrawer);

        long WorkOf(Action open, int allowed) => Garbage.Of(() =>
        {
            open();
            ShopBench.Primary.CurrentMenu!.CloseMenu();
            shop.Await<ShopMenu>();
        }, allowed);
    }
}
