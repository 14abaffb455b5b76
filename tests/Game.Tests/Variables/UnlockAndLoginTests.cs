using static Ostrevan.Game.Tests.Variables.Errors;

namespace Ostrevan.Game.Tests.Variables;

public class UnlockAndLoginTests
{
    static GameVariables Variables => GameVariables.Inst;

    [Theory]
    [InlineData(0, 0, 0, 1)]
    [InlineData(0, 6, 1, 0)]
    [InlineData(1, 0, 1, 1)]
    [InlineData(1, 1, 0, 2)] // the second week ends early
    [InlineData(1, 6, 0, 0)]
    public void LoginRewardsStartOverAfterTheLast(int week, int day, int expectedWeek, int expectedDay)
    {
        var recipes = new[] { "0_0", "0_1", "0_2", "0_3", "0_4", "0_5", "0_6", "1_0", "1_1" }
            .ToDictionary(name => "DailyLogin" + name, _ => new ResourceRecipe());
        Variables.DailyLogin.GetNextRewardDayIndexes(week, day, recipes, out var nextWeek, out var nextDay);
        Assert.Equal((expectedWeek, expectedDay), (nextWeek, nextDay));
    }

    [Fact]
    public void ALoginRewardIsACopy()
    {
        var gems = new ChangeIntAdd("Gem", 5);
        var recipes = new Dictionary<string, ResourceRecipe> { ["DailyLogin0_6"] = new() { Changes = [gems] } };
        var reward = Variables.DailyLogin.GetLoginReward(0, 6, recipes);
        Assert.NotSame(gems, reward);
        Assert.Equal("Gem 5", new[] { reward! }.InShort());
        Assert.Null(Variables.DailyLogin.GetLoginReward(1, 6, recipes));
    }

    [Theory]
    [InlineData(AccountFlag.LiveEventsUnlocked, 5)]
    [InlineData(AccountFlag.IsDeveloper, -1)]
    public void FeaturesUnlockAtALevel(AccountFlag flag, int level) =>
        Assert.Equal(level, Variables.Features.GetAccountFlagLevelUnlock(flag));

    [Fact]
    public void TourneysUnlockWithTheFlagThatTheyAskFor()
    {
        Assert.Equal(10, Variables.Features.GetTournamentLevelUnlock(PvPTourneyData.TourneyType.Open));
        Assert.Equal(14, Variables.Features.GetTournamentLevelUnlock(PvPTourneyData.TourneyType.Restricted));
        Assert.Equal(14, Variables.Features.GetTournamentLevelUnlock(PvPTourneyData.TourneyType.Elite));
        AssertError("Tourney Count missing unlock level",
            () => Variables.Features.GetTournamentLevelUnlock(PvPTourneyData.TourneyType.Count));
    }

    [Theory]
    [InlineData("tutorial_chest_inventory", true)]
    [InlineData("TUTORIAL_CHEST_INVENTORY", false)]
    [InlineData("tutorial_chest_gear", false)]
    public void TutorialChestsAreKnownByTheirRecipes(string recipe, bool expected)
    {
        var tutorial = new GameVariables.TutorialVariables();
        Assert.False(tutorial.IsTutorialChestRecipe(recipe));
        tutorial.BattleTriggeringTutorial[400001] = new(Tutorials.Id.Inventory, RarityType.Common, 1, false);
        Assert.Equal(expected, tutorial.IsTutorialChestRecipe(recipe));
    }
}
