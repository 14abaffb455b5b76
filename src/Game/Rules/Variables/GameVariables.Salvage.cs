using System.Numerics;

namespace Ostrevan;

public sealed partial class GameVariables
{
    /// <summary>By collectable type, resource and rarity.</summary>
    public Dictionary<string, Dictionary<string, int[]>> CollectableSalvageRewardsPerRarity
    {
        get;
        private set;
    } = new()
    {
        ["Item"] = new() { ["Coin"] = [5, 10, 25, 50, 100, 200] },
        ["Spell"] = new() { ["Coin"] = [5, 10, 25, 50, 100, 200] },
        ["Minion"] = new() { ["Coin"] = [5, 10, 25, 50, 100, 200] },
    };

    public float SalvageRewardMultiplierFromLevellingGold { get; private set; } = 0.1f;
    public float SalvageRewardMultiplierFromLevellingShards { get; private set; } = 0.1f;
    public int[] SalvagedShardIndexByRarity { get; private set; } = [0, 1, 2, 3, 4, 4];

    /// <summary>Fewest and most shards, by rarity.</summary>
    public Vector2[] SalvagedShardRangesByRarity { get; private set; } =
        [new(2, 5), new(4, 12), new(12, 24), new(24, 56), new(48, 96), new(60, 108)];

    public int[] SalvagedRelicQualityByRarity { get; private set; } = [-1, 0, 1, 2, 3, 3];
    public float SalvageRelicChancePerLevel { get; private set; } = 0.1f;
    public int SalvageRelicAmount { get; private set; } = 1;
    public float SalvageEvolutionMaterialChancePerLevel { get; private set; } = 0.1f;
    public int SalvageEvolutionMaterialAmount { get; private set; } = 1;

    public ResourceChange[] GetSalvageGuaranteedRewards(ICollectable collectable) =>
        collectable.IsAsBrought() ? [] : GetSalvageGuaranteedRewards(
            CollectableSalvageRewardsPerRarity[ResourceCache.HashType[collectable.ResourceHash]],
            collectable.ActualLevel, collectable.GetOwn().Rarity, collectable.ShardType, collectable.FoundLevel, collectable.Given);

    public ResourceChange[] GetSalvageGuaranteedRewards(
        Dictionary<string, int[]> rewardsPerRarity, int level, int rarity, string shardType, int foundLevel = 1,
        GivenLevels given = default)
    {
        var (coins, shards) = LevellingRefund(foundLevel, level, given, rarity, shardType);
        var rewards = new List<ResourceChange>();
        foreach (var (name, amounts) in rewardsPerRarity)
            rewards.Add(new ChangeIntAdd(name, amounts[rarity] + (name == "Coin" ? coins : 0)));

        var range = GetShardAmountRangeForRarity(rarity);
        rewards.Add(new ChangeIntAddRandom(
            ResourceCache.GetShardResourceHash(shardType), (int)range.X + shards, (int)range.Y + shards));
        return [.. rewards];
    }

    public (ResourceChange Reward, float Chance)[] GetSalvagePossibleRewards(ICollectable collectable)
    {
        if (collectable.IsAsBrought()) return [];
        var (level, rarity) = collectable.GetOwn();
        var evolutionMaterialHash = collectable.EvolutionMaterialHash(rarity);
        var relicQuality = SalvagedRelicQualityByRarity[rarity];
        if (relicQuality is < 0 or >= ResourceCache.RelicQualityTypes)
            return GetSalvagePossibleRewards(evolutionMaterialHash, level);
        return GetSalvagePossibleRewards(
            evolutionMaterialHash, ResourceCache.GetRelicResourceHash(relicQuality, collectable.RelicType), level);
    }

    public (ResourceChange Reward, float Chance)[] GetSalvagePossibleRewards(int evolutionMaterialHash, int level) =>
    [
        (new ChangeIntAdd(evolutionMaterialHash, SalvageEvolutionMaterialAmount),
            GetSalvageEvolutionMaterialChance(level)),
    ];

    public (ResourceChange Reward, float Chance)[] GetSalvagePossibleRewards(
        int evolutionMaterialHash, int relicHash, int level) =>
    [
        .. GetSalvagePossibleRewards(evolutionMaterialHash, level),
        (new ChangeIntAdd(relicHash, SalvageRelicAmount), GetSalvageRelicChance(level)),
    ];

    public float GetSalvageEvolutionMaterialChance(int level) => SalvageEvolutionMaterialChancePerLevel * level;

    public float GetSalvageRelicChance(int level) => SalvageRelicChancePerLevel * level;

    public Vector2 GetShardAmountRangeForRarity(int rarity) =>
        SalvagedShardRangesByRarity[Math.Clamp(rarity, 0, SalvagedShardRangesByRarity.Length - 1)];

    public int GetSalvagedShardIndexByRarity(int rarity) =>
        SalvagedShardIndexByRarity[Math.Clamp(rarity, 0, SalvagedShardIndexByRarity.Length - 1)];

    /// <summary>The part of what its levels have cost that salvaging a collectable gives back.</summary>
    (int Coins, int Shards) LevellingRefund(int foundLevel, int level, GivenLevels given, int rarity, string shardType)
    {
        var costs = PriceOf(foundLevel, level);
        var spared = PriceOf(given.From, given.To);
        return (
            MathUtility.Round(SalvageRewardMultiplierFromLevellingGold * Spent(name => name == "Coin")),
            MathUtility.Round(SalvageRewardMultiplierFromLevellingShards * Spent(IsOfShardType)));

        ResourceChange[] PriceOf(int from, int to) => GetCollectableLevelUpCost(
            CollectableUpgradeCostsUpToLevel, 0, from, to, rarity, shardType, ignoreRarityCap: true)!;

        int Spent(Func<string, bool> isCounted) => Sum(costs, isCounted) - Sum(spared, isCounted);

        int Sum(ResourceChange[] price, Func<string, bool> isCounted) =>
            price.Sum(cost => cost is ChangeIntRemove remove && isCounted(remove.ResourceType) ? -remove.Value : 0);

        // Glyphs carry the name of the shard type too, and count with the shards.
        bool IsOfShardType(string name) => name.Contains(shardType, StringComparison.OrdinalIgnoreCase);
    }
}
