using System.Diagnostics;

namespace Ostrevan.Client.Tests.Server;

/// <summary>How long a test waits for something: a minute of the game's own time, and a minute of the processor's. A busy machine takes
/// longer to give them, but who only waits uses neither.</summary>
sealed class Patience
{
    const int MinuteOfFrames = 60 * 60;
    static readonly TimeSpan longest = TimeSpan.FromMinutes(10);

    readonly TimeSpan end = Environment.CpuUsage.TotalTime + TimeSpan.FromMinutes(1);
    readonly Stopwatch watch = Stopwatch.StartNew();
    int frames;

    /// <summary>Asked once a frame.</summary>
    public bool IsOver() => ++frames > MinuteOfFrames && Environment.CpuUsage.TotalTime > end || watch.Elapsed > longest;
}
