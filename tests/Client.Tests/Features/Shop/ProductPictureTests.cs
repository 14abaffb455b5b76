using Ostrevan.Server;
using Tabletop;

namespace Ostrevan.Client.Tests.Features.Shop;

public sealed class ProductPictureTests(ServerContentFixture fixture)
{
    [Fact]
    public void EveryProductHasItsPicture()
    {
        var engine = new Engine(content: Tabletop.Content.Find());
        Screens.Register(engine);
        var recipes = new Recipes(fixture.Content);
        var missing = from data in DataManager<ShopProductData>.Inst!.AllData!
                      let product = new PurchasableShopProduct { Data = data, Recipe = recipes.ByName[data.ProductRecipe!] }
                      let picture = product.GetIconAddressOverride() ?? PictureOf(product)
                      where !engine.Assets.Exists<Sprite>(picture)
                      select $"{data.ProductRecipe}: {picture}";
        Assert.Equal([], missing);
    }

    static string PictureOf(PurchasableItem product)
    {
        product.GetMainRewardHashAndCount(out var hash, out var data, out _);
        return product.GetMainRewardChange() is ChangeBitArrayFlagAdd flag
            ? RewardUtility.GetResourceIconAddress(ResourceCache.TypeHash[flag.ResourceTypeNoIndex], flag.Value)
            : RewardUtility.GetResourceIconAddress(hash, data);
    }
}
