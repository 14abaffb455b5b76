using System.Globalization;

namespace Ostrevan.Client;

// What something costs, as a text with the currency's icon.
public static partial class RewardUtility
{
    /// <param name="member">Who pays: a price beyond his means is coloured, and most currencies show what he owns.</param>
    /// <param name="navigatedResource">Holds the currency in place of the member.</param>
    /// <param name="discountCost">The old price, which is struck out; below 1 there is none.</param>
    public static string GetDisplayResourceCosts(IEnumerable<ResourceChange?> costs, bool iconFirst = false, float iconScale = 1,
        Member? member = null, bool useCantAffordColor = true, bool showPlayerResourceAmount = true,
        WrappedResource? navigatedResource = null, int discountCost = 0, bool emptyIsFree = true)
    {
        var text = "";
        foreach (var cost in costs)
            text += (text == "" ? "" : "   ") + GetDisplayResourceCosts(
                cost, iconFirst, iconScale, member, useCantAffordColor, showPlayerResourceAmount, navigatedResource, discountCost);
        return text == "" && emptyIsFree ? LocalizationManager.GetText("[FREE]") : text;
    }

    public static string GetDisplayResourceCosts(ResourceChange? cost, bool iconFirst = false, float iconScale = 1,
        Member? member = null, bool useCantAffordColor = true, bool showPlayerResourceAmount = true,
        WrappedResource? navigatedResource = null, int discountCost = 0)
    {
        var payer = navigatedResource ?? member?.RootResource;
        return cost switch
        {
            ChangeIntRemove removal => BuildResourceCostString(
                removal.Hash, -removal.Value, iconFirst, iconScale, payer, useCantAffordColor, showPlayerResourceAmount, discountCost),
            ChangeNavigate navigation => GetDisplayResourceCosts(navigation.Then ?? [], iconFirst, iconScale, member, useCantAffordColor,
                showPlayerResourceAmount, payer == null ? null : navigation.GetWalkedPathResource(payer), emptyIsFree: false),
            _ => "",
        };
    }

    /// <summary>What is paid in gems and crowns.</summary>
    public static ChangeIntRemove[] GetPremiumResourceCost(IEnumerable<ResourceChange?>? costs) => [.. (costs ?? []).SelectMany(cost => cost switch
    {
        ChangeIntRemove removal when Constants.Resources.PremiumCurrencyHashes.Contains(removal.Hash) => [removal],
        ChangeNavigate navigation => GetPremiumResourceCost(navigation.Then),
        ChangeNavigateSeasonProgress navigation => GetPremiumResourceCost(navigation.Then),
        _ => [],
    })];

    public static string BuildResourceCostString(int resourceHash, int value, bool iconFirst = false, float iconScale = 1,
        WrappedResource? parentResource = null, bool useCantAffordColor = true, bool showPlayerResourceAmount = true, int discountCost = 0)
    {
        var (amount, fileBase) = (value.Localize(), "");
        if (parentResource != null)
        {
            var owned = GetOwned(parentResource, resourceHash);
            var isTooMuch = useCantAffordColor && owned < Math.Abs((long)value);
            var showsOwned = showPlayerResourceAmount && ShouldShowPlayerResourceAmount(resourceHash);
            if (parentResource is IResourceCurrencyParent currencies) fileBase = currencies.GetResourceTypeFileBase(ref resourceHash) ?? "";
            var first = showsOwned ? owned.Localize() : amount;
            if (isTooMuch) first = TextUtility.ColorString("Resource_CannotAfford", first);
            amount = showsOwned ? $"{first}<size=75%>/{amount}</size>" : first;
        }
        var oldPrice = discountCost < 1 ? "" : TextUtility.ColorString("Text_Detail_Dark", $"<s>{discountCost.Localize()}</s> ");
        var icon = GetTextIconCode(resourceHash, fileBase);
        var size = ((decimal)iconScale * 100).ToString("0.##", CultureInfo.InvariantCulture);
        return iconFirst ? $"<size={size}%>{icon}</size> {oldPrice}{amount}" : $"{oldPrice}{amount} <size={size}%>{icon}</size>";
    }

    /// <summary>The currencies of the menu bar are on the screen anyway.</summary>
    public static bool ShouldShowPlayerResourceAmount(int resourceHash) =>
        ResourceCache.HashType.TryGetValue(resourceHash, out var name) && name is not ("" or "Coin" or "Crown" or "Gem");

    /// <summary>All kinds of crowns pay for each other.</summary>
    static long GetOwned(WrappedResource owner, int hash) =>
        ResourceCache.IsCrownHash(hash) ? ResourceCache.CrownHashes.Sum(crown => (long)owner.GetInt(crown)) : owner.GetInt(hash);
}
