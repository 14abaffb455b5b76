using static Ostrevan.Client.PurchaseConfirmationBaseMenu;

namespace Ostrevan.Client;

/// <summary>A seat by the fire: what every day there brings, how long one still sits there, and how to stay.</summary>
public sealed partial class VIPMenu : VyrnMenu
{
    TaskHandle loading;

    public required VIPInfoPanel InfoPanel { get; init; }
    public required VIPLoyaltyRewardsPanel LoyaltyRewardsPanel { get; init; }
    /// <summary>One for each length of stay, in the order of the shop.</summary>
    public required VIPStayCard[] PurchaseButtons { get; init; }
    public required SceneObject IAPsEnabledPanel { get; init; }
    public required Label IAPsDisabledMessageText { get; init; }
    public required VyrnToggle VIPBadgeToggle { get; init; }
    public required Label TimerText { get; init; }

    public InitData[] PurchaseConfirmationData { get; private set; } = [];

    public override bool AwaitsNewDay => true;

    public override void LoadData(MenuData? menuData) =>
        loading = Engine.Tasks.StartSingle(LoadDataAsync(menuData), loading, under: Object);

    IEnumerator<Wait> LoadDataAsync(MenuData? menuData)
    {
        yield return Wait.Until(() => ShopManager.Inst?.IsInitialised == true);
        ShopManager.Inst!.RefreshShopProductDataSetForCategory(ShopMinorCategory.VIP);
        ShopManager.Inst.RefreshShopProductDataSetForCategory(ShopMinorCategory.FreeDaily);
        InfoPanel.Initialise(this);
        LoyaltyRewardsPanel.Initialise(this);
        ShowPrices(Refresh);
        base.LoadData(menuData);
    }

    public override bool OnControllerEvent(string message, object? data)
    {
        if (message == MenuMessages.PurchaseCompleted.Name) Refresh();
        return base.OnControllerEvent(message, data);
    }

    /// <summary>The gifts of a day may bring a new rank.</summary>
    void Refresh()
    {
        RefreshData();
        LoyaltyRewardsPanel.RefreshDisplay(refreshVisibleCells: true);
        InfoPanel.RefreshDisplay();
    }

    public void RefreshData()
    {
        var member = NetMember!;
        var isClosed = GameVariables.Inst.AreIAPsDisabled();
        var products = isClosed ? [] : ShopManager.Inst!.GetProductsByCategory(ShopMinorCategory.VIP) ?? [];
        IAPsEnabledPanel.SetActive(products.Count > 0);
        IAPsDisabledMessageText.Object.SetActive(products.Count == 0);
        IAPsDisabledMessageText.SetLocalizedText(isClosed ? "[SHOP_VIP_PURCHASE_DISABLED]" : "[SHOP_VIP_PURCHASE_UNAVAILABLE]");
        PurchaseConfirmationData = [.. products.Select(Describe)];
        for (var i = 0; i < PurchaseButtons.Length; i++)
        {
            PurchaseButtons[i].Object.SetActive(i < products.Count);
            if (i < products.Count) PurchaseButtons[i].SetData(products[i], TellPrice(products[i], member));
        }
        VIPBadgeToggle.SetIsOnWithoutNotify(member.ShowVIPBadge);
        MecUtility.BeginUpdateCountdownLabel(
            TimerText, GameVariables.GetNextDailyReset(member.LastResetDate), member.GetDateOffset(),
            () => TimerText.SetLocalizedText("[DAILY_RESET_HEADER]"),
            "[KINGDOM_RESTOCK_IN_N]");
    }

    static InitData Describe(PurchasableShopProduct product) => new()
    {
        MenuStyle = Style.SingleItem, ShopItem = product, ColorScheme = ShopColorScheme.Gold, ProductNameText = product.GetTitleText(out _),
        DescriptionText = product.GetDescriptionText(), MainResource = product.GetMainRewardChange(),
        IconOverrideAddress = product.GetIconAddressOverride(),
    };

    static string TellPrice(PurchasableShopProduct product, Member member) =>
        product.IsIAP ? product.GetIAPCostString() ?? ""
            : PriceTag.Write(product.GetResourceChanges().GetResourceCostChanges(), member);

    public void OnPurchaseButtonClicked(int buttonIndex) => Send(MenuMessages.AskToBuy, PurchaseConfirmationData[buttonIndex]);
    public void OnShowLoyaltyRewards() =>
        MenuSystem.BeginOpenMenu(MenuSystem.LayerType.Primary, AssetAddressConstants.Menu_VIPLoyaltyRewards);
    public void OnShowInfoRewards() => MenuSystem.BeginOpenMenu(MenuSystem.LayerType.Popup, AssetAddressConstants.Menu_VIPInfo);

    protected override void OnRequestRefused(SyncInfo sync) => VIPBadgeToggle.SetIsOnWithoutNotify(NetMember!.ShowVIPBadge);

    public void OnToggleVIPBadge(bool isVisible)
    {
        if (!InputBlocked) Send(MenuMessages.ShowVipBadge, isVisible);
    }
}
