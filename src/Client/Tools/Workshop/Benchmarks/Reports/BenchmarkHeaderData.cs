namespace Ostrevan.Client;

/// <summary>About a whole measurement.</summary>
public class BenchmarkHeaderData
{
    /// <summary>Seconds since the game began; the end as it was planned.</summary>
    public float StartTime;
    public float EndTime;
    public long StartEpochTime = Utc.GetDateMs();
    public long EndEpochTime;
    public float ActualTimeTaken;
    public float IntervalTime;
    public float TestTime;
    public long MemoryStart = GetCurrentMemoryUsage();
    public long MemoryEnd;
    public bool Succeeded = true;

    /// <summary>In bytes, without cleaning up.</summary>
    public static long GetCurrentMemoryUsage() => GC.GetTotalMemory(forceFullCollection: false);
}
