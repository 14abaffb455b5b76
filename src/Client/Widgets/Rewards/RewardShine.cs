using System.Numerics;

namespace Ostrevan.Client;

/// <summary>The light that rewards and chests stand in. Its colour tells how rare they are.</summary>
static class RewardShine
{
    static readonly ColorGradient comingAndGoing = new((0, Color.White.WithAlpha(0)), (0.4f, Color.White), (1, Color.White.WithAlpha(0)));

    /// <summary>Rays and a glow that take on another colour while they change.</summary>
    public static SetParticleSystemColour Create(float size) => Build(
        "Shine",
        (new ParticleSystem
        {
            Loops = true, Prewarms = true, Duration = 2, Rate = 1.6f, StartLifetime = 2, StartSpeed = 0, StartSize = (size, size * 1.15f),
            StartRotation = (0, 360), Spin = (-9, 9), StartColor = Color.White.WithAlpha(0.34f), ColorOverLifetime = comingAndGoing,
        }, Kit.Sprite("SA_Results[rays]")),
        (new ParticleSystem
        {
            Loops = true, Prewarms = true, Duration = 2, Rate = 2, StartLifetime = 1.6f, StartSpeed = 0, StartSize = (size * 0.85f, size),
            StartColor = Color.White.WithAlpha(0.4f), ColorOverLifetime = comingAndGoing,
        }, Kit.Effect("soft")));

    /// <summary>Hides for a moment what came before.</summary>
    public static SetParticleSystemColour CreateFlash() => Build("Flash", (new ParticleSystem
    {
        Duration = 0.1f, Bursts = [new(0, 1)], StartLifetime = 0.6f, StartSpeed = 0, StartSize = 3000,
        StartColor = Color.White.WithAlpha(0.7f), PlaysOnAwake = false,
        ColorOverLifetime = new ColorGradient((0, Color.White), (1, Color.White.WithAlpha(0))),
    }, Kit.Effect("soft")));

    /// <summary>Celebrates what comes with levels.</summary>
    public static ParticleSystem CreateSparkle()
    {
        var sparkle = new ParticleSystem
        {
            Duration = 0.5f, Rate = 40, StartLifetime = (0.6f, 1.2f), StartSpeed = (60, 180), StartSize = (16, 40),
            StartRotation = (0, 360), Spin = (-120, 120), Shape = ParticleShape.Circle(110),
            StartColor = ParticleColor.Between(Palette.Light, Palette.Cream), PlaysOnAwake = false, ColorOverLifetime = comingAndGoing,
        };
        Build("Sparkle", (sparkle, Kit.Effect("star")));
        return sparkle;
    }

    /// <summary>They burst forth and fall.</summary>
    public static ParticleSystem CreateStars()
    {
        var stars = new ParticleSystem
        {
            Duration = 0.1f, Bursts = [new(0, 48)], StartLifetime = (0.8f, 1.6f), StartSpeed = (300, 900), StartSize = (22, 56),
            StartRotation = (0, 360), Spin = (-180, 180), Shape = ParticleShape.Circle(60), Force = new Vector3(0, -700, 0), Drag = 1.6f,
            StartColor = ParticleColor.Between(Palette.Light, Palette.Cream), PlaysOnAwake = false,
            ColorOverLifetime = new ColorGradient((0, Color.White), (0.6f, Color.White), (1, Color.White.WithAlpha(0))),
        };
        Build("Stars", (stars, Kit.Effect("star")));
        return stars;
    }

    static SetParticleSystemColour Build(string name, params (ParticleSystem System, Sprite Sprite)[] parts)
    {
        var colours = new SetParticleSystemColour { ParticleSystems = [.. parts.Select(part => part.System)] };
        _ = new SceneObject(name, new RectTransform { SizeDelta = Vector2.Zero })
        {
            colours, new LayoutElement { IgnoresLayout = true },
            parts.Select(part =>
                new SceneObject("Light", new RectTransform()) { part.System, new ParticleGraphic { Sprite = part.Sprite, Glows = true } })
                .ToArray(),
        };
        return colours;
    }
}
