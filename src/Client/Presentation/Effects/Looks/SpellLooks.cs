using System.Numerics;

namespace Ostrevan.Client;

/// <summary>What spells look like in the world, without the colour: each takes on that of its element when it is cast. A figure is about
/// three units high.</summary>
static class SpellLooks
{
    /// <summary>First for no element, then for each.</summary>
    static readonly Magic[] elements = [Magic.Bone, Magic.Ice, Magic.Poison, Magic.Fire, Magic.Light, Magic.Dark];

    /// <summary>Light that gathers in a hand.</summary>
    [Template("SpellEffects/Gather")]
    static SceneObject Gather() => Build(
        Glow(24, 0.8f, 0.9f), Sparks(new ParticleSystem { Duration = 0.7f, Rate = 60, StartLifetime = 0.35f, StartSpeed = -2.6f, Shape = ParticleShape.Ball(0.95f) }));

    /// <summary>Bursts on who is hit.</summary>
    [Template("SpellEffects/Strike")]
    static SceneObject Strike() => Build(
        Flash(3.2f), Ring(3.6f), Signs(new ParticleSystem
        {
            Duration = 0.1f, Bursts = [new(0, 12)], StartLifetime = (0.6f, 1.1f), StartSpeed = (2, 5), Shape = ParticleShape.Ball(0.3f), Drag = 1.6f,
            Force = new Vector3(0, -4, 0),
        }), Burst(0, 30));

    /// <summary>A spear of light from above.</summary>
    [Template("SpellEffects/Lance")]
    static SceneObject Lance() => Build(
        Sparks(new ParticleSystem
        {
            Duration = 0.1f, Bursts = [new(0, 14)], StartLifetime = 0.24f, StartSpeed = -19, StartSize = (0.16f, 0.34f),
            Shape = new ParticleShape { Kind = ParticleShapeKind.Box, Scale = new Vector3(0.35f, 1.6f, 0.35f) },
        }, stretch: 0.1f, height: 4.6f),
        Flash(3, delay: 0.22f), Ring(4, delay: 0.22f), Burst(0.22f, 34));

    /// <summary>Comes down for a while.</summary>
    [Template("SpellEffects/Rain")]
    static SceneObject Rain() => Build(
        Signs(new ParticleSystem
        {
            Duration = 0.8f, Rate = 26, StartLifetime = 0.55f, StartSpeed = (-9, -7), Shape = new ParticleShape { Kind = ParticleShapeKind.Box, Scale = new Vector3(2.2f, 0.2f, 1.2f) },
        }, height: 3.4f),
        Sparks(new ParticleSystem
        {
            Duration = 0.8f, Rate = 60, StartLifetime = 0.4f, StartSpeed = (-13, -10),
            Shape = new ParticleShape { Kind = ParticleShapeKind.Box, Scale = new Vector3(2.4f, 0.2f, 1.2f) },
        }, height: 3.4f),
        Glow(12, 0.9f, 2.2f));

    /// <summary>Strength that is pulled out of somebody.</summary>
    [Template("SpellEffects/Drain")]
    static SceneObject Drain() => Build(
        Glow(18, 0.8f, 1.6f),
        Signs(new ParticleSystem { Duration = 0.7f, Rate = 24, StartLifetime = 0.6f, StartSpeed = -2.8f, Shape = ParticleShape.Ball(1.8f) }),
        Sparks(new ParticleSystem { Duration = 0.7f, Rate = 70, StartLifetime = 0.5f, StartSpeed = -4, Shape = ParticleShape.Ball(2) }));

    /// <summary>A haze in which signs sink.</summary>
    [Template("SpellEffects/Curse")]
    static SceneObject Curse() => Build(
        Haze(), Signs(new ParticleSystem
        {
            Duration = 0.9f, Rate = 18, StartLifetime = (0.8f, 1.2f), StartSpeed = 0, Velocity = new Vector3(0, -1.6f, 0),
            Shape = new ParticleShape { Kind = ParticleShapeKind.Box, Scale = new Vector3(1.9f, 0.4f, 1) },
        }, height: 1.5f), Ring(3, delay: 0.1f));

    /// <summary>Rises round who is healed or blessed, from the feet.</summary>
    [Template("SpellEffects/Mend")]
    static SceneObject Mend() => Build(
        Signs(Rising(16, 1.5f)), Sparks(Rising(44, 2.4f), stretch: 0.04f), Glow(16, 0.9f, 2.4f, height: 1.3f));

    /// <summary>Rings that close round somebody.</summary>
    [Template("SpellEffects/Ward")]
    static SceneObject Ward() => Build(
        Ring(3.4f), Ring(3.9f, delay: 0.16f), Ring(4.4f, delay: 0.32f), Glow(10, 0.5f, 2.6f),
        Signs(new ParticleSystem { Duration = 0.1f, Bursts = [new(0.05f, 10)], StartLifetime = 0.8f, StartSpeed = 0.5f, Shape = ParticleShape.Circle(1.5f) }));

    /// <summary>Flares up from the ground.</summary>
    [Template("SpellEffects/Power")]
    static SceneObject Power() => Build(
        Sparks(Rising(110, 6), stretch: 0.09f), Flash(3, height: 1.2f), Ring(3.4f, height: 1.2f), Signs(Rising(10, 3.4f)));

    static ParticleSystem Rising(float rate, float speed) => new()
    {
        Duration = 0.8f, Rate = rate, StartLifetime = (2.2f / speed, 3.2f / speed), StartSpeed = (0.7f * speed, speed),
        Shape = new ParticleShape { Kind = ParticleShapeKind.Box, Scale = new Vector3(1.9f, 0.1f, 1.9f) },
    };

    static ParticleSystem Burst(float delay, int count) => new()
    {
        Duration = 0.1f, StartDelay = delay, Bursts = [new(0, count)], StartLifetime = (0.3f, 0.7f), StartSpeed = (3, 10), Shape = ParticleShape.Ball(0.15f), Drag = 2.5f,
        Force = new Vector3(0, -8, 0),
    };

    // The parts of an effect.

    static readonly ColorGradient goingOut = new((0.5f, Color.White), (1, Color.White.WithAlpha(0)));
    static readonly ColorGradient comingAndGoing = new((0, Color.White.WithAlpha(0)), (0.3f, Color.White.WithAlpha(0.5f)), (1, Color.White.WithAlpha(0)));

    static Part Flash(float size, float delay = 0, float height = 0) => new(new ParticleSystem
    {
        Duration = 0.1f, StartDelay = delay, Bursts = [new(0, 2)], StartLifetime = 0.28f, StartSpeed = 0, StartSize = size,
        SizeOverLifetime = new((0, 0.4f), (0.3f, 1), (1, 0.7f)), ColorOverLifetime = goingOut,
    }, "soft", height);

    static Part Ring(float size, float delay = 0, float height = 0) => new(new ParticleSystem
    {
        Duration = 0.1f, StartDelay = delay, Bursts = [new(0, 1)], StartLifetime = 0.45f, StartSpeed = 0, StartSize = size,
        SizeOverLifetime = new((0, 0.1f), (0.5f, 0.8f), (1, 1)), ColorOverLifetime = goingOut,
    }, "ring", height);

    static Part Glow(float rate, float seconds, float size, float height = 0) => new(new ParticleSystem
    {
        Duration = seconds, Rate = rate, StartLifetime = 0.4f, StartSpeed = 0, StartSize = (0.8f * size, size), ColorOverLifetime = comingAndGoing,
    }, "soft", height);

    static Part Haze() => new(new ParticleSystem
    {
        Duration = 0.8f, Rate = 12, StartLifetime = (0.8f, 1.3f), StartSpeed = (0.1f, 0.5f), StartSize = (1.3f, 2.2f), StartRotation = (0, 360), Spin = (-30, 30),
        Shape = ParticleShape.Ball(0.9f), ColorOverLifetime = comingAndGoing,
    }, "smoke", 0);

    static Part Sparks(ParticleSystem system, float stretch = 0.07f, float height = 0)
    {
        if (system.StartSize.Min == system.StartSize.Max) system.StartSize = (0.06f, 0.14f);
        system.ColorOverLifetime = goingOut;
        return new Part(system, "soft", height, stretch);
    }

    static Part Signs(ParticleSystem system, float height = 0)
    {
        (system.StartSize, system.StartRotation, system.Spin, system.ColorOverLifetime) = ((0.22f, 0.42f), (0, 360), (-160, 160), goingOut);
        return new Part(system, null, height);
    }

    /// <param name="Sprite">None for the sign of the element.</param>
    readonly record struct Part(ParticleSystem System, string? Sprite, float Height, float Stretch = 0)
    {
        public static implicit operator Part(ParticleSystem system) => Sparks(system);
    }

    static SceneObject Build(params Part[] parts)
    {
        Tabletop.Material[] signs = [.. elements.Select(magic => Kit.EffectMaterial(magic.Sign, Shading.Plain))];
        var systems = parts.Select(part => part.System).ToArray();
        var color = new SpellEffectElementColor
        {
            ParticleSystems = systems, StartColorType = ColorType.TwoColors, ApplyToColorOverLifetime = false, ApplyToColorBySpeed = false,
        };
        var sign = new SpellEffectElementMaterial { ParticleSystems = [.. parts.Where(part => part.Sprite == null).Select(part => part.System)], Materials = signs };
        var effect = new SceneObject("SpellEffect")
        {
            new SpellEffectObject { Effects = [.. systems], Modifiers = [color, sign], MaxPoolSize = 4, PreloadCount = 1 }, color, sign,
        };
        foreach (var part in parts)
        {
            part.System.PlaysOnAwake = false;
            var shown = Kit.Particles("Particles", part.System, part.Sprite == null ? signs[0] : Kit.EffectMaterial(part.Sprite), part.Stretch);
            shown.Transform.LocalPosition = new Vector3(0, part.Height, 0);
            effect.Add(shown);
        }
        return effect;
    }
}
