using System.Numerics;
using System.Text.RegularExpressions;

namespace Ostrevan.Client;

/// <summary>Adds the weapons to the templates: "PF_", the file base of a weapon and a rarity name a model of the folder Weapons. The first
/// weapon of a class has none there: it is what the figure of the class holds.</summary>
sealed partial class WeaponTemplateSource(IAssetSource others, FigureSource figures) : IAssetSource
{
    const float ProjectileSeconds = 0.4f;

    static readonly Template spark = Projectile("Spark", static () => Kit.Comet(Magic.Light, 0.5f));
    static readonly Template bolt = Projectile("Bolt", static () => Engine.Current.Figures.Find("Weapons/Bolt")!.Build());

    public bool Exists(string address) => ModelOf(address) != null || others.Exists(address);

    public EngineObject? Create(string address) => ModelOf(address) is { } name
        ? new Template(address, () => Build(name)) : others.Create(address);

    /// <summary>Whether the character's model was made with it, in whichever colours.</summary>
    public static bool IsPartOf(CharacterData? character, WeaponData weapon) =>
        character is { Profession: not ProfessionType.None } && character.DefaultWeaponId == weapon.Id;

    SceneObject Build(string name) =>
        Describe(figures.Find(FileOf(name))?.Build() ?? TakeFromHand(name), Find(name)?.WeaponType ?? WeaponType.None);

    SceneObject TakeFromHand(string name)
    {
        var weapon = figures.Find(OwnerOf(name)!)!.Build().Transform.GetChildWithTag("Weapon")!;
        var model = new SceneObject(name, new Transform());
        weapon.Object.Tag = "";
        weapon.SetParent(model.Transform, keepWorldPlacement: false);
        return model;
    }

    static WeaponData? Find(string name) =>
        DataManager<ItemData>.Inst?.AllData?.OfType<WeaponData>().FirstOrDefault(weapon => weapon.FileBase == name);

    string? OwnerOf(string name)
    {
        if (Find(name) is not { } weapon) return null;
        var owner = DataManager<CharacterData>.Inst?.AllData?.FirstOrDefault(character => IsPartOf(character, weapon));
        var figure = $"Figures/{owner?.FileBase?.Split('_')[0]}";
        return owner != null && figures.Exists(figure) ? figure : null;
    }

    /// <summary>Tells of a model how weapons of its kind are held and what they throw.</summary>
    public static SceneObject Describe(SceneObject model, WeaponType type)
    {
        var group = type.AsWeaponGroupType();
        var mesh = model.GetComponentInChildren<MeshRenderer>(includeInactive: true);
        var glimmer = WeaponLooks.Glimmer();
        var elements = WeaponLooks.AddElements(model);
        model.Add(glimmer.Object);
        model.Add(new WeaponAnimationData
        {
            WeaponGroup = group, ChildWeaponEffect = glimmer, ElementalData = elements, WeaponMesh = mesh,
            ProjectileLifeTime = ProjectileSeconds, WeaponTrail = HasEdge(group) && mesh != null ? WeaponLooks.Swoosh(mesh.Object) : null,
            ProjectilePrefab = group switch
            {
                WeaponGroupType.Bow or WeaponGroupType.Crossbow => bolt,
                WeaponGroupType.Wand or WeaponGroupType.Staff or WeaponGroupType.Hand => spark,
                _ => null,
            },
        });
        return model;
    }

    static bool HasEdge(WeaponGroupType group) =>
        group is WeaponGroupType.Sword or WeaponGroupType.Heavy or WeaponGroupType.Dual or WeaponGroupType.Pole;

    static Template Projectile(string name, Func<SceneObject> build) => new(name, () =>
    {
        var projectile = build();
        projectile.Add(new Body { LayerMask = 0 });
        projectile.Add(new PoolableObject());
        return projectile;
    });

    string? ModelOf(string address) =>
        WeaponAddress().Match(address) is { Success: true } match && match.Groups["name"].Value is var name
            && (figures.Exists(FileOf(name)) || OwnerOf(name) != null) ? name : null;

    static string FileOf(string name) => "Weapons/" + name;

    [GeneratedRegex(@"^PF_(?<name>\w+)_\d\d$", RegexOptions.CultureInvariant)]
    private static partial Regex WeaponAddress();
}
