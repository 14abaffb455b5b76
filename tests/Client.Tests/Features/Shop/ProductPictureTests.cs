/*
 * Checks that the pictures named by shop products and daily deals exist as sprites among the
 * engine's assets. The test builds the products from the loaded data tables, collects their
 * addresses, with PictureOf as the fallback where a product names no icon, and compares what is
 * missing with an empty list.
 */
using Ostrevan.Server;
using Tabletop;

namespace Ostrevan.Client.Tests.Features.Shop;

public sealed class ProductPictureTests(ServerContentFixture fixture)
{
    [Fact]
    public void EveryProductHasItsPicture()
    {
        var engine = OneGame.Begin();
        Screens.Register(engine);
        var recipes = new Recipes(fixture.Content);
        PurchasableItem[] products =
        [
            .. DataManager<ShopProductData>.Inst!.AllData!.Select(data =>
                new PurchasableShopProduct { Data = data, Recipe = recipes.ByName[data.ProductRecipe!] }),
            .. DataManager<DailyDealData>.Inst!.AllData!.Where(deal => deal.Type == "")
                .Select(deal => new PurchasableDailyDeal(deal.Id, dealIndex: 0, isVip: true)),
        ];
        // Two addresses are looked up for a product. The misses are gathered as "id: address"
        // instead of stopping at the first, so one failing run names them all.
        var missing = from product in products
                      from picture in new[]
                      {
                          product.GetIconAddressOverride() ?? PictureOf(product), product.GetPassRequiredImageAddress(),
                      }
                      where picture != "" && !engine.Assets.Exists<Sprite>(picture)
                      select $"{product.Id}: {picture}";
        Assert.Equal([], missing);
    }

    /// <summary>
    /// Finds the icon through the main reward. A flag reward takes another way: its type number is
    /// turned into a hash through TypeHash, and the flag's value picks the picture.
    /// </summary>
    static string PictureOf(PurchasableItem product)
    {
        product.GetMainRewardHashAndCount(out var hash, out var data, out _);
        return product.GetMainRewardChange() is ChangeBitArrayFlagAdd flag
            ? RewardUtility.GetResourceIconAddress(ResourceCache.TypeHash[flag.ResourceTypeNoIndex], flag.Value)
            : RewardUtility.GetResourceIconAddress(hash, data);
    }
}
