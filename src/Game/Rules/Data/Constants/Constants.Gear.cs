namespace Ostrevan;

public static partial class Constants
{
    static readonly Dictionary<GearType, EquipSlotType[]> GearTypeEquipSlots = new()
    {
        [GearType.Weapon] = [EquipSlotType.Weapon],
        [GearType.Shield] = [EquipSlotType.Shield],
        [GearType.Chestpiece] = [EquipSlotType.Chestpiece],
        [GearType.Pants] = [EquipSlotType.Pants],
        [GearType.Boots] = [EquipSlotType.Boots],
        [GearType.Gloves] = [EquipSlotType.Gloves],
        [GearType.Shoulderplates] = [EquipSlotType.Shoulderplates],
        [GearType.Helm] = [EquipSlotType.Helm],
        [GearType.Necklace] = [EquipSlotType.Necklace],
        [GearType.Belt] = [EquipSlotType.Belt],
        [GearType.Ring] = [EquipSlotType.Ring1, EquipSlotType.Ring2],
        [GearType.Artefact] = [EquipSlotType.Artefact1, EquipSlotType.Artefact2, EquipSlotType.Artefact3],
        [GearType.Count] = [EquipSlotType.Count],
    };

    static readonly Dictionary<EquipSlotType, GearType> EquipSlotGearTypes =
        GearTypeEquipSlots.SelectMany(entry => entry.Value, (entry, slot) => (slot, entry.Key)).ToDictionary();

    public static EquipSlotType[] AvailableEquipSlots(this GearType gearType) => GearTypeEquipSlots[gearType];

    public static EquipSlotType AsFirstEquipSlot(this GearType gearType) => AvailableEquipSlots(gearType)[0];

    public static GearType AsGearType(this EquipSlotType slot) =>
        EquipSlotGearTypes.TryGetValue(slot, out var gearType)
            ? gearType
            : throw new ArgumentException($"Unknown gear type for equip slot {slot}");

    /// <summary>Which of several slots for the same gear this is, from 1; 0 where the gear has one slot only.</summary>
    public static int GetGearTypeSlotNumber(this EquipSlotType slot)
    {
        var slots = AvailableEquipSlots(AsGearType(slot));
        return slots.Length < 2 ? 0 : Array.IndexOf(slots, slot) + 1;
    }

    public static GearGroupType AsGearGroupType(this GearType gearType) => gearType switch
    {
        GearType.Weapon => GearGroupType.Weapon,
        >= GearType.Chestpiece and <= GearType.Helm => GearGroupType.Armor,
        GearType.Shield or (>= GearType.Necklace and <= GearType.Artefact) => GearGroupType.Accessory,
        _ => GearGroupType.Count,
    };

    public static GearCategory AsGearCategory(this GearType gearType) => (GearCategory)AsGearGroupType(gearType);

    public static WeaponGroupType AsWeaponGroupType(this WeaponType weaponType) => weaponType switch
    {
        WeaponType.Dagger or WeaponType.Sickle => WeaponGroupType.Dual,
        WeaponType.Shortsword or WeaponType.Broadsword or WeaponType.Longsword or WeaponType.Falchion =>
            WeaponGroupType.Sword,
        WeaponType.Hammer or WeaponType.Mace or WeaponType.Maul or WeaponType.Battleaxe or WeaponType.Flail =>
            WeaponGroupType.Heavy,
        WeaponType.TwoBladedSword or WeaponType.Quarterstaff or WeaponType.Spear => WeaponGroupType.Pole,
        WeaponType.Wand => WeaponGroupType.Wand,
        WeaponType.Bow => WeaponGroupType.Bow,
        WeaponType.Crossbow => WeaponGroupType.Crossbow,
        WeaponType.Staff => WeaponGroupType.Staff,
        WeaponType.Tome or WeaponType.Orb => WeaponGroupType.Hand,
        _ => WeaponGroupType.None,
    };

    public static bool HasWeaponGroupType(this WeaponGroupFlag value, WeaponGroupType group)
    {
        // Everybody who can use paired weapons can use the common ones: they share a flag.
        var bit = group == WeaponGroupType.Common ? WeaponGroupType.Dual : group;
        return ((int)value & (1 << (int)bit)) != 0;
    }

    public static bool HasWeaponType(this WeaponGroupFlag value, WeaponType weaponType) =>
        HasWeaponGroupType(value, AsWeaponGroupType(weaponType));
}
