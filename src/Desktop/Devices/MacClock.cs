using System.Runtime.InteropServices;

namespace Ostrevan.Desktop.Devices;

static partial class MacClock
{
    /// <summary>The one that goes on while the computer sleeps.</summary>
    const int MonotonicRaw = 4;

    const int NanosecondsPerTick = 100;

    public static TimeSpan Uptime => TimeSpan.FromTicks((long)(clock_gettime_nsec_np(MonotonicRaw) / NanosecondsPerTick));

    [LibraryImport("libSystem.dylib")]
    private static partial ulong clock_gettime_nsec_np(int clock);
}
