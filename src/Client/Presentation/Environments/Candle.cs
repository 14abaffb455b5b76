using System.Numerics;

namespace Ostrevan.Client;

/// <summary>A flame, and the light it gives.</summary>
static class Candle
{
    public static void Place(SceneObject root, Vector3 place, float size)
    {
        if (Engine.Current.Figures.Find("Scenery/candle") is not { } template) return;
        var candle = template.Instantiate(root.Transform);
        candle.Transform.LocalPosition = place;
        candle.Transform.LocalScale = new Vector3(size);
        candle.BelongsToSet();
        var flame = Kit.Particles("Flame", new ParticleSystem
        {
            Loops = true, Prewarms = true, Rate = 22, StartLifetime = (0.35f, 0.55f), StartSpeed = (0.25f, 0.6f),
            StartSize = (0.3f, 0.42f), StartRotation = (-8, 8),
            Shape = ParticleShape.Cone(6, 0.02f), StartColor = new Color(1, 0.72f, 0.34f, 0.7f),
            SizeOverLifetime = new((0, 0.5f), (0.25f, 1), (1, 0.25f)),
            ColorOverLifetime = new ColorGradient((0, Color.White.WithAlpha(0.4f)), (0.2f, Color.White), (1, new Color(1, 0.35f, 0.2f, 0))),
        }, Kit.EffectMaterial("flame"));
        flame.Transform.LocalPosition = new Vector3(0, 1.7f, 0);
        flame.Add(new SceneObject("Light")
        {
            new Light { Color = new Color(1, 0.62f, 0.28f), Range = 9, Intensity = 0.8f, IsSet = true },
            new LightFlickerEffect { MinIntensity = 0.5f, Speed = 0.3f },
        });
        flame.Add(Kit.Particles("Halo", new ParticleSystem
        {
            Loops = true, Prewarms = true, Duration = 1, Rate = 5, StartLifetime = (0.5f, 0.9f), StartSpeed = 0, StartSize = (2.6f, 3.8f),
            StartColor = new Color(1, 0.58f, 0.22f, 0.13f),
            ColorOverLifetime = new ColorGradient((0, Color.White.WithAlpha(0)), (0.5f, Color.White), (1, Color.White.WithAlpha(0))),
        }, Kit.EffectMaterial("soft")));
        flame.Transform.SetParent(candle.Transform, keepWorldPlacement: false);
    }
}
