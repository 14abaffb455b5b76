/*
 * Checks how task ids are matched to bounty tiers and how goal contexts are told apart by their
 * names. Both work on plain text, so the order of the tier table, upper and lower case and the
 * place of a word in the name decide the result.
 */
using static Ostrevan.Game.Tests.Variables.Errors;

namespace Ostrevan.Game.Tests.Variables;

public class GoalTests
{
    static GameVariables Variables => GameVariables.Inst;

    [Theory]
    [InlineData("daily_silver_3", "daily_silver_3,daily_bronze_3,daily_gold_3")]
    [InlineData("gold_bronze", "gold_bronze,gold_silver,gold_gold")] // the first tier of the table counts
    [InlineData("daily_SILVER_3", "daily_SILVER_3")]
    public void TheSameTaskInOtherTiers(string taskId, string ids)
    {
        List<string> taskIds = [taskId];
        Variables.AddOtherTierTaskIds(taskId, taskIds);
        // The second call must add nothing, since ids already in the list are skipped.
        Variables.AddOtherTierTaskIds(taskId, taskIds);
        Assert.Equal(ids.Split(','), taskIds);
    }

    /// <summary>
    /// Silver stands before gold in the table, so gold_silver counts as silver. An id without a
    /// tier throws here, whereas AddOtherTierTaskIds leaves its list as it was.
    /// </summary>
    [Fact]
    public void BountyTiersAreCaseSensitive()
    {
        Assert.Equal("silver", GameVariables.GetBountyTierString("gold_silver"));
        AssertError("Can't find task rarity from task id", () => GameVariables.GetBountyTierString("daily_Gold"));
    }

    /// <summary>
    /// isLinear is expected from two methods that have to agree. My_Goal_ shows that the word does
    /// not count in the middle of a name.
    /// </summary>
    [Theory]
    [InlineData("goal_Seasons", true, false)]
    [InlineData("GOALS_Battle", false, true)]
    [InlineData("My_Goal_", false, false)]
    public void GoalContexts(string context, bool isLinear, bool isSecondSystem) =>
        Assert.Equal((isLinear, isLinear, isSecondSystem), (Variables.IsGoalContextLinear(context),
            Variables.IsLinearTaskTrack(context), Variables.IsGoalsContext(context)));
}
