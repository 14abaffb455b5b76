using Tabletop;

namespace Ostrevan.Client.Tests.Server;

/// <summary>Somebody who has set the clock has to begin anew.</summary>
public sealed class SetClockTests(ServerContentFixture fixture)
{
    const float Minute = 60;

    [Theory]
    [InlineData(6, 1, 1, true)]
    [InlineData(-6, 1, 1, true)]
    [InlineData(4, 1, 1, false)]
    // The game lies open for a fortnight, and no clock runs exactly. Some look at it each day, some at the end.
    [InlineData(0.5, 14, 1, false)]
    [InlineData(0.5, 1, 14, false)]
    public async Task OnlyALeapIsToldOf(double seconds, int looks, int daysBetween, bool isTold)
    {
        using var clock = new LaterClock(TimeSpan.Zero);
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        game.WaitForHub();
        for (var look = 0; look < looks; look++)
        {
            Post(game, DeviceEventKind.FocusLost);
            for (var day = 0; day < daysBetween; day++)
            {
                clock.Lead += TimeSpan.FromSeconds(seconds);
                game.Engine.Frame(Minute);
            }
            Post(game, DeviceEventKind.FocusGained);
        }
        for (var frame = 0; frame < 30; frame++) game.Engine.Frame(game.FrameTime);
        Assert.Equal(isTold, MessageDialog.ShowingDialog);
    }

    static void Post(PlayedGame game, DeviceEventKind focus)
    {
        game.Engine.Devices.Post(new DeviceEvent(focus));
        game.Engine.Frame(0);
    }
}
