namespace Ostrevan.Client;

/// <summary>Shows the currencies that matter to the menu below.</summary>
public sealed partial class SystemBarMenuCurrency : SystemBarMenu
{
    public required CurrencyDisplayList CurrencyList { get; init; }
    public SceneObject? ShopButton { get; set; }
    public SceneObject? WalletButton { get; set; }
    /// <summary>Room for the menu's own close button.</summary>
    public SceneObject? CloseButtonSpacing { get; set; }

    public static void RefreshDisplayedCurrencies(Member netMember)
    {
        if (MenuSystem.Get(MenuSystem.LayerType.Utility) is { } bars && bars.TryGetMenu<SystemBarMenuCurrency>(out var bar))
            bar.CurrencyList.RefreshDisplayedCurrencies(netMember);
    }

    public override void LoadData(MenuData? menuData)
    {
        UpdateDisplayedCurrencies(menuData as InitData ?? new InitData(null));
        base.LoadData(menuData);
    }

    public void UpdateDisplayedCurrencies(InitData menuData)
    {
        ShopButton?.SetActive(menuData.ShowShopButton);
        WalletButton?.SetActive(menuData.ShowWalletButton);
        CloseButtonSpacing?.SetActive(menuData.ShowCloseButtonSpacing);
        if (NetMember is { } member) CurrencyList.UpdateDisplayedCurrencies(menuData.ResourcesToDisplay, member);
    }

    public override void UpdateCurrencies(IEnumerable<ResourceChange> resourceChanges)
    {
        if (NetMember is { } member) CurrencyList.RefreshDisplayedCurrencies(member);
    }

    public void OpenWallet()
    {
        if (!IsWaiting) MenuSystem.BeginOpenMenu(MenuSystem.LayerType.Popup, AssetAddressConstants.Menu_Wallet);
    }

    public sealed class InitData(
        IReadOnlyList<string>? resourcesToDisplay, bool showWalletButton = false, bool showShopButton = false,
        bool showCloseButtonSpacing = false) : MenuData
    {
        public IReadOnlyList<string>? ResourcesToDisplay { get; } = resourcesToDisplay;
        public bool ShowWalletButton { get; } = showWalletButton;
        public bool ShowShopButton { get; } = showShopButton;
        public bool ShowCloseButtonSpacing { get; } = showCloseButtonSpacing;
    }
}
