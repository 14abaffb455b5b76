namespace Ostrevan;

public sealed partial class GameVariables
{
    /// <summary>The entry of every follower type that has none of its own.</summary>
    const string AnyFollower = "";

    public Dictionary<string, float> LocksmithBaseDropChances { get; private set; } =
        new() { [ResourceCache.LootTicketResourceName(BattleData.Type.Skirmish)] = 100 };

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

    public static WeightedData<RarityType>[] GetCraftingRarityChancesForFollower(string followerType, int level) =>
        throw new NotImplementedException();

    public static WeightedData<RarityType>[] GetCraftingRarityChances(int level) =>
        GetCraftingRarityChancesForFollower(AnyFollower, level);

    public static WeightedData<RarityType>[] GetCraftingRarityChances(BuildingResource follower) =>
        GetCraftingRarityChancesForFollower(follower.Type, follower.Level);

    /// <param name="weights">Changed in place.</param>
    public static WeightedData<RarityType>[] GetCraftingRarityChances(
        int level, float[] weights, int[] segmentMaxLevels, float[][] segmentAdjustments) =>
        throw new NotImplementedException();

    public static int GetMaxRarityForCrafting(string followerType, int level) => throw new NotImplementedException();

    public static void GetMinMaxRarityForCrafting(BuildingResource follower, out int minRarity, out int maxRarity) =>
        GetMinMaxRarityForCrafting(follower.Type, follower.Level, out minRarity, out maxRarity);

    public static void GetMinMaxRarityForCrafting(
        string followerType, int level, out int minRarity, out int maxRarity) =>
        throw new NotImplementedException();

    public static int GetFollowerRarityCap(IRarityCapBuilding building, int overrideRarity = -1) =>
        throw new NotImplementedException();

    public static int GetFollowerAmountCap(IAmountCapBuilding building, int overrideRarity = -1) =>
        throw new NotImplementedException();

    public static int GetFollowerCraftingResourceRarityTier(int typeHash) =>
        GetFollowerCraftingResourceRarityTier(ResourceCache.HashType[typeHash]);

    /// <summary>1 to 5 for the runes and scrolls that can be crafted, else -1.</summary>
    public static int GetFollowerCraftingResourceRarityTier(string resourceType) => throw new NotImplementedException();
}
