namespace Ostrevan;

/// <summary>How smoothly a stretch of play ran.</summary>
[BlobPack]
public class PerformanceStatsData
{
    /// <summary>In seconds.</summary>
    [BlobPack] public float ElapsedTime;
    [BlobPack] public int ExcellentFrames;
    [BlobPack] public int GoodFrames;
    [BlobPack] public int CriticalFrames;

    public int GetTotalFrames() => ExcellentFrames + GoodFrames + CriticalFrames;

    /// <summary>The time of one frame; 0 without frames.</summary>
    public float GetAverageFrameRateTime() => GetTotalFrames() is var frames and not 0 ? ElapsedTime / frames : 0;
}
