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

    /// <summary>The same event, at another time.</summary>
    public LiveEventData Repeat(long id, long start, long end)
    {
        var repeated = (LiveEventData)MemberwiseClone();
        repeated.EventId = id;
        repeated.StartDate = start;
        repeated.EndDate = end;
        return repeated;
    }

    /// <summary>The element that most of the enemies have.</summary>
    public ElementType GetSecondaryElementFromBattleId()
    {
        var battle = DataManager<BattleData>.Get(BattleId)
            ?? throw new KeyNotFoundException($"Bad Battle Id {BattleId}!");
        var counts = new int[(int)ElementType.Count];
        foreach (var enemyId in battle.GetAllEnemyIds().Where(CharacterData.IsInEnemyCharacterIdRange))
        {
            var enemy = DataManager<CharacterData>.Get(enemyId)
                ?? throw new KeyNotFoundException($"Bad character Id {enemyId}!");
            if (enemy.ElementAffinity != ElementType.None) counts[(int)enemy.ElementAffinity]++;
        }
        var highest = counts.Max();
        return highest == 0 ? Element : (ElementType)Array.IndexOf(counts, highest);
    }

    public void GetEnemyLevelRange(int tier, int battlesWon, out int lowestLevel, out int bossLevel)
    {
        var battle = DataManager<BattleData>.Get(BattleId)
            ?? throw new KeyNotFoundException($"Could not get battle {BattleId}");
        var levels = battle.GetGearScoreForLiveEvent(this, tier, battlesWon).EnemyLevels!;
        (lowestLevel, bossLevel) = (levels[0], levels[^1]);
    }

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
