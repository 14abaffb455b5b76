namespace Ostrevan.Client;

public static partial class SystemUtility
{
    const ulong NanosecondsPerSecondOfWaiting = 10_000_000;

    static double nextCleanUpTime;
    static TaskHandle cleanUp;

    /// <summary>Frees memory before something large is built. Does nothing while the last time is not long ago.</summary>
    /// <param name="useIncrementalGC">Works beside the running game instead of holding it up.</param>
    /// <param name="nextIncrementTimeAmount">Seconds until the next time; below 0 leaves it to the computer's memory.</param>
    public static TaskHandle CleanUpMemory(
        bool forceUpdate, bool useIncrementalGC, ulong incrementalNanoseconds, float nextIncrementTimeAmount) =>
        cleanUp = Engine.Current.Tasks.StartSingle(
            CleanUpMemoryAsync(forceUpdate, useIncrementalGC ? incrementalNanoseconds : 0, nextIncrementTimeAmount), cleanUp, SingleRule.Keep,
            TaskPhase.RealTime);

    public static float GetCleanUpIncrementAmount() => Device.Memory switch
    {
        > 8192 => 1200,
        > 4096 => 600,
        > 3072 => 300,
        > 2048 => 60,
        _ => 5,
    };

    static IEnumerator<Wait> CleanUpMemoryAsync(bool isForced, ulong nanoseconds, float secondsToNext)
    {
        var now = Engine.Current.Clock.RealTime;
        if (!isForced && now < nextCleanUpTime) yield break;
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: nanoseconds == 0);
        yield return Wait.Seconds(nanoseconds / NanosecondsPerSecondOfWaiting);
        nextCleanUpTime = now + (secondsToNext < 0 ? GetCleanUpIncrementAmount() : secondsToNext);
    }
}
