using static Ostrevan.LocalizationCodesUtility;

namespace Ostrevan.Client;

/// <summary>Looks for a text in all that is said about a collectable.</summary>
static class CollectableSearch
{
    /// <summary>Nobody looks for the numbers that follow from a caster, but without one their marks would stand in the text.</summary>
    static readonly CharacterStats anybody = new();

    public static bool Matches(ICollectable collectable, string text) =>
        text == "" || TextsOf(collectable).Any(found => TextUtility.RemoveTags(found).Mentions(text, LocalizationManager.NumberCulture));

    static IEnumerable<string> TextsOf(ICollectable collectable) => collectable switch
    {
        ItemDataProgress item => TextsOf(item),
        SpellDataProgress spell => TextsOf(spell),
        MinionDataProgress minion =>
            [minion.GetName().Localize(), .. minion.MinionSpellDataProgress is { SpellData: not null } spell ? TextsOf(spell) : []],
        _ => [],
    };

    static IEnumerable<string> TextsOf(ItemDataProgress item)
    {
        yield return item.Name().Localize();
        yield return item.Description().Localize();
        yield return GetGearName(item.BaseItemData!.Type).Localize();
        if (item.GetPrimaryStatValue() > 0)
            yield return CharacterStatExtensions.GearPrimaryStatLabel[(int)item.BaseItemData.Type].Localize();
        if (item.BaseItemData.GearSet is { Length: > 0 } set)
        {
            yield return GetGearSetName(set).Localize();
            foreach (var pieces in GameVariables.Inst.GearSetEffectPieceRequirements)
                yield return LocalizationUtility.GetGearSetEffectDescription($"{set}{pieces}", item.RarityIndex);
        }
        yield return item.GetAbilityOrFlavour();
        foreach (var attribute in item.Attributes?.Keys ?? Enumerable.Empty<string>())
        {
            yield return GetAttributeName(attribute).Localize();
            yield return GetCharacterStatDescription(attribute).Localize();
        }
    }

    static IEnumerable<string> TextsOf(SpellDataProgress spell)
    {
        yield return spell.GetName().Localize();
        yield return LocalizationUtility.SpellDescription(spell, anybody);
        yield return spell.SpellData!.HelpTextCode.Localize();
        if (spell.SpellData.Profession != ProfessionType.None) yield return spell.SpellData.Profession.Localize().Localize();
    }
}
