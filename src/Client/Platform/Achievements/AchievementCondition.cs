namespace Ostrevan.Client;

/// <summary>What a reported value must be like for an achievement.</summary>
/// <param name="ProgressStartValue">The value at which nothing is done yet.</param>
public readonly record struct AchievementCondition(AchievementCondition.Type Condition, int Threshold, int ProgressStartValue = 0)
{
    public enum Type
    {
        /// <summary>At most the threshold.</summary>
        Min,
        /// <summary>At least the threshold.</summary>
        Max,
        /// <summary>At least the threshold, as the sum of all reports.</summary>
        Sum,
        /// <summary>Anything above 0.</summary>
        Award,
    }

    public bool CheckCondition(int value) => Condition switch
    {
        Type.Min => value <= Threshold,
        Type.Max or Type.Sum => value >= Threshold,
        Type.Award => value > 0,
        _ => false,
    };

    /// <summary>In whole percent.</summary>
    public int GetCurrentProgress(int value)
    {
        if (Condition == Type.Award || ProgressStartValue == Threshold) return CheckCondition(value) ? 100 : 0;
        var done = Math.Clamp((float)unchecked(value - ProgressStartValue) / unchecked(Threshold - ProgressStartValue), 0, 1) * 100;
        return (int)MathF.Floor(Condition == Type.Min ? 100 - done : done);
    }
}
