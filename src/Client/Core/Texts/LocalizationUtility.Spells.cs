using System.Reflection;

namespace Ostrevan.Client;

// What spells and minions do, with the numbers that they have in this hero's hands.
public static partial class LocalizationUtility
{
    const string LevelColor = "Level_Stat";

    /// <summary>Numbers that follow from the caster, by their marks in the texts.</summary>
    static readonly (string Mark, bool IsOfLevel, MethodInfo Read)[] casterNumbers = FindMarked(typeof(CharacterStats));
    /// <summary>Numbers that the spell has by itself.</summary>
    static readonly (string Mark, bool IsOfLevel, MethodInfo Read)[] spellNumbers = FindMarked(typeof(SpellData));

    /// <summary>A key: what the number of a spell's price counts.</summary>
    public static string SpellCostName(SpellData spell) => spell.IsUltimateSpell ? "[GEMS]" : "[MANA_COST]";

    /// <summary>What the description leaves open. Who makes a gem has told there what it does.</summary>
    public static string SpellHelp(SpellData spell) => spell.GetUltimateGemType() == -1 ? spell.HelpTextCode.Localize() : "";

    /// <summary>Which gems fill the spell when they are matched; empty when it lives on something else.</summary>
    /// <param name="isShared">Whether its owner has others of that colour, which get their part of each match.</param>
    public static string SpellGems(SpellData spell, bool isShared) =>
        spell.GetUltimateGemType() < 0 && (int)spell.ManaSource is >= 0 and < (int)GemColor.Power and var color
            ? (isShared ? "[SHARES_N]" : "[COLLECTS_GEM_N_TO_CHARGE]").Localize(LocalizationCodesUtility.GetGemName(color).Localize())
            : "";

    /// <summary>Of a hero's spell, whose text names no number that grows.</summary>
    public static string StrengthHelp(SpellData spell) =>
        TellsStrength(LocalizationCodesUtility.SpellDescription(spell.Id, 0, Exists).Localize()) ? "[SPELL_STRENGTH_HELP]".Localize() : "";

    public static string SpellDescription(SpellResource spell, CharacterStats? ownerStats = null) =>
        SpellDescription(spell.GetProgress(0).InHandsOf(spell.Member?.GetActiveHero()?.Level ?? 0), ownerStats);

    /// <summary>Of a spell that no hero has learned.</summary>
    /// <inheritdoc cref="SpellDescription(SpellDataProgress, CharacterStats, bool)"/>
    /// <param name="actualLevel">Above the level for a spell that is held back for the hero's.</param>
    public static string SpellDescription(
        int spellId, int rarityIndex, int level = 1, CharacterStats? ownerStats = null, int actualLevel = 1, bool isOfEnemy = false) =>
        DataManager<SpellData>.Get(spellId) == null ? "" : SpellDescription(
            new SpellDataProgress(spellId, level, rarityIndex, 0, 0, 0, 0) { ActualLevel = actualLevel }, ownerStats, isOfEnemy);

    /// <summary>In a battle, where an enemy's spell tells what it would take from the reader now, as an enemy's sign does.</summary>
    public static string SpellDescriptionInBattle(SpellDataProgress spell, PuzzleCharacter caster) => SpellDescription(
        spell, caster.Stats, isOfEnemy: !caster.IsPlayer,
        damage: caster is { IsPlayer: false, BattleGame: { } game } ? game.ForeseeSpellDamage(spell, caster) : null);

    /// <param name="ownerStats">Of the caster; without them only the spell's own numbers are told.</param>
    /// <param name="isOfEnemy">Whether it strikes the reader, whom the text then calls "you".</param>
    /// <param name="damage">Of a blow; without it as much as the caster puts into one.</param>
    public static string SpellDescription(
        SpellDataProgress progress, CharacterStats? ownerStats = null, bool isOfEnemy = false, int? damage = null)
    {
        if (progress.SpellData is not { } spell) return "";
        var isHeldBack = progress.Level < progress.ActualLevel;
        var rarity = progress.CurrentRarity;
        object?[] numbers =
        [
            .. (spell.EvaluateLevelValues(progress.Level) ?? []).Select(value => OfLevel(TextUtility.Bold(value.Localize()), isHeldBack)),
            .. (spell.EvaluateRarityValues(rarity) ?? []).Select(value =>
                TextUtility.ColorString(rarity, TextUtility.Bold(value.Localize()))),
        ];
        var key = ForTurns(LocalizationCodesUtility.SpellDescription(spell.Id, rarity, Exists));
        if (isOfEnemy) key = OwnOrCommon(LocalizationCodesUtility.EnemySpellDescription(spell.Id), key);
        var text = LocalizationManager.GetTextNonParamsColorPercentageSign(key, numbers);
        var tellsStrength = ownerStats != null && !isOfEnemy && TellsStrength(text);
        if (ownerStats != null)
            foreach (var (mark, isOfLevel, read) in casterNumbers)
                if (text.Contains(mark))
                {
                    var isForeseen = damage != null && read.Name == nameof(CharacterStats.GetDamageBySpell);
                    var value = (isForeseen ? damage!.Value : (int)read.Invoke(ownerStats, [progress])!).Localize();
                    text = text.Replace(mark, isOfLevel
                        ? OfLevel(isHeldBack ? TextUtility.Bold(value) : value, isHeldBack)
                        : TextUtility.ColorString(ColorPaletteManager.GetColorForElement((int)spell.ManaSource), value));
                }
        foreach (var (mark, _, read) in spellNumbers)
            if (text.Contains(mark)) text = text.Replace(mark, ((int)read.Invoke(spell, null)!).Localize());
        if (!tellsStrength) return text;
        var strength = OfLevel((progress.Strength / 10f).Localize(decimalPlaces: 1), isHeldBack);
        return $"{text} {LocalizationManager.GetTextNonParamsColorPercentageSign("[SPELL_STRENGTH]", [strength])}";
    }

    static bool TellsStrength(string text) => !Array.Exists(casterNumbers, number => number.IsOfLevel && text.Contains(number.Mark));

    public static string MinionDescription(MinionDataProgress minion, IReadOnlyList<string>? contextValues = null) =>
        MinionDescription(minion.MinionId, minion.CurrentRarity, contextValues);

    public static string MinionDescription(MinionResource minion, IReadOnlyList<string>? contextValues = null) =>
        MinionDescription(minion.MinionId, minion.CurrentRarity, contextValues);

    /// <param name="contextValues">Numbers that the text names.</param>
    public static string MinionDescription(int minionId, int rarityIndex, IReadOnlyList<string>? contextValues = null) =>
        LocalizationManager.GetTextNonParams(LocalizationCodesUtility.MinionDescription(minionId, rarityIndex, Exists), contextValues);

    static string OfLevel(string value, bool isHeldBack) =>
        isHeldBack ? TextUtility.LevelSync(value) : TextUtility.ColorString(LevelColor, value);

    static (string, bool, MethodInfo)[] FindMarked(Type type) =>
    [
        .. from method in type.GetMethods()
           let mark = method.GetCustomAttribute<SpellDescriptionFunctionAttribute>()
           where mark != null
           select ($"%{mark.LocalizationTag}%", mark.UseLevelColouring, method),
    ];
}
