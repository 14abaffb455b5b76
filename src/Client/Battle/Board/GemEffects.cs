using System.Numerics;

namespace Ostrevan.Client;

/// <summary>The light and splinters of the board. One unit is a cell.</summary>
static class GemEffects
{
    static readonly ColorGradient goingOut = new((0.4f, Color.White), (1, Color.White.WithAlpha(0)));

    static readonly Magic gold = Magic.Light;

    public static BoardEffects Create() => new()
    {
        GemDestructionEffectPrefabs = ByColor("GemBroken", magic => Burst(magic, splinters: 7, size: 1)),
        GemLockedEffectPrefabs = ByColor("GemLocked", Waiting),
        GemCollapseEffectPrefabs = ByColor("GemDrawn", magic => OnBoard(Burst(magic, splinters: 4, size: 0.6f))),
        BigGemCreationEffectPrefabs = ByColor("GemGrown", magic => Ring(magic, 2.2f)),
        BigGemMatchEffectPrefabs = ByColor("BigGemBroken", magic => Burst(magic, splinters: 16, size: 1.7f)),
        GemCreationEffectPrefabs = ByColor("GemMade", magic => Ring(magic, 1.3f)),
        GemExplodeEffects = ByColor("GemExploded", magic => Burst(magic, splinters: 24, size: 2.4f)),
        BoardShuffleEffect = Pooled("BoardShuffled", 1, static () => Sweep(gold, new Vector2(9, 9))),
        BigGemGoldMatchEffectPrefab = Pooled("GoldGemBroken", 4, static () => Burst(gold, splinters: 30, size: 2.6f)),
        BigGemGoldIdleEffectPrefab = Pooled("GoldGlow", 4, static () => Waiting(gold)),
        DestroyRowEffect = Pooled("RowCleared", 3, static () => Sweep(gold, new Vector2(10, 1))),
        DestroyColumnEffect = Pooled("ColumnCleared", 3, static () => Sweep(gold, new Vector2(1, 10))),
    };

    static Template[] ByColor(string name, Func<Magic, SceneObject> build) =>
        [.. GemModel.Kinds.Select(kind => Pooled(name + kind.Picture, 12, () => build(kind.Magic)))];

    static Template Pooled(string name, int most, Func<SceneObject> build) => new(name, () =>
    {
        var effect = build();
        effect.Add(new PoolableObject { MaxPoolSize = most * 4, PreloadCount = most / 4 });
        effect.SetLayerDown(RenderLayers.Interface3D);
        return effect;
    });

    static SceneObject Burst(Magic magic, int splinters, float size)
    {
        var burst = Kit.Particles("Burst", new ParticleSystem
        {
            Duration = 0.1f, Bursts = [new(0, 2)], StartLifetime = 0.24f, StartSpeed = 0, StartSize = 1.5f * size,
            StartColor = magic.Bright, SizeOverLifetime = new((0, 0.5f), (0.3f, 1), (1, 0.6f)), ColorOverLifetime = goingOut,
            WhenOver = ParticlesOver.Deactivate,
        }, Kit.EffectMaterial("soft"));
        burst.Add(Kit.Particles("Splinters", new ParticleSystem
        {
            Duration = 0.1f, Bursts = [new(0, splinters)], StartLifetime = (0.3f, 0.55f), StartSpeed = (1.5f * size, 4.5f * size),
            StartSize = (0.14f, 0.34f), StartRotation = (0, 360), Spin = (-260, 260),
            StartColor = ParticleColor.Between(magic.Color, magic.Bright),
            Shape = ParticleShape.Circle(0.2f), Drag = 2.5f, Force = new Vector3(0, -7, 0), ColorOverLifetime = goingOut,
        }, Kit.EffectMaterial(magic.Sign, Shading.Plain)));
        return Living(burst);
    }

    static SceneObject Ring(Magic magic, float size) => Living(Kit.Particles("Ring", new ParticleSystem
    {
        Duration = 0.1f, Bursts = [new(0, 1)], StartLifetime = 0.4f, StartSpeed = 0, StartSize = size, StartColor = magic.Bright,
        SizeOverLifetime = new((0, 0.2f), (1, 1)), ColorOverLifetime = goingOut, WhenOver = ParticlesOver.Deactivate,
    }, Kit.EffectMaterial("ring")));

    /// <summary>Stays until somebody takes it away.</summary>
    static SceneObject Waiting(Magic magic) => Kit.Particles("Waiting", new ParticleSystem
    {
        Loops = true, Prewarms = true, Rate = 3, StartLifetime = 0.8f, StartSpeed = 0, StartSize = (1.3f, 1.5f),
        StartColor = magic.Color.WithAlpha(0.55f),
        ColorOverLifetime = new ColorGradient((0, Color.White.WithAlpha(0)), (0.5f, Color.White), (1, Color.White.WithAlpha(0))),
    }, Kit.EffectMaterial("soft"));

    static SceneObject Sweep(Magic magic, Vector2 area)
    {
        return OnBoard(Living(Kit.Particles("Sweep", new ParticleSystem
        {
            Duration = 0.25f, Rate = 160, StartLifetime = (0.25f, 0.5f), StartSpeed = 0.4f, StartSize = (0.3f, 0.9f),
            StartColor = magic.Bright, Shape = new ParticleShape { Kind = ParticleShapeKind.Box, Scale = new Vector3(area, 0) },
            ColorOverLifetime = goingOut, WhenOver = ParticlesOver.Deactivate,
        }, Kit.EffectMaterial("soft"))));
    }

    /// <summary>For what is put beside the gems and not onto one, whose size it would have.</summary>
    static SceneObject OnBoard(SceneObject effect)
    {
        effect.Transform.LocalScale = new Vector3(PuzzleBoardDisplay.DEFAULT_GEM_UNIFORM_SCALE);
        return effect;
    }

    static SceneObject Living(SceneObject effect)
    {
        effect.Add(new ObjectLifeTime());
        return effect;
    }
}
