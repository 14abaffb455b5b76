using System.Numerics;

namespace Ostrevan.Client;

/// <summary>A flame that flickers, and the light it gives.</summary>
sealed class Candle : Component
{
    readonly Light light = new() { Color = new Color(1, 0.62f, 0.28f), Range = 9, Intensity = 0.8f, IsSet = true };
    float phase;

    public static void Place(SceneObject root, Vector3 place, float size)
    {
        if (Engine.Current.Figures.Find("Scenery/candle") is not { } template) return;
        var candle = template.Instantiate(root.Transform);
        (candle.Transform.LocalPosition, candle.Transform.LocalScale) = (place, new Vector3(size));
        candle.BelongsToSet();
        var flicker = new Candle { phase = place.X };
        var flame = Kit.Particles("Flame", new ParticleSystem
        {
            Loops = true, Prewarms = true, Rate = 22, StartLifetime = (0.35f, 0.55f), StartSpeed = (0.25f, 0.6f),
            StartSize = (0.3f, 0.42f), StartRotation = (-8, 8),
            Shape = ParticleShape.Cone(6, 0.02f), StartColor = new Color(1, 0.72f, 0.34f, 0.7f),
            SizeOverLifetime = new((0, 0.5f), (0.25f, 1), (1, 0.25f)),
            ColorOverLifetime = new ColorGradient((0, Color.White.WithAlpha(0.4f)), (0.2f, Color.White), (1, new Color(1, 0.35f, 0.2f, 0))),
        }, Kit.EffectMaterial("flame"));
        flame.Transform.LocalPosition = new Vector3(0, 1.7f, 0);
        flame.Add(flicker.light);
        flame.Add(flicker);
        flame.Add(Kit.Particles("Halo", new ParticleSystem
        {
            Loops = true, Prewarms = true, Duration = 1, Rate = 5, StartLifetime = (0.5f, 0.9f), StartSpeed = 0, StartSize = (2.6f, 3.8f),
            StartColor = new Color(1, 0.58f, 0.22f, 0.13f),
            ColorOverLifetime = new ColorGradient((0, Color.White.WithAlpha(0)), (0.5f, Color.White), (1, Color.White.WithAlpha(0))),
        }, Kit.EffectMaterial("soft")));
        flame.Transform.SetParent(candle.Transform, keepWorldPlacement: false);
    }

    protected override void OnUpdate()
    {
        var time = (float)Engine.Clock.Time + phase;
        light.Intensity = 0.75f + 0.1f * MathF.Sin(time * 11) + 0.08f * MathF.Sin(time * 17.3f);
    }
}
