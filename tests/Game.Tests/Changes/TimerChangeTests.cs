using Ostrevan.Game.Tests.Accounts;
using static Ostrevan.Game.Tests.Changes.ChangeHelpers;

namespace Ostrevan.Game.Tests.Changes;

public class TimerChangeTests
{
    readonly Member member = new TestAccount { new TestResource("Minion") };

    WrappedResource Minion => member.RootResource.ResourceFields[0];

    [Theory]
    [InlineData(3600, 0, 3600)]
    [InlineData(0, 0, 0)]
    [InlineData(-3600, -3600, -3600)]
    public void ATimerRunsFromNow(long length, long start, long end)
    {
        Read($"{{ChangeTimerObjectAdd,'',{length}}}").ApplyTo(Minion, member);
        AssertTimer(Date + start, Date + end);
    }

    [Fact]
    public void ATimerWithAnIdIsTakenAsItWasSent()
    {
        var sent = new ChangeTimerObjectAdd(600) { ResourceId = 5, Then = [new ChangeLongSet("EndDate", 7)] };
        sent.ApplyTo(Minion, member);
        AssertTimer(0, 7);
    }

    [Fact]
    public void ATimerIsRestarted()
    {
        new ChangeTimerObjectAdd(1) { ResourceId = 5 }.ApplyTo(Minion, member);
        var restart = (ChangeTimerSetDuration)Read("{ChangeTimerSetDuration,'Timer',600}");
        Assert.Null(restart.Clone().Then);
        Assert.True(restart.HoldsFor(Minion));

        restart.ApplyTo(Minion, member);

        AssertTimer(Date, Date + 600);
        Assert.Equal(5, restart.Path[0].Id);
    }

    [Fact]
    public void OnlyATimerCanBeRestarted()
    {
        var restart = new ChangeTimerSetDuration(600);
        Assert.False(restart.HoldsFor(Minion));
        Assert.Equal(
            "No timer resource!", Assert.Throws<InvalidOperationException>(() => restart.ApplyTo(Minion)).Message);
        Assert.Equal(
            "type must be Timer, got: Mail",
            Assert.Throws<FormatException>(() => Read("{ChangeTimerSetDuration,'Mail',600}")).Message);
    }

    void AssertTimer(long start, long end)
    {
        var timer = Assert.Single(Minion.ResourceFields);
        Assert.Equal((start, end), (timer.GetLong("StartDate", 0), timer.GetLong("EndDate", 0)));
    }
}
