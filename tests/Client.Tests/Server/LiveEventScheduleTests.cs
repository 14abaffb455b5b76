using Ostrevan.Server.Events;

namespace Ostrevan.Client.Tests.Server;

public sealed class LiveEventScheduleTests(ServerContentFixture fixture)
{
    const long Day = 86400;

    [Fact]
    public void OneEventFollowsTheOther()
    {
        var schedule = new LiveEventSchedule(fixture.Content);
        var first = schedule.Events[0];
        Assert.Null(schedule.FindRunning(first.StartDate - 1));
        var running = first;
        for (var date = first.StartDate; date < first.StartDate + 100 * Day; date += Day / 2)
        {
            var next = schedule.FindRunning(date)!;
            Assert.InRange(date, next.StartDate, next.EndDate - 1);
            if (next.EventId != running.EventId) Assert.Equal((running.EventId + 1, running.EndDate), (next.EventId, next.StartDate));
            Assert.Equal(schedule.Events[(next.EventId - 1) % schedule.Events.Length].Name, next.Name);
            running = next;
        }
        Assert.True(running.EventId > 20);
    }

    /// <summary>Players see it while a fight loads, and after it.</summary>
    [Fact]
    public void ThePictureOfAnEventShowsWhereItIsFought() => Assert.All(new LiveEventSchedule(fixture.Content).Events, found =>
        Assert.Equal(DataManager<BattleData>.Get(found.BattleId)!.EnvironmentId, Places.FindIdOfView(found.DungeonBackgroundIndex)));
}
