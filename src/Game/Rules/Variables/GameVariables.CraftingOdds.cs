/*
 * Works out the odds of each rarity when a follower crafts, and the highest rarity and amount that
 * it can reach. A follower's base percentages are copied, then AdjustWeights moves them segment by
 * segment up to the follower's level, and the lowest and highest rarity are read from the weights
 * left above zero. Tables are looked up by follower type through EntryOf, which falls back to the
 * shared entry. A segment's last level and its row of adjustments are matched by position, so both
 * must change together.
 */
using System.Text.RegularExpressions;

namespace Ostrevan;

public sealed partial class GameVariables
{
    /// <summary>The entry of every follower type that has none of its own.</summary>
    const string AnyFollower = "";

    public Dictionary<string, float> LocksmithBaseDropChances { get; private set; } =
        new() { [ResourceCache.LootTicketResourceName(BattleData.Type.Skirmish)] = 100 };

    /// <summary>
    /// The two changes cancel out, so each level moves half a point from Skirmish to Dungeon and
    /// the total stays at 100.
    /// </summary>
    public Dictionary<string, float> LocksmithDropChancesPerLevel { get; private set; } = new()
    {
        [ResourceCache.LootTicketResourceName(BattleData.Type.Skirmish)] = -0.5f,
        [ResourceCache.LootTicketResourceName(BattleData.Type.Dungeon)] = 0.5f,
    };

    public int LocksmithDropAmount { get; private set; } = 1;

    public float RunesmithMaxAmountIncreasePerLevel { get; private set; } = 0.1f;
    public int RunesmithCraftingMinAmount { get; private set; } = 2;
    public int RunesmithMaxAmount { get; private set; } = 5;
    public int[] RunesmithMaxCraftingAmountByRarity { get; private set; } = [5, 20, 60, 120, 225, 360];
    /// <summary>
    /// Indexed by rarity and multiplied by the whole Runesmith amount, including its growth by
    /// level.
    /// </summary>
    public int[] RunesmithCraftingMultiplierByRarity { get; private set; } = [1, 2, 4, 6, 9, 12];
    public int HunterDropAmount { get; private set; } = 1;
    public int[] HunterMaxCraftingAmountByRarity { get; private set; } = [5, 10, 15, 20, 25, 30];

    /// <summary>Percentages by rarity at level 1, by follower type.</summary>
    public Dictionary<string, float[]> CraftingBaseRarityChances { get; private set; } = new()
    {
        [AnyFollower] = [96, 4, 0, 0, 0, 0],
        ["Hunter"] = [0, 100, 0, 0, 0, 0],
    };

    /// <summary>The levels at which one row of the adjustments ends and the next begins.</summary>
    public Dictionary<string, int[]> CraftingRarityLevelAdjustmentMaxLevels { get; private set; } =
        new() { [AnyFollower] = [9, 19, 29, 39, 49, 50] };

    /// <summary>How the percentages change with each level of a segment.</summary>
    public Dictionary<string, float[][]> CraftingRarityLevelAdjustments { get; private set; } = new()
    {
        [AnyFollower] =
        [
            [-4, 4, 0, 0, 0, 0],
            [-2, 1, 1, 0, 0, 0],
            [-2, 0.5f, 1, 0.5f, 0, 0],
            [-1, -0.5f, 0.5f, 1, 0, 0],
            [-1, 0, 0.5f, 0.5f, 0, 0],
            [0, -1, 0, 0, 1, 0],
        ],
        ["Hunter"] =
        [
            [0, -5, 5, 0, 0, 0],
            [0, -3.5f, 3.5f, 0, 0, 0],
            [0, -2, 1, 1, 0, 0],
            [0, 0, -3, 2, 1, 0],
            [0, 0, -4.5f, 2.5f, 1, 1],
            [0, 0, 0, -5, 3, 2],
        ],
    };

    public float FollowerCraftResourceDoubleChancePerLevel { get; private set; } = 1;

    /// <summary>
    /// The base percentages are spread into a new array because the calculation changes its weights
    /// in place; passing the table's own array would shift the odds further with each call. The
    /// Hunter has its own percentages and adjustments but shares the segment levels, so its rows
    /// must match them in number.
    /// </summary>
    public static WeightedData<RarityType>[] GetCraftingRarityChancesForFollower(string followerType, int level) =>
        GetCraftingRarityChances(
            level,
            [.. EntryOf(Inst.CraftingBaseRarityChances, followerType)],
            EntryOf(Inst.CraftingRarityLevelAdjustmentMaxLevels, followerType),
            EntryOf(Inst.CraftingRarityLevelAdjustments, followerType));

    public static WeightedData<RarityType>[] GetCraftingRarityChances(int level) =>
        GetCraftingRarityChancesForFollower(AnyFollower, level);

    public static WeightedData<RarityType>[] GetCraftingRarityChances(BuildingResource follower) =>
        GetCraftingRarityChancesForFollower(follower.Type, follower.Level);

    /// <param name="weights">Changed in place.</param>
    public static WeightedData<RarityType>[] GetCraftingRarityChances(
        int level, float[] weights, int[] segmentMaxLevels, float[][] segmentAdjustments)
    {
        // At level 1 the base percentages apply as they are. Level 2 takes two steps at once,
        // which turns 96 and 4 into 88 and 12.
        if (level > 1) AdjustWeights(level, weights, segmentMaxLevels, segmentAdjustments);
        return
        [
            .. Enumerable.Range(0, (int)RarityType.Count)
                .Select(rarity => new WeightedData<RarityType>((RarityType)rarity, weights[rarity])),
        ];
    }

    public static int GetMaxRarityForCrafting(string followerType, int level)
    {
        GetMinMaxRarityForCrafting(followerType, level, out _, out var maxRarity);
        return maxRarity;
    }

    public static void GetMinMaxRarityForCrafting(BuildingResource follower, out int minRarity, out int maxRarity) =>
        GetMinMaxRarityForCrafting(follower.Type, follower.Level, out minRarity, out maxRarity);

    /// <summary>
    /// A rarity counts as possible when its weight is above zero. With the shared tables, level 50
    /// ends at 0, 49, 30, 20, 1 and 0, which gives 1 as the lowest and 4 as the highest.
    /// </summary>
    public static void GetMinMaxRarityForCrafting(
        string followerType, int level, out int minRarity, out int maxRarity)
    {
        var chances = GetCraftingRarityChancesForFollower(followerType, level);
        // The search gives -1 when no weight is positive, and the Max turns that into rarity 0.
        minRarity = Math.Max(0, Array.FindIndex(chances, chance => chance.Weight > 0));
        maxRarity = Math.Max(0, Array.FindLastIndex(chances, chance => chance.Weight > 0));
    }

    /// <param name="overrideRarity">The rarity to ask for in place of the building's own; none below 0.</param>
    public static int GetFollowerRarityCap(IRarityCapBuilding building, int overrideRarity = -1)
    {
        var type = ResourceCache.HashType[building.Hash];
        // A crafter's cap follows from its odds at its level, so neither overrideRarity nor the
        // building's current rarity plays a part.
        if (IsCrafter(type)) return GetMaxRarityForCrafting(type, building.Level);
        return overrideRarity >= 0 ? overrideRarity : building.CurrentRarity;
    }

    /// <inheritdoc cref="GetFollowerRarityCap"/>
    public static int GetFollowerAmountCap(IAmountCapBuilding building, int overrideRarity = -1)
    {
        var rarity = overrideRarity >= 0 ? overrideRarity : building.CurrentRarity;
        var type = ResourceCache.HashType[building.Hash];
        // A level 20 Runesmith at rarity 2 gets 4 * (5 + 2) = 28, as 0.1 * 20 adds 2 to the base
        // of 5 before multiplying. The Hunter's amount is fixed, whatever the rarity or level.
        return type switch
        {
            "Runesmith" => Inst.RunesmithCraftingMultiplierByRarity[rarity] * (Inst.RunesmithMaxAmount
                + MathUtility.Round(Inst.RunesmithMaxAmountIncreasePerLevel * building.Level)),
            "Hunter" => Inst.HunterDropAmount,
            _ => throw new NotSupportedException($"Follower '{type}' does have an associated amount cap!"),
        };
    }

    public static int GetFollowerCraftingResourceRarityTier(int typeHash) =>
        GetFollowerCraftingResourceRarityTier(ResourceCache.HashType[typeHash]);

    /// <summary>1 to 5 for the runes and scrolls that can be crafted, else -1.</summary>
    public static int GetFollowerCraftingResourceRarityTier(string resourceType) =>
        RuneOrScroll().Match(resourceType) is { Success: true } match ? match.Groups["quality"].Value[0] - '0' + 1 : -1;

    /// <summary>
    /// The quality is a single digit, so the caller can turn it into a tier by subtracting '0' and
    /// adding 1. Scroll0 gives 1 and Rune3_02 gives 4, while Rune1_00 does not match, as a suffix
    /// is allowed only from quality 2 on. The anchors refuse names that merely contain such a part.
    /// </summary>
    [GeneratedRegex(@"\A(?:Rune|Scroll)(?:(?<quality>[0-4])|(?<quality>[2-4])_0[0-4])\z")]
    private static partial Regex RuneOrScroll();

    /// <summary>
    /// A type without its own entry uses the shared one, so each table passed here must contain
    /// AnyFollower.
    /// </summary>
    static T EntryOf<T>(Dictionary<string, T> table, string followerType) =>
        table.TryGetValue(followerType, out var entry) ? entry : table[AnyFollower];

    /// <summary>The first segment counts from level 0, so level 2 takes two of its steps.</summary>
    static void AdjustWeights(int level, float[] weights, int[] segmentMaxLevels, float[][] segmentAdjustments)
    {
        // Checked before any weight changes, so a mismatch cannot leave the array half adjusted.
        if (segmentAdjustments.Length != segmentMaxLevels.Length)
            throw new InvalidOperationException("Crafting rarity adjustment arrays don't match!!");

        var firstLevel = 0;
        // Stops once a segment would begin above the level, which keeps the steps from turning
        // negative. A level equal to the start of a segment takes zero steps from it.
        for (var segment = 0; segment < segmentMaxLevels.Length && level >= firstLevel; segment++)
        {
            // Level 12 takes nine steps of the first row and three of the second, so the shared 96
            // and 4 become 54, 43 and 3. Levels past the last segment add nothing more.
            var steps = Math.Min(segmentMaxLevels[segment], level) - firstLevel;
            for (var rarity = 0; rarity < weights.Length; rarity++)
                weights[rarity] += steps * segmentAdjustments[segment][rarity];
            // The next segment counts from where this one ended, so no level is applied twice.
            firstLevel = segmentMaxLevels[segment];
        }
    }
}
