namespace Ostrevan.Client;

/// <summary>Counts how smoothly a game runs, frame by frame in real time. What is smooth goes by the rate that the player has
/// chosen.</summary>
public sealed class PerformanceRecorder : VyrnBehaviour
{
    double previousTime;

    public float ElapsedTime { get; set; }
    public int ExcellentFrames { get; set; }
    public int GoodFrames { get; set; }
    public int CriticalFrames { get; set; }
    public int TotalFrames => ExcellentFrames + GoodFrames + CriticalFrames;

    /// <summary>Seconds a frame.</summary>
    public float AverageFrameRate => ElapsedTime / Math.Max(TotalFrames, 1);

    static (float Excellent, float Good) Limits => (SystemUtility.FrameRateState)UserPreferences.Settings.TargetFps switch
    {
        SystemUtility.FrameRateState.FPS_30 => (1 / 29f, 1 / 25f),
        SystemUtility.FrameRateState.FPS_120 => (1 / 115f, 1 / 60f),
        _ => (1 / 58f, 1 / 50f),
    };

    protected override void OnCreated()
    {
        base.OnCreated();
        previousTime = Engine.Clock.RealTime;
    }

    /// <summary>Paused time is not counted.</summary>
    public void EnablePerformanceRecorder(bool enable)
    {
        Enabled = enable;
        previousTime = Engine.Clock.RealTime;
    }

    public PerformanceStatsData GetCurrentData(bool resetData)
    {
        var data = new PerformanceStatsData
        {
            ElapsedTime = ElapsedTime, ExcellentFrames = ExcellentFrames, GoodFrames = GoodFrames, CriticalFrames = CriticalFrames,
        };
        if (resetData) ResetValues();
        return data;
    }

    public void ResetValues() => (ElapsedTime, ExcellentFrames, GoodFrames, CriticalFrames) = (0, 0, 0, 0);

    protected override void OnUpdate()
    {
        var seconds = (float)(Engine.Clock.RealTime - previousTime);
        previousTime = Engine.Clock.RealTime;
        ElapsedTime += seconds;
        var (excellent, good) = Limits;
        if (seconds <= excellent) ExcellentFrames++;
        else if (seconds <= good) GoodFrames++;
        else CriticalFrames++;
    }
}
