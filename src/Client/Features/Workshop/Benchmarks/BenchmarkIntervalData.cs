namespace Ostrevan.Client;

/// <summary>How the game ran for a while. The names of the fields are the columns of the report.</summary>
public class BenchmarkIntervalData
{
    public float IntervalTime;
    public int Frames;
    public float AvgFrameTime;
    public float MinFrameTime;
    public float MaxFrameTime;
    public float MedianFrameTime;
    public float RenderScale;
    public float AvgFPS;
    public float MinFPS;
    public float MaxFPS;
    public float MedianFPS;
    public List<string>? Errors;

    /// <param name="times">In seconds; they get sorted.</param>
    public void Measure(List<float> times)
    {
        times.Sort();
        (Frames, RenderScale) = (times.Count, RenderAfterTransparentPass.RenderScale);
        if (Frames == 0) return;
        (AvgFrameTime, MinFrameTime, MaxFrameTime, MedianFrameTime) = (times.Average(), times[0], times[^1], times[Frames / 2]);
        (AvgFPS, MinFPS, MaxFPS, MedianFPS) = (
            FrameTimeToFPS(AvgFrameTime), FrameTimeToFPS(MaxFrameTime), FrameTimeToFPS(MinFrameTime), FrameTimeToFPS(MedianFrameTime));
    }

    public static float FrameTimeToFPS(float frameTime) => frameTime == 0 ? 0 : 1 / frameTime;
}
