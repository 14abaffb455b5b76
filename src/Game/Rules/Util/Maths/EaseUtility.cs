namespace Ostrevan;

/// <summary>The curves that progress stats and screens name.</summary>
public sealed class EaseUtility : EaseCurves
{
    const double ElasticPhase = 0.075f;

    EaseUtility()
    {
    }

    public static float Linear(float value) => value;

    public static float EaseInElastic(float v) => ElasticIn(v, SinceElasticPhase);
    public static float EaseOutElastic(float v) => ElasticOut(v, SinceElasticPhase);
    public static float EaseInOutElastic(float v) => ElasticInOut(v, SinceElasticPhase);

    static double SinceElasticPhase(float at) => at - ElasticPhase;
}
