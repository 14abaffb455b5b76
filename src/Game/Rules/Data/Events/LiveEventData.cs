namespace Ostrevan;

/// <summary>A running siege, dungeon or raid, as the server describes it.</summary>
[BlobPack]
public partial class LiveEventData
{
    /// <summary>What a battle may allow or forbid.</summary>
    public enum ConsumableType
    {
        PotionHealth = 0,
        EssenceIce = 1,
        EssencePoison = 2,
        EssenceFire = 3,
        EssenceLight = 4,
        EssenceDark = 5,
        Count = 6,
    }

    [BlobPack] public long EventId;
    [BlobPack] public long StartDate;
    [BlobPack] public long EndDate;
    [BlobPack] public LiveEventType EventType;
    [BlobPack] public ElementType Element;
    [BlobPack] public int BattleId;
    [BlobPack] public int DungeonBackgroundIndex;
    [BlobPack] public int StartingMaxEnergy;
    [BlobPack] public string? Name;
    [BlobPack] public string? MapLitterLocatorName;
    [BlobPack] public string? MapLitterFileBase;
    [BlobPack] public string? ShopCacheRecipeBase;
    [BlobPack] public LootReward[]? BattleLootRewards;
    [BlobPack] public BattleData.BattleMod[]? BattleMods;
    [BlobPack] public Rewards[]? RewardsPerTier;
    public string? LeaderboardRewardsRecipeBase;

    /// <summary>The element that most of the enemies have.</summary>
    public ElementType GetSecondaryElementFromBattleId() => throw new NotImplementedException();

    public void GetEnemyLevelRange(int tier, int battlesWon, out int lowestLevel, out int bossLevel) =>
        throw new NotImplementedException();

    [BlobPack]
    public struct Rewards
    {
        [BlobPack] public int[]? Scores;
        [BlobPack] public int[]? ChestTiers;

        /// <summary>No longer awarded, like the horns; both stay in the packed form.</summary>
        [BlobPack] public int[]? Medals;
        [BlobPack] public int[]? Horns;
        [BlobPack] public string[]? ChestRecipes;
    }

    [BlobPack]
    public struct LootReward
    {
        [BlobPack] public string? ResourceBase;
        [BlobPack] public string? Icon;

        /// <summary>The loot takes the element of the event.</summary>
        [BlobPack] public bool UseElement;
    }
}
