using System.Globalization;

namespace Ostrevan.Client;

// What something costs, and the texts that tell it with the currency's icon.
public static partial class RewardUtility
{
    const string Gap = "   ";

    public static bool HasResourceCost(IEnumerable<ResourceChange?> changes) => changes.Any(change => change switch
    {
        ChangeIntRemove => true,
        ChangeNavigate or ChangeNavigateSeasonProgress => HasResourceCost(change.Then ?? []),
        _ => false,
    });

    /// <summary>What is paid in gems and crowns.</summary>
    public static ChangeIntRemove[] GetPremiumResourceCost(IEnumerable<ResourceChange?>? costs) =>
        [.. (costs ?? []).SelectMany(cost => cost switch
        {
            ChangeIntRemove removal when Constants.Resources.PremiumCurrencyHashes.Contains(removal.Hash) => [removal],
            ChangeNavigate or ChangeNavigateSeasonProgress => GetPremiumResourceCost(cost.Then),
            _ => [],
        })];

    public static int GetCrownCost(ResourceChange? cost) =>
        cost is ChangeIntRemove removal && removal.IsCrowns() ? -removal.Value : 0;

    public static int GetCrownCost(IEnumerable<ResourceChange?> costs) => costs.Sum(GetCrownCost);

    public static int GetGemCost(ResourceChange? cost) =>
        cost is ChangeIntRemove removal && removal.Hash == Constants.Resources.GemHash ? -removal.Value : 0;

    /// <summary>Only the first price in gems counts.</summary>
    public static int GetGemCost(IEnumerable<ResourceChange?> costs) => costs.Select(GetGemCost).FirstOrDefault(gems => gems != 0);

    /// <param name="sourceAmounts">What there is to pay with.</param>
    public static bool CanAfford(IReadOnlyCollection<ResourceChange?> sourceAmounts, IEnumerable<ResourceChange?> costs)
    {
        foreach (var cost in costs)
        {
            if (cost is not ChangeIntRemove removal)
            {
                Debug.LogWarningFormat("{0} Resource Change is not handled in CanAfford!", cost?.GetType().Name);
                return false;
            }
            var source = sourceAmounts.OfType<ChangeIntAdd>().FirstOrDefault(add => add.Hash == removal.Hash);
            if (source == null || source.Value < Math.Abs((long)removal.Value)) return false;
        }
        return true;
    }

    /// <param name="member">Who pays: a price beyond his means is coloured, and most currencies show what he owns.</param>
    /// <param name="navigatedResource">Holds the currency in place of the member.</param>
    /// <param name="discountCost">The old price, which is struck out; below 1 there is none.</param>
    /// <param name="resourceCurrencyParentOverride">An event whose own currencies are asked for.</param>
    public static string GetDisplayResourceCosts(IEnumerable<ResourceChange?> costs, bool iconFirst = false, float iconScale = 1,
        Member? member = null, bool useCantAffordColor = true, bool showPlayerResourceAmount = true,
        WrappedResource? navigatedResource = null,
        int discountCost = 0, bool emptyIsFree = true, IResourceCurrencyParent? resourceCurrencyParentOverride = null)
    {
        var text = "";
        foreach (var cost in costs)
            text += (text == "" ? "" : Gap) + GetDisplayResourceCosts(cost, iconFirst, iconScale, member, useCantAffordColor,
                showPlayerResourceAmount, navigatedResource, discountCost, resourceCurrencyParentOverride);
        return text == "" && emptyIsFree ? LocalizationManager.GetText("[FREE]") : text;
    }

    public static string GetDisplayResourceCosts(ResourceChange? cost, bool iconFirst = false, float iconScale = 1,
        Member? member = null, bool useCantAffordColor = true, bool showPlayerResourceAmount = true,
        WrappedResource? navigatedResource = null,
        int discountCost = 0, IResourceCurrencyParent? resourceCurrencyParentOverride = null)
    {
        var payer = navigatedResource ?? member?.RootResource;
        return cost switch
        {
            ChangeIntRemove removal => BuildResourceCostString(
                removal.Hash, -removal.Value, iconFirst, iconScale, payer, useCantAffordColor,
                showPlayerResourceAmount, discountCost, resourceCurrencyParentOverride),
            ChangeNavigate navigation => TellThere(payer == null ? null : navigation.GetWalkedPathResource(payer)),
            ChangeNavigateSeasonProgress season => TellThere(payer == null ? null : season.FindRecord(payer)),
            _ => "",
        };

        string TellThere(WrappedResource? holder) => GetDisplayResourceCosts(
            cost.Then ?? [], iconFirst, iconScale, member, useCantAffordColor,
            showPlayerResourceAmount, holder, emptyIsFree: false, resourceCurrencyParentOverride: resourceCurrencyParentOverride);
    }

    public static string BuildResourceCostString(int resourceHash, int value, bool iconFirst = false, float iconScale = 1,
        WrappedResource? parentResource = null, bool useCantAffordColor = true, bool showPlayerResourceAmount = true, int discountCost = 0,
        IResourceCurrencyParent? resourceCurrencyParentOverride = null)
    {
        var amount = value.Localize();
        var iconHash = resourceHash;
        var fileBase = "";
        if (parentResource != null)
        {
            fileBase = resourceCurrencyParentOverride?.GetResourceTypeFileBase(ref iconHash) ?? "";
            var owned = fileBase != "" ? resourceCurrencyParentOverride!.GetInt(resourceHash) : GetOwned(parentResource, resourceHash);
            if (fileBase == "" && parentResource is IResourceCurrencyParent currencies)
                fileBase = currencies.GetResourceTypeFileBase(ref iconHash) ?? "";
            var color = useCantAffordColor && owned < Math.Abs((long)value) ? "Resource_CannotAfford" : null;
            amount = showPlayerResourceAmount && ShouldShowPlayerResourceAmount(resourceHash)
                ? $"{Colored(color, owned.Localize())}<size=75%>/{amount}</size>"
                : Colored(color, amount);
        }
        var oldPrice = discountCost < 1 ? "" : TextUtility.ColorString("Text_Detail_Dark", $"<s>{discountCost.Localize()}</s> ");
        var icon = SizedIcon(GetTextIconCode(iconHash, fileBase), iconScale);
        return iconFirst ? $"{icon} {oldPrice}{amount}" : $"{oldPrice}{amount} {icon}";
    }

    /// <summary>For what is no currency of the account.</summary>
    public static string BuildCostString(string resourceIconName, int costAmount, int memberOwnedAmount, bool iconFirst = false,
        float iconScale = 1, bool useCantAffordColor = true, bool showPlayerOwnedAmount = true)
    {
        var color = useCantAffordColor && memberOwnedAmount < Math.Abs((long)costAmount) ? "Resource_CannotAfford" : null;
        var amount = showPlayerOwnedAmount
            ? Colored(color, memberOwnedAmount.Localize())
                + TextUtility.ColorString("Text_Detail", $"<size=75%>/{costAmount.Localize()}</size>")
            : Colored(color, costAmount.Localize());
        var icon = SizedIcon(CurrencyIcon(resourceIconName), iconScale);
        return iconFirst ? $"{icon} {amount}" : $"{amount} {icon}";
    }

    /// <param name="useDefault">The currencies of the menu bar are on the screen anyway.</param>
    public static bool ShouldShowPlayerResourceAmount(
        string? resourceType, IReadOnlyCollection<string>? otherHideTypes = null, IReadOnlyCollection<int>? otherHideHashes = null,
        bool useDefault = true) =>
        !string.IsNullOrEmpty(resourceType)
        && !(useDefault && resourceType is "Coin" or "Crown" or "Gem")
        && otherHideTypes?.Contains(resourceType) != true
        && otherHideHashes?.Any(hash => ResourceCache.HashType.GetValueOrDefault(hash) == resourceType) != true;

    /// <inheritdoc cref="ShouldShowPlayerResourceAmount(string?, IReadOnlyCollection{string}?, IReadOnlyCollection{int}?, bool)"/>
    public static bool ShouldShowPlayerResourceAmount(
        int resourceHash, IReadOnlyCollection<string>? otherHideTypes = null, IReadOnlyCollection<int>? otherHideHashes = null,
        bool useDefault = true) =>
        ShouldShowPlayerResourceAmount(ResourceCache.HashType.GetValueOrDefault(resourceHash), otherHideTypes, otherHideHashes, useDefault);

    /// <inheritdoc cref="ShouldShowPlayerResourceAmount(string?, IReadOnlyCollection{string}?, IReadOnlyCollection{int}?, bool)"/>
    public static bool ShouldShowPlayerResourceAmount(ResourceChange? change, IReadOnlyCollection<string>? otherHideTypes = null,
        IReadOnlyCollection<int>? otherHideHashes = null, bool useDefault = true) => change switch
    {
        null => false,
        ChangeIntAdd or ChangeIntRemove or ChangeObjectAdd or ChangeObjectRemove =>
            ShouldShowPlayerResourceAmount(((NamedChange)change).Hash, otherHideTypes, otherHideHashes, useDefault),
        _ => throw new InvalidOperationException(
            $"ShouldShowPlayerResourceAmount: Unknown ResourceChange type was used:{change.GetType().Name}. Maybe "
                + "we should implement this?"),
    };

    public static int GetCoinCost(IEnumerable<ResourceChange> costs) =>
        -costs.OfType<ChangeIntRemove>().Where(cost => cost.IsCoin()).Sum(cost => cost.Value);

    /// <summary>How much the payer lacks of a price; 0 when he can pay, or when it is not paid in amounts.</summary>
    /// <param name="payer">Without one, as for the money of a season that nobody plays, all is missing.</param>
    public static long GetMissingAmount(ResourceChange? cost, WrappedResource? payer) => cost switch
    {
        ChangeIntRemove removal => Math.Max(0, -(long)removal.Value - (payer == null ? 0 : GetOwned(payer, removal.Hash))),
        ChangeNavigate navigation =>
            cost.Then?.Sum(then => GetMissingAmount(then, payer == null ? null : navigation.GetWalkedPathResource(payer))) ?? 0,
        ChangeNavigateSeasonProgress season =>
            cost.Then?.Sum(then => GetMissingAmount(then, payer == null ? null : season.FindRecord(payer))) ?? 0,
        _ => 0,
    };

    /// <summary>All kinds of crowns pay for each other. Nobody owns what his record cannot hold.</summary>
    static long GetOwned(WrappedResource owner, int hash) =>
        ResourceCache.IsCrownHash(hash) ? ResourceCache.CrownHashes.Sum(crown => AmountIn(owner, crown)) : AmountIn(owner, hash);

    static long AmountIn(WrappedResource owner, int hash) => owner.Definition.IntFieldAllowed(hash) ? owner.GetInt(hash) : 0;

    static string Colored(string? colorName, string text) => colorName == null ? text : TextUtility.ColorString(colorName, text);

    static string SizedIcon(string icon, float scale) =>
        $"<size={((decimal)scale * 100).ToString("0.##", CultureInfo.InvariantCulture)}%>{icon}</size>";
}
