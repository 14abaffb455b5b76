using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Light on the interface, in units of the canvas.</summary>
static class FlyingEffects
{
    const float SecondsToAim = 0.75f;

    static readonly ColorGradient goingOut = new((0.3f, Color.White), (1, Color.White.WithAlpha(0)));
    static readonly ColorGradient breathing = new((0, Color.White.WithAlpha(0)), (0.5f, Color.White), (1, Color.White.WithAlpha(0)));

    /// <param name="picture">The size of the picture that it can carry.</param>
    public static Template<TrailEffect> Trail(Magic magic, float size, float picture = 0) => new("Trail", () =>
    {
        var trail = Kit.Flight(size);
        trail.Particles[0].StartColor = magic.Color.WithAlpha(0.8f);
        trail.Particles[1].StartColor = ParticleColor.Between(magic.Color, magic.Bright);
        (trail.TrailRenderer!.StartColor, trail.TrailRenderer.EndColor) = (magic.Bright, magic.Color.WithAlpha(0));
        if (picture == 0) return trail;
        trail.MainImage = new Image { KeepsAspect = true, RaycastTarget = false };
        trail.Object.Add(new SceneObject("Picture", new RectTransform { SizeDelta = new Vector2(picture) }) { trail.MainImage });
        return trail;
    });

    /// <summary>A flash, a ring, and signs of the element that fly off.</summary>
    public static Template Flare(Magic magic, float size, int signs = 7) =>
        Pooled("Flare", () => new SceneObject("Flare", new RectTransform { SizeDelta = Vector2.Zero })
    {
        new ObjectLifeTime(),
        Show("soft", new ParticleSystem
        {
            Duration = 0.1f, Bursts = [new(0, 2)], StartLifetime = 0.28f, StartSpeed = 0, StartSize = size, StartColor = magic.Color,
            SizeOverLifetime = new((0, 0.5f), (0.3f, 1), (1, 0.6f)), ColorOverLifetime = goingOut,
        }),
        Show("ring", new ParticleSystem
        {
            Duration = 0.1f, Bursts = [new(0, 1)], StartLifetime = 0.4f, StartSpeed = 0, StartSize = size, StartColor = magic.Bright,
            SizeOverLifetime = new((0, 0.2f), (1, 1)), ColorOverLifetime = goingOut,
        }),
        Show(magic.Sign, new ParticleSystem
        {
            Duration = 0.1f, Bursts = [new(0, signs)], StartLifetime = (0.35f, 0.65f), StartSpeed = (size, 2.4f * size),
            StartSize = (size / 10, size / 5), StartRotation = (0, 360), Spin = (-200, 200), StartColor = magic.Bright,
            Shape = ParticleShape.Circle(size / 10), Drag = 3, Force = new Vector3(0, -2 * size, 0), ColorOverLifetime = goingOut,
        }, glows: false),
    });

    /// <summary>Sparks that rise from the card of whoever is on turn.</summary>
    public static Template OnTurn { get; } = new("OnTurn", static () => new SceneObject("OnTurn", new RectTransform().Stretch())
    {
        Show("soft", new ParticleSystem
        {
            Loops = true, Rate = 6, StartLifetime = (0.9f, 1.6f), StartSpeed = 0, StartSize = (7, 15), StartColor = Magic.Light.Bright,
            Velocity = new Vector3(0, 55, 0), Shape = new ParticleShape { Kind = ParticleShapeKind.Box, Scale = new Vector3(320, 70, 0) },
            ColorOverLifetime = breathing,
        }),
    });

    /// <summary>Light and sparks round a small button that has just come.</summary>
    public static Template New { get; } = new("New", static () => new SceneObject("New", new RectTransform { SizeDelta = Vector2.Zero })
    {
        Show("soft", new ParticleSystem
        {
            Loops = true, Prewarms = true, Rate = 2, StartLifetime = 1.2f, StartSpeed = 0, StartSize = (110, 130),
            StartColor = Magic.Light.Color.WithAlpha(0.6f), ColorOverLifetime = breathing,
        }),
        Show("star", new ParticleSystem
        {
            Loops = true, Rate = 10, StartLifetime = (0.6f, 1.1f), StartSpeed = (15, 40), StartSize = (10, 22), StartRotation = (0, 360),
            StartColor = Magic.Light.Bright, Shape = ParticleShape.Circle(34), ColorOverLifetime = breathing,
        }),
    });

    /// <summary>Closes round a gem that is about to move. Whoever moves it waits for as long as this lives.</summary>
    public static Template Target(Magic magic, float size) =>
        Pooled("Target", () => new SceneObject("Target", new RectTransform { SizeDelta = Vector2.Zero })
    {
        new ObjectLifeTime { LifeTime = SecondsToAim },
        Show("ring", new ParticleSystem
        {
            Duration = 0.1f, Bursts = [new(0, 2)], StartLifetime = SecondsToAim, StartSpeed = 0, StartSize = size,
            StartColor = magic.Bright, SizeOverLifetime = new((0, 1.6f), (0.3f, 1), (1, 0.95f)), ColorOverLifetime = breathing,
        }),
    });

    /// <summary>What a spell shows when it can be cast, by its mana source.</summary>
    public static void Register(TemplateSource templates)
    {
        foreach (var (source, magic) in BattleEffects.Colors.Index())
            templates.Register(AssetAddressUtility.SpellReadyEffectPrefab(source), () => Ready(magic));
    }

    /// <summary>Light round a spell, and sparks that rise from it; it fills its parent.</summary>
    static SceneObject Ready(Magic magic)
    {
        var sparks = new ParticleSystem
        {
            Loops = true, Rate = 9, StartLifetime = (0.9f, 1.5f), StartSpeed = 0, StartSize = (8, 18), StartColor = magic.Bright,
            Velocity = new Vector3(0, 70, 0),
            Shape = new ParticleShape { Kind = ParticleShapeKind.Box, Scale = new Vector3(150, 90, 0) }, ColorOverLifetime = breathing,
        };
        return new SceneObject("SpellReady", new RectTransform().Stretch())
        {
            Show("soft", new ParticleSystem
            {
                Loops = true, Prewarms = true, Rate = 1.6f, StartLifetime = 1.4f, StartSpeed = 0, StartSize = (250, 280),
                StartColor = magic.Color.WithAlpha(0.45f),
                ColorOverLifetime = breathing,
            }), Show("soft", sparks),
        };
    }

    /// <summary>A small medal that counts.</summary>
    public static Template<StagingManaEffect> Marker(Magic magic) => new("ManaMarker", () =>
    {
        var marker = new StagingManaEffect { Label = Kit.Text("", FontSizes.Body, bold: true, alignment: Anchor.MiddleCenter) };
        marker.Label.Look = new TextLook(Outline: 5, OutlineColor: Palette.Ink);
        _ = new SceneObject("ManaMarker", new RectTransform { SizeDelta = new Vector2(56) })
        {
            marker, new PoolableObject { MaxPoolSize = 6 },
            Kit.Stretched(new Image { Sprite = Kit.Effect("soft"), Color = magic.Color, RaycastTarget = false }, -16),
            Kit.Stretched(new Image { Sprite = Kit.Effect("disc"), Color = magic.Color, RaycastTarget = false }),
            Kit.Stretched(marker.Label),
        };
        return marker;
    });

    static SceneObject Show(string sprite, ParticleSystem system, bool glows = true) =>
        new("Particles", new RectTransform()) { system, new ParticleGraphic { Sprite = Kit.Effect(sprite), Glows = glows } };

    static Template Pooled(string name, Func<SceneObject> build) => new(name, () =>
    {
        var effect = build();
        effect.Add(new PoolableObject());
        return effect;
    });
}
