namespace Ostrevan.Client;

/// <summary>Who fights in the playground, and where. It holds for as long as the program runs.</summary>
public sealed class PuzzleGamePlaygroundInitParams
{
    public const string GameScene = "Playground_PuzzleGame", SetupScene = "Playground_PuzzleGame_Setup";

    const int WeaponDamage = 40;

    public static PuzzleGamePlaygroundInitParams Inst { get; } = new();

    /// <summary>Somebody to be tried in place of the hero; see <see cref="SOCharacterTemplateData"/>.</summary>
    public SOCharacterTemplateData? PlayerTemplate { get; set; }

    public int HeroId { get; set; } = 1;
    public int HeroLevel { get; set; } = 10;
    public int PlayerSkin { get; set; } = -1;

    /// <summary>It tells who the enemies are.</summary>
    public int BattleId { get; set; } = BattleData.BASE_BATTLE_ID;

    /// <summary>-1 for the hero's own.</summary>
    public int PlayerWeaponDataId { get; set; } = -1;

    /// <summary>-1 leaves the battle where it belongs.</summary>
    public int EnvironmentId { get; set; } = -1;

    /// <summary>0 for what the hero has there by that level.</summary>
    public int[] PlayerSpellIds { get; } = new int[LoadoutResource.UltimateSpellEquipSlot + 1];

    public CharacterData Hero => DataManager<CharacterData>.Get(HeroId) ?? throw new FormatException($"There is no hero {HeroId}.");

    public CharacterDataProgress CreatePlayer()
    {
        var trial = PlayerTemplate?.Create(null, null, null);
        var hero = new CharacterDataProgress(trial ?? Hero, HeroLevel, gearScore: 0, ignoreSpells: trial != null) { SkinId = PlayerSkin };
        if (trial != null) hero.Spells = trial.Spells;
        var weapon = new ItemDataProgress(PlayerWeaponDataId < 0 ? Hero.DefaultWeaponId : PlayerWeaponDataId, level: 1, ElementType.None,
            RarityType.Count, addDefaultUniqueAbility: false, null);
        weapon.ItemStats!.Damage = WeaponDamage;
        hero.Items![(int)EquipSlotType.Weapon] = weapon;
        hero.Spells = ChooseSpells(hero.Spells!);
        hero.CalculateStats(addSpellSetBonuses: false);
        return hero;
    }

    SpellDataProgress[] ChooseSpells(SpellDataProgress[] known)
    {
        var usual = known.ToLookup(static spell => spell.SpellData!.IsUltimateSpell);
        var spells = PlayerSpellIds.Select((id, slot) =>
            id > 0 ? new SpellDataProgress(id, HeroLevel, 0, 0, 0, 0, 0)
            : slot == LoadoutResource.UltimateSpellEquipSlot ? usual[true].FirstOrDefault()
            : usual[false].ElementAtOrDefault(slot));
        return [.. spells.OfType<SpellDataProgress>().DistinctBy(static spell => spell.SpellId)];
    }
}
