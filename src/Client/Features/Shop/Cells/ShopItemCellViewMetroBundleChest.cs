using static Ostrevan.Client.PurchaseConfirmationBaseMenu;

namespace Ostrevan.Client;

/// <summary>A chest that is opened as soon as it is bought.</summary>
public sealed class ShopItemCellViewMetroBundleChest : ShopItemCellViewMetro
{
    private protected override InitData Confirm(PurchasableItem product, ShopItemUILayout.Config config) => Ask(product, config);

    /// <summary>The player reads first what may be in it.</summary>
    internal static InitData Ask(PurchasableItem product, ShopItemUILayout.Config config)
    {
        var background = string.IsNullOrEmpty(product.SeasonFileBase) ? "" : AssetAddressUtility.SeasonBackground(product.SeasonFileBase);
        return new PurchaseConfirmationBundleChestMenu.BundleChestInitData(product, config, product.GetChestPrefabAddress(), background);
    }
}
