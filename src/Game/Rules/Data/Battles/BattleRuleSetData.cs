using Newtonsoft.Json;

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

    /// <inheritdoc cref="BattleData.StoryStrengths"/>
    public Dictionary<int, EnemyStrength> StoryStrengths = [];

    /// <inheritdoc cref="BattleData.MatchedStrength"/>
    public EnemyStrength? MatchedStrength;

    /// <summary>See <see cref="MeasuredScores.Stops"/>.</summary>
    [JsonIgnore] public SortedList<int, int>[]? Worth;

    /// <summary>The common ones; bosses have their places after them. Nobody comes twice before all who are listed have come.</summary>
    public int[] DrawEnemies(RNGoddess random)
    {
        if (Enemies is not { Length: > 0 } known) return [];
        var count = BaseEnemyCount < 0 ? known.Length : BaseEnemyCount;
        if (EnemyCreationRule == EnemyCreationRules.Random) known = [.. known.OrderBy(_ => random.rand())];
        return [.. Enumerable.Range(0, count).Select(i => known[i % known.Length])];
    }

    public int GetEnemyGearScore(int baseGearScore) =>
        baseGearScore + (int)MathF.Round(EnemyGearScorePercentageOffset / 100 * baseGearScore);

    public int GetEnemyGearScoreByDifficulty(int difficultyIndex) =>
        EnemyGearScoreByDifficulty![Math.Clamp(difficultyIndex, 0, EnemyGearScoreByDifficulty.Length - 1)];

    /// <summary>A battle by these rules; it shares their arrays.</summary>
    public BattleData CreateBattleData() => new()
    {
        Id = -1,
        EnemyIds = Enemies,
        EnvironmentId = EnvironmentId,
        BattleScores = EnemyGearScoreByDifficulty,
        BattleLuaScript = BattleLuaScript,
        BattleType = ChestType switch
        {
            ChestType.Dungeon => BattleData.Type.Dungeon,
            ChestType.Skirmish => BattleData.Type.Skirmish,
            _ => BattleData.Type.Regular,
        },
        MiniBossId = MiniBossId,
        BossId = BossId,
        ChestRecipe = ChestRecipe,
        StoryStrengths = StoryStrengths,
        MatchedStrength = MatchedStrength,
    };

    /// <summary>The battle as it is fought on a map: nobody is drawn by lot there, also where a season has its dungeon.</summary>
    public BattleData CreateMapBattle()
    {
        var battle = CreateBattleData();
        battle.BattleType = BattleData.Type.RuleSet;
        return battle;
    }

    /// <inheritdoc cref="CreateBattleData"/>
    public static BattleRuleSetData CreateFromBattleData(BattleData battleData)
    {
        var isDungeon = battleData.BattleType == BattleData.Type.Dungeon;
        return new BattleRuleSetData
        {
            Enemies = battleData.EnemyIds,
            EnemyCreationRule = isDungeon ? EnemyCreationRules.Random : EnemyCreationRules.Ordered,
            BaseEnemyCount = 1,
            MiniBossId = battleData.MiniBossId,
            BossId = battleData.BossId,
            EnemyGearScoreByDifficulty = battleData.BattleScores,
            EnvironmentId = battleData.EnvironmentId,
            KillsForAltars = isDungeon ? [1, 2] : Constants.EMPTY_ARRAY_INT,
            ChestRecipe = battleData.ChestRecipe,
            BattleLuaScript = battleData.BattleLuaScript,
        };
    }
}
