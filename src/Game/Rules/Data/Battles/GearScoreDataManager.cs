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

    public static GearScoreData GetDataByDifficultyIndex(int difficultyIndex, int heroLevel) =>
        GetDataByLevel(GameVariables.GetBattleDifficultyLevel(difficultyIndex, heroLevel));

    public static int GetEnemyGearScore(int battleLevel) => GetDataByLevel(battleLevel).GearScoreMax;

    public static int GetEnemyGearScore(int difficultyIndex, int heroLevel) =>
        GetDataByDifficultyIndex(difficultyIndex, heroLevel).GearScoreMax;

    public static GearScoreData BuildDataForLiveEventTier(LiveEventData eventData, int tier, int battlesWon) =>
        throw new NotImplementedException();
}
