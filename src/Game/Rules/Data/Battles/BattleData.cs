namespace Ostrevan;

[BlobPack]
public partial class BattleData : IGameData
{
    public const int BASE_BATTLE_ID = 400000;
    public const int MAX_BASE_BATTLE_ID = 499999;

    public enum Type
    {
        Regular = 0,
        PvP = 1,
        PvPInterception = 2,
        Dungeon = 3,
        Single = 4,
        Skirmish = 5,
        Tutorial = 6,
        LiveEvent = 7,
        ChallengeSkirmish = 8,
        ChallengeDungeon = 9,
        Boss = 10,
        RuleSet = 11,
        Debug = 12,
        Count = 13,
    }

    /// <summary>Generated battles use -1.</summary>
    [BlobPack] public int Id;
    [BlobPack] public int[]? EnemyIds;
    [BlobPack] public int EnvironmentId;
    [BlobPack] public int BattleScore;

    /// <summary>The battle score by difficulty; it selects the levels of the enemies.</summary>
    [BlobPack] public int[]? BattleScores;
    [BlobPack] public int PlayerFacingLevel;

    /// <summary>An <see cref="EnemyDifficultyType"/>.</summary>
    [BlobPack] public int PlayerFacingDifficulty;
    [BlobPack] public bool Difficult;
    [BlobPack] public string? BattleLuaScript;
    [BlobPack] public Type BattleType;

    /// <summary>A character id, 0 for none.</summary>
    [BlobPack] public int MiniBossId;
    [BlobPack] public int BossId;
    [BlobPack] public string? ChestRecipe = "";
    [BlobPack] public bool CanPlayerRevive = true;

    public BattleData()
    {
    }

    public BattleData(BattleData otherData)
    {
        Id = otherData.Id;
        EnemyIds = [.. otherData.EnemyIds!];
        EnvironmentId = otherData.EnvironmentId;
        BattleScore = otherData.BattleScore;
        BattleScores = otherData.BattleScores?.ToArray();
        BattleLuaScript = otherData.BattleLuaScript;
        BattleType = otherData.BattleType;
        MiniBossId = otherData.MiniBossId;
        BossId = otherData.BossId;
        ChestRecipe = otherData.ChestRecipe;
        CanPlayerRevive = otherData.CanPlayerRevive;
    }

    /// <summary>A dungeon that ends with either a mini-boss or a boss.</summary>
    public bool IsMiniDungeon =>
        BattleType == Type.Dungeon && CharacterData.IsInEnemyCharacterIdRange(MiniBossId)
            != CharacterData.IsInEnemyCharacterIdRange(BossId);

    public static bool IsInBattleIdRange(int id) => id >= BASE_BATTLE_ID && id < MAX_BASE_BATTLE_ID;

    public int GetId() => Id;

    public int GetLastEnemyId() => BossId > 0 ? BossId : EnemyIds![^1];

    public int GetMainEnemyId()
    {
        if (BossId > 0)
            return BossId;
        if (MiniBossId > 0)
            return MiniBossId;
        return EnemyIds?.Length > 0 ? EnemyIds[0] : -1;
    }

    public int[] GetAllEnemyIds() =>
        [.. EnemyIds ?? [], .. MiniBossId != 0 ? [MiniBossId] : Constants.EMPTY_ARRAY_INT,
            .. BossId != 0 ? [BossId] : Constants.EMPTY_ARRAY_INT];

    public int GetBattleScore(int difficulty) =>
        BattleScores?.Length > 0 ? BattleScores[Math.Clamp(difficulty, 0, BattleScores.Length - 1)] : BattleScore;

    public GearScoreData GetGearScore(int difficulty) =>
        GearScoreDataManager.GetDataByBattleScore(GetBattleScore(difficulty));

    public GearScoreData GetGearScoreDataForBattle(int difficultyLevel, int heroLevel) =>
        difficultyLevel < 0
            ? GearScoreDataManager.GetDataByBattleScore(GetBattleScore(0))
            : GearScoreDataManager.GetDataByDifficultyIndex(difficultyLevel, heroLevel);

    public GearScoreData GetGearScoreForLiveEvent(LiveEventData eventData, int difficulty, int battlesWon) =>
        GearScoreDataManager.BuildDataForLiveEventTier(eventData, difficulty, battlesWon);
}
