namespace Ostrevan;

public sealed partial class GameVariables
{
    /// <summary>What the passes that start from a date on cost.</summary>
    public class QuestPassCost(long startDate, int[] upgradeCost)
    {
        public long StartDate = startDate;

        /// <summary>The whole price of each paid pass, bought from the free one.</summary>
        public int[] UpgradeCost = upgradeCost;

        /// <param name="fullPrice">The price from the free pass on, 0 when that is what has to be paid.</param>
        public int GetUpgradeCost(int currentType, int upgradedType, out int fullPrice)
        {
            fullPrice = 0;
            if (!(upgradedType - 1).IsInRange(UpgradeCost) || currentType >= upgradedType) return 0;

            var price = UpgradeCost[upgradedType - 1];
            if (currentType < 1) return price;
            fullPrice = price;
            return price - UpgradeCost[currentType - 1];
        }
    }
}
