/*
 * Prices the upgrading of collectables, in levels and in rarity, as arrays of ResourceChange. The
 * level price walks from the start level to the target and merges what each level adds, using the
 * price brackets here and the level caps in CollectableMaxLevelPerRarity. The rarity price takes
 * one table entry for each step. GetCollectableUpgradeCost joins both into one list, and the
 * shorter overloads fill in arguments from the collectable before they reach the same two
 * calculations.
 */
namespace Ostrevan;

public sealed partial class GameVariables
{
    /// <summary>
    /// Indexed by shard quality, from 0. GetCollectableLevelUpCost reads it with a quality that can
    /// reach ResourceCache.ShardQualityTypes - 1, so a further quality needs an entry here too.
    /// </summary>
    public int[] LevelAdjustmentToShardCostPerQuality { get; private set; } = [0, -4, -8, -12, -16];

    /// <summary>By the highest level that the prices apply to.</summary>
    public Dictionary<int, Dictionary<string, MultiplyValue>> CollectableUpgradeCostsUpToLevel
    {
        get;
        private set;
    } = new()
    {
        [5] = new() { ["Coin"] = new(12, true, 0), ["Shard"] = new(2, true, 0) },
        [15] = new() { ["Coin"] = new(12, true, 0), ["Shard"] = new(4, true, 0) },
        [25] = new() { ["Coin"] = new(12, true, 0), ["Shard"] = new(8, true, 0) },
        [35] = new() { ["Coin"] = new(12, true, 0), ["Shard"] = new(12, true, 0) },
        [45] = new() { ["Coin"] = new(12, true, 0), ["Shard"] = new(18, true, 0) },
        [50] = new() { ["Coin"] = new(12, true, 0), ["Shard"] = new(18, true, 0), ["Glyph"] = new(2, false, 0) },
    };

    /// <summary>
    /// Keyed by the rarity that is reached, not the one that is left. An entry is the price of a
    /// single step, so a jump over several rarities has to add up the entries on the way.
    /// </summary>
    public Dictionary<RarityType, Dictionary<string, float>> EvolveCostPerRarity { get; private set; } = new()
    {
        [RarityType.Uncommon] = new() { [DYNAMIC_COLLECTABLE_EVOLUTION_MATERIAL] = 1 },
        [RarityType.Rare] = new() { [DYNAMIC_COLLECTABLE_EVOLUTION_MATERIAL] = 2, ["Relic0"] = 1 },
        [RarityType.Epic] = new() { [DYNAMIC_COLLECTABLE_EVOLUTION_MATERIAL] = 3, ["Relic1"] = 2 },
        [RarityType.Legendary] = new()
        {
            [DYNAMIC_COLLECTABLE_EVOLUTION_MATERIAL] = 4,
            ["Relic2"] = 3,
            [DYNAMIC_GLYPH] = 2,
        },
        [RarityType.Mythic] = new()
        {
            [DYNAMIC_COLLECTABLE_EVOLUTION_MATERIAL] = 4,
            [DYNAMIC_SUPERIOR_RELIC] = 4,
            [DYNAMIC_GLYPH] = 4,
        },
    };

    /// <summary>The resources that may stand in for a sacrificed collectable, by its rarity.</summary>
    public Dictionary<int, string[]> AvailableFluxResourceTypesPerRarity { get; private set; } = new()
    {
        [0] = ["FluxRare", "FluxEpic", "FluxLegendary"],
        [1] = ["FluxRare", "FluxEpic", "FluxLegendary"],
        [2] = ["FluxRare", "FluxEpic", "FluxLegendary"],
        [3] = ["FluxEpic", "FluxLegendary"],
        [4] = ["FluxLegendary"],
    };

    /// <summary>
    /// Takes the index of the first rarity whose level cap covers the level. With caps of 5, 15 and
    /// 25, level 16 gives 2. The index counts from the start of the array even when startIndex is
    /// above 0, so a caller may pass on the result for a lower level.
    /// </summary>
    public int GetShardQualityRequiredForLevel(int level, int startIndex = 0)
    {
        var rarity = Array.FindIndex(CollectableMaxLevelPerRarity, startIndex, max => max >= level);
        // There are six level caps, and levels 46 to 50 find the last one, index 5. The clamp
        // brings that down to the highest shard quality when there are fewer qualities than
        // rarities.
        return Math.Clamp(rarity, 0, ResourceCache.ShardQualityTypes - 1);
    }

    /// <summary>The price of levelling up, or null when the rarity does not allow the level.</summary>
    public ResourceChange[]? GetCollectableLevelUpCost(
        Dictionary<int, Dictionary<string, MultiplyValue>> costs, int evolutionMaterialHash, int startLevel,
        int targetLevel, int rarityIndex, string shardType, bool ignoreRarityCap)
    {
        // Checking the target alone is enough, as the levels before it are lower. With
        // ignoreRarityCap set, rarityIndex is not read at all.
        if (!ignoreRarityCap && CollectableMaxLevelPerRarity[rarityIndex] < targetLevel)
        {
            Debug.LogErrorFormat(
                "Trying to reach a level we are not able to: {0}. Current rarity is {1}, so our perceived max level is "
                + "{2}. ShardType: {3}",
                targetLevel, (RarityType)rarityIndex, CollectableMaxLevelPerRarity[rarityIndex], shardType);
            return null;
        }
        var shardHash = ResourceCache.GetShardResourceHash(shardType);
        var glyphHash = ResourceCache.GetGlyphResourceHash(shardType);
        var finalCosts = new Dictionary<int, ChangeIntRemove>();
        var shardQuality = 0;
        // The start level is already paid for: going from 3 to 5 pays for levels 4 and 5. A target
        // at or below the start gives an empty array, which differs from the null of a refused
        // level.
        for (var level = startLevel + 1; level <= targetLevel; level++)
        {
            // The caps ascend, so the search can resume at the previous level's quality. Levels 4,
            // 5 and 6 give 0, 0 and 1.
            shardQuality = GetShardQualityRequiredForLevel(level, shardQuality);
            // The same dictionary goes through the whole loop, so a resource needed at several
            // levels ends as one change under its key.
            ResourceUtility.AddCostToDictionary(
                finalCosts, PricesOfLevel(costs, level), evolutionMaterialHash, shardHash, level,
                LevelAdjustmentToShardCostPerQuality[shardQuality], glyphHash, 0);
        }
        return [.. finalCosts.Values];
    }

    public ResourceChange[]? GetCollectableLevelUpCost(ICollectable collectable, int targetLevel) =>
        GetCollectableLevelUpCost(collectable, collectable.ActualLevel, targetLevel, collectable.RarityIndex);

    /// <summary>
    /// The cap is that of the given rarity, which need not be the collectable's own, so levels that
    /// open only after evolving can be priced.
    /// </summary>
    public ResourceChange[]? GetCollectableLevelUpCost(
        ICollectable collectable, int startLevel, int targetLevel, int rarityIndex) =>
        GetCollectableLevelUpCost(
            CollectableUpgradeCostsUpToLevel, collectable.EvolutionMaterialHash(), startLevel, targetLevel, rarityIndex,
            collectable.ShardType, ignoreRarityCap: false);

    /// <summary>What levelling up takes, without the amounts.</summary>
    public ResourceChange[]? GetCollectableLevelUpMaterials(
        ICollectable collectable, int startLevel, int targetLevel, bool ignoreRarity)
    {
        // The last rarity has the highest cap, so even when rarity is ignored a target above 50
        // still gives null.
        var rarity = ignoreRarity ? CollectableMaxLevelPerRarity.Length - 1 : collectable.RarityIndex;
        var materials = GetCollectableLevelUpCost(collectable, startLevel, targetLevel, rarity);
        // The cast holds because the level price is built from ChangeIntRemove values only.
        // Clearing the amounts after pricing keeps the same set of resources, and a null result is
        // passed on as null.
        foreach (var material in materials ?? []) ((ChangeIntRemove)material).Value = 0;
        return materials;
    }

    /// <summary>
    /// Prices the one step into targetRarity. A rarity below Uncommon has no entry and fails on the
    /// lookup, while one above Mythic is refused with its own message.
    /// </summary>
    public ResourceChange[] GetCollectableEvolveCost(
        ICollectable collectable, int targetRarity, Dictionary<RarityType, Dictionary<string, float>> costs,
        long[]? sacrificedCollectableIds, int[]? fluxHashes) =>
        targetRarity <= (int)RarityType.Mythic
            ? costs[(RarityType)targetRarity].ToCostResourceChanges(
                collectable, sacrificedCollectableIds, fluxHashes, targetRarityIndex: targetRarity)
            : throw new InvalidOperationException("Cannot evolve collectable any further!");

    public ResourceChange[] GetCollectableEvolveCost(
        ICollectable collectable, int targetRarity, long[]? sacrificedCollectableIds, int[]? fluxHashes) =>
        GetCollectableEvolveCost(collectable, targetRarity, EvolveCostPerRarity, sacrificedCollectableIds, fluxHashes);

    /// <summary>
    /// Prices the next step up, so it throws for a collectable that is already Mythic.
    /// </summary>
    public ResourceChange[] GetCollectableEvolveCost(
        ICollectable collectable, long[]? sacrificedCollectableIds, int[]? fluxHashes) =>
        GetCollectableEvolveCost(collectable, collectable.RarityIndex + 1, sacrificedCollectableIds, fluxHashes);

    public ResourceChange[] GetCollectableEvolveCostForRarity(ICollectable collectable, RarityType rarity) =>
        GetCollectableEvolveCost(collectable, (int)rarity, null, null);

    public ResourceChange[] GetCollectableEvolveCostToRarity(ICollectable collectable, int targetRarity)
    {
        // Checked before the loop so that an impossible target fails at once, before lower steps
        // are priced.
        if (targetRarity > (int)RarityType.Mythic)
            throw new InvalidOperationException("[targetRarity] Cannot evolve collectable any further!");
        var costs = new List<ResourceChange>();
        // Going from Uncommon to Epic adds the Rare and the Epic entry. A target that is already
        // reached leaves the list empty.
        for (var rarity = collectable.RarityIndex + 1; rarity <= targetRarity; rarity++)
            ResourceUtility.AddOrConsolidateRange(costs, GetCollectableEvolveCost(collectable, rarity, null, null));
        return [.. costs];
    }

    public ResourceChange[] GetCollectableUpgradeCost(ICollectable collectable, int targetLevel, int targetRarity) =>
        GetCollectableUpgradeCost(collectable, targetLevel, targetRarity, out _);

    public ResourceChange[] GetCollectableUpgradeCost(
        ICollectable collectable, int targetLevel, int targetRarity, out int evolutionMaterialsRequired)
    {
        var costs = new List<ResourceChange>();
        if (collectable.ActualLevel < targetLevel)
        {
            // The target rarity sets the cap, since the levels may be allowed only after evolving:
            // rarity 0 stops at level 5, but a plan for level 12 at rarity 1 passes with its cap
            // of 15. A null price counts as no cost.
            ResourceUtility.AddOrConsolidateRange(
                costs,
                GetCollectableLevelUpCost(collectable, collectable.ActualLevel, targetLevel, targetRarity) ?? []);
        }
        if (collectable.RarityIndex < targetRarity)
            ResourceUtility.AddOrConsolidateRange(costs, GetCollectableEvolveCostToRarity(collectable, targetRarity));
        // Counts entries of this type in the merged list, not their amounts, so it must come after
        // both prices are added.
        evolutionMaterialsRequired = costs.Count(cost => cost is ChangeObjectRemoveCollectable);
        return [.. costs];
    }
}
