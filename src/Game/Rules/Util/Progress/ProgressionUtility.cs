namespace Ostrevan;

/// <summary>Experience into levels and back.</summary>
public static class ProgressionUtility
{
    static GameVariables Variables => GameVariables.Inst;

    public static class Hero
    {
        public static int XpToLevel(long xp)
        {
            var level = 1;
            while (level < Variables.MaxHeroLevel)
            {
                var cost = Variables.HeroXPtoLevel(level + 1);
                if (xp < cost) break;
                xp -= cost;
                level++;
            }
            return level;
        }

        /// <summary>The cost of the step into the level.</summary>
        public static long GetXpForLevel(int level) => Variables.HeroXPtoLevel(ClampLevel(level));

        public static long LevelToTotalXp(int level) => Variables.GetTotalHeroXPToLevel(ClampLevel(level));

        /// <summary>The fraction of the way to the next level; 1 at the top level.</summary>
        public static float CurrentLevelProgress(long xp)
        {
            var level = XpToLevel(xp);
            return ClampLevel(level + 1) == level
                ? 1f
                : (float)(xp - LevelToTotalXp(level)) / GetXpForLevel(level + 1);
        }

        static int ClampLevel(int level) => MathUtility.Clamp(level, 1, Variables.MaxHeroLevel);
    }

    public static class Citadel
    {
        public static CitadelSkillGroup GetSkillGroupForLevelUp(int currentCitadelLevel) =>
            (CitadelSkillGroup)(currentCitadelLevel % (int)CitadelSkillGroup.Count);

        public static long GetTotalXpForLevel(int citadelLevel) =>
            citadelLevel < 1 ? 0 : Variables.GetTotalCitadelXPToLevel(citadelLevel);

        public static int GetLevelFromXP(long totalCitadelxp) => Variables.GetLevelFromCitadelXP(totalCitadelxp);

        public static float CurrentLevelProgress(int level, long xp)
        {
            var reached = GetTotalXpForLevel(level);
            return (float)(xp - reached) / (GetTotalXpForLevel(level + 1) - reached);
        }
    }
}
