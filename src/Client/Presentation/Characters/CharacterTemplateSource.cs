using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Adds the characters to the templates: "PF_" and a character's file base names a figure. Without one of its own, a
/// hero has the figure of the profession.</summary>
sealed class CharacterTemplateSource(TemplateSource templates, FigureSource figures) : IAssetSource
{
    const string Prefix = "PF_";
    const float BustHeight = 2.25f, FullHeight = 1.55f, Width = 3.5f, GreatWidth = 4.6f;
    const string Wide = "Wide";

    static readonly Color night = new(0.55f, 0.62f, 1.1f);

    public bool Exists(string address) => templates.Exists(address) || FigureOf(address) != null;

    public EngineObject Create(string address)
    {
        if (templates.Exists(address)) return templates.Create(address);
        // The clay is worked from now on, not only when the first copy is wanted.
        var figure = figures.Find(FigureOf(address)!)!;
        return new Template(address, () => Build(figure, address[Prefix.Length..]));
    }

    /// <summary>A figure with all that others look for on a character.</summary>
    /// <param name="name">The file base, with the number of a skin.</param>
    static SceneObject Build(Template figure, string name)
    {
        var isHero = ProfessionOf(name) != null;
        var model = figure.Build();
        model.Add(Locator(ClientConstants.LocatorUi_CameraHeroBust, new(0, BustHeight, 0)));
        model.Add(Locator(ClientConstants.LocatorUi_CameraHeroFull, new(0, FullHeight, 0)));
        model.Add(new Animator());
        model.Add(new CharacterModelData
        {
            AnimatorControllerTemplate = AssetAddressConstants.AC_Battle_Hero, HitEffectPrefab = "FigureEffects/Hit",
            CharacterHeight = 3, CharacterWidth = model.Tag == Wide ? GreatWidth : Width,
            DeathParticlesEffectsReference = "FigureEffects/Crumble", AnimationEffects = "SO_AnimationEffect_Figure",
            DissolveEntryDuration = 0.4f,
            RimLightColour = RimOf(name), RimLightIntensity = 1.6f, RimLightPosition = new(2, 3, 2.4f), KeyLightIntensity = 0.8f,
        });
        model.Add(new DissolveObject());
        model.Add(isHero ? new PlayerAudio() : new EnemyAudio());
        var body = model.Transform.GetChildWithName("Chest")?.Object ?? model;
        body.Add(Locator("Middle", new(0, 0.35f, 0), ClientConstants.AnimTagEffectAttach));
        body.Add(Locator("Front", new(0, 0.35f, -0.6f), ClientConstants.AnimTagHitSpawn));
        model.Add(Locator("Muzzle", new(-0.5f, 1.75f, -0.8f), ClientConstants.AnimTagProjectileRightAttach));
        foreach (var weapon in model.Transform.GetChildrenWithTag("Weapon"))
            WeaponTemplateSource.Describe(
                weapon.Object, Enum.TryParse<WeaponType>(weapon.Object.Name, out var type) ? type : WeaponType.None);
        return model;
    }

    /// <summary>The night along the edges, tinged with the element that somebody fights with.</summary>
    static Color RimOf(string name)
    {
        var character = DataManager<CharacterData>.Inst?.AllData?.FirstOrDefault(character =>
            character?.FileBase is { } own && name.StartsWith(own, StringComparison.Ordinal));
        return Magic.Elements.ElementAtOrDefault((int)(character?.ElementAffinity ?? ElementType.None)) is { } magic
            ? Color.Lerp(night, magic.Bright, 0.5f) : night;
    }

    static SceneObject Locator(string name, Vector3 place, string tag = "") =>
        new(name, new Transform { LocalPosition = place }) { Tag = tag };

    string? FigureOf(string address)
    {
        if (!address.StartsWith(Prefix, StringComparison.Ordinal)) return null;
        var name = address[Prefix.Length..];
        string[] candidates = [name.Replace("_", "", StringComparison.Ordinal), ProfessionOf(name) ?? name];
        return candidates.Select(candidate => $"Figures/{candidate}").FirstOrDefault(figures.Exists);
    }

    /// <summary>With the number of the skin, if there is one.</summary>
    static string? ProfessionOf(string name) => name.Split('_') switch
    {
        [var profession, "Male" or "Female" or "Golem"] => profession,
        [var profession, "Male" or "Female" or "Golem", var skin] => profession + skin,
        _ => null,
    };
}
