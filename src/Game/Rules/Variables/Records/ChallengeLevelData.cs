namespace Ostrevan;

public sealed partial class GameVariables
{
    /// <summary>The enemy levels that a challenge slot offers, as fractions of the hero's level with a floor.</summary>
    public class ChallengeLevelData(
        float lowerHeroLevelPercentage, float upperHeroLevelPercentage, int lowerMinLevel, int upperMinLevel)
    {
        public float LowerHeroLevelPercentage = lowerHeroLevelPercentage;
        public float UpperHeroLevelPercentage = upperHeroLevelPercentage;
        public int LowerMinLevel = lowerMinLevel;
        public int UpperMinLevel = upperMinLevel;

        /// <summary>In place of all above, where a slot has one: it is as hard as battles that players choose at this difficulty.</summary>
        public int? Difficulty;

        public int GetMinLevel(int heroLevel) => Difficulty is { } difficulty ? GetBattleDifficultyLevel(difficulty, heroLevel)
            : Math.Max(LowerMinLevel, MathUtility.Round(LowerHeroLevelPercentage * heroLevel));

        public int GetMaxLevel(int heroLevel) => Difficulty is { } difficulty ? GetBattleDifficultyLevel(difficulty, heroLevel)
            : Math.Max(UpperMinLevel, MathUtility.Round(UpperHeroLevelPercentage * heroLevel));
    }
}
