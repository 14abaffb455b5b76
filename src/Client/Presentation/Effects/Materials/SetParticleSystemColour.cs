namespace Ostrevan.Client;

/// <summary>Gives particle systems other colours.</summary>
public sealed class SetParticleSystemColour : VyrnBehaviour
{
    public List<ParticleSystem> ParticleSystems { get; init; } = [];

    public void SetColour(Color colour, bool keepUniqueAlphaValues, bool applyToStart = true, bool applyToOverLifetime = true,
        bool applyToBySpeed = true) =>
        ApplyColor(ParticleSystems, colour, keepUniqueAlphaValues, applyToStart, applyToOverLifetime, applyToBySpeed);

    public void SetStartColour(Color colour, bool keepUniqueAlphaValues) =>
        ApplyColor(ParticleSystems, colour, keepUniqueAlphaValues, applyToOverLifetime: false, applyToBySpeed: false);

    public void SetGradient(
        ColorGradient gradient, bool applyToStart = true, bool applyToOverLifetime = true, bool applyToBySpeed = true) =>
        ApplyGradient(ParticleSystems, gradient, applyToStart, applyToOverLifetime, applyToBySpeed);

    public void Play()
    {
        foreach (var system in ParticleSystems) system.Play();
    }

    /// <param name="canUpdateMode">Off, only colours of the same kind change.</param>
    public static void ApplyColor(IReadOnlyList<ParticleSystem>? particleSystems, Color colour, bool keepUniqueAlphaValues,
        bool applyToStart = true, bool applyToOverLifetime = true, bool applyToBySpeed = true, bool canUpdateMode = true) =>
        Apply(particleSystems, applyToStart, applyToOverLifetime, applyToBySpeed, setting =>
            ApplyColor(setting, colour, keepUniqueAlphaValues, canUpdateMode));

    /// <summary>Each particle has a colour between two.</summary>
    public static void ApplyColor(
        IReadOnlyList<ParticleSystem>? particleSystems, Color minColour, Color maxColour, bool keepUniqueAlphaValues,
        bool applyToStart = true, bool applyToOverLifetime = true, bool applyToBySpeed = true, bool canUpdateMode = true) =>
        Apply(particleSystems, applyToStart, applyToOverLifetime, applyToBySpeed,
            setting => ApplyColor(setting, minColour, maxColour, keepUniqueAlphaValues, canUpdateMode));

    public static void ApplyGradient(IReadOnlyList<ParticleSystem>? particleSystems, ColorGradient gradient,
        bool applyToStart = true, bool applyToOverLifetime = true, bool applyToBySpeed = true, bool canUpdateMode = true) =>
        Apply(particleSystems, applyToStart, applyToOverLifetime, applyToBySpeed, setting =>
            ApplyGradient(setting, gradient, canUpdateMode));

    public static ParticleColor ApplyColor(ParticleColor setting, Color colour, bool keepUniqueAlphaValues, bool canUpdateMode = true)
    {
        if (canUpdateMode) setting.Mode = ParticleColorMode.Color;
        return setting.Mode is ParticleColorMode.Color or ParticleColorMode.TwoColors
            ? SetBoth(setting, colour, colour, keepUniqueAlphaValues) : setting;
    }

    public static ParticleColor ApplyColor(ParticleColor setting, Color minColour, Color maxColour, bool keepUniqueAlphaValues,
        bool canUpdateMode = true)
    {
        if (canUpdateMode) setting.Mode = ParticleColorMode.TwoColors;
        return setting.Mode == ParticleColorMode.TwoColors ? SetBoth(setting, minColour, maxColour, keepUniqueAlphaValues) : setting;
    }

    public static ParticleColor ApplyGradient(ParticleColor setting, ColorGradient gradient, bool canUpdateMode = true)
    {
        if (canUpdateMode) setting.Mode = ParticleColorMode.Gradient;
        return setting.Mode is ParticleColorMode.Gradient or ParticleColorMode.TwoGradients
            ? setting with { GradientMin = gradient, GradientMax = gradient } : setting;
    }

    static ParticleColor SetBoth(ParticleColor setting, Color min, Color max, bool keepsAlpha) => setting with
    {
        Min = keepsAlpha ? min.WithAlpha(setting.Min.A) : min, Max = keepsAlpha ? max.WithAlpha(setting.Max.A) : max,
    };

    static void Apply(IReadOnlyList<ParticleSystem>? systems, bool toStart, bool toOverLifetime, bool toBySpeed,
        Func<ParticleColor, ParticleColor> change)
    {
        foreach (var system in systems ?? [])
        {
            if (!system.Exists()) continue;
            if (toStart) system.StartColor = change(system.StartColor);
            if (toOverLifetime) system.ColorOverLifetime = change(system.ColorOverLifetime ?? ParticleColor.White);
            if (toBySpeed) system.ColorBySpeed = change(system.ColorBySpeed ?? ParticleColor.White);
        }
    }
}
