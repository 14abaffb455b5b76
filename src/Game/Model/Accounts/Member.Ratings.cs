/*
 * Rates the account by the collectables that a GearSelection picks out of everything it owns.
 * GetMemberGearScore filters items, spells and, on request, minions, feeds them to the selection,
 * and returns its total plus a share for the highest hero level, along with the ids of the picks.
 * GetMemberPowerLevel takes those ids, looks up each collectable's progress at the level of the
 * highest hero, and has BattleGameUtility turn the resulting character into a number. The
 * selection's id arrays are padded with zeros, so readers of spells and minions stop at the first
 * 0.
 */
namespace Ostrevan;

// Numbers that rate the whole account by its best collectables, equipped or not.
public partial class Member
{
    public int GetMemberGearScore(
        bool includeMinions, int itemElementFilter, int spellElementFilter, string? weaponRestriction) =>
        GetMemberGearScore(
            includeMinions, itemElementFilter, spellElementFilter, weaponRestriction, out _, out _, out _);

    /// <param name="itemElementFilter">An element index, -1 for any. Neutral items and minions always pass.</param>
    /// <param name="spellElementFilter">An element index, -1 for any. Neutral spells pass only then.</param>
    /// <param name="weaponRestriction">A weapon type, a weapon group or a keyword for several types.</param>
    public int GetMemberGearScore(
        bool includeMinions, int itemElementFilter, int spellElementFilter, string? weaponRestriction,
        out Dictionary<EquipSlotType, long> itemResourceIds, out long[] spellResourceIds, out long[]? minionResourceIds)
    {
        var selection = new GearSelection(HighestHeroLevel);
        var isWeaponAllowed = GetWeaponRule(weaponRestriction);
        foreach (var item in Items.Where(item => Passes(itemElementFilter, item.Element)))
        {
            var data = item.GetBaseData<ItemData>()!;
            // With no rule the call yields null, and null != false holds, so every weapon passes.
            // The cast runs only for data whose type is Weapon.
            if (data.Type != GearType.Weapon || isWeaponAllowed?.Invoke(((WeaponData)data).WeaponType) != false)
                selection.AddItem(item, data.Type);
        }

        foreach (var spell in NormalSpells)
            if (spellElementFilter == -1 || spell.ElementIndex == spellElementFilter)
                selection.AddSpell(spell);
        if (includeMinions)
            foreach (var minion in Minions.Where(minion => Passes(itemElementFilter, minion.ElementIndex)))
                selection.AddMinion(minion);

        itemResourceIds = selection.ItemIds;
        spellResourceIds = selection.SpellIds;
        minionResourceIds = includeMinions ? selection.MinionIds : null;
        // Rounds up after adding the level share, so a sum of 812.1 gives 813.
        return (int)MathF.Ceiling(selection.TotalScore + Variables.GearScoreHeroLevelWeighting * HighestHeroLevel);

        // As a filter -1 means any, as an element it means neutral: filter 3 lets 3 and -1
        // through, but not 2.
        static bool Passes(int filter, int element) => filter == -1 || element == -1 || element == filter;
    }

    /// <returns>None when every weapon counts.</returns>
    static Func<WeaponType, bool>? GetWeaponRule(string? restriction)
    {
        if (string.IsNullOrEmpty(restriction))
            return null;
        // Tried from the narrowest meaning to the widest, so a word that names both a type and a
        // group is taken as the type. The match is case-sensitive.
        if (Enum.TryParse<WeaponType>(restriction, out var onlyType))
            return type => type == onlyType;
        if (Enum.TryParse<WeaponGroupType>(restriction, out var onlyGroup))
            return type => type.AsWeaponGroupType() == onlyGroup;
        // A word found in none of the three yields null, which lifts the restriction.
        return Variables.WeaponGroupKeyWordToWeaponType.TryGetValue(restriction, out var types) ? types.Contains : null;
    }

    /// <summary>The power of the highest hero in the account's best gear.</summary>
    public int GetMemberPowerLevel(bool isPvp, int itemElementFilter, int spellElementFilter, string? weaponRestriction)
    {
        // MaxBy gives null for an account without heroes, which rates 0.
        if (Heroes.MaxBy(hero => hero.Level) is not { } hero)
            return 0;

        // isPvp stands in for includeMinions, so minions count only in versus and minionIds is
        // null otherwise.
        GetMemberGearScore(
            isPvp, itemElementFilter, spellElementFilter, weaponRestriction,
            out var itemIds, out var spellIds, out var minionIds);
        // Indexed by slot; a slot without a pick stays null.
        var items = new ItemDataProgress?[(int)EquipSlotType.Count];
        foreach (var (slot, id) in itemIds)
            items[(int)slot] = GetItem(id)?.GetProgress(hero.Level, false);
        // Ids 12, 7, 0, 0 give two spells. The query is lazy, so an id without a spell throws only
        // when the list is spread into the call below.
        var spells = spellIds.TakeWhile(id => id != 0).Select(id => GetSpell(id)?.GetProgress(hero.Level)
            ?? throw new InvalidOperationException($"No spell for spell id {id}"));
        var minions = minionIds?.TakeWhile(id => id != 0).Select(id => GetMinion(id)?.GetProgress(hero.Level)
            ?? throw new InvalidOperationException($"No Minion for minion id {id}"));

        var progress = hero.GetCharacterDataProgress(
            this, items, [.. spells], null, minions?.ToArray(), isPvp, false, true);
        return isPvp
            ? BattleGameUtility.CalculatePowerLevelForVersus(progress, false)
            : BattleGameUtility.CalculatePowerLevel(progress, false, null);
    }
}
