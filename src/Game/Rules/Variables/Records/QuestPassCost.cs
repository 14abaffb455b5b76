namespace Ostrevan;

public sealed partial class GameVariables
{
    /// <summary>What the passes that start from a date on cost.</summary>
    public class QuestPassCost(long startDate, int[] upgradeCost)
    {
        public long StartDate = startDate;

        /// <summary>The whole price of each paid pass, bought from the free one.</summary>
        public int[] UpgradeCost = upgradeCost;

        public int GetUpgradeCost(int currentType, int upgradedType, out int fullPrice) =>
            throw new NotImplementedException();
    }
}
