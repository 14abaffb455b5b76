namespace Ostrevan;

/// <summary>An amount that fills several maxima one after the other. Copies share the array of maxima.</summary>
[BlobPack]
public struct ProgressMaxValue
{
    [BlobPack] public int Current;

    /// <summary>Whether the amount may grow past the total.</summary>
    [BlobPack] public bool Uncapped;
    [BlobPack] public int[]? MaxValues;

    public readonly int TotalMax => MaxValues?.Sum() ?? 0;

    /// <summary>The number of segments that are full, with the filled part of the next.</summary>
    public readonly float Value
    {
        get
        {
            var rest = Current;
            for (var i = 0; i < MaxValues?.Length; i++)
            {
                if (rest < MaxValues[i])
                    return i + Math.Max(0, (float)rest / MaxValues[i]);
                rest -= MaxValues[i];
            }
            return MaxValues?.Length ?? 0;
        }
    }

    /// <summary>The maximum of the segment that the amount falls in.</summary>
    public readonly int CurrentMax
    {
        get
        {
            var rest = Current;
            foreach (var max in MaxValues!)
            {
                if (max >= rest)
                    return max;
                rest -= max;
            }
            return MaxValues[^1];
        }
    }

    public void Init(int startValue, bool currentMatchesMax, bool uncapped, params int[]? maxValues)
    {
        Current = currentMatchesMax ? startValue : 0;
        MaxValues = maxValues is { Length: > 0 } ? maxValues : [startValue];
        Uncapped = uncapped;
    }

    public readonly void SetMax(int newMax) => MaxValues![^1] = newMax;

    public static ProgressMaxValue operator +(ProgressMaxValue a, int b) => a.WithCurrent(a.Current + b);

    public static ProgressMaxValue operator -(ProgressMaxValue a, int b)
    {
        a.Current -= b;
        return a;
    }

    public static ProgressMaxValue operator *(ProgressMaxValue a, float f) => a.WithCurrent((int)(a.Current * f));

    readonly ProgressMaxValue WithCurrent(int current)
    {
        var result = this;
        result.Current = Uncapped ? current : Math.Min(current, TotalMax);
        if (Uncapped)
            SetMax(Math.Max(MaxValues![^1], current));
        return result;
    }
}
