/*
 * Maps between the three ways to name a loadout slot: its enum value or index, its field name, and
 * the hash under which the field is read. The converters build and parse field names, the getters
 * read the id in a slot, and the finders search the slots for an id and give back an index or a
 * field name. Finders compare raw ids, so searching for 0 matches the first empty slot.
 */
using System.Globalization;

namespace Ostrevan;

// Slots and the fields that store them.
public partial class LoadoutResource
{
    /// <summary>
    /// Indexed by the numeric value of EquipSlotType, with Count left out. Each hash comes from the
    /// enum member's name, so renaming a member changes which field is read.
    /// </summary>
    static readonly int[] GearHashes = [.. Enumerable.Range(0, (int)EquipSlotType.Count)
        .Select(slot => Crypto.DumbHash(EquipSlotTypeToResourceType((EquipSlotType)slot)))];

    static readonly int[] MinionHashes = [NameHash.EquippedMinion0, NameHash.EquippedMinion1];

    public static string EquipSlotTypeToResourceType(EquipSlotType equipSlot) => EquipSlotTypeBase + equipSlot;

    /// <summary>
    /// Throws when the rest of the name is no enum member. Enum.Parse also takes digits, so a
    /// number after the prefix parses without a check that such a slot exists.
    /// </summary>
    public static EquipSlotType ResourceTypeToEquipSlotType(string name) =>
        Enum.Parse<EquipSlotType>(name.Replace(EquipSlotTypeBase, "", StringComparison.Ordinal));

    /// <summary>
    /// On failure the out value is 0, which is also a real slot, so test the returned bool first.
    /// </summary>
    public static bool TryParseResourceTypeToEquipSlotType(string name, out EquipSlotType equipSlotType) =>
        Enum.TryParse(name.Replace(EquipSlotTypeBase, "", StringComparison.Ordinal), out equipSlotType);

    /// <summary>
    /// Out-of-range slots are clamped, not rejected: -1 gives "Spell0", 2 gives "Spell2", 7 gives
    /// "SpellUltimate".
    /// </summary>
    public static string SpellEquipSlotResourceType(int spellSlot) =>
        spellSlot >= UltimateSpellEquipSlot
            ? UltimateSpellResourceTypeBase
            : SpellResourceTypeBase + Math.Max(spellSlot, 0);

    /// <summary>
    /// The ultimate is tested first because stripping "Spell" from its name leaves "Ultimate",
    /// which int.Parse rejects.
    /// </summary>
    public static int ResourceTypeToSpellEquipIndex(string name) => name == UltimateSpellResourceTypeBase
        ? UltimateSpellEquipSlot
        : ParseIndex(name, SpellResourceTypeBase);

    public static int ResourceTypeToMinionEquipIndex(string name) => ParseIndex(name, ResourceCache.EquippedMinionBase);

    static int ParseIndex(string name, string prefix) =>
        int.Parse(name.Replace(prefix, "", StringComparison.Ordinal), CultureInfo.InvariantCulture);

    /// <summary>
    /// EquipSlotType.Count lies one past the end of the array and throws.
    /// </summary>
    public long GetEquippedItemResourceId(EquipSlotType equipSlot) => GetLong(GearHashes[(int)equipSlot]);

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
    public int GetSpellEquipSlotIndex(long spellResourceId) => Array.IndexOf(GetSpellLoadout(true), spellResourceId);

    /// <summary>
    /// The array position is the slot index, with the ultimate at 4, and empty slots stay in as 0.
    /// The index finders depend on this order.
    /// </summary>
    public long[] GetSpellLoadout(bool includeUltimate) => includeUltimate
        ? [Spell0, Spell1, Spell2, Spell3, SpellUltimate]
        : [Spell0, Spell1, Spell2, Spell3];

    public string GetSpellEquipSlot(long spellResourceId)
    {
        var index = GetSpellEquipSlotIndex(spellResourceId);
        // The test for -1 has to come first, since the name builder would clamp it to "Spell0" and
        // report a slot for a spell that isn't worn.
        return index < 0 ? "" : SpellEquipSlotResourceType(index);
    }

    public int GetMinionEquipSlotIndex(long minionResourceId) =>
        Array.FindIndex(MinionHashes, slot => GetLong(slot) == minionResourceId);

    public string GetMinionEquipSlot(long minionResourceId)
    {
        var index = GetMinionEquipSlotIndex(minionResourceId);
        return index < 0 ? "" : ResourceCache.EquippedMinion(index);
    }

    public string GetItemEquipSlot(long itemResourceId, GearType gearType)
    {
        var slot = GetItemEquipSlotType(itemResourceId, gearType);
        return slot == EquipSlotType.Count ? "" : EquipSlotTypeToResourceType(slot);
    }

    /// <returns><see cref="EquipSlotType.Count"/> when the item is in no slot.</returns>
    public EquipSlotType GetItemEquipSlotType(long itemResourceId, GearType gearType)
    {
        // Searches only the slots this gear type can use, and the first match wins. Count is
        // skipped because it has no entry in GearHashes.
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
    /// Slots hold ids of owned copies while spellId names the kind of spell, so each filled slot is
    /// resolved through the member.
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
            // Skips the caller's own slot, empty slots, the same copy and other spells; an id that
            // resolves to null counts as different.
            if (slot == equipSlot || id <= 0 || id == spell.ResourceId || member.GetSpell(id)?.SpellId != spell.SpellId)
                continue;
            otherSpellEquipSlot = slot;
            return id;
        }
        otherSpellEquipSlot = -1;
        return 0;
    }
}
