namespace Ostrevan;

public class GearScoreDataManager : DataManager<GearScoreData>
{
    int _MaxLevel = -1;

    public static int MaxLevel
    {
        get
        {
            var table = (GearScoreDataManager)Instance;
            if (table._MaxLevel == -1)
                table._MaxLevel = table.AllData![^1].Level;
            return table._MaxLevel;
        }
    }

    public static void AddGearScore(string? gearScoreDataJson, string dataHash) =>
        Instance.AddData(gearScoreDataJson, dataHash);

    public static GearScoreData GetDataByBattleScore(int battleScore) =>
        Array.Find(Instance.AllData!, row => row.ContainsScore(battleScore))
        ?? throw new KeyNotFoundException($"No enemy gear score data for gear score: {battleScore}");

    public static GearScoreData GetDataByLevel(int level) =>
        Array.FindLast(Instance.AllData!, row => row.Level == level)
        ?? throw new KeyNotFoundException($"No enemy gear score data for level: {level}");

    public static GearScoreData GetDataByDifficultyIndex(int difficultyIndex, int heroLevel)
    {
        const int Normal = 1;
        var level = GetDataByLevel(GameVariables.GetBattleDifficultyLevel(difficultyIndex, heroLevel));
        return difficultyIndex == Normal ? level.CreateNormal() : level;
    }

    public static GearScoreData GetDataByDefenseTier(int tier) =>
        GetDataByLevel(GameVariables.Inst.KingdomDefenseBossLevelPerTier[tier]);

    public static int GetEnemyGearScore(int battleLevel) => GetDataByLevel(battleLevel).GearScoreMax;

    public static int GetEnemyGearScore(int difficultyIndex, int heroLevel) =>
        GetDataByDifficultyIndex(difficultyIndex, heroLevel).GearScoreMax;

    /// <summary>A row of its own, whose enemies grow with the battles that are won.</summary>
    public static GearScoreData BuildDataForLiveEventTier(LiveEventData eventData, int tier, int battlesWon)
    {
        var rules = GameVariables.Inst.LiveEvent;
        var increase = Math.Min(
            rules.StartingLevelIncreasePerBattlesWonMax,
            MathUtility.Round(rules.StartingLevelIncreasePerBattlesWon * battlesWon));
        var start = Math.Min(MaxLevel, rules.GetEventBattleTierLevel(tier) + increase);
        var levels = new int[rules.LiveEventEnemyCount[eventData.EventType]];
        for (var i = 0; i < levels.Length; i++)
            levels[i] = Math.Min(MaxLevel, start + MathUtility.Round(rules.EnemyLevelIncrease * i));
        var highest = levels.Append(start).Max();
        var row = GetDataByLevel(highest);
        return new GearScoreData
        {
            Level = highest, EnemyLevels = levels, GearScoreMin = row.GearScoreMin, GearScoreMax = row.GearScoreMax,
        };
    }
}
