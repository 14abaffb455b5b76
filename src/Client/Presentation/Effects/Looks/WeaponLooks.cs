using System.Numerics;

namespace Ostrevan.Client;

/// <summary>What an element does to a weapon while it is carried.</summary>
static class WeaponLooks
{
    const float SignsAtOnce = 6;

    static readonly ColorGradient comingAndGoing = new((0, Color.White.WithAlpha(0)), (0.3f, Color.White), (1, Color.White.WithAlpha(0)));

    /// <summary>By the number of the element: how its signs leave the weapon.</summary>
    static readonly (Magic Magic, Vector3 Way, float Seconds)[] elements =
    [
        (Magic.Ice, new(0.1f, -0.5f, 0), 1.3f), (Magic.Poison, new(0, -0.9f, 0), 0.8f), (Magic.Fire, new(0, 1, 0), 0.9f),
        (Magic.Light, default, 0.9f), (Magic.Dark, new(-0.15f, 0.4f, 0), 1.6f),
    ];

    public static void Register(TemplateSource templates)
    {
        foreach (var (magic, way, seconds) in elements) templates.Register(AddressOf(magic), () => Signs(magic, way, seconds));
    }

    /// <summary>For weapons that can have any of the elements: a charm on the grip, and signs that leave the weapon.</summary>
    public static WeaponAnimationData.ElementData[] AddElements(SceneObject weapon)
    {
        var charms = Engine.Current.Figures.Find("Weapons/Charms")!.Build();
        weapon.Add(charms);
        return [.. elements.Zip(charms.Transform.Children, static (element, charm) =>
        {
            charm.Object.SetActive(false);
            return new WeaponAnimationData.ElementData
            {
                ElementObjects = [charm.Object], PersistentEffectReference = AddressOf(element.Magic),
            };
        })];
    }

    static string AddressOf(Magic magic) => $"WeaponEffects/{magic.Sign}";

    /// <summary>Sparks along the blade; none on a weapon without an element.</summary>
    public static WeaponMeshEffectObject Glimmer()
    {
        var sparks = new ParticleSystem
        {
            Loops = true, Rate = 44, StartLifetime = (0.5f, 0.9f), StartSpeed = (0.1f, 0.5f), StartSize = (0.12f, 0.34f),
            StartColor = Color.Clear, ColorOverLifetime = comingAndGoing,
        };
        var color = new SpellEffectElementColor
        {
            ParticleSystems = [sparks], StartColorType = ColorType.TwoColors, ApplyToColorOverLifetime = false, ApplyToColorBySpeed = false,
            Colors = [new(Color.Clear, Color.Clear), .. SpellEffectElementColor.Palette.Skip(1)],
        };
        var glimmer = Along("Glimmer", sparks, Kit.EffectMaterial("soft"));
        glimmer.EffectsRequiringColor.Add(color);
        glimmer.Object.Add(color);
        return glimmer;
    }

    /// <summary>Behind an edge that is swung; off until a movement asks for it.</summary>
    /// <param name="blade">Its edge goes up from the hand.</param>
    public static MeleeWeaponTrail Swoosh(SceneObject blade)
    {
        Transform from = new() { LocalPosition = new Vector3(0, 0.3f, 0) }, to = new() { LocalPosition = new Vector3(0, 1, 0) };
        var swoosh = new MeleeWeaponTrail
        {
            Base = from, Tip = to, Emit = false, LifeTime = 0.16f, SharedMaterial = Kit.EffectMaterial("soft"),
        };
        blade.Add(new SceneObject("Base", from));
        blade.Add(new SceneObject("Swoosh", to) { swoosh });
        return swoosh;
    }

    /// <summary>The sign of the element, for those who do not see its colour.</summary>
    static SceneObject Signs(Magic magic, Vector3 way, float seconds) => Along("Signs", new ParticleSystem
    {
        Loops = true, Rate = SignsAtOnce / seconds, StartLifetime = (0.7f * seconds, seconds), StartSpeed = 0.05f,
        StartSize = (0.16f, 0.32f), StartRotation = (-30, 30), Spin = (-50, 50), Velocity = way,
        StartColor = ParticleColor.Between(magic.Color, magic.Bright),
        ColorOverLifetime = comingAndGoing,
    }, Kit.EffectMaterial(magic.Sign, Shading.Plain)).Object;

    static WeaponMeshEffectObject Along(string name, ParticleSystem particles, Tabletop.Material material)
    {
        var shown = Kit.Particles(name, particles, material);
        shown.GetComponent<ParticleRenderer>()!.Nearer = 0.5f;
        return shown.AddComponent(new WeaponMeshEffectObject
        {
            AutoReturnToPool = false, Effects = [particles], EffectsRequiringShape = [particles],
        });
    }
}
