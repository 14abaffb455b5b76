using System.Numerics;

namespace Ostrevan.Client;

/// <summary>The character that the model viewer shows: with any weapon and look, moving and casting as in battle.</summary>
public sealed class CharacterModelViewerData : VyrnBehaviour
{
    const string MirroredHeroes = "AC_Battle_Heroes_Mirror";

    BattleCharacterController? fighter;
    SceneObject? model;
    TaskHandle cast;

    public CharacterData Character { get; private set; } = null!;

    /// <summary>-1 for what the character comes with. The next hero gets the same one.</summary>
    public int WeaponId { get; private set; } = -1;
    public int WeaponRarity { get; private set; }
    public int WeaponElement { get; private set; }
    public int SkinId { get; private set; } = -1;
    public bool Mirrored { get; private set; }
    public bool IsHero => CharacterData.IsInPlayerCharacterIdRange(Character.Id);

    /// <summary>What effects on the board would need.</summary>
    public required IBoardLocatorEffect Board { get; init; }

    public IEnumerable<(string Name, Action Play)> Animations => fighter is not { } shown ? [] :
    [
        ("Entry", () => shown.PlayEntry(dissolveIn: false)), ("Attack", () => shown.PlayAttack(null)), ("Hit", () => Hit(false)),
        ("Block", () => Hit(true)), ("Spell", () => shown.PlaySpell(null, null)), ("Victory", shown.PlayVictory),
        ("End of the victory", shown.StopVictory), ("Death", shown.PlayDeath), ("Revival", shown.PlayRevive),
    ];

    public void Show(CharacterData character)
    {
        (Character, SkinId) = (character, -1);
        Build();
    }

    public void SetSkin(int skin)
    {
        SkinId = skin;
        Build();
    }

    public void SetMirrored(bool isMirrored)
    {
        Mirrored = isMirrored;
        Build();
    }

    /// <summary>Weapons below a rare one have no element.</summary>
    public void SetWeapon(int id, int rarity, int element)
    {
        (WeaponId, WeaponRarity, WeaponElement) = (id, rarity, element);
        if (!IsHero || fighter == null) return;
        fighter.RemoveProjectile();
        var shown = rarity < (int)RarityType.Rare ? ElementType.None : (ElementType)element;
        fighter.SetWeapon(
            id < 0 ? Character.DefaultWeaponId : id, rarity, shown, weaponResourceId: 0, force: true, useAnimationOverrides: true);
    }

    public void ExecuteSpell(int spellId, int charges) => cast = Engine.Tasks.StartSingle(
        CastAsync(AssetAddressUtility.SpellEffectData(spellId), charges), cast, SingleRule.Keep, under: Object);

    void Build()
    {
        var address = AssetAddressUtility.CharacterPrefab(Character.FileBase, SkinId);
        ClientAssetManager.Inst.BeginLoadPrefab(address, template =>
        {
            model?.Destroy();
            if (template == null) return;
            model = template.Instantiate(Transform);
            model.Add(ContactShadow.Create());
            fighter = model.GetOrAddComponent<BattleCharacterController>();
            fighter.InitialiseCharacter(
                model, Character.Id, animatorControllerTemplateAddress: Mirrored && IsHero ? MirroredHeroes : "",
                isMirrored: Mirrored && IsHero, skinId: SkinId);
            fighter.SetBoardEffectLocator(Board);
            fighter.SetOpponentEffectLocator(fighter);
            var data = model.GetComponent<CharacterModelData>();
            model.Transform.LocalPosition = data?.PositionOffset ?? Vector3.Zero;
            SetWeapon(WeaponId, WeaponRarity, WeaponElement);
        }, this);
    }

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
        fighter!.PlaySpell(effect, null, charges);
    }
}
