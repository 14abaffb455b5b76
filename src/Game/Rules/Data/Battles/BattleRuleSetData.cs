namespace Ostrevan;

/// <summary>The rules from which seasons, adventures and events make their battles.</summary>
[BlobPack]
public class BattleRuleSetData
{
    public enum EnemyCreationRules
    {
        Ordered = 0,
        Random = 1,
    }

    [BlobPack] public int[]? Enemies = [];
    [BlobPack] public EnemyCreationRules EnemyCreationRule;
    [BlobPack] public int BaseEnemyCount = -1;
    [BlobPack] public int MiniBossId;
    [BlobPack] public int BossId;
    [BlobPack] public float EnemyGearScorePercentageOffset;
    [BlobPack] public int[]? EnemyGearScoreByDifficulty = [];
    [BlobPack] public int EnvironmentId = -1;

    /// <summary>The numbers of kills that bring an altar.</summary>
    [BlobPack] public int[]? KillsForAltars = Constants.EMPTY_ARRAY_INT;
    [BlobPack] public BattleData.BattleMod[]? BattleModifiers = [];
    [BlobPack] public int DungeonId = -1;
    [BlobPack] public ChestType ChestType;
    [BlobPack] public string? ChestRecipe = "genericchest";
    [BlobPack] public string? BattleLuaScript = "Game/BattleGameSeasonOne.lua";

    public int GetEnemyGearScore(int baseGearScore) => throw new NotImplementedException();

    public int GetEnemyGearScoreByDifficulty(int difficultyIndex) =>
        EnemyGearScoreByDifficulty![Math.Clamp(difficultyIndex, 0, EnemyGearScoreByDifficulty.Length - 1)];

    /// <summary>A battle by these rules; it shares their arrays.</summary>
    public BattleData CreateBattleData() => throw new NotImplementedException();

    public static BattleRuleSetData CreateFromBattleData(BattleData battleData) => throw new NotImplementedException();
}
