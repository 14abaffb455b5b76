namespace Ostrevan.Client;

/// <summary>About a whole measurement. The names of the fields are the columns of its report.</summary>
public class BenchmarkHeaderData
{
    public float StartTime;
    public float EndTime;
    public long StartEpochTime = Utc.GetDateMs();
    public long EndEpochTime;
    public float ActualTimeTaken;
    public float IntervalTime;
    public float TestTime;
    public long MemoryStart = GC.GetTotalMemory(forceFullCollection: false);
    public long MemoryEnd;
    public bool Succeeded = true;
}
