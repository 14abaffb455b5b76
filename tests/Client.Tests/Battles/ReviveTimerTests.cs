using Ostrevan.Client.Tests.Core;

namespace Ostrevan.Client.Tests.Battles;

public sealed class ReviveTimerTests : IDisposable
{
    readonly TextBench bench = new TextBench().Load();

    public void Dispose() => bench.Dispose();

    [Fact]
    public void ItCountsToTheEndAndAnEarlierOneDoesNotHideTheNext()
    {
        var timer = new ReviveTimer();
        timer.Build().Awaken();
        timer.BeginShow(7.4f);
        bench.Assets.Frames(1);
        Assert.Equal((true, "Revive in 7 seconds"), (timer.Object.ActiveSelf, timer.Text));
        bench.Assets.Frames(20);
        timer.Hide();
        Assert.False(timer.Object.ActiveSelf);

        TimeManager.timeScale = 2;
        timer.BeginShow(9);
        bench.Assets.Frames(80);
        Assert.Equal((true, "Revive in 1 second"), (timer.Object.ActiveSelf, timer.Text));
        bench.Assets.Frames(12);
        Assert.False(timer.Object.ActiveSelf);
        timer.Object.Destroy();
    }
}
