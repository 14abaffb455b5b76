using System.Numerics;

namespace Tabletop;

public static partial class Kit
{
    static readonly ColorGradient comingIn = new((0, Color.White.WithAlpha(0)), (0.4f, Color.White));
    static readonly ColorGradient fadingOut = new((0, Color.White), (1, Color.White.WithAlpha(0)));
    static readonly ColorGradient goingOut = new((0.55f, Color.White), (1, Color.White.WithAlpha(0)));
    static readonly ColorGradient comingAndGoing = new((0, Color.White.WithAlpha(0)), (0.25f, Color.White), (1, Color.White.WithAlpha(0)));

    static readonly Dictionary<(string, Shading), Material> effectMaterials = [];

    /// <summary>A picture of the effects' atlas as light or as haze in the world; shared by all who use it.</summary>
    public static Material EffectMaterial(string sprite, Shading shading = Shading.Glow)
    {
        if (effectMaterials.TryGetValue((sprite, shading), out var material) && material.Surface.Texture is { IsReleased: false })
            return material;
        var surface = new Surface(Color.White, shading, Effect(sprite).GetTexture(1), IsVeil: true);
        return effectMaterials[(sprite, shading)] = new Material(sprite, surface);
    }

    public static Sprite Effect(string sprite) => Sprite($"SA_Effects[{sprite}]");

    /// <summary>A particle system with its look in the world.</summary>
    public static SceneObject Particles(string name, ParticleSystem system, Material material, float stretch = 0) =>
        new(name) { system, new ParticleRenderer { SharedMaterial = material, Stretch = stretch } };

    /// <summary>What is left of a spell where it hits: a flash, a ring, sparks and falling signs. It switches itself off.</summary>
    public static SceneObject Impact(Magic magic, float size = 1)
    {
        var light = new Light { Color = magic.Bright, Range = 7 * size };
        var flash = new ParticleSystem
        {
            Duration = 0.1f, Bursts = [new(0, 2)], StartLifetime = 0.28f, StartSpeed = 0, StartSize = 3.2f * size,
            StartColor = magic.Bright,
            SizeOverLifetime = new((0, 0.4f), (0.3f, 1), (1, 0.7f)),
            ColorOverLifetime = fadingOut,
            WhenOver = ParticlesOver.Deactivate,
        };
        var impact = Particles("Impact", flash, EffectMaterial("soft"));
        impact.Add(light);
        impact.Add(new FadingLight { Light = light, Intensity = 1.6f, Seconds = 0.7f });
        impact.Add(Particles("Ring", new ParticleSystem
        {
            Duration = 0.1f, Bursts = [new(0, 1)], StartLifetime = 0.45f, StartSpeed = 0, StartSize = 4.4f * size,
            StartColor = magic.Color,
            SizeOverLifetime = new((0, 0.1f), (0.5f, 0.8f), (1, 1)),
            ColorOverLifetime = fadingOut,
        }, EffectMaterial("ring")));
        impact.Add(Particles("Sparks", new ParticleSystem
        {
            Duration = 0.1f, Bursts = [new(0, 26)], StartLifetime = (0.3f, 0.7f), StartSpeed = (3 * size, 9 * size),
            StartSize = (0.05f * size, 0.12f * size),
            StartColor = ParticleColor.Between(magic.Color, magic.Bright), Shape = ParticleShape.Ball(0.15f * size), Drag = 2.5f,
            Force = new Vector3(0, -7, 0), ColorOverLifetime = goingOut,
        }, EffectMaterial("soft"), stretch: 0.07f));
        impact.Add(Particles("Signs", new ParticleSystem
        {
            Duration = 0.1f, Bursts = [new(0, 9)], StartLifetime = (0.7f, 1.2f), StartSpeed = (1.5f * size, 4 * size),
            StartSize = (0.22f * size, 0.42f * size),
            StartRotation = (0, 360), Spin = (-160, 160), StartColor = magic.Bright, Shape = ParticleShape.Ball(0.3f * size),
            Drag = 1.6f,
            Force = new Vector3(0, -3, 0), ColorOverLifetime = goingOut,
        }, EffectMaterial(magic.Sign, Shading.Plain)));
        impact.Add(Particles("Smoke", new ParticleSystem
        {
            Duration = 0.1f, Bursts = [new(0.04f, 7)], StartLifetime = (0.8f, 1.4f), StartSpeed = (0.4f * size, 1.3f * size),
            StartSize = (0.9f * size, 1.6f * size),
            StartRotation = (0, 360), Spin = (-30, 30), StartColor = Color.Lerp(magic.Color, Palette.Night, 0.6f).WithAlpha(0.4f),
            Shape = ParticleShape.Ball(0.3f * size),
            Velocity = new Vector3(0, 0.6f, 0), SizeOverLifetime = new((0, 0.5f), (1, 1.5f)), ColorOverLifetime = comingAndGoing,
        }, EffectMaterial("smoke", Shading.Plain)));
        return impact;
    }

    /// <summary>A spell on its way: a glowing heart that leaves a band of light, sparks and signs behind, and lights what it
    /// passes.</summary>
    public static SceneObject Comet(Magic magic, float size = 1)
    {
        var comet = Particles("Comet", new ParticleSystem
        {
            Loops = true, Rate = 40, StartLifetime = 0.2f, StartSpeed = 0, StartSize = (0.9f * size, 1.3f * size),
            StartColor = magic.Bright.WithAlpha(0.5f),
            ColorOverLifetime = fadingOut,
        }, EffectMaterial("soft"));
        comet.Add(new Light { Color = magic.Bright, Range = 6 * size, Intensity = 1.1f });
        comet.Add(new SceneObject("Band")
        {
            new Trail { Seconds = 0.4f, StartWidth = 0.55f * size, StartColor = magic.Bright, EndColor = magic.Color.WithAlpha(0) },
            new TrailRenderer { SharedMaterial = EffectMaterial("soft") },
        });
        comet.Add(Particles("Sparks", new ParticleSystem
        {
            Loops = true, Rate = 90, Space = ParticleSpace.World, StartLifetime = (0.3f, 0.7f), StartSpeed = (0.2f, 0.9f),
            StartSize = (0.06f * size, 0.16f * size),
            StartColor = ParticleColor.Between(magic.Color, magic.Bright), Shape = ParticleShape.Ball(0.14f * size),
            Force = new Vector3(0, -1.5f, 0),
            ColorOverLifetime = fadingOut,
        }, EffectMaterial("soft")));
        comet.Add(Particles("Signs", new ParticleSystem
        {
            Loops = true, Rate = 16, Space = ParticleSpace.World, StartLifetime = (0.5f, 0.9f), StartSpeed = (0.3f, 1),
            StartSize = (0.18f * size, 0.3f * size),
            StartRotation = (0, 360), Spin = (-120, 120), StartColor = magic.Bright, Shape = ParticleShape.Ball(0.2f * size),
            ColorOverLifetime = goingOut,
        }, EffectMaterial(magic.Sign, Shading.Plain)));
        return comet;
    }

    /// <summary>Light that gathers round a hand before it casts.</summary>
    public static SceneObject Charge(Magic magic, float seconds, float size = 1)
    {
        var charge = Particles("Charge", new ParticleSystem
        {
            Duration = seconds, Rate = 46, StartLifetime = 0.4f, StartSpeed = -2.2f * size,
            StartSize = (0.06f * size, 0.14f * size), StartColor = magic.Bright,
            Shape = ParticleShape.Ball(0.9f * size),
            ColorOverLifetime = comingIn,
            WhenOver = ParticlesOver.Deactivate,
        }, EffectMaterial("soft"), stretch: 0.05f);
        charge.Add(Particles("Heart", new ParticleSystem
        {
            Duration = seconds, Rate = 30, StartLifetime = 0.25f, StartSpeed = 0, StartSize = 0.9f * size,
            StartColor = magic.Color.WithAlpha(0.5f),
            ColorOverLifetime = comingAndGoing,
        }, EffectMaterial("soft")));
        return charge;
    }

    /// <summary>A light that flies over the interface with a band and sparks behind it; its colour comes with its way.</summary>
    public static TrailEffect Flight(float size = 26)
    {
        var band = new Trail { Seconds = 0.32f, StartWidth = size, PointDistance = size / 8 };
        var heart = new ParticleSystem
        {
            Loops = true, Rate = 25, StartLifetime = 0.12f, StartSpeed = 0, StartSize = (2.4f * size, 3 * size),
            PlaysOnAwake = false,
            ColorOverLifetime = fadingOut,
        };
        var sparks = new ParticleSystem
        {
            Loops = true, Rate = 70, Space = ParticleSpace.World, StartLifetime = (0.25f, 0.55f),
            StartSpeed = (size / 2, 3 * size), StartSize = (size / 5, size / 2),
            Shape = ParticleShape.Circle(size / 5), Force = new Vector3(0, -6 * size, 0), PlaysOnAwake = false,
            ColorOverLifetime = fadingOut,
        };
        var flight = new TrailEffect { TrailRenderer = band, Particles = [heart, sparks] };
        _ = new SceneObject("Flight", new RectTransform { SizeDelta = Vector2.Zero })
        {
            flight, new PoolableObject { MaxPoolSize = 24 }, band, new TrailGraphic { Sprite = Effect("soft"), Glows = true },
            new SceneObject("Heart", new RectTransform()) { heart, new ParticleGraphic { Sprite = Effect("soft"), Glows = true } },
            new SceneObject("Sparks", new RectTransform()) { sparks, new ParticleGraphic { Sprite = Effect("soft"), Glows = true } },
        };
        return flight;
    }
}
