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
}
