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

    /// <summary>What the description leaves open. Who makes a gem has told there what it does.</summary>
    public static string SpellHelp(SpellData spell) => spell.GetUltimateGemType() == -1 ? spell.HelpTextCode.Localize() : "";

    public static string SpellDescription(SpellDataProgress spell, CharacterStats? ownerStats = null, bool isOfEnemy = false) =>
        SpellDescription(spell.SpellId, spell.CurrentRarity, spell.Level, ownerStats, spell.ActualLevel, isOfEnemy);

    public static string SpellDescription(SpellResource spell, CharacterStats? ownerStats = null) =>
        SpellDescription(spell.SpellId, spell.CurrentRarity, spell.Level, ownerStats, spell.Level);

    /// <param name="ownerStats">Of the caster; without them only the spell's own numbers are told.</param>
    /// <param name="actualLevel">Above the level for a spell that is held back for the hero's.</param>
    /// <param name="isOfEnemy">Whether it strikes the reader, whom the text then calls "you".</param>
    public static string SpellDescription(
        int spellId, int rarityIndex, int level = 1, CharacterStats? ownerStats = null, int actualLevel = 1, bool isOfEnemy = false)
    {
        if (DataManager<SpellData>.Get(spellId) is not { } spell) return "";
        var isHeldBack = level < actualLevel;
        object?[] numbers =
        [
            .. (spell.EvaluateLevelValues(level) ?? []).Select(value => OfLevel(TextUtility.Bold(value.Localize()), isHeldBack)),
            .. (spell.EvaluateRarityValues(rarityIndex) ?? []).Select(value =>
                TextUtility.ColorString(rarityIndex, TextUtility.Bold(value.Localize()))),
        ];
        var key = ForTurns(LocalizationCodesUtility.SpellDescription(spellId, rarityIndex, Exists));
        if (isOfEnemy) key = OwnOrCommon(LocalizationCodesUtility.EnemySpellDescription(spellId), key);
        var text = LocalizationManager.GetTextNonParamsColorPercentageSign(key, numbers);
        if (ownerStats != null)
            foreach (var (mark, isOfLevel, read) in casterNumbers)
                if (text.Contains(mark))
                {
                    var value = ((int)read.Invoke(ownerStats, [spell, level])!).Localize();
                    text = text.Replace(mark, isOfLevel
                        ? OfLevel(isHeldBack ? TextUtility.Bold(value) : value, isHeldBack)
                        : TextUtility.ColorString(ColorPaletteManager.GetColorForElement((int)spell.ManaSource), value));
                }
        foreach (var (mark, _, read) in spellNumbers)
            if (text.Contains(mark)) text = text.Replace(mark, ((int)read.Invoke(spell, null)!).Localize());
        return text;
    }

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
