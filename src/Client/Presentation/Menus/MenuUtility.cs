namespace Ostrevan.Client;

/// <summary>What several menus do alike.</summary>
public static partial class MenuUtility
{
    public static readonly string[] DefaultCurrencyOptions = ["Coin", "Gem", "Crown"];

    /// <summary>Shows what a cost or a reward touches, or else the usual ones. Menus with another bar are left alone.</summary>
    public static void UpdateSystemBarCurrenciesFromResourceChanges(
        VyrnMenu? menu, IEnumerable<ResourceChange?> resourceChanges, string[]? possibleCurrencies = null,
        bool useDefaultCurrencyPossibilities = true)
    {
        if (!menu.Exists() || menu.SystemBarMode != SystemBarModeType.Currency) return;
        menu.SystemBarCurrencies = GetSystemBarCurrenciesFromResourceChanges(
            resourceChanges, possibleCurrencies, useDefaultCurrencyPossibilities);
        if (menu.SystemBarCurrencies.Length == 0) menu.SystemBarCurrencies = DefaultCurrencyOptions;
        if (MenuSystem.Get(MenuSystem.LayerType.Utility) is { } bars && bars.TryGetMenu<SystemBarMenuCurrency>(out var bar))
            bar.UpdateDisplayedCurrencies(new SystemBarMenuCurrency.InitData(
                menu.SystemBarCurrencies, menu.SystemBarWalletButton, menu.SystemBarShopButton, menu.SystemBarCloseButtonSpacing));
    }

    public static string[] GetSystemBarCurrenciesFromResourceChanges(
        IEnumerable<ResourceChange?> resourceChanges, string[]? possibleCurrencies = null, bool useDefaultCurrencyPossibilities = true)
    {
        return [.. resourceChanges.OfType<ResourceChange>().Select(change => change.GetResourceHash()).Where(IsShown)
            .Select(hash => ResourceCache.HashType[hash]).Distinct()];

        bool IsShown(int hash)
        {
            if (!ResourceCache.HashType.TryGetValue(hash, out var type)) return false;
            if (!useDefaultCurrencyPossibilities && possibleCurrencies == null) return ResourceCache.IsCurrencyHash(hash);
            return useDefaultCurrencyPossibilities && DefaultCurrencyOptions.Contains(type) || possibleCurrencies?.Contains(type) == true;
        }
    }
}
