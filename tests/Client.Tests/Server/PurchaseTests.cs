using static Ostrevan.ShopProductData;

namespace Ostrevan.Client.Tests.Server;

/// <summary>Buying, over a real connection.</summary>
public sealed class PurchaseTests(ServerContentFixture fixture) : ShopVisit(fixture)
{
    static ShopProductData Product(string recipe) => ShopProductDataManager.GetByRecipeId(recipe)!;

    /// <summary>Those of a time of their own come in a test of their own.</summary>
    static IEnumerable<ShopProductData> Products => DataManager<ShopProductData>.Inst!.AllData!.Where(product => !product.IsFlashOffer);

    [Fact]
    public void EveryProductGivesWhatItsCellPromises()
    {
        EnterShop(member => Products.Where(product => product.Reset == ResetValues.UnlockablePack && member.GetProductByGuid(product.Id!) == null).Select(Unlock));
        var faults = Products.Select(product => (product.ProductRecipe, Fault: TryOut(product))).Where(product => product.Fault != "").ToArray();
        Assert.True(faults.Length == 0, string.Join('\n', faults.Select(fault => $"{fault.ProductRecipe}: {fault.Fault}")));
        AssertSameOnServer();
    }

    static ResourceChange Unlock(ShopProductData pack) =>
        new ChangeObjectAdd("ShopProduct", [new ChangeStringSet("ProductGuid", pack.Id!), new ChangeLongSet("PurchaseDate", Utc.GetDate()), new ChangeIntSet("PurchaseCount", 0)]);

    string TryOut(ShopProductData product)
    {
        var (item, promise) = Show(product);
        if (item.IsPurchaseRestricted(Member, Member.GetDate()) is not RestrictedStatus.None and var status) return $"cannot be bought: {status}";
        var expected = new Possessions(Member).Add(promise);
        return Buy(product, order: product.IsIAP ? $"order of {product.Id}" : "") is not "" and var refusal ? refusal : new Possessions(Member).Compare(expected);
    }
}
