using static Ostrevan.LocalizationCodesUtility;

namespace Ostrevan.Client;

/// <summary>The rows of the model viewer: what a character can do and wear, and the light that it stands in.</summary>
/// <param name="refresh">Shows the rows anew.</param>
/// <param name="rebuild">Shows the character anew.</param>
/// <param name="findLights">Those of the place.</param>
/// <param name="findPoses">From where it is seen, and what can be done with that.</param>
sealed class ModelViewerLists(CharacterModelViewerData shown, Action refresh, Action rebuild, Func<IEnumerable<Light>> findLights,
    Func<IEnumerable<(string Name, Action Do)>> findPoses)
{
    public static readonly string[] Groups =
        ["Animations", "Spells", "Status Effects", "Weapons", "Weapon Options", "Skin Options", "Lights", "Views"];

    readonly HashSet<string> statusEffects = [];

    public IEnumerable<SceneObject> FindRows(int group)
    {
        var rows = FindAll(group).ToArray();
        return rows.Length > 0 ? rows : [Row("(None)")];
    }

    IEnumerable<SceneObject> FindAll(int group) => Groups[group] switch
    {
        "Animations" => shown.Animations.Select(animation => Row(animation.Name, animation.Play)),
        "Spells" => FindSpells(),
        "Status Effects" => StatusLooks.Ids.Order(StringComparer.Ordinal).Select(id => Switch(id, statusEffects.Contains(id), isOn =>
        {
            if (isOn) statusEffects.Add(id);
            else statusEffects.Remove(id);
            shown.SetStatusEffect(id, isOn);
        })),
        "Weapons" => shown.IsHero ? FindWeapons() : [],
        "Weapon Options" => shown.IsHero ? FindWeaponOptions() : [],
        "Skin Options" => FindSkins(),
        "Views" =>
        [
            Kit.Note("W, A, S, D, Q and E move the eye, with Shift they turn it."), .. findPoses().Select(pose => Row(pose.Name, pose.Do)),
        ],
        _ => findLights().Select(light => Switch(NameOf(light), light.Enabled, isOn => light.Enabled = isOn)),
    };

    /// <summary>A new figure has none.</summary>
    public void ForgetStatusEffects() => statusEffects.Clear();

    static string NameOf(Light light)
    {
        var name = light.Object.Name;
        return light.Object.Parent is { } owner ? $"{owner.Name}: {name}" : name;
    }

    IEnumerable<SceneObject> FindSpells()
    {
        var own = FindOwnSpells();
        var all = DataManager<SpellData>.Inst!.AllData!;
        foreach (var row in own.SelectMany(id => RowsOf(DataManager<SpellData>.Get(id)))) yield return row;
        if (!shown.IsHero) yield break;
        yield return Row("[GENERIC SPELLS]");
        foreach (var spell in all.Where(spell =>
            spell.Upgradeable && !own.Contains(spell.Id) && spell.IsUsableByProfession(shown.Character.Profession)))
            foreach (var row in RowsOf(spell)) yield return row;
        yield return Row("[MINION SPELLS]");
        foreach (var minion in DataManager<MinionData>.Inst!.AllData!.Where(minion => !own.Contains(minion.SpellId)))
            foreach (var row in RowsOf(DataManager<SpellData>.Get(minion.SpellId), $"{minion.FileBase} - ")) yield return row;
    }

    int[] FindOwnSpells() =>
        [.. (shown.Character.Progress_SpellIds ?? []).Concat(shown.Character.Progress_UltimateSpellIds ?? []).Select(known => known.Value)
            .Distinct()];

    /// <summary>One for each charge that the spell can have.</summary>
    IEnumerable<SceneObject> RowsOf(SpellData? spell, string owner = "")
    {
        var charges = Math.Max(1, spell?.ManaCost?.Length ?? 0);
        for (var charge = 1; spell != null && charge <= charges; charge++)
        {
            var used = charge;
            var name = owner + spell.Name.Localize() + (charges > 1 ? $" {charge}" : "");
            yield return Row(WithId(name, spell.Id), () => shown.ExecuteSpell(spell.Id, used));
        }
    }

    IEnumerable<SceneObject> FindWeapons() =>
    [
        Choice("(Usual)", shown.WeaponId == -1, () => shown.SetWeapon(-1, shown.WeaponRarity, shown.WeaponElement)),
        .. DataManager<ItemData>.Inst!.AllData!.Where(item => item.Type == GearType.Weapon).Select(item =>
            Choice(WithId(CollectableUtility.GetCollectableName(item.FileBase!).Localize(), item.Id), item.Id == shown.WeaponId, () =>
                shown.SetWeapon(item.Id, shown.WeaponRarity, shown.WeaponElement))),
    ];

    IEnumerable<SceneObject> FindWeaponOptions() =>
    [
        Switch("In hand", shown.IsWeaponVisible, shown.SetWeaponVisibility),
        .. Enumerable.Range(0, (int)RarityType.Count).Select(rarity => Choice($"{(RarityType)rarity}", rarity == shown.WeaponRarity, () =>
            shown.SetWeapon(shown.WeaponId, rarity, shown.WeaponElement))),
        .. Enumerable.Range(0, (int)ElementType.Count).Select(element =>
            Choice($"{(ElementType)element}", element == shown.WeaponElement, () =>
                shown.SetWeapon(shown.WeaponId, shown.WeaponRarity, element))),
    ];

    /// <summary>Some have a name already, but nobody has sculpted them.</summary>
    IEnumerable<SceneObject> FindSkins() =>
    [
        Kit.Note(shown.Description), SkinRow("(None)", -1),
        .. (shown.Character.CharacterSkinData ?? []).Select(skin => shown.HasSkin(skin.Id)
            ? SkinRow(WithId(SkinName(shown.Character.FileBase!, skin.Id).Localize(), skin.Id), skin.Id)
            : Row(WithId("No Prefab!", skin.Id))),
    ];

    SceneObject SkinRow(string name, int skin) => Choice(name, shown.SkinId == skin, () =>
    {
        shown.SetSkin(skin);
        rebuild();
    });

    static string WithId(string name, int id) => $"{name} · {id}";

    /// <summary>What is chosen already cannot be chosen again.</summary>
    SceneObject Choice(string name, bool isChosen, Action choose)
    {
        var row = Kit.Button(name, () =>
        {
            choose();
            refresh();
        });
        row.Interactable = !isChosen;
        return row;
    }

    static SceneObject Switch(string name, bool isOn, Action<bool> onChange)
    {
        var box = Kit.CheckBox(name, onChange);
        box.SetWithoutNotify(isOn);
        return box;
    }

    static SceneObject Row(string name, Action? play = null) =>
        play == null ? Kit.Text(name, bold: true, alignment: Anchor.MiddleCenter) : Kit.Button(name, play);
}
