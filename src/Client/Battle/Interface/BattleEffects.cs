using System.Numerics;

namespace Ostrevan.Client;

/// <summary>The light over the interface of a battle. Lists go by colour or element, and end with what fills the spells of combos where
/// these have one.</summary>
public sealed class BattleEffects
{
    static readonly ColorGradient goingOut = new((0.3f, Color.White), (1, Color.White.WithAlpha(0)));
    static readonly ColorGradient comingAndGoing = new((0, Color.White.WithAlpha(0)), (0.3f, Color.White), (1, Color.White.WithAlpha(0)));

    static readonly Magic steel = new(Color.Parse("d8d2c4"), Color.Parse("ffffff"), "shard");

    public Template[] PlayerManaTrailEffectPrefabs { get; } = ByColor("ManaTrail", static magic => Flight(magic, 24), Magic.Light);
    public Template[] PlayerManaGainedPulseEffectPrefabs { get; } = ByColor("ManaGained", static magic => Pulse(magic, 190), Magic.Light);
    public Template[] PlayerElementalDamageTrailEffectPrefabs { get; } = ByColor("DamageTrail", static magic => Flight(magic, 34))[..5];
    public Template PlayerAttackTrailPrefab { get; } = Pooled("AttackTrail", 40, static () => Flight(steel, 22));
    public Template ApGainedTrailEffectPrefab { get; } = Pooled("ActionPointTrail", 8, static () => Carrier(Magic.Light));
    public Template[] GemExplodeEffectPrefabs { get; } = ByColor("GemExplosion", static magic => Pulse(magic, 320));
    public Template ShuffleBoardEffectPrefab { get; } = Pooled("Shuffle", 1, static () => Pulse(Magic.Light, 900));
    public Template EnemyGemSwapHighlightPrefab { get; } = Pooled("SwapHighlight", 4, static () => Highlight(Magic.Fire));
    public Template EnemySpellCastEffectPrefab { get; } = Pooled("EnemySpell", 2, static () => Pulse(Magic.Dark, 220));
    public Template EnemyPassiveActivatedPrefab { get; } = Pooled("EnemyPassive", 2, static () => Pulse(Magic.Light, 130));

    public Template ChestStarsTrailEffectPrefab { get; } = Pooled("StarTrail", 8, static () => Flight(Magic.Light, 30));
    public Template ChestStarsChestUpgradeEffectPrefab { get; } = Pooled("ChestUpgrade", 2, static () => Pulse(Magic.Light, 200));

    public IReadOnlyList<Template> All =>
    [
        .. PlayerManaTrailEffectPrefabs, .. PlayerManaGainedPulseEffectPrefabs, .. PlayerElementalDamageTrailEffectPrefabs, PlayerAttackTrailPrefab,
        ApGainedTrailEffectPrefab, .. GemExplodeEffectPrefabs, ShuffleBoardEffectPrefab, EnemyGemSwapHighlightPrefab, EnemySpellCastEffectPrefab,
        EnemyPassiveActivatedPrefab, ChestStarsTrailEffectPrefab, ChestStarsChestUpgradeEffectPrefab,
    ];

    static Template[] ByColor(string name, Func<Magic, SceneObject> build, params Magic[] more) =>
        [.. GemModel.Kinds.Select(static kind => kind.Magic).Concat(more).Select((magic, i) => Pooled($"{name}{i}", 24, () => build(magic)))];

    static Template Pooled(string name, int most, Func<SceneObject> build) => new(name, () =>
    {
        var effect = build();
        if (effect.GetComponent<PoolableObject>() == null) effect.Add(new PoolableObject());
        var pool = effect.GetComponent<PoolableObject>()!;
        (pool.MaxPoolSize, pool.PreloadCount) = (most, most / 4);
        return effect;
    });

    static SceneObject Flight(Magic magic, float size)
    {
        var flight = Kit.Flight(size);
        foreach (var system in flight.Particles) system.StartColor = magic.Bright.WithAlpha(0.7f);
        (flight.TrailRenderer!.StartColor, flight.TrailRenderer.EndColor) = (magic.Bright, magic.Color.WithAlpha(0));
        return flight.Object;
    }

    /// <summary>Has a picture with it.</summary>
    static SceneObject Carrier(Magic magic)
    {
        var carrier = Flight(magic, 20);
        var picture = new Image { RaycastTarget = false };
        carrier.GetComponent<TrailEffect>()!.MainImage = picture;
        carrier.Add(new SceneObject("Picture", new RectTransform { SizeDelta = new Vector2(56) }) { picture });
        return carrier;
    }

    static SceneObject Pulse(Magic magic, float size) => new("Pulse", new RectTransform { SizeDelta = Vector2.Zero })
    {
        new ObjectLifeTime(),
        Particles("Ring", "ring", new ParticleSystem
        {
            Duration = 0.1f, Bursts = [new(0, 1)], StartLifetime = 0.45f, StartSpeed = 0, StartSize = size, StartColor = magic.Bright,
            SizeOverLifetime = new((0, 0.3f), (1, 1)), ColorOverLifetime = goingOut,
        }),
        Particles("Glow", "soft", new ParticleSystem
        {
            Duration = 0.1f, Bursts = [new(0, 1)], StartLifetime = 0.3f, StartSpeed = 0, StartSize = size * 0.9f, StartColor = magic.Color,
            ColorOverLifetime = goingOut,
        }),
        Particles("Signs", magic.Sign, new ParticleSystem
        {
            Duration = 0.1f, Bursts = [new(0, 8)], StartLifetime = (0.4f, 0.7f), StartSpeed = (size * 0.6f, size * 1.4f), Drag = 3,
            StartSize = (size * 0.08f, size * 0.14f), StartRotation = (0, 360), Spin = (-200, 200), StartColor = magic.Bright,
            Shape = ParticleShape.Circle(size * 0.1f), ColorOverLifetime = goingOut,
        }),
    };

    /// <summary>Round a gem that is about to move.</summary>
    static SceneObject Highlight(Magic magic) => new("Highlight", new RectTransform { SizeDelta = Vector2.Zero })
    {
        new ObjectLifeTime { LifeTime = 0.75f },
        Particles("Ring", "ring", new ParticleSystem
        {
            Duration = 0.1f, Bursts = [new(0, 2)], StartLifetime = 0.75f, StartSpeed = 0, StartSize = 130, StartColor = magic.Bright,
            SizeOverLifetime = new((0, 1.5f), (0.3f, 1), (1, 0.95f)), ColorOverLifetime = comingAndGoing,
        }),
    };

    static SceneObject Particles(string name, string sprite, ParticleSystem system) =>
        new(name, new RectTransform()) { system, new ParticleGraphic { Sprite = Kit.Effect(sprite), Glows = true } };
}
