namespace Ostrevan;

/// <summary>The arithmetic of every stat and damage formula.</summary>
public sealed partial class MathUtility : EaseCurves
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
}
