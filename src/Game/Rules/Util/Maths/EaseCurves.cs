namespace Ostrevan;

/// <summary>Easing curves from 0 to 1, shared by <see cref="MathUtility"/> and <see cref="EaseUtility"/>.
/// Client and server must reach the same bits: precision, order and grouping are part of each formula.</summary>
public abstract class EaseCurves
{
    const double ElasticPeriod = 0.3f;
    const float Overshoot = 1.70158f;
    const float OvershootPlusOne = 2.70158f;
    const float WideOvershoot = 2.5949094f;
    const float WideOvershootPlusOne = 3.5949094f;

    public static float EaseInQuad(float v) => v * v + 0f;

    public static float EaseOutQuad(float v) => 0f - (v - 2f) * v;

    public static float EaseInOutQuad(float v)
    {
        var w = v + v;
        return w < 1f ? w * (w * 0.5f) + 0f : ((w - 1f) * ((w - 1f) - 2f) - 1f) * -0.5f + 0f;
    }

    public static float EaseInCubic(float v) => v * v * v + 0f;

    public static float EaseOutCubic(float v)
    {
        var t = v - 1f;
        return t * (t * t) + 1f + 0f;
    }

    public static float EaseInOutCubic(float v)
    {
        var w = v + v;
        var u = w - 2f;
        return w < 1f ? w * (w * (w * 0.5f)) + 0f : (u * (u * u) + 2f) * 0.5f + 0f;
    }

    public static float EaseInQuart(float v) => v * v * v * v + 0f;

    public static float EaseOutQuart(float v)
    {
        var t = v - 1f;
        return 0f - (t * (t * (t * t)) - 1f);
    }

    public static float EaseInOutQuart(float v)
    {
        var w = v + v;
        var u = w - 2f;
        return w < 1f ? w * (w * (w * (w * 0.5f))) + 0f : (u * (u * (u * u)) - 2f) * -0.5f + 0f;
    }

    public static float EaseInQuint(float v) => v * v * v * v * v + 0f;

    public static float EaseOutQuint(float v)
    {
        var t = v - 1f;
        return t * (t * (t * (t * t))) + 1f + 0f;
    }

    public static float EaseInOutQuint(float v)
    {
        var w = v + v;
        var u = w - 2f;
        return w < 1f ? w * (w * (w * (w * (w * 0.5f)))) + 0f : (u * (u * (u * (u * u))) + 2f) * 0.5f + 0f;
    }

    public static float EaseInSine(float v) => (float)(1 - Math.Cos(v * (Math.PI / 2)) + 0);

    public static float EaseOutSine(float v) => (float)(Math.Sin(v * (Math.PI / 2)) + 0);

    public static float EaseInOutSine(float v) => (float)((Math.Cos(v * Math.PI) - 1) * -0.5 + 0);

    public static float EaseInExpo(float v) => (float)(PowerOfTwo((v - 1f) * 10f) + 0);

    public static float EaseOutExpo(float v) => (float)(1 - PowerOfTwo(v * -10f) + 0);

    public static float EaseInOutExpo(float v)
    {
        var s = v + v - 1f;
        var power = s < 0f ? PowerOfTwo(s * 10f) : 2 - PowerOfTwo(s * -10f);
        return (float)(power * 0.5 + 0);
    }

    public static float EaseInCirc(float v) => (float)(0 - (Root(1f - v * v) - 1));

    public static float EaseOutCirc(float v)
    {
        var t = v - 1f;
        return (float)(Root(1f - t * t) + 0);
    }

    public static float EaseInOutCirc(float v)
    {
        var w = v + v;
        var u = w - 2f;
        return (float)(w < 1f ? (Root(1f - w * w) - 1) * -0.5 + 0 : (Root(1f - u * u) + 1) * 0.5 + 0);
    }

    public static float EaseInBounce(float v) => 1f - EaseOutBounce(1f - v) + 0f;

    public static float EaseOutBounce(float v)
    {
        if (v < 4f / 11f) return v * 7.5625f * v + 0f;
        if (v < 8f / 11f) return Bounce(v - 6f / 11f, 0.75f);
        return v < 10.0 / 11.0 ? Bounce(v - 9f / 11f, 0.9375f) : Bounce(v - 21f / 22f, 0.984375f);
    }

    public static float EaseInOutBounce(float v) =>
        v < 0.5f ? EaseInBounce(v + v) * 0.5f + 0f : EaseOutBounce(v + v - 1f) * 0.5f + 0.5f + 0f;

    public static float EaseInBack(float v) => v * v * (v * OvershootPlusOne - Overshoot) + 0f;

    public static float EaseOutBack(float v)
    {
        var t = v - 1f;
        return t * t * (t * OvershootPlusOne + Overshoot) + 1f + 0f;
    }

    public static float EaseInOutBack(float v)
    {
        var w = v + v;
        var u = w - 2f;
        return w < 1f
            ? w * w * (w * WideOvershootPlusOne - WideOvershoot) * 0.5f + 0f
            : (u * u * (u * WideOvershootPlusOne + WideOvershoot) + 2f) * 0.5f + 0f;
    }

    /// <param name="sincePhase">How far a point lies behind the phase, in the caller's precision.</param>
    protected static float ElasticIn(float v, Func<float, double> sincePhase)
    {
        if (v is 0f or 1f) return MathF.Abs(v);
        var t = v - 1f;
        return (float)(Swing(sincePhase(t), -Math.Tau) * PowerOfTwo(t * 10f)) + 0f;
    }

    /// <inheritdoc cref="ElasticIn"/>
    protected static float ElasticOut(float v, Func<float, double> sincePhase) =>
        v is 0f or 1f ? MathF.Abs(v) : (float)(Swing(sincePhase(v), Math.Tau) * PowerOfTwo(v * -10f) + 1 + 0);

    /// <inheritdoc cref="ElasticIn"/>
    protected static float ElasticInOut(float v, Func<float, double> sincePhase)
    {
        if (v is 0f or 1f) return MathF.Abs(v);
        var s = v + v - 1f;
        return s < 0f
            ? (float)(Swing(sincePhase(s), -Math.Tau) * PowerOfTwo(s * 10f) * 0.5 + 0)
            : (float)(Swing(sincePhase(s), Math.Tau) * PowerOfTwo(s * -10f) * 0.5 + 1 + 0);
    }

    static double Swing(double sincePhase, double turn) => Math.Sin(sincePhase * turn / ElasticPeriod);

    static double PowerOfTwo(float exponent) => Math.Pow(2, exponent);

    static double Root(float value) => Math.Sqrt(value);

    static float Bounce(float s, float height) => s * (s * 7.5625f) + height + 0f;
}
