using System.Numerics;
using System.Text.RegularExpressions;

namespace Ostrevan.Client;

/// <summary>Adds the weapons to the templates: "PF_", the file base of a weapon and a rarity name a model of the folder Weapons.</summary>
sealed partial class WeaponTemplateSource(IAssetSource others, FigureSource figures) : IAssetSource
{
    const float ProjectileSeconds = 0.4f;

    static readonly Template spark = Projectile("Spark", static () => Kit.Comet(Magic.Light, 0.5f));
    static readonly Template bolt = Projectile("Bolt", static () => Engine.Current.Figures.Find("Weapons/Bolt")!.Build());

    public bool Exists(string address) => ModelOf(address) != null || others.Exists(address);

    public EngineObject? Create(string address) => ModelOf(address) is { } name
        ? new Template(address, () => Build(figures.Find(FileOf(name))!, name)) : others.Create(address);

    static SceneObject Build(Template figure, string name)
    {
        var model = figure.Build();
        var weapon = DataManager<ItemData>.Inst?.AllData?.OfType<WeaponData>().FirstOrDefault(weapon => weapon.FileBase == name);
        return Describe(model, weapon?.WeaponType ?? WeaponType.None);
    }

    /// <summary>Tells of a model how weapons of its kind are held and what they throw.</summary>
    public static SceneObject Describe(SceneObject model, WeaponType type)
    {
        var group = type.AsWeaponGroupType();
        var glimmer = WeaponLooks.Glimmer();
        model.Add(glimmer.Object);
        model.Add(new WeaponAnimationData
        {
            WeaponGroup = group, ChildWeaponEffect = glimmer, WeaponMesh = model.GetComponentInChildren<MeshRenderer>(includeInactive: true),
            ProjectileLifeTime = ProjectileSeconds,
            ProjectilePrefab = group switch
            {
                WeaponGroupType.Bow or WeaponGroupType.Crossbow => bolt,
                WeaponGroupType.Wand or WeaponGroupType.Staff or WeaponGroupType.Hand => spark,
                _ => null,
            },
        });
        return model;
    }

    static Template Projectile(string name, Func<SceneObject> build) => new(name, () =>
    {
        var projectile = build();
        projectile.Add(new Body { LayerMask = 0 });
        projectile.Add(new PoolableObject());
        return projectile;
    });

    string? ModelOf(string address) =>
        WeaponAddress().Match(address) is { Success: true } match && figures.Exists(FileOf(match.Groups["name"].Value)) ? match.Groups["name"].Value : null;

    static string FileOf(string name) => "Weapons/" + name;

    [GeneratedRegex(@"^PF_(?<name>\w+)_\d\d$", RegexOptions.CultureInvariant)]
    private static partial Regex WeaponAddress();
}
