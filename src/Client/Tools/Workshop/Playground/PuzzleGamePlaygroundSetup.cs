using Ostrevan.Playground;
using static Ostrevan.Client.PuzzleGamePlaygroundInitParams;

namespace Ostrevan.Client;

/// <summary>Where developers choose who fights in the playground, with what, and where.</summary>
public sealed class PuzzleGamePlaygroundSetup : VyrnMenu
{
    const int PlaygroundWeapons = 20;
    const string Usual = "(Usual)";

    readonly DataAssetSource<SOCharacterTemplateData> trials = new(Engine.Current.Content, "Samples/TrialCharacters.json");

    public required ScrollView Choices { get; init; }

    [Template(SetupScene)]
    static SceneObject Build()
    {
        var menu = new PuzzleGamePlaygroundSetup { SystemBarMode = SystemBarModeType.None, Choices = Kit.Scroll() };
        return Kit.Screen("Battle playground", menu, menu.Choices.Object.Growing(),
            RowList.Footer(Kit.CallToAction("Play", static () => LoadScene.LoadSceneByName(GameScene, SceneLoadMode.Replace))));
    }

    public override void LoadData(MenuData? menuData)
    {
        base.LoadData(menuData);
        ShowChoices();
    }

    public override void CloseMenu() => LoadScene.GoToPlaygroundMenu();

    void ShowChoices()
    {
        var heroes = CharacterDataManager.GetAllPlayerCharacterData()!;
        var skins = (Inst.Hero.CharacterSkinData ?? []).Select(skin =>
            (skin.Id, LocalizationCodesUtility.SkinName(Inst.Hero.FileBase!, skin.Id)));
        var weapons = Enumerable.Range(ItemData.BASE_ITEM_ID, PlaygroundWeapons).Select(id => DataManager<ItemData>.Get(id))
            .OfType<ItemData>().Where(item => item.Type == GearType.Weapon);
        Choices.SetRows(
        [
            Choice("Trial character", [(-1, "(None)"), .. trials.Addresses.Index()],
                trials.Addresses.ToList().IndexOf(Inst.PlayerTemplate?.Name ?? ""), ChooseTrial),
            Choice("Hero", heroes.Select(hero => (hero.Id, hero.Name())), Inst.HeroId, hero =>
            {
                Inst.PlayerTemplate = null;
                ChooseHero(hero);
            }),
            Choice("Skin", [(-1, Usual), .. skins], Inst.PlayerSkin, skin => Inst.PlayerSkin = skin),
            Choice("Weapon", [(-1, Usual), .. weapons.Select(item => (item.Id, CollectableUtility.GetCollectableName(item.FileBase!)))],
                Inst.PlayerWeaponDataId, weapon => Inst.PlayerWeaponDataId = weapon, DescribeWeapon),
            .. Inst.PlayerSpellIds.Select((spell, slot) =>
                Choice($"Spell {slot + 1}", SpellsFor(slot), spell, chosen => Inst.PlayerSpellIds[slot] = chosen,
                    () => DescribeSpell(Inst.PlayerSpellIds[slot]))),
            SettingsRow.Create("Enemy", "", Kit.Text(LocalizationCodesUtility.GetCharacterName(Enemy).Localize(), bold: true)),
            Choice("Place", [(-1, Usual), .. Enumerable.Range(0, Places.Count).Select(place =>
                (place, LocalizationCodesUtility.GetEnvironmentName(place)))], Inst.EnvironmentId, place => Inst.EnvironmentId = place),
        ]);
    }

    /// <summary>And what the hero is worth with it.</summary>
    static string DescribeWeapon()
    {
        var player = Inst.CreatePlayer();
        var weapon = (WeaponData)player.Items![(int)EquipSlotType.Weapon]!.BaseItemData!;
        var stats = player.CurrentStats!;
        return $"Damage Types: {weapon.DamageTypes}\nWeapon Type: {weapon.WeaponType}\nPower {stats.Power}, speed {stats.Speed}, "
            + $"vitality {stats.Vitality}, damage {stats.GetDisplayDamage()}, armour {stats.Armor}, resistance {stats.Resistance}, "
            + $"block {stats.Block}";
    }

    /// <summary>As the hero has it in the battle.</summary>
    static string DescribeSpell(int id)
    {
        var player = Inst.CreatePlayer();
        return player.GetSpellById(id) is { } spell ? LocalizationUtility.SpellDescription(spell, player.CurrentStats) : "";
    }

    static int Enemy => DataManager<BattleData>.Get(Inst.BattleId)?.EnemyIds?[0] ?? -1;

    void ChooseTrial(int trial)
    {
        Inst.PlayerTemplate = trial < 0 ? null : (SOCharacterTemplateData)trials.Create(trials.Addresses.ElementAt(trial));
        ChooseHero(Inst.PlayerTemplate?.CharacterData!.CharacterInfo.Id ?? Inst.HeroId);
    }

    void ChooseHero(int hero)
    {
        Inst.HeroId = hero;
        Inst.PlayerSkin = -1;
        Array.Clear(Inst.PlayerSpellIds);
        ShowChoices();
    }

    static IEnumerable<(int, string)> SpellsFor(int slot) =>
    [
        (0, Usual), .. DataManager<SpellData>.Inst!.AllData!
            .Where(spell => spell.IsUltimateSpell == (slot == LoadoutResource.UltimateSpellEquipSlot)
                && spell.IsUsableByProfession(Inst.Hero.Profession))
            .Select(spell => (spell.Id, spell.Name)),
    ];

    /// <param name="describe">What is chosen.</param>
    static SettingsRow Choice(
        string name, IEnumerable<(int Id, string Name)> options, int chosen, Action<int> choose, Func<string>? describe = null)
    {
        var known = options.ToArray();
        SettingsRow row = null!;
        return row = SettingsRow.Create(name, describe?.Invoke() ?? "", Kit.Dropdown(
            known.Select(option => option.Name.Localize()), Array.FindIndex(known, option => option.Id == chosen), index =>
            {
                choose(known[index].Id);
                row.Explain(describe?.Invoke() ?? "");
            }));
    }
}
