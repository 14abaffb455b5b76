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
        throw new NotImplementedException();

    public ResourceChange[] GetSalvageGuaranteedRewards(
        Dictionary<string, int[]> rewardsPerRarity, int level, int rarity, string shardType) =>
        throw new NotImplementedException();

    public (ResourceChange Reward, float Chance)[] GetSalvagePossibleRewards(ICollectable collectable) =>
        throw new NotImplementedException();

    public (ResourceChange Reward, float Chance)[] GetSalvagePossibleRewards(int evolutionMaterialHash, int level) =>
        throw new NotImplementedException();

    public (ResourceChange Reward, float Chance)[] GetSalvagePossibleRewards(
        int evolutionMaterialHash, int relicHash, int level) =>
        throw new NotImplementedException();

    public float GetSalvageEvolutionMaterialChance(int level) => SalvageEvolutionMaterialChancePerLevel * level;

    public float GetSalvageRelicChance(int level) => SalvageRelicChancePerLevel * level;

    public Vector2 GetShardAmountRangeForRarity(int rarity) =>
        SalvagedShardRangesByRarity[Math.Clamp(rarity, 0, SalvagedShardRangesByRarity.Length - 1)];

    public int GetSalvagedShardIndexByRarity(int rarity) =>
        SalvagedShardIndexByRarity[Math.Clamp(rarity, 0, SalvagedShardIndexByRarity.Length - 1)];
}
