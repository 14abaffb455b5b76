namespace Ostrevan.Client;

/// <summary>How the game ran for a while.</summary>
public class BenchmarkIntervalData
{
    /// <summary>Else it goes from 0 to 1; desktop computers tell nobody.</summary>
    public const int UnknownBattery = -1;

    public float IntervalTime;
    public int Frames;
    public float AvgFrameTime;
    public float MinFrameTime;
    public float MaxFrameTime;
    public float MedianFrameTime;
    public float Battery;
    public float RenderScale;
    public ThermalReporterManager.ThermalState ThermalState = ThermalReporterManager.ThermalState.Unknown;
    public bool LowPowerMode;
    public float AvgFPS;
    public float MinFPS;
    public float MaxFPS;
    public float MedianFPS;
    public List<string>? Errors;

    /// <param name="times">In seconds; they get sorted. Without any, the average is no number.</param>
    public void Measure(List<float> times, float seconds)
    {
        Frames = times.Count;
        IntervalTime = seconds;
        AvgFrameTime = times.Aggregate(0f, (sum, time) => sum + time) / Frames;
        times.Sort();
        (MinFrameTime, MaxFrameTime, MedianFrameTime) =
            Frames == 0 ? (float.MaxValue, float.MinValue, 0) : (times[0], times[^1], times[Frames / 2]);
        Battery = UnknownBattery;
        RenderScale = RenderAfterTransparentPass.RenderScale;
        (ThermalState, LowPowerMode) = (
            ThermalReporterManager.GetCurrentThermalState(), ThermalReporterManager.GetCurrentLowPoweredMode());
    }

    public void ConvertFrameTimeToFPS() => (AvgFPS, MinFPS, MaxFPS, MedianFPS) = (
        FrameTimeToFPS(AvgFrameTime), FrameTimeToFPS(MaxFrameTime), FrameTimeToFPS(MinFrameTime), FrameTimeToFPS(MedianFrameTime));

    public static float FrameTimeToFPS(float frameTime) => frameTime == 0 ? 0 : 1 / frameTime;
}
