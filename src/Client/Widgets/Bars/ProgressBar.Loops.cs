namespace Ostrevan.Client;

// A value may go through several rounds of different lengths, such as the charges of a spell.
public partial class ProgressBar
{
    float maxLoopedValue;

    public int[]? MaxLoopValues { get; private set; }

    /// <summary>The length of all rounds together.</summary>
    public float MaxLoopedValue => maxLoopedValue > 0 ? maxLoopedValue : maxLoopedValue = MaxLoopValues?.Sum() ?? MaxValue;

    /// <summary>How many rounds the target completes. A round that is just full counts, though the bar still shows it full.</summary>
    public int CurrentChargeCount
    {
        get
        {
            if (MaxLoopValues == null) return MaxValue > 0 ? (int)MathF.Round(TargetValue / MaxValue) : 0;
            var (count, rest) = (0, TargetValue);
            foreach (var length in MaxLoopValues)
            {
                if (rest < length) break;
                rest -= length;
                count++;
            }
            return count;
        }
    }

    /// <summary>The value within the round that it has reached.</summary>
    /// <param name="loopCount">Shows how many rounds are over.</param>
    public virtual float GetLoopedValue(float total, out float loopMaximum, Label? loopCount = null)
    {
        loopMaximum = MaxValue;
        if (MaxLoopValues is not { Length: > 1 } loops) return total;
        var (count, rest) = (0, Math.Min(total, MaxLoopedValue));
        while (count < loops.Length - 1 && rest > loops[count]) rest -= loops[count++];
        loopMaximum = loops[count];
        if (loopCount.Exists()) loopCount.Text = LocalizationManager.Localize(count);
        return rest;
    }
}
