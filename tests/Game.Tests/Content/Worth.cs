using System.Text.RegularExpressions;

namespace Ostrevan.Game.Tests.Content;

/// <summary>What things are worth in gems: by this all prices and rewards were planned.</summary>
static partial class Worth
{
    static readonly Dictionary<string, double> values = new()
    {
        ["Gem"] = 1, ["Coin"] = 1 / 20.0, ["Food"] = 1 / 3.0, ["Ore"] = 1 / 3.0, ["Shard"] = 1 / 4.0, ["Honor"] = 3 / 4.0,
        ["SeasonCurrency"] = 1.5, ["Crown"] = 2, ["Glyph"] = 60, ["Crystal"] = 60, ["LootTicketSkirmish"] = 15, ["LootTicketDungeon"] = 25,
        ["ChestKey0"] = 20, ["ChestKey1"] = 40, ["ChestKey2"] = 60, ["ChestKey3"] = 120, ["ChestKey4"] = 300,
        ["Relic0"] = 20, ["Relic1"] = 60, ["Relic2"] = 120, ["Relic3"] = 600,
        ["Rune0"] = 4, ["Rune1"] = 8, ["Rune2"] = 15, ["Rune3"] = 25, ["Rune4"] = 40,
        ["Scroll0"] = 4, ["Scroll1"] = 8, ["Scroll2"] = 15, ["Scroll3"] = 25, ["Scroll4"] = 40,
    };

    /// <summary>0 for what nobody sells by the piece, such as gear.</summary>
    public static double Of(string resource) => values.GetValueOrDefault(Kind().Match(resource).Value);

    /// <summary>What is given, without what it costs.</summary>
    public static double Of(IEnumerable<ResourceChange> changes) => changes.Sum(change => Of(change.Then ?? []) + change switch
    {
        ChangeIntAdd gain => gain.Value * Of(gain.ResourceType),
        ChangeIntAddFollowerCrystal gain => gain.Value * Of(gain.ResourceType),
        _ => 0,
    });

    public static double OfPrice(IEnumerable<ResourceChange> changes) => changes.Sum(change =>
        OfPrice(change.Then ?? []) + (change is ChangeIntRemove price ? -price.Value * Of(price.ResourceType) : 0));

    [GeneratedRegex(@"\A(?:Shard|Glyph|Crystal|(?:Rune|Scroll|Relic)\d)|.+")]
    private static partial Regex Kind();
}
