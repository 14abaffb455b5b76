namespace Ostrevan;

public sealed partial class GameVariables
{
    /// <summary>Finds the daily login rewards among the recipes. Weeks and days count from 0.</summary>
    public class DailyLoginRewardsVariables
    {
        public string GetLoginRewardRecipeName(int week, int day) => $"DailyLogin{week}_{day}";

        public ResourceChange? GetLoginReward(int week, int day, IReadOnlyDictionary<string, ResourceRecipe> recipes) =>
            throw new NotImplementedException();

        public void GetNextRewardDayIndexes(
            int week, int day, IReadOnlyDictionary<string, ResourceRecipe> recipes, out int nextWeek,
            out int nextDay) =>
            throw new NotImplementedException();
    }
}
