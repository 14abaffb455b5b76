using System.Numerics;

namespace Ostrevan.Client;

/// <summary>The lamp that burns wherever the pieces are at home, and the moths that cannot keep away from it.</summary>
sealed class OilLamp : Component
{
    static readonly Vector3 wick = new(0, 2.3f, 0);

    /// <summary>It hangs before the lamp, so that faces get some of its light.</summary>
    readonly Light flame = new() { Color = new Color(1, 0.66f, 0.3f) };

    readonly LightFlickerEffect flicker = new() { Smoothing = 8, Speed = 0.3f };

    public required float Brightness { get; set; }
    public required float Reach { get; init; }
    public int Moths { get; init; } = 3;
    /// <summary>Where it stands in a wide window, and where in an upright one.</summary>
    public Vector3 Wide { get; init; }
    public Vector3 Upright { get; init; }

    public SceneObject Build()
    {
        flame.Range = Reach;
        var lamp = new SceneObject("Lamp")
        {
            this,
            Put(new SceneObject("Light") { flame, flicker }, new Vector3(0, 2.9f, -2.8f)),
            Put(Kit.Particles("Flame", new ParticleSystem
            {
                Loops = true, Prewarms = true, Rate = 18, StartLifetime = (0.4f, 0.6f), StartSpeed = (0.3f, 0.7f), StartSize = (0.5f, 0.7f),
                StartRotation = (-6, 6), Shape = ParticleShape.Cone(5, 0.03f), StartColor = new Color(1, 0.7f, 0.32f, 0.5f),
                SizeOverLifetime = new((0, 0.6f), (0.3f, 1), (1, 0.3f)),
                ColorOverLifetime = new ColorGradient(
                    (0, Color.White.WithAlpha(0.3f)), (0.3f, Color.White), (1, new Color(1, 0.35f, 0.2f, 0))),
            }, Kit.EffectMaterial("flame")), wick),
            Put(Kit.Particles("Halo", new ParticleSystem
            {
                Loops = true, Prewarms = true, Duration = 3, Rate = 2, StartLifetime = 3, StartSpeed = 0, StartSize = (6, 9),
                StartColor = new Color(1, 0.6f, 0.26f, 0.16f),
                ColorOverLifetime = new ColorGradient((0, Color.White.WithAlpha(0)), (0.5f, Color.White), (1, Color.White.WithAlpha(0))),
            }, Kit.EffectMaterial("soft")), wick + new Vector3(0, 0.3f, 0.4f)),
        };
        Engine.Current.Figures.Find("Scenery/lamp")?.Instantiate(lamp.Transform);
        lamp.BelongsToSet();
        for (var i = 0; i < Moths; i++)
            Engine.Current.Figures.Find("Scenery/moth")?.Instantiate(lamp.Transform).Add(new Moth { Phase = i * 16.4f });
        return lamp;
    }

    protected override void OnUpdate()
    {
        Transform.LocalPosition = Engine.Screen.Width > Engine.Screen.Height ? Wide : Upright;
        flicker.MinIntensity = 0.75f * Brightness;
        flicker.MaxIntensity = 1.25f * Brightness;
    }

    static SceneObject Put(SceneObject part, Vector3 place)
    {
        part.Transform.LocalPosition = place;
        return part;
    }
}
