namespace Ostrevan.Client.Tests.Platform;

public sealed class AchievementTaskTests(ServerContentFixture fixture)
{
    /// <summary>Each can be earned. Neither earlier nor later: the game and the platform celebrate at the same moment.</summary>
    [Fact]
    public void AnAchievementIsEarnedWhenItsTaskIsDone()
    {
        fixture.Content.LoadTables();
        var tasks = TaskDataManager.Inst!.TaskTrackData!.Values.SelectMany(track => track).Select(entry => entry.Data!)
            .Where(task => task.IsPlatformAchievement).ToList();
        var achievements = TWAchievements.GetAchievements();
        Assert.Equal(achievements.Select(achievement => achievement.InGameId), tasks.Select(task => (int)task.AchievementId).Order());
        Assert.All(tasks, task =>
        {
            var achievement = achievements[(int)task.AchievementId];
            Assert.Equal((true, false), (achievement.DoesFulfilConditions(task.Amount), achievement.DoesFulfilConditions(task.Amount - 1)));
        });
    }
}
