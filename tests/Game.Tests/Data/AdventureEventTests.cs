using Ostrevan.Game.Tests.Accounts;

namespace Ostrevan.Game.Tests.Data;

[Collection(GameServicesCollection.Name)]
public sealed class AdventureEventTests : IDisposable
{
    readonly OwnTable<AdventureEventData> events = new(new AdventureEventDataManager(), """
        [
          { "Id": 12, "StartDate": 1000, "EndDate": 3000, "DifficultyNameIndex": [0, 2, 3],
            "DifficultyGearScores": [100, 200, 300], "DailyEventEnergy": 10, "MaxEventEnergy": 50 },
          { "Id": 14, "StartDate": 2000, "EndDate": 2500, "AdventureId": 7 },
          { "Id": 16, "StartDate": 4000, "EndDate": 5000, "AdventureId": 7 }
        ]
        """);

    public void Dispose() => events.Dispose();

    /// <summary>The running events, the latest of them and the next one.</summary>
    [Theory]
    [InlineData(999, "", null, 12)]
    [InlineData(1000, "12", 12, 14)]
    [InlineData(2000, "12 14", 14, 16)]
    [InlineData(2500, "12", 12, 16)]
    [InlineData(4500, "16", 16, null)]
    public void EventsRunForATime(long date, string active, int? latest, int? next)
    {
        Assert.Equal(active, string.Join(' ', AdventureEventDataManager.GetActiveAdventures(date).Select(e => e.Id)));
        Assert.Equal(latest, AdventureEventDataManager.GetLatestActiveAdventure(date)?.Id);
        Assert.Equal(next, AdventureEventDataManager.GetNextAdventure(date)?.Id);
    }

    [Fact]
    public void AnEventPlaysAMap()
    {
        Assert.Equal(12, AdventureEventDataManager.GetActiveEventFromAdventureId(12, 1000).Id);
        Assert.Equal(16, AdventureEventDataManager.GetActiveEventFromAdventureId(7, 4000).Id);
        Assert.Throws<KeyNotFoundException>(() => AdventureEventDataManager.GetActiveEventFromAdventureId(14, 2000));
        Assert.Throws<KeyNotFoundException>(() => AdventureEventDataManager.Get(13));
        Assert.False(AdventureEventDataManager.Get(12).IsEnergyBasedEvent);
    }

    [Theory]
    [InlineData(2, 1, 200)]
    [InlineData(1, 0, 100)]
    public void AnEventHasItsOwnDifficulties(int difficulty, int index, int gearScore)
    {
        Member member = new TestAccount { new TestResource("AdventureProgress", 1) { { "Difficulty", difficulty } } };
        var data = AdventureEventDataManager.Get(12).GetBattleDifficultyData(member.Adventures[0]);
        Assert.Equal(
            (BattleDifficultyMode.Override, index, gearScore), (data.Mode, data.Difficulty, data.OverrideGearScore));
    }
}
