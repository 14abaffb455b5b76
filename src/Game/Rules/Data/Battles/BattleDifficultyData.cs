namespace Ostrevan;

/// <summary>How the difficulty of a battle is chosen: its own, scaled to the hero, or a gear score as given.</summary>
[BlobPack]
public class BattleDifficultyData
{
    [BlobPack] public BattleDifficultyMode Mode;
    [BlobPack] public int Difficulty = -1;

    /// <summary>The level that a scaled battle is scaled to.</summary>
    [BlobPack] public int PrimaryHeroLevel;
    [BlobPack] public int OverrideGearScore;

    public BattleDifficultyData()
    {
    }

    public BattleDifficultyData(
        BattleDifficultyMode mode, int difficulty, int primaryHeroLevel, int overriddenGearScore)
    {
        Mode = mode;
        Difficulty = difficulty;
        PrimaryHeroLevel = primaryHeroLevel;
        OverrideGearScore = overriddenGearScore;
    }

    public static BattleDifficultyData CreateOriginal(int difficulty) =>
        new(BattleDifficultyMode.Original, difficulty, 0, 0);

    public static BattleDifficultyData CreateScaled(int difficulty, int heroLevel) =>
        new(BattleDifficultyMode.Scaled, difficulty, heroLevel, 0);

    public static BattleDifficultyData CreateOverride(int gearScore, int difficultyIndex) =>
        new(BattleDifficultyMode.Override, difficultyIndex, 0, gearScore);

    public (int GearScore, GearScoreData Data) GetGearScoreForBattle(BattleRuleSetData ruleSetBattle) =>
        GetGearScore(ruleSetBattle.EnemyGearScoreByDifficulty, ruleSetBattle.GetEnemyGearScore);

    public (int GearScore, GearScoreData Data) GetGearScoreForBattle(BattleData battleData) =>
        GetGearScore(battleData.BattleScores, gearScore => gearScore);

    (int GearScore, GearScoreData Data) GetGearScore(int[]? battleScores, Func<int, int> adjust)
    {
        if (Mode == BattleDifficultyMode.Scaled)
        {
            var row = GearScoreDataManager.GetDataByDifficultyIndex(Difficulty, PrimaryHeroLevel);
            return (row.GearScoreMax, row);
        }
        var gearScore = Mode switch
        {
            BattleDifficultyMode.Original => battleScores![Difficulty],
            BattleDifficultyMode.Override => adjust(OverrideGearScore),
            _ => throw new InvalidOperationException($"Unhandled Battle difficulty mode {Mode}"),
        };
        return (gearScore, GearScoreDataManager.GetDataByBattleScore(gearScore));
    }
}
