/*
 * Pairs the name of a reward category with a start date.
 */
namespace Ostrevan;

public sealed partial class GameVariables
{
    public class QuestPassRewardCategoryName(long startDate, string categoryName)
    {
        public long StartDate = startDate;
        public string CategoryName = categoryName;
    }
}
