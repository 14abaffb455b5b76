using Tabletop;

namespace Ostrevan.Client.Tests.Server;

/// <summary>Somebody who has set the clock has to begin anew.</summary>
public sealed class SetClockTests(ServerContentFixture fixture)
{
    [Theory]
    [InlineData(6, 1, true)]
    [InlineData(-6, 1, true)]
    [InlineData(4, 1, false)]
    // The game lies open for a fortnight, and no clock runs exactly.
    [InlineData(0.5, 14, false)]
    public async Task OnlyALeapIsToldOf(double seconds, int looks, bool isTold)
    {
        using var clock = new LaterClock(TimeSpan.Zero);
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        game.WaitForHub();
        for (var look = 0; look < looks; look++)
        {
            clock.Lead += TimeSpan.FromSeconds(seconds);
            LookAwayAndBack(game);
        }
        for (var frame = 0; frame < 30; frame++) game.Engine.Frame(game.FrameTime);
        Assert.Equal(isTold, MessageDialog.ShowingDialog);
    }

    static void LookAwayAndBack(PlayedGame game)
    {
        foreach (var focus in new[] { DeviceEventKind.FocusLost, DeviceEventKind.FocusGained })
        {
            game.Engine.Devices.Post(new DeviceEvent(focus));
            game.Engine.Frame(0);
        }
    }
}
