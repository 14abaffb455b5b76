using System.Numerics;

namespace Ostrevan.Client;

/// <summary>The character that the model viewer shows: with any weapon and look, moving and casting as in battle.</summary>
public sealed class CharacterModelViewerData : VyrnBehaviour
{
    const string MirroredHeroes = AssetAddressConstants.AC_Battle_Hero_Mirror;

    readonly Dictionary<CharacterData, int> skins = [];
    BattleCharacterController? fighter;
    PlaygroundIntroCharacterController? intro;
    SceneObject? model;
    TaskHandle cast;
    bool isBuilt, isOnItsWay;

    public CharacterData Character { get; private set; } = null!;

    /// <summary>-1 for what the character comes with. The next hero gets the same one.</summary>
    public int WeaponId { get; private set; } = -1;
    public int WeaponRarity { get; private set; }
    public int WeaponElement { get; private set; }
    public bool IsWeaponVisible { get; private set; } = true;
    /// <summary>Each character keeps its own.</summary>
    public int SkinId { get; private set; } = -1;
    public bool Mirrored { get; private set; }
    public bool IsHero => CharacterData.IsInPlayerCharacterIdRange(Character.Id);

    /// <summary>What effects on the board would need.</summary>
    public required IBoardLocatorEffect Board { get; init; }
    public required ImpulseSource CameraShake { get; init; }
    /// <summary>Asked with a strength and, for what comes from one side, a place.</summary>
    public required Action<Vector3, Vector3?> OnVibrateController { get; init; }

    /// <summary>None before it is there.</summary>
    public Transform? Figure => model.IfExists()?.Transform;
    public string Address => AssetAddressUtility.CharacterPrefab(Character.FileBase, SkinId);
    public bool IsLoading => isOnItsWay || fighter.IfExists() is { IsLoading: true };
    /// <summary>Takes a weapon, or casts.</summary>
    public bool IsBusy => IsLoading || cast.IsRunning || fighter.IfExists()?.HasActiveEffects() == true;

    public IEnumerable<(string Name, Action Play)> Animations => fighter.IfExists() is not { } shown ? [] :
    [
        ("Entry", () => shown.PlayEntry(dissolveIn: false)), ("Attack", () => shown.PlayAttack(null)), ("Hit", () => Hit(false)),
        ("Block", () => Hit(true)), ("Spell", () => shown.PlaySpell(null, null)), ("Victory", shown.PlayVictory),
        ("End of the victory", shown.StopVictory), ("Death", shown.PlayDeath), ("Revival", shown.PlayRevive),
        .. intro == null ? [] : new (string, Action)[]
        {
            ("Introduction", intro.PlayIntroAnim), ("End of the introduction", intro.StopIntroAnim),
        },
    ];

    // Seen after Build.

    public void SetCharacter(CharacterData character) =>
        (Character, SkinId, isBuilt) = (character, skins.GetValueOrDefault(character, -1), false);
    public void SetSkin(int skin) => (SkinId, skins[Character], isBuilt) = (skin, skin, false);
    public void SetMirrored(bool isMirrored) => (Mirrored, isBuilt) = (isMirrored, false);

    public bool HasSkin(int skin) =>
        ClientAssetManager.Inst.DoesAssetExist<Template>(AssetAddressUtility.CharacterPrefab(Character.FileBase, skin));

    public void Build()
    {
        if (isBuilt) return;
        isBuilt = true;
        isOnItsWay = true;
        cast.Kill();
        var address = Address;
        ClientAssetManager.Inst.BeginLoadPrefab(address, template =>
        {
            if (address != Address) return;
            isOnItsWay = false;
            model?.Destroy();
            model = null;
            fighter = null;
            intro = null;
            if (template != null) Take(template);
        }, this);
    }

    void Take(Template template)
    {
        model = template.Instantiate(Transform);
        model.Add(ContactShadow.Create());
        fighter = model.GetOrAddComponent<BattleCharacterController>();
        fighter.InitialiseCharacter(
            model, Character.Id, CameraShake, Mirrored && IsHero ? MirroredHeroes : "", isMirrored: Mirrored && IsHero,
            onVibrateController: OnVibrateController, skinId: SkinId);
        fighter.SetBoardEffectLocator(Board);
        fighter.SetOpponentEffectLocator(fighter);
        model.Transform.LocalPosition = model.GetComponent<CharacterModelData>()?.PositionOffset ?? Vector3.Zero;
        SetWeapon(WeaponId, WeaponRarity, WeaponElement);
        var introData = AssetAddressUtility.HeroIntroData(Character.FileBase);
        if (Engine.Assets.Exists<SOCharacterIntroData>(introData))
            intro = model.AddComponent(new PlaygroundIntroCharacterController { IntroData = introData, CameraShake = CameraShake });
    }

    /// <summary>Weapons below a rare one have no element.</summary>
    public void SetWeapon(int id, int rarity, int element)
    {
        WeaponId = id;
        WeaponRarity = rarity;
        WeaponElement = element;
        IsWeaponVisible = true;
        if (!IsHero || !fighter.Exists()) return;
        fighter.RemoveProjectile();
        var shown = rarity < (int)RarityType.Rare ? ElementType.None : (ElementType)element;
        fighter.SetWeapon(
            id < 0 ? Character.DefaultWeaponId : id, rarity, shown, weaponResourceId: 0, force: true, useAnimationOverrides: true);
    }

    /// <summary>Without it one sees the hands.</summary>
    public void SetWeaponVisibility(bool visible)
    {
        IsWeaponVisible = visible;
        if (!fighter.Exists()) return;
        fighter.RemoveProjectile();
        foreach (var weapon in fighter.GetWeapons()) weapon.Object.SetActive(visible);
    }

    /// <summary>What the figure is made of, and what it holds.</summary>
    public string Description
    {
        get
        {
            if (!model.Exists()) return "";
            var meshes = model.GetComponentsInChildren<MeshRenderer>().Select(static part => part.Mesh).ToList();
            return $"{meshes.Sum(static mesh => mesh?.IndexCount ?? 0) / 3} triangles in {meshes.Count} parts, "
                + $"{meshes.Sum(BenchmarkUtilities.CalculateMeshSurfaceArea):0} square units"
                + BenchmarkUtilities.GetCharacterDetailsFromTransform(Figure);
        }
    }

    /// <summary>What is seen on a figure while a status effect lasts.</summary>
    public void SetStatusEffect(string id, bool isOn)
    {
        if (isOn) fighter?.AddStatusEffect(id);
        else fighter?.RemoveStatusEffect(id);
    }

    public void ExecuteSpell(int spellId, int charges) => cast = Engine.Tasks.StartSingle(
        CastAsync(AssetAddressUtility.SpellEffectData(spellId), charges), cast, SingleRule.Keep, under: Object);

    void Hit(bool isBlocked)
    {
        fighter!.ResetHasBeenHit();
        fighter.PlayHit(isBlocked, fighter.HitEffectPrefab);
    }

    IEnumerator<Wait> CastAsync(string address, int charges)
    {
        if (!ClientAssetManager.Inst.DoesAssetExist<SOSpellEffectData>(address)) yield break;
        SOSpellEffectData? effect = null;
        ClientAssetManager.Inst.BeginLoadAsset<SOSpellEffectData>(address, loaded => effect = loaded, this);
        yield return Wait.Until(() => effect != null);
        yield return Wait.For(effect!.LoadAssetsAsync());
        fighter?.PlaySpell(effect, null, charges);
    }
}
