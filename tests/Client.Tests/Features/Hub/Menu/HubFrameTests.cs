using System.Diagnostics;

namespace Ostrevan.Client.Tests.Features.Hub.Menu;

public sealed class HubFrameTests(ServerContentFixture fixture)
{
    const int Frames = 100;

    /// <summary>Milliseconds: several times what a frame takes, for machines that are busy and builds that are not optimised.</summary>
    const double LongestFrame = 10;

    [Fact]
    public void AnIdleHubLeavesNoGarbage()
    {
        using var hub = new HubBench(fixture);
        hub.Frames(2 * Frames);

        // The clock of a countdown may step in the middle of a round.
        var rounds = Enumerable.Range(0, 4).Select(_ => Measure(hub)).ToArray();

        Assert.Equal(0, rounds.Min(round => round.Bytes));
        Assert.True(rounds.Min(round => round.Milliseconds) < LongestFrame);
    }

    static (long Bytes, double Milliseconds) Measure(HubBench hub)
    {
        var (allocated, start) = (GC.GetAllocatedBytesForCurrentThread(), Stopwatch.GetTimestamp());
        hub.Frames(Frames, 1e-4f);
        return (GC.GetAllocatedBytesForCurrentThread() - allocated, Stopwatch.GetElapsedTime(start).TotalMilliseconds / Frames);
    }
}
