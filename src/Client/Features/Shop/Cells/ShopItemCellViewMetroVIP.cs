namespace Ostrevan.Client;

/// <summary>Leads to the seats by the fire, and tells how long one still sits there.</summary>
public sealed class ShopItemCellViewMetroVIP : ShopItemCellViewMetro
{
    /// <summary>The rank, on its shield.</summary>
    public required Label VIPLevel { get; init; }
    /// <summary>To the next rank.</summary>
    public required ProgressBar XpProgressBar { get; init; }

    public override void SetData(PurchasableItem product) => SetData([product]);

    public override void SetData(PurchasableItem[] products)
    {
        var days = Member!.VIPDaysRemaining;
        VIPLevel.Object.SetActive(Member.IsVIP);
        VIPLevel.SetLocalizedText(Member.VIPDisplayRank);
        XpProgressBar.Object.SetActive(Member.IsVIP);
        VIPRank.ShowProgress(XpProgressBar, Member, Member.VIPLevel);
        Show(null, new(new ShopItemUILayout.Config
        {
            ColorScheme = ShopColorScheme.Gold, TitleText = "[SHOP_VIP_HEADER]", IconOverrideAddress = Member.IsVIP
                ? VIPShieldIcon.FindPicture(Member.VIPLevel, disabled: false)
                : "SA_MenuIcons[lamp]",
            SubTitleText = Member.IsVIP ? (days == 1 ? "[VIP_N_DAY_REMAINING]" : "[VIP_N_DAYS_REMAINING]").Localize(days)
                : TellPrice(products),
            ShowNotificationIcon = Member.VIPCollectionDaysAvailable > 0, NotificationNumber = Member.VIPCollectionDaysAvailable,
        }, Confirmation: null));
    }

    public override void OnPressed() => MenuSystem.BeginOpenMenu(MenuSystem.LayerType.Primary, AssetAddressConstants.Menu_VIP);

    /// <summary>None while there is nothing to be had there.</summary>
    static string TellPrice(PurchasableItem[] products)
    {
        if (products.Where(product => product.IsIAP).MinBy(product => product.GetIAPCost()) is { } cheapest)
            return "[PRICE_FROM_N]".Localize(cheapest.GetIAPCostString());
        var lowest = products.SelectMany(product => (product.GetResourceChanges() ?? []).GetResourceCostChanges())
            .MinBy(cost => cost.GetAmount(alwaysPositive: true));
        return lowest == null ? "" : "[PRICE_FROM_N]".Localize(RewardUtility.GetDisplayResourceCosts(
            lowest, iconFirst: true, useCantAffordColor: false, showPlayerResourceAmount: false).TrimEnd());
    }
}
