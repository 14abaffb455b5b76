namespace Ostrevan.Client;

/// <summary>Shows the currencies that matter to the menu below.</summary>
public sealed partial class SystemBarMenuCurrency : SystemBarMenu
{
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
