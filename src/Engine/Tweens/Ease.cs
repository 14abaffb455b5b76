namespace Tabletop;

/// <summary>How a movement speeds up and slows down. The numbers stand in data.</summary>
public enum Ease
{
    QuadIn, QuadOut, QuadInOut, CubicIn, CubicOut, CubicInOut, QuartIn, QuartOut, QuartInOut, QuintIn, QuintOut, QuintInOut,
    SineIn, SineOut, SineInOut, ExpoIn, ExpoOut, ExpoInOut, CircIn, CircOut, CircInOut, Linear, Spring,
    BounceIn, BounceOut, BounceInOut, BackIn, BackOut, BackInOut, ElasticIn, ElasticOut, ElasticInOut, Punch,
}

public static class Eases
{
    /// <summary>Takes the share of time that has passed to the share of the way. Back, elastic, spring and punch go beyond
    /// both ends.</summary>
    public static float At(this Ease ease, float t)
    {
        if (t <= 0) return 0;
        if (t >= 1) return ease == Ease.Punch ? 0 : 1;
        if (ease == Ease.Linear) return t;
        if (ease == Ease.Spring) return 1 - MathF.Cos(t * MathF.PI * (0.4f + 5 * t * t)) * MathF.Pow(1 - t, 2.2f);
        if (ease == Ease.Punch) return MathF.Sin(t * 6 * MathF.PI) * MathF.Pow(2, -10 * t);

        var number = (int)ease < (int)Ease.Linear ? (int)ease : (int)ease - (int)Ease.BounceIn + 21;
        var family = number / 3;
        return (number % 3) switch
        {
            0 => In(family, t),
            1 => 1 - In(family, 1 - t),
            _ => t < 0.5f ? In(family, 2 * t) / 2 : 1 - In(family, 2 - 2 * t) / 2,
        };
    }

    static float In(int family, float t) => family switch
    {
        0 => t * t,
        1 => t * t * t,
        2 => t * t * t * t,
        3 => t * t * t * t * t,
        4 => 1 - MathF.Cos(t * MathF.PI / 2),
        5 => MathF.Pow(2, 10 * (t - 1)),
        6 => 1 - MathF.Sqrt(1 - t * t),
        7 => 1 - BounceOut(1 - t),
        8 => t * t * (2.70158f * t - 1.70158f),
        _ => -MathF.Pow(2, 10 * (t - 1)) * MathF.Sin((t - 1.075f) * 2 * MathF.PI / 0.3f),
    };

    static float BounceOut(float t)
    {
        const float steepness = 7.5625f, step = 1 / 2.75f;
        if (t < step) return steepness * t * t;
        var (middle, height) = t < 2 * step ? (1.5f, 0.75f) : t < 2.5f * step ? (2.25f, 0.9375f) : (2.625f, 0.984375f);
        t -= middle * step;
        return steepness * t * t + height;
    }
}
