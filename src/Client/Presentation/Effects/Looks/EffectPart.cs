using System.Numerics;

namespace Ostrevan.Client;

/// <summary>One of the particle systems that an effect in the world is made of.</summary>
/// <param name="Sprite">None for the sign of the magic.</param>
/// <param name="Height">Above the place of the effect.</param>
readonly record struct EffectPart(ParticleSystem System, string? Sprite, float Height, float Stretch = 0, Shading Shading = Shading.Glow)
{
    /// <summary>From the middle of a figure to beyond its belly.</summary>
    const float BodyDepth = 1.7f;

    static readonly ColorGradient goingOut = new((0.5f, Color.White), (1, Color.White.WithAlpha(0)));
    static readonly ColorGradient flaring = new((0, Color.White.WithAlpha(0.75f)), (1, Color.White.WithAlpha(0)));
    static readonly ColorGradient comingAndGoing = new((0, Color.White.WithAlpha(0)), (0.3f, Color.White.WithAlpha(0.22f)),
        (1, Color.White.WithAlpha(0)));
    static readonly ColorGradient drifting = new(
        (0, Color.White.WithAlpha(0)), (0.3f, Color.White.WithAlpha(0.55f)), (1, Color.White.WithAlpha(0)));

    public static EffectPart Flash(float size, float delay = 0, float height = 0) => new(new ParticleSystem
    {
        Duration = 0.1f, StartDelay = delay, Bursts = [new(0, 1)], StartLifetime = 0.28f, StartSpeed = 0, StartSize = size,
        SizeOverLifetime = new((0, 0.4f), (0.3f, 1), (1, 0.7f)), ColorOverLifetime = flaring,
    }, "soft", height);

    public static EffectPart Ring(float size, float delay = 0, float height = 0) => new(new ParticleSystem
    {
        Duration = 0.1f, StartDelay = delay, Bursts = [new(0, 1)], StartLifetime = 0.45f, StartSpeed = 0, StartSize = size,
        SizeOverLifetime = new((0, 0.1f), (0.5f, 0.8f), (1, 1)), ColorOverLifetime = goingOut,
    }, "ring", height);

    public static EffectPart Glow(float rate, float seconds, float size, float height = 0) => new(new ParticleSystem
    {
        Duration = seconds, Rate = rate, StartLifetime = 0.4f, StartSpeed = 0, StartSize = (0.8f * size, size),
        ColorOverLifetime = comingAndGoing,
    }, "soft", height);

    public static EffectPart Haze() => new(new ParticleSystem
    {
        Duration = 0.8f, Rate = 20, StartLifetime = (0.8f, 1.3f), StartSpeed = (0.1f, 0.5f), StartSize = (1.3f, 2.2f),
        StartRotation = (0, 360), Spin = (-30, 30),
        Shape = ParticleShape.Ball(0.9f), ColorOverLifetime = drifting,
    }, "smoke", 0, Shading: Shading.Plain);

    public static EffectPart Sparks(ParticleSystem system, float stretch = 0.07f, float height = 0)
    {
        if (system.StartSize.Min == system.StartSize.Max) system.StartSize = (0.09f, 0.2f);
        system.ColorOverLifetime = goingOut;
        return new EffectPart(system, "soft", height, stretch);
    }

    public static EffectPart Signs(ParticleSystem system, float height = 0)
    {
        system.StartSize = (0.3f, 0.6f);
        system.StartRotation = (0, 360);
        system.Spin = (-160, 160);
        system.ColorOverLifetime = goingOut;
        return new EffectPart(system, null, height);
    }

    public static implicit operator EffectPart(ParticleSystem system) => Sparks(system);

    public SceneObject Build(Magic magic)
    {
        var material = Sprite == null ? Kit.EffectMaterial(magic.Sign, Shading.Plain) : Kit.EffectMaterial(Sprite, Shading);
        var part = Kit.Particles("Particles", System, material, Stretch);
        part.Transform.LocalPosition = new Vector3(0, Height, 0);
        part.GetComponent<ParticleRenderer>()!.Nearer = BodyDepth;
        return part;
    }
}
