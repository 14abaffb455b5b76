namespace Ostrevan.Client;

/// <summary>What an element does to a weapon while it is carried.</summary>
static class WeaponLooks
{
    /// <summary>Sparks along the blade; none on a weapon without an element.</summary>
    public static WeaponMeshEffectObject Glimmer()
    {
        var sparks = new ParticleSystem
        {
            Loops = true, Rate = 44, StartLifetime = (0.5f, 0.9f), StartSpeed = (0.1f, 0.5f), StartSize = (0.12f, 0.34f),
            StartColor = Color.Clear,
            ColorOverLifetime = new ColorGradient((0, Color.White.WithAlpha(0)), (0.3f, Color.White), (1, Color.White.WithAlpha(0))),
        };
        var color = new SpellEffectElementColor
        {
            ParticleSystems = [sparks], StartColorType = ColorType.TwoColors, ApplyToColorOverLifetime = false, ApplyToColorBySpeed = false,
            Colors = [new(Color.Clear, Color.Clear), .. SpellEffectElementColor.Palette.Skip(1)],
        };
        var glimmer = new WeaponMeshEffectObject
        {
            AutoReturnToPool = false, Effects = [sparks], EffectsRequiringShape = [sparks], EffectsRequiringColor = [color],
        };
        var shown = Kit.Particles("Glimmer", sparks, Kit.EffectMaterial("soft"));
        shown.GetComponent<ParticleRenderer>()!.Nearer = 0.5f;
        shown.Add(glimmer);
        shown.Add(color);
        return glimmer;
    }
}
