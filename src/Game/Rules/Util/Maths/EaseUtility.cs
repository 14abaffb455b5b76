namespace Ostrevan;

/// <summary>The curves that progress stats and screens name.</summary>
public sealed class EaseUtility : EaseCurves
{
    const double Period = 0.3f;
    const double Phase = 0.075f;

    EaseUtility()
    {
    }

    public static float Linear(float value) => value;

    public static float EaseInElastic(float v)
    {
        if (v is 0f or 1f) return MathF.Abs(v);
        var t = v - 1f;
        return (float)(Swing(t, -Math.Tau) * PowerOfTwo(t * 10f) + 0);
    }

    public static float EaseOutElastic(float v) =>
        v is 0f or 1f ? MathF.Abs(v) : (float)(Swing(v, Math.Tau) * PowerOfTwo(v * -10f) + 1 + 0);

    public static float EaseInOutElastic(float v)
    {
        if (v is 0f or 1f) return MathF.Abs(v);
        var s = v + v - 1f;
        return s < 0f
            ? (float)(Swing(s, -Math.Tau) * PowerOfTwo(s * 10f) * 0.5 + 0)
            : (float)(Swing(s, Math.Tau) * PowerOfTwo(s * -10f) * 0.5 + 1 + 0);
    }

    static double Swing(float at, double turn) => Math.Sin((at - Phase) * turn / Period);
}
