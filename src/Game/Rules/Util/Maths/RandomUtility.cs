namespace Ostrevan;

public static class RandomUtility
{
    public enum WeightType
    {
        None,
        CubicBell, CubicBellLower, CubicBellUpper,
        QuadBell, QuadBellLower, QuadBellUpper,
        QuintBell, QuintBellLower, QuintBellUpper,
        Count,
    }

    /// <summary>Bends a value from 0 to 1 towards one end or, for the bells, towards the middle.</summary>
    public static float WeightValue(float value, WeightType weightType)
    {
        var v = MathUtility.Clamp(value, 0f, 1f);
        var isLowHalf = v < 0.5f;
        return weightType switch
        {
            WeightType.CubicBellLower => EaseCurves.EaseInCubic(v),
            WeightType.CubicBellUpper => EaseCurves.EaseOutCubic(v),
            WeightType.CubicBell => isLowHalf ? EaseCurves.EaseOutCubic(v) : EaseCurves.EaseInCubic(v),
            WeightType.QuadBellLower => EaseCurves.EaseInQuad(v),
            WeightType.QuadBellUpper => EaseCurves.EaseOutQuad(v),
            WeightType.QuadBell => isLowHalf ? EaseCurves.EaseOutQuad(v) : EaseCurves.EaseInQuad(v),
            WeightType.QuintBellLower => EaseCurves.EaseInQuint(v),
            WeightType.QuintBellUpper => EaseCurves.EaseOutQuint(v),
            WeightType.QuintBell => isLowHalf ? EaseCurves.EaseOutQuint(v) : EaseCurves.EaseInQuint(v),
            _ => v,
        };
    }
}
