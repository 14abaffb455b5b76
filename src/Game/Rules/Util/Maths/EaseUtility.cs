namespace Ostrevan;

/// <summary>The curves that progress stats and screens name.</summary>
public sealed class EaseUtility : EaseCurves
{
    EaseUtility()
    {
    }

    public static float Linear(float value) => value;
}
