namespace Tabletop;

public enum ParticleColorMode { Color = 0, Gradient = 1, TwoColors = 2, TwoGradients = 3, RandomColor = 4 }

/// <summary>A colour of particles: one, one between two, or what gradients say over time.</summary>
/// <param name="Max">The one colour, or the upper of two.</param>
/// <param name="GradientMax">The one gradient, or the upper of two.</param>
public record struct ParticleColor(
    ParticleColorMode Mode, Color Min, Color Max, ColorGradient? GradientMin = null, ColorGradient? GradientMax = null)
{
    public static readonly ParticleColor White = Color.White;

    public static implicit operator ParticleColor(Color color) => new(ParticleColorMode.Color, color, color);
    public static implicit operator ParticleColor(ColorGradient gradient) =>
        new(ParticleColorMode.Gradient, Color.White, Color.White, gradient, gradient);
    public static ParticleColor Between(Color min, Color max) => new(ParticleColorMode.TwoColors, min, max);

    /// <param name="time">0 to 1.</param>
    /// <param name="chance">The particle's own share between the two sides, 0 to 1.</param>
    public readonly Color At(float time, float chance) => Mode switch
    {
        ParticleColorMode.TwoColors => Color.Lerp(Min, Max, chance),
        ParticleColorMode.Gradient => GradientMax?.At(time) ?? Max,
        ParticleColorMode.TwoGradients => Color.Lerp(GradientMin?.At(time) ?? Min, GradientMax?.At(time) ?? Max, chance),
        ParticleColorMode.RandomColor => GradientMax?.At(chance) ?? Max,
        _ => Max,
    };
}

/// <summary>A number drawn anew for each particle, both ends included.</summary>
public readonly record struct Between(float Min, float Max)
{
    public static implicit operator Between(float value) => new(value, value);
    public static implicit operator Between((float Min, float Max) ends) => new(ends.Min, ends.Max);

    public float Draw() => Min == Max ? Min : Min + (Max - Min) * Random.Shared.NextSingle();
}
