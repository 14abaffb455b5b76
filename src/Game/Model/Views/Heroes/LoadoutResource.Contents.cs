/*
 * Turns the ids stored in a loadout's slots into the member's own items, minions and spells, and
 * builds the changes that copy a loadout. GetItems and GetSpells do the lookups on which the
 * stats, set bonus and gear score methods rest. Nothing is cached here, so each call reads the
 * slots and asks the member again.
 */
namespace Ostrevan;

// What the loadout gives to a character, and its recipe.
public partial class LoadoutResource
{
    /// <summary>Hands the character the loadout's items and spells, without computing its stats anew.</summary>
    public void AddAllItemStats(Member member, CharacterDataProgress characterDataProgress)
    {
        var level = characterDataProgress.Level;
        characterDataProgress.Items = Array.ConvertAll(GetItems(member), item => item?.GetProgress(level, false));
        // Spells that aren't found are dropped, so a place in Spells is not a slot index. Items
        // differs: it keeps a null there, so its positions still match the gear slots.
        characterDataProgress.Spells =
            [.. GetSpells(member).Select(spell => spell.GetProgress(level))];
    }

    public Dictionary<string, List<GearSetBonusData>> GetGearSetBonuses(
        Member member, bool includeSpellSets, string[]? filters) =>
        GetGearSetBonuses(member, out _, includeSpellSets, filters);

    public Dictionary<string, List<GearSetBonusData>> GetGearSetBonuses(
        Member member, out Dictionary<string, List<EquipSlotType>> gearSetsEquipSlots, bool includeSpellSets,
        string[]? filters)
    {
        var bonuses = GearSetBonusData.GetGearSetBonuses(GetItems(member), out gearSetsEquipSlots, filters);
        if (!includeSpellSets)
            return bonuses;
        // The filters narrow the gear sets only, and spell sets add nothing to gearSetsEquipSlots.
        var spellSetBonuses = GearSetBonusData.GetSpellSetBonuses([.. GetSpells(member)], -1);
        if (spellSetBonuses.Count > 0)
            bonuses[GameVariables.Inst.SpellSetEffectName] = spellSetBonuses;
        return bonuses;
    }

    /// <summary>What counts for the gear score, slot by slot.</summary>
    internal IEnumerable<ICollectable> GetGearAndSpells(Member member) =>
        GetItems(member).OfType<ICollectable>().Concat(GetSpells(member));

    /// <summary>
    /// Position i belongs to (EquipSlotType)i and is null when the member lookup gives no item.
    /// </summary>
    internal ItemResource?[] GetItems(Member member) =>
        Array.ConvertAll(GearHashes, slot => member.GetItem(GetLong(slot)));

    internal MinionResource?[] GetMinions(Member member) =>
        Array.ConvertAll(MinionHashes, slot => member.GetMinion(GetLong(slot)));

    /// <summary>
    /// Evaluated lazily in slot order, ultimate last; enumerating twice repeats the lookups.
    /// </summary>
    IEnumerable<SpellResource> GetSpells(Member member) =>
        GetSpellLoadout(true).Select(member.GetSpell).OfType<SpellResource>();

    /// <summary>Changes that write the spells and the gear of this loadout into another one.</summary>
    public ResourceChange[] GetLoadoutChanges(long date, int slotIndex) =>
    [
        new ChangeLongSet("Spell0", Spell0),
        new ChangeLongSet("Spell1", Spell1),
        new ChangeLongSet("Spell2", Spell2),
        new ChangeLongSet("Spell3", Spell3),
        new ChangeLongSet("SpellUltimate", SpellUltimate),
        new ChangeLongSet("Date", date),
        new ChangeIntSet("SlotIndex", slotIndex),
        .. GearHashes.Select(slot => new ChangeLongSet(slot, GetLong(slot))),
    ];
}
