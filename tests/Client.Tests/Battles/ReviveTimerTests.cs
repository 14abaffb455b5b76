using Ostrevan.Client.Tests.Presentation;
using Ostrevan.Server.Samples;

namespace Ostrevan.Client.Tests.Battles;

public sealed class ReviveTimerTests(ServerContentFixture fixture) : IDisposable
{
    readonly MenuBench bench = new(SampleAccounts.CreateMember(fixture.Content));

    public void Dispose() => bench.Dispose();

    [Fact]
    public void ItCountsToTheEndAndAnEarlierOneDoesNotHideTheNext()
    {
        var timer = new ReviveTimer();
        timer.Build().Awaken();
        timer.BeginShow(7.4f);
        bench.Frames(1);
        Assert.Equal((true, "Revive in 7 seconds"), (timer.Object.ActiveSelf, timer.Text));
        bench.Frames(20);
        timer.Hide();
        Assert.False(timer.Object.ActiveSelf);

        timer.BeginShow(9);
        bench.Frames(80);
        Assert.Equal((true, "Revive in 1 second"), (timer.Object.ActiveSelf, timer.Text));
        bench.Frames(12);
        Assert.False(timer.Object.ActiveSelf);
        timer.Object.Destroy();
    }
}
