using System.Numerics;
using static Ostrevan.Client.EffectPart;

namespace Ostrevan.Client;

/// <summary>What spells look like in the world, without the colour: each takes on that of its element when it is cast. A figure is about
/// three units high.</summary>
static class SpellLooks
{
    const float BeforeBodies = -1.2f;

    /// <summary>First for no element, then for each.</summary>
    static readonly Magic[] elements = [Magic.Bone, .. Magic.Elements];

    /// <summary>Light that gathers in a hand.</summary>
    [Template("SpellEffects/Gather")]
    static SceneObject Gather() => Build(
        Glow(24, 0.8f, 1.5f),
        new ParticleSystem { Duration = 0.7f, Rate = 60, StartLifetime = 0.35f, StartSpeed = -2.6f, Shape = ParticleShape.Ball(0.95f) });

    /// <summary>Bursts on who is hit.</summary>
    [Template("SpellEffects/Strike")]
    static SceneObject Strike() => Build(
        Flash(4.4f), Ring(4.2f), Signs(new ParticleSystem
        {
            Duration = 0.1f, Bursts = [new(0, 16)], StartLifetime = (0.6f, 1.1f), StartSpeed = (3, 7),
            Shape = ParticleShape.Ball(0.3f), Drag = 1.6f, Force = new Vector3(0, -4, 0),
        }), Burst(0, 60));

    /// <summary>A spear of light from above.</summary>
    [Template("SpellEffects/Lance")]
    static SceneObject Lance() => Build(
        Sparks(new ParticleSystem
        {
            Duration = 0.1f, Bursts = [new(0, 36)], StartLifetime = 0.2f, StartSpeed = -16, StartSize = (0.3f, 0.6f),
            Shape = new ParticleShape { Kind = ParticleShapeKind.Box, Scale = new Vector3(0.35f, 2, 0.35f) },
        }, stretch: 0.1f, height: 3.2f),
        Flash(4.4f, delay: 0.2f), Ring(4.6f, delay: 0.2f), Burst(0.2f, 60));

    /// <summary>Comes down for a while.</summary>
    [Template("SpellEffects/Rain")]
    static SceneObject Rain() => Build(
        Signs(new ParticleSystem
        {
            Duration = 0.8f, Rate = 44, StartLifetime = 0.55f, StartSpeed = (-9, -7),
            Shape = new ParticleShape { Kind = ParticleShapeKind.Box, Scale = new Vector3(2.2f, 0.2f, 1.2f) },
        }, height: 3.4f),
        Sparks(new ParticleSystem
        {
            Duration = 0.8f, Rate = 110, StartLifetime = 0.4f, StartSpeed = (-13, -10),
            Shape = new ParticleShape { Kind = ParticleShapeKind.Box, Scale = new Vector3(2.4f, 0.2f, 1.2f) },
        }, height: 3.4f),
        Glow(16, 0.9f, 3.2f));

    /// <summary>Strength that is pulled out of somebody.</summary>
    [Template("SpellEffects/Drain")]
    static SceneObject Drain() => Build(
        Glow(22, 0.8f, 2.6f),
        Signs(
            new ParticleSystem { Duration = 0.7f, Rate = 40, StartLifetime = 0.6f, StartSpeed = -2.8f, Shape = ParticleShape.Ball(1.8f) }),
        Sparks(new ParticleSystem { Duration = 0.7f, Rate = 130, StartLifetime = 0.5f, StartSpeed = -4, Shape = ParticleShape.Ball(2) }));

    /// <summary>A haze in which signs sink.</summary>
    [Template("SpellEffects/Curse")]
    static SceneObject Curse() => Build(
        Haze(), Signs(new ParticleSystem
        {
            Duration = 0.9f, Rate = 30, StartLifetime = (0.8f, 1.2f), StartSpeed = 0, Velocity = new Vector3(0, -1.6f, 0),
            Shape = new ParticleShape { Kind = ParticleShapeKind.Box, Scale = new Vector3(1.9f, 0.4f, 1) },
        }, height: 1.5f), Ring(3, delay: 0.1f));

    /// <summary>Rises round who is healed or blessed, from the feet.</summary>
    [Template("SpellEffects/Mend")]
    static SceneObject Mend() => Build(
        Signs(Rising(30, 2)), Sparks(Rising(90, 3), stretch: 0.04f), Glow(18, 0.9f, 3.4f, height: 1.3f));

    /// <summary>Rings that close round somebody.</summary>
    [Template("SpellEffects/Ward")]
    static SceneObject Ward() => Build(
        Ring(3.4f), Ring(3.9f, delay: 0.16f), Ring(4.4f, delay: 0.32f), Glow(10, 0.5f, 2.6f),
        Signs(new ParticleSystem
        {
            Duration = 0.1f, Bursts = [new(0.05f, 10)], StartLifetime = 0.8f, StartSpeed = 0.5f, Shape = ParticleShape.Circle(1.5f),
        }));

    /// <summary>Flares up from the ground.</summary>
    [Template("SpellEffects/Power")]
    static SceneObject Power() => Build(
        Sparks(Rising(110, 6), stretch: 0.09f), Flash(4.2f, height: 1.4f), Ring(4.2f, height: 1.4f), Signs(Rising(22, 3.4f)));

    /// <summary>Out of the dark above, and gone.</summary>
    [Template("SpellEffects/Thunder")]
    static SceneObject Thunder()
    {
        var effect = Build(Flash(5.2f), Glow(20, 0.4f, 3), Ring(4.4f), Burst(0, 70));
        var strike = new LightningStrike { Bolts = [AddBolt(effect, 0.3f, 0.2f, 0.24f), AddBolt(effect, -0.9f, 0.5f, 0.1f)] };
        effect.Add(strike);
        effect.GetComponent<SpellEffectObject>()!.Modifiers.Add(strike);
        return effect;
    }

    /// <param name="aside">Where it comes from.</param>
    /// <param name="radius">How far it strays.</param>
    static Lightning AddBolt(SceneObject effect, float aside, float radius, float width)
    {
        var cloud = Point(new Vector3(aside, 5.5f, BeforeBodies));
        var goal = Point(new Vector3(0, -0.3f, BeforeBodies));
        var bolt = new Lightning { NumPoints = 14, LineStart = cloud.Transform, LineEnd = goal.Transform, DesiredRadius = radius };
        effect.Add(new SceneObject("Bolt")
        {
            bolt, new LineRenderer { Width = width, SharedMaterial = Kit.EffectMaterial("soft"), Enabled = false }, cloud, goal,
        });
        return bolt;
    }

    static SceneObject Point(Vector3 place) => new("Point", new Transform { LocalPosition = place });

    static ParticleSystem Rising(float rate, float speed) => new()
    {
        Duration = 0.8f, Rate = rate, StartLifetime = (2.2f / speed, 3.2f / speed), StartSpeed = (0.7f * speed, speed),
        Shape = new ParticleShape { Kind = ParticleShapeKind.Box, Scale = new Vector3(1.9f, 0.1f, 1.9f) },
    };

    static ParticleSystem Burst(float delay, int count) => new()
    {
        Duration = 0.1f, StartDelay = delay, Bursts = [new(0, count)], StartLifetime = (0.3f, 0.7f), StartSpeed = (4, 12),
        Shape = ParticleShape.Ball(0.7f), Drag = 2.5f,
        Force = new Vector3(0, -8, 0),
    };

    static SceneObject Build(params EffectPart[] parts)
    {
        Tabletop.Material[] signs = [.. elements.Select(magic => Kit.EffectMaterial(magic.Sign, Shading.Plain))];
        var systems = parts.Select(part => part.System).ToArray();
        var color = new SpellEffectElementColor
        {
            ParticleSystems = systems, StartColorType = ColorType.TwoColors, ApplyToColorOverLifetime = false, ApplyToColorBySpeed = false,
        };
        var sign = new SpellEffectElementMaterial
        {
            ParticleSystems = [.. parts.Where(part => part.Sprite == null).Select(part => part.System)], Materials = signs,
        };
        foreach (var system in systems) system.PlaysOnAwake = false;
        return new SceneObject("SpellEffect")
        {
            new SpellEffectObject { Effects = [.. systems], Modifiers = [color, sign], MaxPoolSize = 4, PreloadCount = 1 }, color, sign,
            parts.Select(part => part.Build(Magic.Bone)),
        };
    }
}
