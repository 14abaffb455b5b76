namespace Ostrevan;

/// <summary>The arithmetic of every stat and damage formula.</summary>
public sealed class MathUtility : EaseCurves
{
    MathUtility()
    {
    }

    /// <summary>The lower bound wins when the bounds are reversed.</summary>
    public static int Clamp(int value, int min, int max) => Math.Max(min, Math.Min(max, value));

    /// <inheritdoc cref="Clamp(int, int, int)"/>
    public static float Clamp(float value, float min, float max) => Math.Max(min, Math.Min(max, value));

    public static int Wrap(int value, int min, int exclusiveMax)
    {
        if (min >= exclusiveMax) throw new ArgumentException("min must be less than exclusiveMax");
        var range = (long)exclusiveMax - min;
        var offset = ((long)value - min) % range;
        return (int)(min + (offset < 0 ? offset + range : offset));
    }

    public static float Lerp(float lowBound, float upperBound, float percentThrough)
    {
        var p = Clamp(percentThrough, 0f, 1f);
        return p * upperBound + (1f - p) * lowBound;
    }

    public static float Lerp(int lowBound, int upperBound, float percentThrough) =>
        Lerp((float)lowBound, upperBound, percentThrough);

    /// <summary>Halves round up, also below 0.</summary>
    public static int Round(float value)
    {
        var floor = MathF.Floor(value + 0.5f);
        return floor < 2147483648f ? (int)floor : int.MinValue;
    }

    public enum TweenEaseType
    {
        None = -1,
        easeInQuad, easeOutQuad, easeInOutQuad,
        easeInCubic, easeOutCubic, easeInOutCubic,
        easeInQuart, easeOutQuart, easeInOutQuart,
        easeInQuint, easeOutQuint, easeInOutQuint,
        easeInSine, easeOutSine, easeInOutSine,
        easeInExpo, easeOutExpo, easeInOutExpo,
        easeInCirc, easeOutCirc, easeInOutCirc,
        linear, spring,
        easeInBounce, easeOutBounce, easeInOutBounce,
        easeInBack, easeOutBack, easeInOutBack,
        easeInElastic, easeOutElastic, easeInOutElastic,
        punch,
    }

    /// <summary>The entry for <see cref="TweenEaseType.linear"/> is a bounce, and both sides count on it.</summary>
    static readonly EaseCurveDelegate?[] Curves =
    [
        EaseInQuad, EaseOutQuad, EaseInOutQuad,
        EaseInCubic, EaseOutCubic, EaseInOutCubic,
        EaseInQuart, EaseOutQuart, EaseInOutQuart,
        EaseInQuint, EaseOutQuint, EaseInOutQuint,
        EaseInSine, EaseOutSine, EaseInOutSine,
        EaseInExpo, EaseOutExpo, EaseInOutExpo,
        EaseInCirc, EaseOutCirc, EaseInOutCirc,
        EaseInBounce, null,
        EaseInBounce, EaseOutBounce, EaseInOutBounce,
        EaseInBack, EaseOutBack, EaseInOutBack,
        EaseInElastic, EaseOutElastic, EaseInOutElastic,
        null,
    ];

    public static EaseCurveDelegate? GetTweenFunction(TweenEaseType easeType) =>
        ((int)easeType).IsInRange(Curves) ? Curves[(int)easeType] : null;

    /// <summary>The value itself when the type names no curve.</summary>
    public static float ApplyTween(TweenEaseType easeType, float value) =>
        GetTweenFunction(easeType)?.Invoke(value) ?? value;

    // Unlike those of EaseUtility, these subtract the phase in single precision.

    public static float EaseInElastic(float v) => ElasticIn(v, SinceElasticPhase);
    public static float EaseOutElastic(float v) => ElasticOut(v, SinceElasticPhase);
    public static float EaseInOutElastic(float v) => ElasticInOut(v, SinceElasticPhase);

    static double SinceElasticPhase(float at) => at - 0.075f;
}
