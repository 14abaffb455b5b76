using System.Diagnostics;

namespace Ostrevan.Client;

/// <summary>Tells long work when a frame has had enough of it.</summary>
sealed class TimeSlice
{
    const int StepsBetweenLooks = 5;
    const long EnoughMilliseconds = 11;

    readonly Stopwatch watch = Stopwatch.StartNew();

    public bool IsOver(int step) => step > 0 && step % StepsBetweenLooks == 0 && watch.ElapsedMilliseconds > EnoughMilliseconds;

    /// <summary>In the next frame.</summary>
    public void Restart() => watch.Restart();
}
