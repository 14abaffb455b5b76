using System.Numerics;
using static Ostrevan.LocalizationCodesUtility;

namespace Ostrevan.Client;

/// <summary>Shows every character in every place and from all sides, with all weapons, looks, moves and spells.</summary>
public sealed partial class ModelViewerController : VyrnMenu, IBoardLocatorEffect, IScroll
{
    const float TurnSeconds = 5, ScrollShare = 0.08f, UsualZoom = 0.33f, FarthestBoss = 30;
    /// <summary>An upright window shows the model in its upper half.</summary>
    const float WideDistance = 1.4f, UprightDistance = 3;

    const int Nobody = -1;

    /// <summary>Files with these endings are no figures, but what figures do.</summary>
    static readonly string[] parts = ["Moves", "Talk"];

    static readonly string[] groups = ["Animations", "Spells", "Weapons", "Weapon Options", "Skin Options"];

    readonly VirtualCamera view = new()
    {
        Priority = 1000, Lens = new Lens(26), Body = new FollowBody(), Aim = new CameraAim { ScreenY = 0.5f },
    };
    readonly Transform target = new() { LocalPosition = new Vector3(0, 1.5f, 0) };
    CharacterModelViewerData shown = null!;
    CharacterData[] characters = [];
    SceneLoad? place;
    int group;

    public required Dropdown CharacterSelection { get; init; }
    public required Dropdown EnvironmentSelection { get; init; }
    public required Dropdown GroupSelection { get; init; }
    public required ScrollView PreviewList { get; init; }
    public required Slider ModelRotation { get; init; }
    public required Slider CameraZoom { get; init; }
    public required Toggle AutoRotate { get; init; }
    public required Toggle MirrorToggle { get; init; }

    public override void LoadData(MenuData? menuData)
    {
        base.LoadData(menuData);
        ErrorLine.Show();
        shown = new CharacterModelViewerData { Board = this };
        new SceneObject("Model viewer")
        {
            new SceneObject("Model") { shown }, new SceneObject("Target", target), new SceneObject("View") { view },
        }.Awaken();
        (view.Follow, view.LookAt) = (target, target);
        characters = FindCharacters();
        CharacterSelection.SetOptions(characters.Select(character => $"{KindOf(character)}: {character.FileBase}"));
        SetToModelIndex(0);
        SetEnvironmentIndex(1);
    }

    /// <summary>Those who fight, and all others who have a figure.</summary>
    static CharacterData[] FindCharacters()
    {
        var fighters = DataManager<CharacterData>.Inst!.AllData!.Where(static character =>
            ClientAssetManager.Inst.DoesAssetExist<Template>(AssetAddressUtility.CharacterPrefab(character.FileBase))).ToArray();
        var others = from file in Engine.Content.List("Figures", ".json")
                     let name = Path.GetFileNameWithoutExtension(file)
                     where !parts.Any(part => name.EndsWith(part, StringComparison.Ordinal))
                     // Heroes are told apart by more than their figures are, and looks have a number.
                     let figure = name.TrimEnd([.. "0123456789"])
                     where !Array.Exists(fighters, fighter => fighter.FileBase!.StartsWith(figure, StringComparison.Ordinal))
                     select new CharacterData { Id = Nobody, FileBase = name };
        return [.. fighters, .. others];
    }

    static string KindOf(CharacterData character) =>
        character.Id == Nobody ? "Figure" : CharacterData.IsInPlayerCharacterIdRange(character.Id) ? "Player" : "Enemy";

    public void SetToModelIndex(int index)
    {
        shown.Show(characters[index]);
        MirrorToggle.Object.SetActive(shown.IsHero);
        MirrorToggle.SetWithoutNotify(shown.Mirrored);
        SetCameraZoom(UsualZoom);
        SetModelRotation(0.5f);
        // The moves belong to the model, which is still on its way.
        MecUtility.DoActionAfterDelay(this, 0.2f, () => SetButtonGroupType(group));
    }

    public void SetEnvironmentIndex(int index)
    {
        if (place?.Scene is { } old) Engine.Scenes.Unload(old);
        place = Engine.Scenes.Load(AssetAddressUtility.EnvironmentScene(index), SceneLoadMode.Add);
        EnvironmentSelection.SetWithoutNotify(index);
    }

    // How it is looked at.

    /// <param name="value">0 for near, 1 for far.</param>
    public void SetCameraZoom(float value)
    {
        var (near, far) = (6f, shown.Character.IsElite ? FarthestBoss : 12f);
        CameraZoom.SetWithoutNotify(value);
        var share = Engine.Screen.Orientation == Orientation.Portrait ? UprightDistance : WideDistance;
        ((FollowBody)view.Body!).Offset = new Vector3(0, 0.6f, -(near + (far - near) * value) * share);
    }

    /// <param name="value">Half a turn to either side of the middle.</param>
    public void SetModelRotation(float value)
    {
        ModelRotation.SetWithoutNotify(value);
        shown.Transform.LocalAngles = new Vector3(0, 180 - 360 * value, 0);
    }

    public void OnScroll(PointerData pointer) => SetCameraZoom(Math.Clamp(CameraZoom.Value - pointer.ScrollDelta.Y * ScrollShare, 0, 1));

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (AutoRotate.IsOn) SetModelRotation((ModelRotation.Value + Engine.Clock.Delta / TurnSeconds) % 1);
    }

    public RectTransform? GetScreenRectTransform() => Rectangle;
    public RectTransform? GetBoardRectTransform() => Rectangle;

    // What it can do and wear.

    public void SetButtonGroupType(int value)
    {
        group = value;
        PreviewList.SetRows(value switch
        {
            0 => shown.Animations.Select(animation => Row(animation.Name, animation.Play)),
            1 => FindSpells(),
            2 => shown.IsHero ? FindWeapons() : [Row("(None)")],
            3 => shown.IsHero ? FindWeaponOptions() : [Row("(None)")],
            _ => FindSkins(),
        });
    }

    IEnumerable<SceneObject> FindSpells()
    {
        var (own, all) = (FindOwnSpells(), DataManager<SpellData>.Inst!.AllData!);
        foreach (var row in own.SelectMany(id => RowsOf(DataManager<SpellData>.Get(id)))) yield return row;
        if (!shown.IsHero) yield break;
        yield return Row("[GENERIC SPELLS]");
        foreach (var spell in all.Where(spell =>
            spell.Upgradeable && !own.Contains(spell.Id) && spell.IsUsableByProfession(shown.Character.Profession)))
            foreach (var row in RowsOf(spell)) yield return row;
        yield return Row("[MINION SPELLS]");
        foreach (var minion in DataManager<MinionData>.Inst!.AllData!.Where(minion => !own.Contains(minion.SpellId)))
            foreach (var row in RowsOf(DataManager<SpellData>.Get(minion.SpellId))) yield return row;
    }

    int[] FindOwnSpells() =>
        [.. (shown.Character.Progress_SpellIds ?? []).Concat(shown.Character.Progress_UltimateSpellIds ?? []).Select(known => known.Value)
            .Distinct()];

    /// <summary>One for each charge that the spell can have.</summary>
    IEnumerable<SceneObject> RowsOf(SpellData? spell)
    {
        var charges = Math.Max(1, spell?.ManaCost?.Length ?? 0);
        for (var charge = 1; spell != null && charge <= charges; charge++)
        {
            var used = charge;
            yield return Row(charges > 1 ? $"{spell.Name.Localize()} {charge}" : spell.Name, () => shown.ExecuteSpell(spell.Id, used));
        }
    }

    IEnumerable<SceneObject> FindWeapons() => DataManager<ItemData>.Inst!.AllData!.Where(item => item.Type == GearType.Weapon)
        .Select(item => Choice(CollectableUtility.GetCollectableName(item.FileBase!), item.Id == shown.WeaponId, () =>
            shown.SetWeapon(item.Id, shown.WeaponRarity, shown.WeaponElement)));

    IEnumerable<SceneObject> FindWeaponOptions() =>
    [
        .. Enumerable.Range(0, (int)RarityType.Count).Select(rarity => Choice($"{(RarityType)rarity}", rarity == shown.WeaponRarity, () =>
            shown.SetWeapon(shown.WeaponId, rarity, shown.WeaponElement))),
        .. Enumerable.Range(0, (int)ElementType.Count).Select(element =>
            Choice($"{(ElementType)element}", element == shown.WeaponElement, () =>
                shown.SetWeapon(shown.WeaponId, shown.WeaponRarity, element))),
    ];

    IEnumerable<SceneObject> FindSkins() =>
    [
        Choice("(None)", shown.SkinId == -1, () => shown.SetSkin(-1)),
        .. (shown.Character.CharacterSkinData ?? []).Select(skin =>
            Choice(SkinName(shown.Character.FileBase!, skin.Id), shown.SkinId == skin.Id, () => shown.SetSkin(skin.Id))),
    ];

    /// <summary>What is chosen already cannot be chosen again.</summary>
    SceneObject Choice(string name, bool isChosen, Action choose)
    {
        var row = Kit.Button(name, () =>
        {
            choose();
            SetButtonGroupType(group);
        });
        row.Interactable = !isChosen;
        return row;
    }

    static SceneObject Row(string name, Action? play = null) =>
        play == null ? Kit.Text(name, bold: true, alignment: Anchor.MiddleCenter) : Kit.Button(name, play);

    protected override void OnDestroyed()
    {
        if (shown.Exists()) shown.Object.Transform.Parent!.Object.Destroy();
        base.OnDestroyed();
    }
}
