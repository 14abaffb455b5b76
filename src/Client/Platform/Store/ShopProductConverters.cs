using Ostrevan;
using Ostrevan.Client;

namespace PlatformIndependent;

/// <summary>The shop's products as the platform's store is asked for them.</summary>
public static class ShopProductConverters
{
    const float Cents = 100;

    public static PurchasableItem[] ConvertShopProductsToPurchasableItems(IEnumerable<ShopProductData> products) =>
        [.. products.Select(ConvertShopProductToPurchasableItem)];

    public static PurchasableItem ConvertShopProductToPurchasableItem(ShopProductData product) => new StorePurchasableItem
    {
        StoreId = product.GetProductCode(),
        CurrencyType = "USD",
        DisplayName = (string.IsNullOrEmpty(product.TitleTag) ? LocalizationCodesUtility.GetShopProductTitle(product.ProductRecipe!) : product.TitleTag).Localize(),
        Price = product.IAPSteamCost / Cents,
    };
}
