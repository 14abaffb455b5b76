namespace Ostrevan;

public sealed partial class GameVariables
{
    public int GuardIncreaseInventorySlotsPerLevel { get; private set; } = 1;
    public int[] GuardIncreaseChestSlotCapByRarityLevel { get; private set; } = [0, 1, 2, 3, 4, 5];
    public int GuardCraftingLevelRequirement { get; private set; } = 50;
    public int GuardCraftingRarityRequirement { get; private set; } = 5;
    public int[] DragonIncreaseGoldCapByRarity { get; private set; } = [0, 10000, 20000, 30000, 40000, 50000];
    public int DragonIncreaseFoodCapPerLevel { get; private set; } = 100;
    public int DragonIncreaseOreCapPerLevel { get; private set; } = 50;
    public int[] BardBonusPvPTokensPerRarity { get; private set; } = [0, 1, 2, 3, 4, 5];

    /// <summary>The slots that the Guard adds to a vault with one craft.</summary>
    public static int GuardCraftingIncrementSize { get; set; } = 10;

    public static int GetFollowerCapIncrease(IIncreaseCapBuilding? building, ResourceCapType cap) =>
        building == null || building.Level == 0
            ? 0
            : Inst.GetFollowerCapIncrease(building.Hash, building.Level, building.CurrentRarity, cap);

    public int GetFollowerCapIncrease(int typeHash, int level, int rarityIndex, ResourceCapType cap)
    {
        var type = ResourceCache.HashType[typeHash];
        return (type, cap) switch
        {
            ("Seneschal", _) => level,
            ("Guard", ResourceCapType.Chest) => GuardIncreaseChestSlotCapByRarityLevel[rarityIndex],
            ("Guard", ResourceCapType.GearType or ResourceCapType.Minion or ResourceCapType.Spell) =>
                level * GuardIncreaseInventorySlotsPerLevel,
            ("Dragon", ResourceCapType.Coin) => DragonIncreaseGoldCapByRarity[rarityIndex],
            ("Dragon", ResourceCapType.Food) => level * DragonIncreaseFoodCapPerLevel,
            ("Dragon", ResourceCapType.Ore) => level * DragonIncreaseOreCapPerLevel,
            ("Bard", _) => BardBonusPvPTokensPerRarity[rarityIndex],
            _ => throw new NotSupportedException($"Follower '{type}' does have an associated cap ({cap})!"),
        };
    }

    /// <summary>Whether the Guard has learned to build shelves.</summary>
    public static bool CanBuildShelves(IBuilding guard) =>
        guard.Level >= Inst.GuardCraftingLevelRequirement && guard.CurrentRarity >= Inst.GuardCraftingRarityRequirement;

    /// <summary>Whether a vault can have so many more packs of them. The cap itself is never reached.</summary>
    public static bool HasRoomForShelves(int slots, int packs) =>
        slots + (long)packs * GuardCraftingIncrementSize < Inst.MaxInventorySlotCap;

    public static int GetGuardCraftingOreCost(int timesCrafted) => Math.Min(5000, 100 * timesCrafted + 500);

    public static int GetGuardCraftingOreCost(int timesCrafted, int timesToCraft) =>
        Enumerable.Range(timesCrafted, timesToCraft).Sum(GetGuardCraftingOreCost);

    public static int GetGuardCraftingCrystalCost(int timesCrafted) => timesCrafted < 10 ? 1 : 2;

    public static int GetGuardCraftingCrystalCost(int timesCrafted, int timesToCraft) =>
        Enumerable.Range(timesCrafted, timesToCraft).Sum(GetGuardCraftingCrystalCost);
}
