using System.Numerics;
using static Ostrevan.Client.EffectPart;

namespace Ostrevan.Client;

/// <summary>What can be seen on a figure while a status effect lasts: quiet enough to stay for many turns.</summary>
static class StatusLooks
{
    /// <summary>By the effect's id.</summary>
    static readonly Dictionary<string, Func<SceneObject>> looks = new (Func<SceneObject> Build, string Ids)[]
    {
        (() => Rising(Magic.Fire), "AltarOfWar Burning Fury Rage"),
        (() => Rising(Magic.Poison), "Poison Regrowth"),
        (() => Rising(Magic.Light), "Strong"),
        (() => Sinking(Magic.Dark), "Blind Dimmed Silence Weak"),
        (() => Sinking(Magic.Ice), "Knell Rime"),
        (() => Dancing(Magic.Light), "Stun"),
        (Toad, "Toad"),
        (() => Around(Magic.Poison), "Brambles Thorns"),
        (() => Around(Magic.Bone), "Tough"),
        (() => Around(Magic.Light), "Ward DownButNotOut"),

        // Rules of certain battles.
        (() => Rising(Magic.Poison), "OtherGarden"),
        (() => Rising(Magic.Light), "Lanterns"),
        (() => Rising(Magic.Dark), "CleanPlate"),
        (() => Sinking(Magic.Dark), "HungUp"),
        (() => Sinking(Magic.Fire), "FullBridge"),
        (() => Dancing(Magic.Light), "Waltz FromTheTop"),
        (() => Dancing(Magic.Dark), "OtherWaltz"),
        (() => Dancing(Magic.Ice), "HighTide"),
        (() => Dancing(Magic.Fire), "WhoIsLoud"),
        (() => Around(Magic.Dark), "InStep"),
        (() => Around(Magic.Bone), "Ticket"),

        // What the families plan.
        (() => Dancing(Magic.Fire), "Hissing FinalNotice Counting Windup LiftedFoot RaisedToll DeepBreath"),
        (() => Dancing(Magic.Poison), "Pawing FullCup LongFingers HotSoup DrawnBow TakingRoot Overgrowth SourPears GetsUpOnce"),
        (() => Dancing(Magic.Ice), "HighNote Vow BellRope Crackling RisingTide RaisedShield Vespers"),
        (() => Dancing(Magic.Dark), "WrongName LitWick Curtsy DustSheet RaisedLantern GuestList OpenMouth FadedPurple FadedYellow"),
    }.SelectMany(look => look.Ids.Split(' ').Select(id => (id, look.Build))).ToDictionary();

    public static IEnumerable<string> Ids => looks.Keys;

    public static void Register(TemplateSource templates)
    {
        foreach (var (id, build) in looks) templates.Register(AssetAddressUtility.StatusEffectEffect(id), build);
    }

    /// <summary>It moves as the one whom it has become.</summary>
    static SceneObject Toad()
    {
        var toad = Build(Magic.Poison, CharacterLocatorType.Base,
            Signs(Steady(5, 1.5f, new Vector3(1.7f, 0.1f, 1.7f), new Vector3(0, 1, 0))));
        var figure = Engine.Current.Figures.Find("Figures/Toad")!.Build();
        var animator = new Animator { Controller = Engine.Current.Assets.Hold<AnimatorController>(AssetAddressConstants.AC_Battle_Hero) };
        figure.Add(animator);
        toad.Add(figure);
        toad.GetComponent<StatusEffectObject>()!.StandIn = animator;
        return toad;
    }

    /// <summary>From the feet.</summary>
    static SceneObject Rising(Magic magic) => Build(magic, CharacterLocatorType.Base,
        Signs(Steady(7, 1.7f, new Vector3(1.7f, 0.1f, 1.7f), new Vector3(0, 1, 0))),
        Sparks(Steady(14, 1.5f, new Vector3(1.8f, 0.1f, 1.8f), new Vector3(0, 1.4f, 0)), stretch: 0));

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
