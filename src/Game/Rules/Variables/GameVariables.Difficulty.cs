namespace Ostrevan;

public sealed partial class GameVariables
{
    const int LevelBeforeAdvanced = 50;

    public int BaseDifficultyCount = 3;
    public int AdvancedDifficultyCount = 10;
    public float[] BaseDifficultyHeroLevelModifier = [0.8f, 1, 1];
    public int[] BaseDifficultyEnemyLevelAdjustment = [0, 0, 4];

    /// <summary>In place of the two above, where a difficulty has any: the enemies' level for heroes of level 1, 2 and so on.</summary>
    public int[][] BaseDifficultyLevels = [];
    public int DungeonDifficultyLevelMultiplier { get; private set; } = 5;
    public int DifficultyNumberOffset => BaseDifficultyCount - 1;
    public int MaxDifficulties => BaseDifficultyCount + AdvancedDifficultyCount;
    public int DefaultDifficultyCompleted => BaseDifficultyCount - 1;

    public int MaxChallengeSlots = 3;
    public ChallengeLevelData[] ChallengeLevelDataBySlot =
        [new(0, 0.7f, 1, 5), new(0.7f, 0.9f, 10, 25), new(0.9f, 2, 30, 50)];

    public int HuntBattleCountToChestTierMod = -1;
    public int MaxHuntChoices = 2;
    public int HuntBattlesMin = 3;
    public int HuntBattlesMax = 5;

    /// <summary>The level of the enemies that a hero meets at a difficulty.</summary>
    public static int GetBattleDifficultyLevel(int difficulty, int heroLevel)
    {
        if (difficulty < 0) throw new ArgumentException("Difficulty must be greater or equal to 0");
        if (difficulty >= Inst.BaseDifficultyCount) return LevelBeforeAdvanced + GetBattleDifficultyLevelModifier(difficulty);

        var level = Inst.BaseDifficultyLevels.ElementAtOrDefault(difficulty) is { Length: > 0 } levels
            ? levels[Math.Clamp(heroLevel, 1, levels.Length) - 1]
            : (int)(Inst.BaseDifficultyHeroLevelModifier[difficulty] * heroLevel + Inst.BaseDifficultyEnemyLevelAdjustment[difficulty]);
        // Each of them stays easier than the next, and the last one easier than the first advanced difficulty.
        var stepsLeft = Inst.BaseDifficultyCount - difficulty;
        return Math.Clamp(level, 1, LevelBeforeAdvanced + Inst.DungeonDifficultyLevelMultiplier - stepsLeft);
    }

    public static int GetBattleDifficultyLevelModifier(int difficulty) =>
        Inst.DungeonDifficultyLevelMultiplier * Math.Max(0, difficulty + 1 - Inst.BaseDifficultyCount);

    /// <summary>A <see cref="BattleChallengeDifficulty"/> as a number.</summary>
    public static int GetBattleChallengeDifficulty(int heroGearScore, int enemyBattleScore)
    {
        // 80 against 100 is a little above 0.8 in single precision, and so counts as normal.
        var ratio = (float)enemyBattleScore / heroGearScore;
        if (ratio <= 0.8) return (int)BattleChallengeDifficulty.Easy;
        if (ratio >= 1.5f) return (int)BattleChallengeDifficulty.VeryHard;
        return (int)(ratio >= 1.2 ? BattleChallengeDifficulty.Hard : BattleChallengeDifficulty.Normal);
    }

    public static void GetChallengeBattleLevelRange(int slot, int heroLevel, out int minLevel, out int maxLevel)
    {
        if (slot < 0 || slot >= Inst.ChallengeLevelDataBySlot.Length)
            throw new ArgumentException($"Invalid Challenge Slot: {slot}");

        minLevel = Inst.ChallengeLevelDataBySlot[slot].GetMinLevel(heroLevel);
        maxLevel = Inst.ChallengeLevelDataBySlot[slot].GetMaxLevel(heroLevel);
    }
}
