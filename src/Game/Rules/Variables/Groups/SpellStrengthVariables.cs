namespace Ostrevan;

public sealed partial class GameVariables
{
    /// <summary>How much a spell does in a hero's hands. One as heroes of that level usually have does what its formula says; what lags
    /// behind does less, and a better one more.</summary>
    public class SpellStrengthVariables
    {
        /// <summary>The level of a usual hero's spells, by the hero's own.</summary>
        public int[] UsualLevels { get; private set; } =
        [
            1, 1, 1, 2, 2, 3, 3, 4, 5, 5, 5, 5, 6, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15, 15, 15,
            15, 16, 18, 19, 20, 21, 22, 23, 24, 25, 25, 25, 25, 27, 28, 29, 30, 31, 33, 34, 35, 35, 35, 35, 35,
        ];

        /// <summary>Of a common spell at level 1.</summary>
        public float Weakest { get; private set; } = 0.73f;

        /// <summary>Of the best spell that a hero of this level can have.</summary>
        public float Strongest { get; private set; } = 1.13f;
        public float PerRarity { get; private set; } = 0.02f;

        /// <summary>Beginners feel less of it, the less the younger they are.</summary>
        public int FullFromHeroLevel { get; private set; } = 10;

        /// <summary>Nobody needs to raise a spell without a formula: it does all that it says from level 1 on, and then more.</summary>
        public float PerLevelWithoutFormula { get; private set; } = 0.008f;

        public int GetUsualLevel(int heroLevel) => UsualLevels[Math.Clamp(heroLevel, 1, UsualLevels.Length) - 1];

        /// <summary>In thousandths of what the formula says.</summary>
        /// <param name="heroLevel">0 for no hero.</param>
        public int GetAdditionalPower(int level, int rarity, int heroLevel, bool hasFormula)
        {
            if (heroLevel < 1) return 0;
            level = Math.Max(1, heroLevel < Inst.MaxHeroLevel ? Math.Min(level, heroLevel) : level);
            if (!hasFormula) return InThousandths(PerLevelWithoutFormula * (level - 1) + PerRarity * rarity);
            var usual = GetUsualLevel(heroLevel);
            var usualRarity = Inst.GetRarityForLevel(usual);
            var levels = level < usual ? -GetLoss(level, usual, usualRarity) : GetGain(level, usual, usualRarity, heroLevel);
            var share = Math.Min(1f, (float)heroLevel / FullFromHeroLevel);
            return InThousandths(share * share * (levels + PerRarity * (rarity - usualRarity)));
        }

        /// <summary>Whoever lags a little behind loses very little: with each level of the hero the usual spells get better, too.</summary>
        float GetLoss(int level, int usual, int usualRarity)
        {
            var missing = (float)(usual - level) / (usual - 1);
            return (1 - Weakest - PerRarity * usualRarity) * missing * MathF.Sqrt(missing);
        }

        float GetGain(int level, int usual, int usualRarity, int heroLevel)
        {
            var rarest = Inst.RarityLevelRequirement.Count(required => required <= heroLevel) - 1;
            return (Strongest - 1 - PerRarity * (rarest - usualRarity)) * (level - usual) / Math.Max(1, heroLevel - usual);
        }

        static int InThousandths(float share) => MathUtility.Round(1000 * share);
    }
}
