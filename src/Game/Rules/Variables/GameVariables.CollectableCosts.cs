namespace Ostrevan;

public sealed partial class GameVariables
{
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

    public int GetShardQualityRequiredForLevel(int level, int startIndex = 0) => throw new NotImplementedException();

    /// <summary>The price of levelling up, or null when the rarity does not allow the level.</summary>
    public ResourceChange[]? GetCollectableLevelUpCost(
        Dictionary<int, Dictionary<string, MultiplyValue>> costs, int evolutionMaterialHash, int startLevel,
        int targetLevel, int rarityIndex, string shardType, bool ignoreRarityCap) =>
        throw new NotImplementedException();

    public ResourceChange[]? GetCollectableLevelUpCost(ICollectable collectable, int targetLevel) =>
        GetCollectableLevelUpCost(collectable, collectable.ActualLevel, targetLevel, collectable.RarityIndex);

    public ResourceChange[]? GetCollectableLevelUpCost(
        ICollectable collectable, int startLevel, int targetLevel, int rarityIndex) =>
        throw new NotImplementedException();

    /// <summary>What levelling up takes, without the amounts.</summary>
    public ResourceChange[]? GetCollectableLevelUpMaterials(
        ICollectable collectable, int startLevel, int targetLevel, bool ignoreRarity) =>
        throw new NotImplementedException();

    public ResourceChange[] GetCollectableEvolveCost(
        ICollectable collectable, int targetRarity, Dictionary<RarityType, Dictionary<string, float>> costs,
        long[]? sacrificedCollectableIds, int[]? fluxHashes) =>
        throw new NotImplementedException();

    public ResourceChange[] GetCollectableEvolveCost(
        ICollectable collectable, int targetRarity, long[]? sacrificedCollectableIds, int[]? fluxHashes) =>
        GetCollectableEvolveCost(collectable, targetRarity, EvolveCostPerRarity, sacrificedCollectableIds, fluxHashes);

    public ResourceChange[] GetCollectableEvolveCost(
        ICollectable collectable, long[]? sacrificedCollectableIds, int[]? fluxHashes) =>
        GetCollectableEvolveCost(collectable, collectable.RarityIndex + 1, sacrificedCollectableIds, fluxHashes);

    public ResourceChange[] GetCollectableEvolveCostForRarity(ICollectable collectable, RarityType rarity) =>
        GetCollectableEvolveCost(collectable, (int)rarity, null, null);

    public ResourceChange[] GetCollectableEvolveCostToRarity(ICollectable collectable, int targetRarity) =>
        throw new NotImplementedException();

    public ResourceChange[] GetCollectableUpgradeCost(ICollectable collectable, int targetLevel, int targetRarity) =>
        GetCollectableUpgradeCost(collectable, targetLevel, targetRarity, out _);

    public ResourceChange[] GetCollectableUpgradeCost(
        ICollectable collectable, int targetLevel, int targetRarity, out int evolutionMaterialsRequired) =>
        throw new NotImplementedException();
}
