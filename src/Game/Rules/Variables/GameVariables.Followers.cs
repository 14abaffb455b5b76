namespace Ostrevan;

public sealed partial class GameVariables
{
    public int[] FollowerMaxLevelPerRarity { get; private set; } = [5, 15, 25, 35, 45, 50];
    public int MaxFollowerLevel => FollowerMaxLevelPerRarity[^1];
    public int MaxFollowerRarity => FollowerMaxLevelPerRarity.Length - 1;
    public int[] CitadelRarityLevel { get; private set; } = [0, 5, 15, 25, 35, 45];
    public int[] FollowerStandingLevels { get; private set; } = [-100, 0, 20, 40, 60, 80, 100];
    public int FollowerInitialStanding = 10;

    /// <summary>By the highest level that the prices apply to.</summary>
    public Dictionary<int, Dictionary<string, MultiplyValue>> FollowerLevelUpCostRequiredPerLevel
    {
        get;
        private set;
    } = new()
    {
        [5] = new() { ["Coin"] = new(25, true, 50), ["Food"] = new(5, true, 40) },
        [15] = new() { ["Coin"] = new(25, true, 50), ["Food"] = new(7.5f, true, 60) },
        [45] = new() { ["Coin"] = new(25, true, 50), ["Food"] = new(10, true, 80) },
        [50] = new()
        {
            ["Coin"] = new(25, true, 50),
            ["Food"] = new(10, true, 80),
            ["Crystal_Follower"] = new(5, false, 0),
        },
    };

    public Dictionary<RarityType, Dictionary<string, float>> FollowerEvolveCostPerRarity { get; private set; } = new()
    {
        [RarityType.Uncommon] = new() { ["Coin"] = 1000, ["Crystal_Follower"] = 1 },
        [RarityType.Rare] = new() { ["Coin"] = 2000, ["Crystal_Follower"] = 3 },
        [RarityType.Epic] = new() { ["Coin"] = 3000, ["Crystal_Follower"] = 6 },
        [RarityType.Legendary] = new() { ["Coin"] = 4000, ["Crystal_Follower"] = 10 },
        [RarityType.Mythic] = new() { ["Coin"] = 5000, ["Crystal_Follower"] = 15 },
    };

    public static int[] HarvesterFollowerHashes =>
        [ResourceCache.TypeHash["Farmer"], ResourceCache.TypeHash["Miner"], ResourceCache.TypeHash["Merchant"]];

    public static int GetFollowerRarityByLevel(int level) =>
        Math.Max(0, Array.FindIndex(Inst.FollowerMaxLevelPerRarity, max => max >= level));

    /// <summary>The player's band of standing with a character, or -1 below the lowest.</summary>
    public static int GetNPCStandingIndex(int standing) =>
        Array.FindLastIndex(Inst.FollowerStandingLevels, threshold => threshold <= standing);

    public ResourceChange[] GetFollowerLevelUpCost(BuildingResource follower, int targetLevel) =>
        GetFollowerLevelUpCost(follower.Level, targetLevel, follower.Type);

    public ResourceChange[] GetFollowerLevelUpCost(int startLevel, int targetLevel, string followerType)
    {
        var crystalHash = ResourceCache.GetFollowerCrystalResourceHash(followerType);
        var costs = new Dictionary<int, ChangeIntRemove>();
        for (var level = startLevel + 1; level <= targetLevel; level++)
        {
            var prices = PricesOfLevel(FollowerLevelUpCostRequiredPerLevel, level);
            ResourceUtility.AddCostToDictionary(costs, prices, crystalHash, 0, level, 0, 0, 0);
        }
        return [.. costs.Values];
    }

    public List<ResourceChange> GetFollowerEvolveCost(BuildingResource follower, RarityType targetRarity) =>
        GetFollowerEvolveCost(follower, (int)targetRarity);

    public List<ResourceChange> GetFollowerEvolveCost(BuildingResource follower, int targetRarity)
    {
        var crystalHash = ResourceCache.GetFollowerCrystalResourceHash(follower.Type);
        var costs = new List<ResourceChange>();
        for (var rarity = follower.CurrentRarity + 1; rarity <= targetRarity; rarity++)
        {
            var prices = FollowerEvolveCostPerRarity[(RarityType)rarity];
            ResourceUtility.AddOrConsolidateRange(
                costs, prices.ToCostResourceChanges(null, defaultEvolutionMaterialHash: crystalHash));
        }
        return costs;
    }

    public ResourceChange[] GetFollowerUpgradeCost(BuildingResource follower, int targetLevel, int targetRarity)
    {
        var costs = new List<ResourceChange>();
        ResourceUtility.AddOrConsolidateRange(costs, GetFollowerLevelUpCost(follower, targetLevel));
        ResourceUtility.AddOrConsolidateRange(costs, GetFollowerEvolveCost(follower, targetRarity));
        return [.. costs];
    }

    public static bool IsFollowerCrafter(int typeHash) => IsCrafter(ResourceCache.HashType[typeHash]);
    public static bool IsFollowerCrafter(BuildingResource follower) => IsFollowerCrafter(follower.Hash);
    public static bool IsFollowerTrader(int typeHash) => ResourceCache.HashType[typeHash] == "Seneschal";
    public static bool IsFollowerTrader(BuildingResource follower) => IsFollowerTrader(follower.Hash);
    public static bool IsFollowerShop(int typeHash) => ResourceCache.HashType[typeHash] == "Fae";
    public static bool IsFollowerShop(BuildingResource follower) => IsFollowerShop(follower.Hash);
    public static bool IsFollowerPurchaseTrader(int typeHash) => ResourceCache.HashType[typeHash] == "Fae";
    public static bool IsFollowerPurchaseTrader(BuildingResource follower) => IsFollowerPurchaseTrader(follower.Hash);
    public static bool IsFollowerHarvester(BuildingResource follower) =>
        HarvesterFollowerHashes.Contains(follower.Hash);
    public static bool IsFollowerDailyCollector(BuildingResource follower) => false;

    /// <summary>The prices of the first tier that reaches the level; beyond every tier, those of the last.</summary>
    static Dictionary<string, MultiplyValue> PricesOfLevel(
        Dictionary<int, Dictionary<string, MultiplyValue>> tiers, int level) =>
        tiers[tiers.Keys.FirstOrDefault(highestLevel => highestLevel >= level, tiers.Keys.Last())];

    static bool IsCrafter(string followerType) =>
        followerType is "Artisan" or "Runesmith" or "Hunter" or "Armorer" or "Mage" or "Locksmith" or "Stablemaster"
            or "Weaponsmith";
}
