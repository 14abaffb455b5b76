using System.Numerics;
using static Ostrevan.Client.EffectPart;

namespace Ostrevan.Client;

/// <summary>What can be seen on a figure while a status effect lasts: quiet enough to stay for many turns.</summary>
static class StatusLooks
{
    /// <summary>For those that have a look.</summary>
    public static IEnumerable<string> Ids => Open(Engine.Current.Content).Addresses;

    public static DataAssetSource<StatusEffectLook> Open(Content content) => new(content, "Effects/StatusEffects.json");

    public static SceneObject Build(StatusEffectLook look)
    {
        var magic = Magic.Elements.ElementAtOrDefault((int)look.Element) ?? Magic.Bone;
        var effect = look.Motion switch
        {
            StatusEffectMotion.Rising => Rising(magic),
            StatusEffectMotion.Bubbling => Bubbling(magic),
            StatusEffectMotion.Sinking => Sinking(magic),
            StatusEffectMotion.Dancing => Dancing(magic),
            _ => Around(magic),
        };
        if (look.StandIn != "") effect.GetComponent<StatusEffectObject>()!.StandIn = AddFigure(effect, look.StandIn);
        return effect;
    }

    /// <summary>It moves as the one whom it has become.</summary>
    static Animator AddFigure(SceneObject effect, string address)
    {
        var figure = Engine.Current.Figures.Find(address)!.Build();
        var animator = new Animator { Controller = Engine.Current.Assets.Hold<AnimatorController>(AssetAddressConstants.AC_Battle_Hero) };
        figure.Add(animator);
        figure.Add(new DissolveObject());
        effect.Add(figure);
        return animator;
    }

    /// <summary>From the feet.</summary>
    static SceneObject Rising(Magic magic) => Build(magic, CharacterLocatorType.Base,
        Signs(Steady(7, 1.7f, new Vector3(1.7f, 0.1f, 1.7f), new Vector3(0, 1, 0))),
        Sparks(Steady(14, 1.5f, new Vector3(1.8f, 0.1f, 1.8f), new Vector3(0, 1.4f, 0)), stretch: 0));

    /// <summary>As above, a little less of it.</summary>
    static SceneObject Bubbling(Magic magic) => Build(magic, CharacterLocatorType.Base,
        Signs(Steady(5, 1.5f, new Vector3(1.7f, 0.1f, 1.7f), new Vector3(0, 1, 0))));

    /// <summary>Over the head.</summary>
    static SceneObject Sinking(Magic magic) => Build(magic, CharacterLocatorType.Head,
        Signs(Steady(5, 1.5f, new Vector3(1.5f, 0.2f, 1), new Vector3(0, -0.8f, 0)), height: 1.2f));

    /// <summary>In a ring above the head.</summary>
    static SceneObject Dancing(Magic magic) => Build(magic, CharacterLocatorType.Head, Signs(new ParticleSystem
    {
        Loops = true, Rate = 7, StartLifetime = 0.8f, StartSpeed = 0.2f,
        Shape = new ParticleShape { Kind = ParticleShapeKind.Circle, Radius = 0.8f, Scale = new Vector3(1, 0.25f, 1) },
    }, height: 1));

    static SceneObject Around(Magic magic) => Build(magic, CharacterLocatorType.EffectAttach,
        new EffectPart(new ParticleSystem
        {
            Loops = true, Rate = 0.8f, StartLifetime = 1.6f, StartSpeed = 0, StartSize = 3.4f,
            ColorOverLifetime = new ColorGradient(
                (0, Color.White.WithAlpha(0)), (0.5f, Color.White.WithAlpha(0.5f)), (1, Color.White.WithAlpha(0))),
        }, "ring", 0),
        Signs(new ParticleSystem { Loops = true, Rate = 4, StartLifetime = 1.2f, StartSpeed = 0.1f, Shape = ParticleShape.Circle(1.5f) }));

    static ParticleSystem Steady(float rate, float lifetime, Vector3 area, Vector3 velocity) => new()
    {
        Loops = true, Rate = rate, StartLifetime = (0.7f * lifetime, lifetime), StartSpeed = 0, Velocity = velocity,
        Shape = new ParticleShape { Kind = ParticleShapeKind.Box, Scale = area },
    };

    static SceneObject Build(Magic magic, CharacterLocatorType place, params EffectPart[] parts)
    {
        foreach (var part in parts) part.System.StartColor = ParticleColor.Between(magic.Color, magic.Bright);
        return new SceneObject("StatusEffect")
        {
            new StatusEffectObject { CharacterLocatorType = place, ParticleSystems = [.. parts.Select(part => part.System)] },
            parts.Select(part => part.Build(magic)),
        };
    }
}
