using System.Globalization;
using System.Text.RegularExpressions;

namespace Ostrevan.Client.Tests.Server;

/// <summary>What a cell of the shop says of a product, by its title, its picture, its number and its text.</summary>
sealed partial class CellClaims(PurchasableItem item, Member member, IReadOnlyDictionary<string, string> texts)
{
    /// <summary>What one has amounts of: names of people, elements and kinds may stand in any title.</summary>
    readonly string[] resources =
        [.. ResourceCache.HashType.Where(type => member.RootResource.Definition.IntFieldAllowed(type.Key)).Select(type => type.Value)];

    readonly ShopItemUILayout.Config cell = new(item, member);
    readonly int heroLevel = GameVariables.GetShopChestLevel(member), times = item.GetConfirmationBonusText(member, out _, out _) ? 2 : 1;

    /// <summary>The resource in the picture; none for people, and for things that are no resource.</summary>
    string? Picture => cell.IconOverrideAddress is { Length: > 0 } address
        ? Array.Find(resources, resource => address.EndsWith($"[{resource}]", StringComparison.OrdinalIgnoreCase))
        : (cell.MainResource as ChangeIntAdd)?.ResourceType;

    /// <param name="gains">What the purchase has brought.</param>
    public string[] FindLies(Dictionary<string, int> gains) =>
        [.. CheckTitle(gains), .. CheckPicture(gains), .. CheckText(gains), .. CheckLevels(gains.Keys)];

    IEnumerable<string> CheckTitle(Dictionary<string, int> gains)
    {
        var title = texts.GetValueOrDefault(cell.TitleText ?? "", "");
        if (title == "") yield return "has no title";
        if (cell.MainResource is ChangeSkinGroupAdd look
            && texts[LocalizationCodesUtility.SkinName($"{look.Profession}_Male", look.SkinIndex)] != title)
            yield return $"is called {title}, but the wardrobe calls it otherwise";
        foreach (var named in resources.Where(resource => Names(title, resource) && AmountOf(resource, gains) == 0))
            yield return $"is called {title}, but brings no {named}";
    }

    bool Names(string title, string resource) => new[] { false, true }
        .Select(plural => texts.GetValueOrDefault(LocalizationCodesUtility.GetResourceName(resource, plural: plural)))
        .Any(name => name != null && Regex.IsMatch(title, $@"\b{Regex.Escape(name)}\b"));

    IEnumerable<string> CheckPicture(Dictionary<string, int> gains)
    {
        var amount = AmountOf(Picture ?? "", gains);
        if (Picture != null && amount == 0) yield return $"shows {Picture}, but does not bring it";
        else if (Picture != null && cell.CountText is { } count && count != (amount / times).Localize())
            yield return $"shows {count} {Picture}, but brings {amount}";
        var isOneThing = gains.Count < 2 || cell.MainResource is ChangeSkinGroupAdd;
        if (!isOneThing && !item.GetShopLayout().StartsWith("BUNDLE", StringComparison.Ordinal))
            yield return $"hides all but one of {string.Join(", ", gains.Keys)}";
    }

    /// <summary>Each number is that of something one pays or gets.</summary>
    IEnumerable<string> CheckText(Dictionary<string, int> gains)
    {
        var prices = item.GetResourceChanges()!.GetResourceCostChanges(canNavigate: true).Select(price => price.GetAmount(true));
        int[] amounts =
        [
            .. prices, .. gains.Values.Select(gain => gain / times), GameVariables.Inst.CrownSubscriptionDailyCrowns,
            gains.Where(gain => gain.Key.StartsWith("Shard", StringComparison.Ordinal)).Sum(gain => gain.Value),
        ];
        return Numbers().Matches(texts.GetValueOrDefault(item.GetDescriptionText() ?? "", "")).Select(number => number.Value)
            .Except(amounts.Select(amount => amount.Localize())).Select(number => $"is said to have {number} of something");
    }

    IEnumerable<string> CheckLevels(IEnumerable<string> gains) =>
        from piece in gains.Select(gain => Piece().Match(gain))
        where piece.Success && LevelIn(piece.Groups[1]) != GameVariables.LimitLevel(heroLevel, LevelIn(piece.Groups[2]))
        select $"brings {piece.Value} to a hero of level {heroLevel}";

    static int LevelIn(Group part) => int.Parse(part.Value, CultureInfo.InvariantCulture);

    /// <summary>Days of crowns bring crowns, too.</summary>
    static int AmountOf(string resource, Dictionary<string, int> gains) => resource switch
    {
        "Crown" when gains.TryGetValue("CrownSubscriptionDays", out var days) => days,
        _ when resource.StartsWith("Crystal_", StringComparison.Ordinal) => gains.GetValueOrDefault("Crystal"),
        _ => gains.GetValueOrDefault(resource),
    };

    [GeneratedRegex(@"\d[\d,]*\d|\d")]
    private static partial Regex Numbers();

    [GeneratedRegex(@"^Item \d+ of level (\d+), rarity (\d+):$")]
    private static partial Regex Piece();
}
