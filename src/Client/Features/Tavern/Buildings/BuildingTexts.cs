using System.Reflection;

namespace Ostrevan.Client;

/// <summary>How panels tell what a building does, and what it would do with another level.</summary>
static class BuildingTexts
{
    /// <summary>The colour of what grows with each level.</summary>
    public static string LevelColor => TextUtility.ColorToHex("Level_Stat");

    public static string GetHexColor(int rarity) => TextUtility.ColorToHex(ColorPaletteManager.GetColorForRarity(rarity));
    public static string GetHexColor(RarityType rarity) => GetHexColor((int)rarity);

    public static string GetHexColorByType(string resourceType) =>
        GetHexColor(RewardUtility.GetResourceRarityColorIndex(ResourceCache.TypeHash[resourceType]));

    /// <summary>For texts that name several rarities.</summary>
    public static object[] ColorsFrom(RarityType first) =>
        [.. Enumerable.Range((int)first, (int)RarityType.Count - (int)first).Select(GetHexColor)];

    /// <param name="compare">None when there is nothing to compare with.</param>
    public static string AppendCompare(int value, int? compare) =>
        compare is { } other && other != value ? AppendCompareValue(value.Localize(), value - other, value - other) : value.Localize();

    /// <inheritdoc cref="AppendCompare(int, int?)"/>
    public static string AppendComparePercent(float percent, float? compare)
    {
        var difference = percent - compare ?? 0;
        return difference == 0 ? Tell(percent) : Append(Tell(percent), difference, Tell(difference), difference);
    }

    /// <param name="isGood">Above 0 for a change that players like.</param>
    public static string AppendCompareValue(string text, int difference, int isGood) =>
        Append(text, difference, difference.Localize(), isGood);

    static string Append(string text, float difference, string number, float isGood) => $"{text} {Mark(difference, number, isGood)}";

    static string Mark(float difference, string number, float isGood) => TextUtility.ColorStatString(
        "[BRACKETS_N]".Localize(TextUtility.GetSignForValue(difference) + number), isGood, includeSign: false);

    /// <summary>How often which rarity comes of the follower's work, in percent.</summary>
    /// <param name="compare">None when there is nothing to compare with.</param>
    public static string DescribeChances(BuildingResource follower, BuildingResource? compare = null) =>
        DescribeChances(FindChances(follower), compare == null ? null : FindChances(compare).ToDictionary());

    /// <summary>Of a choice: what the player names comes for sure.</summary>
    public static string DescribeChances(ChangeWithChoice choice) => DescribeChances(FindChances(choice), before: null);

    static string DescribeChances(
        IEnumerable<(RarityType Rarity, float Percent)> chances, Dictionary<RarityType, float>? before) => string.Join(
        "\u00a0\u00a0·  ", chances.Select(chance => $"{TextUtility.GetColouredRarityName(chance.Rarity)}\u00a0{Tell(chance.Percent)}"
            + MarkGain(chance.Percent - before?.GetValueOrDefault(chance.Rarity) ?? 0)));

    /// <summary>What comes less often gives way to something better, so that is no loss.</summary>
    static string MarkGain(float percent) => percent < 0.05f ? "" : $"\u00a0{Mark(percent, Tell(percent), percent)}";

    static string Tell(float percent) => "[PERCENT_N%]".Localize(percent.Localize(1));

    internal static IEnumerable<(RarityType Rarity, float Percent)> FindChances(BuildingResource follower)
    {
        // There are no common runes.
        var least = follower.Type == Constants.Followers.Runesmith ? RarityType.Uncommon : RarityType.Common;
        return from chance in GameVariables.GetCraftingRarityChances(follower)
               where chance.Weight > 0
               group chance.Weight by (RarityType)Math.Max((int)chance.Data, (int)least) into chances
               select (chances.Key, chances.Sum());
    }

    internal static IEnumerable<(RarityType Rarity, float Percent)> FindChances(ChangeWithChoice choice) =>
        (choice.PossibleChanges ?? []).Select(RewardUtility.GetResourceRarityColorIndex).Distinct().Select(
            rarity => ((RarityType)rarity, 100f));

    /// <summary>How often its work brings twice as much.</summary>
    public static string DescribeDoubleChance(BuildingResource building, BuildingResource? compare) =>
        "[CRAFTING_DOUBLE_CHANCE]".Localize(LevelColor, AppendComparePercent(building.DoubleChance, compare?.DoubleChance));

    /// <summary>What the building adds to the stats of every hero, a line each. A stat of all elements alike is told once.</summary>
    public static IEnumerable<string> DescribeBonusStats(BuildingResource building, BuildingResource? compare, StatLabel label)
    {
        foreach (var field in typeof(CharacterStats).GetFields(BindingFlags.Public | BindingFlags.Instance))
        {
            var element = field.FieldType.IsArray ? 0 : -1;
            if (Describe(building, building.DynamicBonusStatsMultiplier, "Level_Stat") is not { } stat) continue;
            var name = element < 0 ? stat.LocalizedStatName : CharacterStatExtensions.BuildStatDisplayName(field.Name, label).Localize();
            var difference = building.DynamicBonusStatsMultiplier - compare?.DynamicBonusStatsMultiplier ?? 0;
            var change = difference == 0 ? null : Describe(compare!, difference, TextUtility.GetColorNameForModifiedValue(difference));
            yield return change == null ? $"{name} {stat.Value}" : $"{name} {stat.Value} {"[BRACKETS_N]".Localize(change.Value)}";

            CharacterSimpleDisplayStatData? Describe(BuildingResource of, float multiplier, string color) =>
                CharacterStatExtensions.GetDisplayableBonusStat(
                    of.StaticBonusStats, of.DynamicBonusStats, multiplier, field.Name, element, label, color);
        }
    }
}
