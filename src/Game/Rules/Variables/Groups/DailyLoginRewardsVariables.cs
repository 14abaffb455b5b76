namespace Ostrevan;

public sealed partial class GameVariables
{
    /// <summary>Finds the daily login rewards among the recipes. Weeks and days count from 0.</summary>
    public class DailyLoginRewardsVariables
    {
        public string GetLoginRewardRecipeName(int week, int day) => $"DailyLogin{week}_{day}";

        public ResourceChange? GetLoginReward(int week, int day, IReadOnlyDictionary<string, ResourceRecipe> recipes) =>
            recipes.TryGetValue(GetLoginRewardRecipeName(week, day), out var recipe)
                ? recipe.CloneResourceChanges()[0]
                : null;

        /// <summary>After the last week with rewards the first one follows.</summary>
        public void GetNextRewardDayIndexes(
            int week, int day, IReadOnlyDictionary<string, ResourceRecipe> recipes, out int nextWeek, out int nextDay)
        {
            (nextWeek, nextDay) = day < 6 ? (week, day + 1) : (week + 1, 0);
            if (!recipes.ContainsKey(GetLoginRewardRecipeName(nextWeek, nextDay))) nextWeek = 0;
        }
    }
}
