namespace Ostrevan.Client.Tests.Features.Hub.Menu;

public sealed class HubFrameTests(ServerContentFixture fixture)
{
    [Fact]
    public void AnIdleHubLeavesNoGarbage()
    {
        using var hub = new HubBench(fixture);
        hub.Frames(200);

        Assert.Equal(0, Garbage.Of(() => hub.Frames(100, 1e-4f)));
    }
}
