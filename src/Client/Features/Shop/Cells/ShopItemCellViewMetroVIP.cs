namespace Ostrevan.Client;

/// <summary>Leads to the good table, and tells how long one still sits there.</summary>
public sealed class ShopItemCellViewMetroVIP : ShopItemCellViewMetro
{
    public override void SetData(PurchasableItem product) => SetData([product]);

    public override void SetData(PurchasableItem[] products)
    {
        var days = Member!.VIPDaysRemaining;
        Show(null, new(new ShopItemUILayout.Config
        {
            ColorScheme = ShopColorScheme.Gold, TitleText = "[SHOP_VIP_HEADER]", IconOverrideAddress = "SA_MenuIcons[lamp]",
            SubTitleText = Member.IsVIP ? (days == 1 ? "[VIP_N_DAY_REMAINING]" : "[VIP_N_DAYS_REMAINING]").Localize(days)
                : TellPrice(products),
            ShowNotificationIcon = Member.VIPCollectionDaysAvailable > 0, NotificationNumber = Member.VIPCollectionDaysAvailable,
        }, Confirmation: null));
    }

    public override void OnPressed() => MenuSystem.BeginOpenMenu(MenuSystem.LayerType.Primary, AssetAddressConstants.Menu_VIP);

    static string TellPrice(PurchasableItem[] products) =>
        products.Where(product => product.IsIAP).MinBy(product => product.GetIAPCost()) is { } cheapest
        ? "[PRICE_FROM_N]".Localize(cheapest.GetIAPCostString())
        : "[DAILY_REWARDS]";
}
