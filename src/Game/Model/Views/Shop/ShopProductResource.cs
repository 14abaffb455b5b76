namespace Ostrevan;

/// <summary>How often a product was bought within its stock period, and when the shop shows it.</summary>
public class ShopProductResource : WrappedResource
{
    public string ProductGuid => GetString(NameHash.ProductGuid);

    /// <summary>The start of the period of the last purchase.</summary>
    public long PurchaseDate => GetLong(NameHash.PurchaseDate);

    public int PurchaseCount => GetInt(NameHash.PurchaseCount, 1);
    public bool RequiresAttention => GetInt(NameHash.RequiresAttention) == 1;
    public string OfferId => GetString(NameHash.ShopOfferId);
    public long OfferDisplayStartDate => GetLong(NameHash.ShopOfferStartDate);
    public long OfferDisplayEndDate => GetLong(NameHash.ShopOfferEndDate);

    public override string GetMinimalDescription() =>
        ShopProductDataManager.GetByGuid(ProductGuid)?.TitleTag ?? ProductGuid;

    /// <summary>Counts purchases.</summary>
    /// <param name="productLastResetDate">The start of the stock period.</param>
    public static ResourceChange CreateResource(
        Member member, string guid, long productLastResetDate, int purchaseCount)
    {
        var purchaseDate = new ChangeLongSet("PurchaseDate", productLastResetDate);
        var newCount = new ChangeIntSet("PurchaseCount", purchaseCount);
        if (member.GetProductByGuid(guid) is not { } product)
            return new ChangeObjectAdd(
                "ShopProduct", [new ChangeStringSet("ProductGuid", guid), purchaseDate, newCount]);

        var isNewPeriod = product.PurchaseDate < productLastResetDate;
        return new ChangeNavigate(
            product.ResourceId,
            [purchaseDate, isNewPeriod ? newCount : new ChangeIntAdd("PurchaseCount", purchaseCount)]);
    }

    public override void OnAdd(WrappedResource? parentResource) => Member!.ShopProducts.Add(this);
    public override void OnRemove(WrappedResource? parentResource) => Member!.ShopProducts.Remove(this);
}
