using System.Diagnostics;

namespace Ostrevan.Client.Tests.Server;

/// <summary>How long a test waits for something: a minute, and a minute of the game's own time as well, which a busy machine takes
/// longer to play.</summary>
sealed class Patience
{
    const int MinuteOfFrames = 60 * 60;
    static readonly TimeSpan minute = TimeSpan.FromMinutes(1);

    readonly Stopwatch watch = Stopwatch.StartNew();
    int frames;

    /// <summary>Asked once a frame.</summary>
    public bool IsOver() => ++frames > MinuteOfFrames && watch.Elapsed > minute;
}
