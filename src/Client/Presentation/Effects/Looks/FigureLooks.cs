using System.Numerics;
using static Ostrevan.Client.EffectPart;

namespace Ostrevan.Client;

/// <summary>What figures of wood and clay leave behind when they move, are struck and fall. It begins by itself.</summary>
static class FigureLooks
{
    static readonly Magic dust = new(Color.Parse("8d7358"), Color.Parse("c9b08c"), "shard");

    /// <summary>A weapon has hit.</summary>
    [Template("FigureEffects/Hit")]
    static SceneObject Hit() => Build(Magic.Bone, Flash(2.6f), Sparks(Burst(26, 7, 0.3f)), Signs(Burst(7, 4, 0.3f)));

    /// <summary>A stand comes down on the table.</summary>
    [Template("FigureEffects/Dust")]
    static SceneObject Dust() => Build(dust, Puff(9, 1.1f));

    /// <summary>A whole figure comes down on the table.</summary>
    [Template("FigureEffects/Crash")]
    static SceneObject Crash() => Build(dust, Puff(18, 1.8f), Signs(Burst(9, 4, 0.5f)));

    /// <summary>A figure turns into light and crumbs.</summary>
    [Template("FigureEffects/Crumble")]
    static SceneObject Crumble() => Build(Magic.Light, Sparks(new ParticleSystem
    {
        Duration = 1.1f, Rate = 110, StartLifetime = (0.7f, 1.5f), StartSpeed = 0, Velocity = new Vector3(0, 1.5f, 0),
        Shape = new ParticleShape { Kind = ParticleShapeKind.Box, Scale = new Vector3(1.7f, 2.6f, 1.2f) },
    }, stretch: 0, height: 1.4f), Glow(10, 1, 3, height: 1.4f));

    static ParticleSystem Burst(int count, float speed, float radius) => new()
    {
        Duration = 0.1f, Bursts = [new(0, count)], StartLifetime = (0.25f, 0.6f), StartSpeed = (0.4f * speed, speed),
        Shape = ParticleShape.Ball(radius), Drag = 2.5f,
        Force = new Vector3(0, -8, 0),
    };

    /// <summary>Flat over the table.</summary>
    static EffectPart Puff(int count, float size) => Haze() with
    {
        System = new ParticleSystem
        {
            Duration = 0.1f, Bursts = [new(0, count)], StartLifetime = (0.5f, 0.9f), StartSpeed = (0.8f * size, 1.9f * size),
            StartSize = (0.5f * size, size), StartRotation = (0, 360), Spin = (-30, 30),
            Shape = new ParticleShape { Kind = ParticleShapeKind.Ball, Radius = 0.6f, Scale = new Vector3(1, 0.15f, 1) }, Drag = 2,
            ColorOverLifetime = new ColorGradient((0, Color.White.WithAlpha(0.4f)), (1, Color.White.WithAlpha(0))),
        },
    };

    static SceneObject Build(Magic magic, params EffectPart[] parts)
    {
        foreach (var part in parts) part.System.StartColor = ParticleColor.Between(magic.Color, magic.Bright);
        return new SceneObject("FigureEffect")
        {
            new PoolableObject { PreloadCount = 1 }, new ObjectLifeTime(), parts.Select(part => part.Build(magic)),
        };
    }
}
