namespace Tabletop;

/// <summary>The clocks of the running frame. Nothing here reads the wall clock: hosts and tests say how much time passes.</summary>
public sealed class Clock
{
    float scale = 1;

    /// <summary>How fast game time runs: 0 stands still, 8 is the fastest.</summary>
    public float Scale
    {
        get => scale;
        set => scale = Math.Clamp(value, 0, 8);
    }

    /// <summary>Number of the running frame; the first is 1.</summary>
    public int Frame { get; private set; }
    public double Time { get; private set; }
    public double RealTime { get; private set; }
    public float Delta { get; private set; }
    public float RealDelta { get; private set; }

    internal void Advance(float delta)
    {
        Frame++;
        RealDelta = delta;
        Delta = delta * scale;
        RealTime += RealDelta;
        Time += Delta;
    }
}
