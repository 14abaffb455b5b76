using System.Diagnostics;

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

    /// <summary>The first time also loads textures, and compiles; a busy machine can be slow more than once.</summary>
    [Fact]
    public void TheShopAndItsDrawersOpenAtOnce()
    {
        using var shop = new ShopBench(fixture, (ShopMinorCategory.Shards, Products));
        Assert.InRange(TimeOf(shop.OpenShop), 0, 100);
        Assert.InRange(TimeOf(() => shop.OpenList(ShopMinorCategory.Shards)), 0, 100);

        double TimeOf(Action open)
        {
            var fastest = double.MaxValue;
            for (var i = 0; i < 20 && fastest > 100; i++)
            {
                var begun = Stopwatch.GetTimestamp();
                open();
                fastest = Math.Min(fastest, Stopwatch.GetElapsedTime(begun).TotalMilliseconds);
                ShopBench.Primary.CurrentMenu!.CloseMenu();
                shop.Await<ShopMenu>();
            }
            return fastest;
        }
    }
}
