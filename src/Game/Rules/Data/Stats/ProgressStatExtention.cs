namespace Ostrevan;

public static class ProgressStatExtention
{
    public const int STAT_ROUNDING_DECIMAL_PLACES = 2;
    public const StatCurveType DEFAULT_STAT_CURVE = StatCurveType.linear;

    public static Func<float, float> AsDelegate(this StatCurveType curve) => curve switch
    {
        StatCurveType.easeInQuad => EaseUtility.EaseInQuad,
        StatCurveType.easeOutQuad => EaseUtility.EaseOutQuad,
        StatCurveType.easeInOutQuad => EaseUtility.EaseInOutQuad,
        StatCurveType.easeInCubic => EaseUtility.EaseInCubic,
        StatCurveType.easeOutCubic => EaseUtility.EaseOutCubic,
        StatCurveType.easeInOutCubic => EaseUtility.EaseInOutCubic,
        StatCurveType.easeInQuart => EaseUtility.EaseInQuart,
        StatCurveType.easeOutQuart => EaseUtility.EaseOutQuart,
        StatCurveType.easeInOutQuart => EaseUtility.EaseInOutQuart,
        StatCurveType.easeInQuint => EaseUtility.EaseInQuint,
        StatCurveType.easeOutQuint => EaseUtility.EaseOutQuint,
        StatCurveType.easeInOutQuint => EaseUtility.EaseInOutQuint,
        StatCurveType.easeInSine => EaseUtility.EaseInSine,
        StatCurveType.easeOutSine => EaseUtility.EaseOutSine,
        StatCurveType.easeInOutSine => EaseUtility.EaseInOutSine,
        StatCurveType.easeInExpo => EaseUtility.EaseInExpo,
        StatCurveType.easeOutExpo => EaseUtility.EaseOutExpo,
        StatCurveType.easeInOutExpo => EaseUtility.EaseInOutExpo,
        StatCurveType.easeInCirc => EaseUtility.EaseInCirc,
        StatCurveType.easeOutCirc => EaseUtility.EaseOutCirc,
        StatCurveType.easeInOutCirc => EaseUtility.EaseInOutCirc,
        StatCurveType.linear => EaseUtility.Linear,
        _ => throw new NotSupportedException($"Unknown Stat curve type: {curve}"),
    };

    public static float Get(this StatCurveType curve, float normalisedValue) =>
        AsDelegate(curve == StatCurveType.none ? DEFAULT_STAT_CURVE : curve)(normalisedValue);

    public static int GetValue(this ProgressStatInt stat, float normalisedValue)
    {
        // The product is rounded to single precision before halves go to even.
        var progress = stat.Curve.Get(normalisedValue) * (stat.Max - stat.Min);
        return stat.Min + (int)Math.Round((double)progress);
    }

    public static float GetValue(this ProgressStatFloat stat, float normalisedValue) =>
        stat.Min + RoundStat((stat.Max - stat.Min) * stat.Curve.Get(normalisedValue));

    /// <summary>To two decimals, halves to even.</summary>
    internal static float RoundStat(float value) => (float)Math.Round((double)value, STAT_ROUNDING_DECIMAL_PLACES);
}
