namespace Ostrevan.Client;

public enum ColorType { SingleColor = 0, TwoColors = 1, Gradient = 2 }

/// <summary>Gives particles the colours of an element.</summary>
public sealed class SpellEffectElementColor : SpellEffectModifier
{
    /// <param name="AltColor">The other end, where particles have colours between two.</param>
    public sealed record ElementColors(Color Color, Color AltColor, ColorGradient? Gradient = null);

    internal static readonly ElementColors[] Palette =
        [.. new[] { Magic.Bone }.Concat(Magic.Elements).Select(magic => new ElementColors(magic.Color, magic.Bright))];

    public bool ApplyToStartColor { get; init; } = true;
    public ColorType StartColorType { get; init; }
    public bool ApplyToColorOverLifetime { get; init; } = true;
    public bool ApplyToColorBySpeed { get; init; } = true;

    /// <summary>First for no element, then for each.</summary>
    public ElementColors[] Colors { get; init; } = Palette;

    public override void ApplyModifiers(SOSpellEffectData spellEffectData) => SetElement(spellEffectData.PrimaryElement);

    public void SetElement(ElementType element)
    {
        if ((int)element + 1 is not (>= 0 and var place) || place >= Colors.Length)
        {
            Debug.Log($"Failed to find color data for element '{element}' in {Object.Name}");
            return;
        }
        var (color, other, gradient) = Colors[place];
        var isGradient = StartColorType == ColorType.Gradient;
        if (gradient != null)
            SetParticleSystemColour.ApplyGradient(ParticleSystems, gradient, isGradient, ApplyToColorOverLifetime, ApplyToColorBySpeed);
        if (isGradient) return;
        if (StartColorType == ColorType.TwoColors)
            SetParticleSystemColour.ApplyColor(ParticleSystems, color, other, false, ApplyToStartColor, ApplyToColorOverLifetime,
                ApplyToColorBySpeed);
        else
            SetParticleSystemColour.ApplyColor(
                ParticleSystems, color, keepUniqueAlphaValues: false, ApplyToStartColor, ApplyToColorOverLifetime, ApplyToColorBySpeed);
    }
}
