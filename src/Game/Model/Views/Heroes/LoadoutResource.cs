/*
 * Stores a hero's gear, minions and spells as one id field per slot, and answers questions about
 * them. GearHashes and MinionHashes list the gear and minion fields, and GetSpellLoadout lists the
 * spell fields; validation, lookup and search all go through these orders. Ids become objects only
 * through a Member, so the methods that give items, minions, spells or bonuses take one as an
 * argument, while OnValidate uses the resource's own. A loadout joins its hero's list in OnAdd and
 * leaves it in OnRemove. Searches compare raw ids, so looking for 0 finds an empty slot.
 */
using System.Globalization;

namespace Ostrevan;

/// <summary>What a hero wears and casts: slots that hold the resource ids of owned collectables, 0 for empty.</summary>
public class LoadoutResource : WrappedResource
{
    public const string EquipSlotTypeBase = "EquipSlotType";
    /// <summary>
    /// Also the beginning of the ultimate's field name, so code that parses a name must test for
    /// the ultimate first.
    /// </summary>
    public const string SpellResourceTypeBase = "Spell";
    public const string UltimateSpellResourceTypeBase = "SpellUltimate";
    /// <summary>
    /// Must equal the ultimate's position in the array from GetSpellLoadout(true), because indexes
    /// found there are turned into field names through this value.
    /// </summary>
    public const int UltimateSpellEquipSlot = 4;
    /// <summary>
    /// The four numbered slots plus the ultimate, which is the length of GetSpellLoadout(true).
    /// </summary>
    public const int SpellCount = 5;

    public string Name => GetString(NameHash.Name);
    public long Date => GetLong(NameHash.Date);
    public int LoadoutSlotIndex => GetInt(NameHash.SlotIndex);
    public long Spell0 => GetLong(NameHash.Spell0);
    public long Spell1 => GetLong(NameHash.Spell1);
    public long Spell2 => GetLong(NameHash.Spell2);
    public long Spell3 => GetLong(NameHash.Spell3);
    public long SpellUltimate => GetLong(NameHash.SpellUltimate);

    /// <summary>
    /// Items are checked first, then minions, then spells, and the first id the member doesn't own
    /// ends the check with an exception.
    /// </summary>
    public override void OnValidate(WrappedResource? parentWrappedResource)
    {
        // ConvertAll turns the slot hashes into the ids stored there. Member is touched only for a
        // filled slot, so it must be set unless the loadout is empty.
        CheckOwned("item", Array.ConvertAll(GearHashes, GetLong), id => Member!.GetItem(id));
        CheckOwned("minion", Array.ConvertAll(MinionHashes, GetLong), id => Member!.GetMinion(id));
        CheckOwned("spell", GetSpellLoadout(true), id => Member!.GetSpell(id));
    }

    void CheckOwned(string kind, long[] resourceIds, Func<long, WrappedResource?> find)
    {
        // Ids of 0 or below count as empty and pass without a lookup.
        foreach (var id in resourceIds)
            if (id > 0 && find(id) == null)
                throw new InvalidOperationException($"[{Member!.MemberId}] unowned {kind} ({id}) in loadout");
    }

    public override void OnAdd(WrappedResource? parentResource)
    {
        // A loadout can only hang under a hero; any other parent, null included, throws before a
        // list is changed.
        if (parentResource is not HeroResource hero)
            throw new InvalidOperationException("Hero does not exist!");
        hero.Loadouts.Add(this);
    }

    /// <summary>
    /// Unlike OnAdd, a parent that isn't a hero is ignored without an exception.
    /// </summary>
    public override void OnRemove(WrappedResource? parentResource) =>
        (parentResource as HeroResource)?.Loadouts.Remove(this);

    // What the loadout gives to a character, and its recipe.

    /// <summary>Hands the character the loadout's items and spells, without computing its stats anew.</summary>
    public void AddAllItemStats(Member member, CharacterDataProgress characterDataProgress)
    {
        var level = characterDataProgress.Level;
        // The array keeps its length and order, with null where no item was found, so an index
        // still names the gear slot.
        characterDataProgress.Items = Array.ConvertAll(GetItems(member), item => item?.GetProgress(level, disableItemAbilities: false));
        // Missing spells leave no gap here: with only Spell0 and Spell3 filled, the second entry
        // is the one from Spell3.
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
        // Fills gearSetsEquipSlots from the gear alone, so the out value is set before the early
        // return and spell sets never change it.
        var bonuses = GearSetBonusData.GetGearSetBonuses(GetItems(member), out gearSetsEquipSlots, filters);
        if (!includeSpellSets)
            return bonuses;
        var spellSetBonuses = GearSetBonusData.GetSpellSetBonuses([.. GetSpells(member)], -1);
        // The key is added only when there is a bonus, so callers may find it absent. Assigning by
        // index replaces an entry of the same name where Add would throw.
        if (spellSetBonuses.Count > 0)
            bonuses[GameVariables.Inst.SpellSetEffectName] = spellSetBonuses;
        return bonuses;
    }

    /// <summary>What counts for the gear score, slot by slot.</summary>
    public IEnumerable<ICollectable> GetGearAndSpells(Member member) =>
        GetItems(member).OfType<ICollectable>().Concat(GetSpells(member));

    /// <summary>
    /// One entry per gear slot, at the position given by the slot's enum value. The lookup also
    /// runs for empty slots.
    /// </summary>
    public ItemResource?[] GetItems(Member member) =>
        Array.ConvertAll(GearHashes, slot => member.GetItem(GetLong(slot)));

    public MinionResource?[] GetMinions(Member member) =>
        Array.ConvertAll(MinionHashes, slot => member.GetMinion(GetLong(slot)));

    /// <summary>
    /// OfType removes the nulls from failed lookups. The sequence is lazy, so slots are read when
    /// it is enumerated, not when this is called.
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

    // Slots and the fields that store them.

    static readonly int[] GearHashes = [.. Enumerable.Range(0, (int)EquipSlotType.Count)
        .Select(slot => Crypto.DumbHash(EquipSlotTypeToResourceType((EquipSlotType)slot)))];

    /// <summary>
    /// The position is the minion slot index, so the order must stay as it is.
    /// </summary>
    static readonly int[] MinionHashes = [NameHash.EquippedMinion0, NameHash.EquippedMinion1];

    /// <summary>
    /// Built from the enum member's name, not its number, so reordering members keeps the field
    /// names while renaming one changes them.
    /// </summary>
    public static string EquipSlotTypeToResourceType(EquipSlotType equipSlot) => EquipSlotTypeBase + equipSlot;

    public static EquipSlotType ResourceTypeToEquipSlotType(string name) =>
        Enum.Parse<EquipSlotType>(name.Replace(EquipSlotTypeBase, "", StringComparison.Ordinal));

    /// <summary>
    /// Gives false for an unknown name, where ResourceTypeToEquipSlotType throws. The out value is
    /// then 0, itself a valid slot.
    /// </summary>
    public static bool TryParseResourceTypeToEquipSlotType(string name, out EquipSlotType equipSlotType) =>
        Enum.TryParse(name.Replace(EquipSlotTypeBase, "", StringComparison.Ordinal), out equipSlotType);

    /// <summary>
    /// Never fails on a bad index: anything below 0 becomes "Spell0" and anything from 4 up becomes
    /// "SpellUltimate".
    /// </summary>
    public static string SpellEquipSlotResourceType(int spellSlot) =>
        spellSlot >= UltimateSpellEquipSlot
            ? UltimateSpellResourceTypeBase
            : SpellResourceTypeBase + Math.Max(spellSlot, 0);

    /// <summary>
    /// "SpellUltimate" gives 4 and "Spell3" gives 3. The number isn't checked against the slots, so
    /// "Spell9" gives 9.
    /// </summary>
    public static int ResourceTypeToSpellEquipIndex(string name) => name == UltimateSpellResourceTypeBase
        ? UltimateSpellEquipSlot
        : ParseIndex(name, SpellResourceTypeBase);

    public static int ResourceTypeToMinionEquipIndex(string name) => ParseIndex(name, ResourceCache.EquippedMinionBase);

    /// <summary>
    /// Throws if anything but a whole number is left once the prefix is removed.
    /// </summary>
    static int ParseIndex(string name, string prefix) =>
        int.Parse(name.Replace(prefix, "", StringComparison.Ordinal), CultureInfo.InvariantCulture);

    /// <summary>
    /// Valid from 0 up to but not including Count; other values throw on the array access.
    /// </summary>
    public long GetEquippedItemResourceId(EquipSlotType equipSlot) => GetLong(GearHashes[(int)equipSlot]);

    /// <summary>
    /// Only 0 and 1 are valid; there is no clamping as there is for spell names.
    /// </summary>
    public long GetEquippedMinionResourceId(int equipSlot) => GetLong(MinionHashes[equipSlot]);

    /// <param name="equipSlotResourceType">The field of any slot.</param>
    public long GetEquippedCollectable(string equipSlotResourceType) => GetLong(equipSlotResourceType, 0);

    /// <param name="index">0 to 3, and 4 for the ultimate spell.</param>
    public long GetSpellAtEquipSlotIndex(int index) => index switch
    {
        0 => Spell0,
        1 => Spell1,
        2 => Spell2,
        3 => Spell3,
        UltimateSpellEquipSlot => SpellUltimate,
        _ => 0,
    };

    /// <summary>How many spell slots are filled.</summary>
    public int GetNumSpell() => GetSpellLoadout(true).Count(id => id > 0);

    /// <summary>A spell by its place among the filled slots.</summary>
    public long GetSpell(int index) => GetSpellLoadout(true).Where(id => id > 0).ElementAtOrDefault(index);

    /// <returns>-1 when the spell is in no slot.</returns>
    public int GetSpellEquipSlotIndex(long spellResourceId)
    {
        // Must list the slots in the same order as GetSpellLoadout, because the position found is
        // used as a slot index.
        ReadOnlySpan<long> worn = [Spell0, Spell1, Spell2, Spell3, SpellUltimate];
        return worn.IndexOf(spellResourceId);
    }

    /// <summary>
    /// Builds a new array on each call, so changing it doesn't change the loadout. Empty slots are
    /// kept as 0 to hold the later positions in place.
    /// </summary>
    public long[] GetSpellLoadout(bool includeUltimate) => includeUltimate
        ? [Spell0, Spell1, Spell2, Spell3, SpellUltimate]
        : [Spell0, Spell1, Spell2, Spell3];

    public string GetSpellEquipSlot(long spellResourceId)
    {
        var index = GetSpellEquipSlotIndex(spellResourceId);
        // A missing spell must be caught here, because SpellEquipSlotResourceType turns -1 into
        // "Spell0".
        return index < 0 ? "" : SpellEquipSlotResourceType(index);
    }

    public int GetMinionEquipSlotIndex(long minionResourceId)
    {
        // Gives the first match, so an id of 0 yields the first empty minion slot.
        for (var slot = 0; slot < MinionHashes.Length; slot++)
            if (GetLong(MinionHashes[slot]) == minionResourceId) return slot;
        return -1;
    }

    public string GetMinionEquipSlot(long minionResourceId)
    {
        var index = GetMinionEquipSlotIndex(minionResourceId);
        return index < 0 ? "" : ResourceCache.EquippedMinion(index);
    }

    public string GetItemEquipSlot(long itemResourceId, GearType gearType)
    {
        var slot = GetItemEquipSlotType(itemResourceId, gearType);
        // Without this test a missing item would give the name "EquipSlotTypeCount", which is no
        // slot's field.
        return slot == EquipSlotType.Count ? "" : EquipSlotTypeToResourceType(slot);
    }

    /// <returns><see cref="EquipSlotType.Count"/> when the item is in no slot.</returns>
    public EquipSlotType GetItemEquipSlotType(long itemResourceId, GearType gearType)
    {
        // An item worn in a slot outside its gear type's list is not found. Count is skipped
        // before the lookup, which would otherwise run past GearHashes.
        foreach (var slot in gearType.AvailableEquipSlots())
            if (slot != EquipSlotType.Count && GetEquippedItemResourceId(slot) == itemResourceId)
                return slot;
        return EquipSlotType.Count;
    }

    /// <summary>The field of the slot that holds the collectable; empty when none does.</summary>
    public string GetCollectableEquipSlot(ICollectable collectable) => collectable.GetBaseData<IGameData>() switch
    {
        ItemData item => GetItemEquipSlot(collectable.ResourceId, item.Type),
        SpellData => GetSpellEquipSlot(collectable.ResourceId),
        MinionData => GetMinionEquipSlot(collectable.ResourceId),
        _ => throw new NotSupportedException($"A loadout has no slot for collectable {collectable.CollectableId}"),
    };

    /// <summary>
    /// Compares the kind of spell, not the owned copy, so any copy in any slot counts. A lookup
    /// that gives null matches nothing.
    /// </summary>
    public bool IsSpellEquipped(int spellId, Member member) =>
        GetSpellLoadout(true).Any(id => id > 0 && member.GetSpell(id)?.SpellId == spellId);

    public long GetDuplicateSpell(SpellResource spell, Member member, int equipSlot) =>
        GetDuplicateSpell(spell, member, equipSlot, out _);

    /// <summary>Another copy of the same spell in another slot, 0 for none.</summary>
    public long GetDuplicateSpell(SpellResource spell, Member member, int equipSlot, out int otherSpellEquipSlot)
    {
        var spells = GetSpellLoadout(true);
        for (var slot = 0; slot < spells.Length; slot++)
        {
            var id = spells[slot];
            // For example, with slots 11, 12, 0, 13, 14 where 11 and 13 are the same spell, asking
            // for 11 in slot 0 skips slot 0, the different 12 and the empty slot, then returns 13
            // with otherSpellEquipSlot 3.
            if (slot == equipSlot || id <= 0 || id == spell.ResourceId || member.GetSpell(id)?.SpellId != spell.SpellId)
                continue;
            otherSpellEquipSlot = slot;
            return id;
        }
        // -1 goes with the 0 result; slot 0 would be a real answer.
        otherSpellEquipSlot = -1;
        return 0;
    }
}
