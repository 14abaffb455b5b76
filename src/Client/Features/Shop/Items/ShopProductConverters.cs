using Ostrevan;
using Ostrevan.Client;

namespace PlatformIndependent;

/// <summary>The shop's products as the platform's store is asked for them. The store answers with prices of its own.</summary>
public static class ShopProductConverters
{
    public static PurchasableItem[] ConvertShopProductsToPurchasableItems(IEnumerable<ShopProductData> products) =>
        [.. products.Select(ConvertShopProductToPurchasableItem)];

    public static PurchasableItem ConvertShopProductToPurchasableItem(ShopProductData product) => new StorePurchasableItem
    {
        StoreId = product.GetProductCode(),
        CurrencyType = "USD",
        DisplayName = (string.IsNullOrEmpty(product.TitleTag)
            ? LocalizationCodesUtility.GetShopProductTitle(product.ProductRecipe!) : product.TitleTag).Localize(),
        Price = product.IAPSteamCost,
    };
}
