namespace Ostrevan.Game.Tests.Util;

public class DeveloperRecordTests
{
    [Fact]
    public void TemplatesAreReadWithTheirPairs()
    {
        const string Json = """
            {"Rich": {
              "HeroLevel": 5,
              "BaseResources": [{"Item1": "Coin", "Item2": 7}],
              "QuestProgress": {"Item1": 1, "Item2": 2, "Item3": 3}
            }}
            """;
        var template = AccountUtility.ConvertJsonToAccountTemplateDictionary(Json)!["Rich"];
        Assert.Equal((5, null), (template.HeroLevel, template.VIPLevel));
        Assert.Equal([("Coin", 7)], template.BaseResources!);
        Assert.Equal((1, 2, 3), template.QuestProgress);
    }

    [Fact]
    public void TemplatesOfferWhatPlayersWouldSee()
    {
        var choices = new AccountUtility.AccountChangerDataUtility();
        Assert.Equal("SocialTabUnlocked", choices.AccountFlagOptions![0]);
        Assert.DoesNotContain("FirstPurchase", choices.AccountFlagOptions);
        Assert.Equal(["LootTicketSkirmish", "LootTicketDungeon", "ChestKey0"], choices.AccountResources![8..11]);
        Assert.Equal("ChestKey4", choices.AccountResources[^1]);
        Assert.Equal("VIP Level 0", choices.VIPExperienceOptions![0]);
    }

    [Fact]
    public void FramesHaveAnAverageTime()
    {
        Assert.Equal(0, new PerformanceStatsData { ElapsedTime = 2 }.GetAverageFrameRateTime());
        var stats = new PerformanceStatsData
        {
            ElapsedTime = 2, ExcellentFrames = 50, GoodFrames = 30, CriticalFrames = 20,
        };
        Assert.Equal(0.02f, stats.GetAverageFrameRateTime());
    }
}
