namespace Ostrevan.Client;

/// <summary>The player's amounts of a few currencies, in a fixed row of places.</summary>
public sealed class CurrencyDisplayList : VyrnBehaviour
{
    public required CurrencyItem[] CurrencyItems { get; init; }
    public IReadOnlyList<string> DisplayedResourceTypes { get; private set; } = MenuUtility.DefaultCurrencyOptions;

    public static int AmountOf(Member member, int hash) =>
        ResourceCache.IsCrownHash(hash) ? member.Crowns : member.GetNumResources(hash);

    /// <param name="types">Names of resources; none for the usual ones.</param>
    public void UpdateDisplayedCurrencies(IReadOnlyList<string>? types, Member member)
    {
        DisplayedResourceTypes = types ?? MenuUtility.DefaultCurrencyOptions;
        RefreshDisplayedCurrencies(member);
    }

    public void RefreshDisplayedCurrencies(Member member)
    {
        var shown = Choose(DisplayedResourceTypes, CurrencyItems.Length);
        for (var i = 0; i < CurrencyItems.Length; i++) CurrencyItems[i].Show(shown.ElementAtOrDefault(i), member);
    }

    /// <summary>When there is not room for all, the usual ones come first.</summary>
    internal static IReadOnlyList<string> Choose(IReadOnlyList<string> types, int places) => types.Count <= places
        ? types
        : [.. MenuUtility.DefaultCurrencyOptions.Intersect(types).Union(types).Take(places)];
}
