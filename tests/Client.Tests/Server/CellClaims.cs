using System.Text.RegularExpressions;

namespace Ostrevan.Client.Tests.Server;

/// <summary>What a cell of the shop says of a product, by its title, its picture and its number.</summary>
sealed partial class CellClaims(PurchasableItem item, Member member, IReadOnlyDictionary<string, string> texts)
{
    /// <summary>What is told with other words: days of crowns bring crowns.</summary>
    static readonly Dictionary<string, string> sameAs = new() { ["Crown"] = "CrownSubscriptionDays" };

    /// <summary>What one has amounts of: names of people, elements and kinds may stand in any title.</summary>
    readonly string[] resources =
        [.. ResourceCache.HashType.Where(type => member.RootResource.Definition.IntFieldAllowed(type.Key)).Select(type => type.Value)];

    readonly ShopItemUILayout.Config cell = new(item, member);
    readonly bool isDoubled = item.GetConfirmationBonusText(member, out _, out _);
    readonly int heroLevel = GameVariables.GetShopChestLevel(member);

    /// <param name="gains">What the purchase has brought.</param>
    public IEnumerable<string> FindLies(Dictionary<string, int> gains)
    {
        if (!texts.TryGetValue(cell.TitleText ?? "", out var title)) yield return "has no title";
        foreach (var named in resources.Where(resource => Names(title ?? "", resource) && !Brings(resource)))
            yield return $"is called {title}, but brings no {named}";
        if (Picture is { } shown && !Brings(shown)) yield return $"shows {shown}, but does not bring it";
        else if (Picture != null && cell.CountText is { } count && count != (AmountOf(Picture) / (isDoubled ? 2 : 1)).Localize())
            yield return $"shows {count} {Picture}, but brings {AmountOf(Picture)}";
        if (cell.MainResource is ChangeSkinGroupAdd look)
        {
            if (texts[LocalizationCodesUtility.SkinName($"{look.Profession}_Male", look.SkinIndex)] is var name && name != title)
                yield return $"is called {title}, but is {name}";
        }
        else if (gains.Count > 1 && !item.GetShopLayout().StartsWith("BUNDLE", StringComparison.Ordinal))
            yield return $"hides all but one of {string.Join(", ", gains.Keys)}";
        foreach (var piece in gains.Keys.Select(gain => Piece().Match(gain)).Where(piece => piece.Success))
            if (int.Parse(piece.Groups[1].Value) != GameVariables.LimitLevel(heroLevel, int.Parse(piece.Groups[2].Value)))
                yield return $"brings {piece.Value} to a hero of level {heroLevel}";

        bool Brings(string resource) => AmountOf(resource) > 0 || sameAs.TryGetValue(resource, out var other) && AmountOf(other) > 0;
        int AmountOf(string resource) => gains.GetValueOrDefault(
            resource.StartsWith("Crystal_", StringComparison.Ordinal) ? "Crystal" : resource);
    }

    /// <summary>The resource in the picture; none for people, and for things that are no resource.</summary>
    string? Picture => cell.IconOverrideAddress is { Length: > 0 } address
        ? Array.Find(resources, resource => address.EndsWith($"[{resource}]", StringComparison.OrdinalIgnoreCase))
        : cell.MainResource is ChangeIntAdd { ResourceType: { } type } ? type : null;

    bool Names(string title, string resource) => new[] { false, true }
        .Select(plural => texts.GetValueOrDefault(LocalizationCodesUtility.GetResourceName(resource, plural: plural)))
        .Any(name => name != null && Regex.IsMatch(title, $@"\b{Regex.Escape(name)}\b"));

    [GeneratedRegex(@"^Item \d+ of level (\d+), rarity (\d+):$")]
    private static partial Regex Piece();
}
