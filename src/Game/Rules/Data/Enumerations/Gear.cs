namespace Ostrevan;

public enum EquipSlotType
{
    Weapon = 0,
    Shield = 1,
    Chestpiece = 2,
    Pants = 3,
    Boots = 4,
    Gloves = 5,
    Shoulderplates = 6,
    Helm = 7,
    Necklace = 8,
    Belt = 9,
    Ring1 = 10,
    Ring2 = 11,
    Artefact1 = 12,
    Artefact2 = 13,
    Artefact3 = 14,
    Count = 15,
}

public enum GearType
{
    None = -1,
    Weapon = 0,
    Shield = 1,
    Chestpiece = 2,
    Pants = 3,
    Boots = 4,
    Gloves = 5,
    Shoulderplates = 6,
    Helm = 7,
    Necklace = 8,
    Belt = 9,
    Ring = 10,
    Artefact = 11,
    Count = 12,
}

[Flags]
public enum GearTypeFlag
{
    None = 0,
    Weapon = 1,
    Shield = 2,
    Chestpiece = 4,
    Pants = 8,
    Boots = 16,
    Gloves = 32,
    Shoulderplates = 64,
    Helm = 128,
    Necklace = 256,
    Belt = 512,
    Ring = 1024,
    Artefact = 2048,
    WeaponAndShield = 3,
    Armor = 252,
    AccessoriesNoShield = 1792,
    Accessories = 1794,
}

public enum GearGroupType
{
    Weapon = 0,
    Armor = 1,
    Accessory = 2,
    Count = 3,
}

public enum GearCategory
{
    Weapon = 0,
    Armor = 1,
    Accessory = 2,
    Count = 3,
}

public enum WeaponGroupType
{
    None = -1,
    Common = 0,
    Sword = 1,
    Heavy = 2,
    Dual = 3,
    Pole = 4,
    Wand = 5,
    Staff = 6,
    Bow = 7,
    Crossbow = 8,
    Hand = 9,
}

[Flags]
public enum WeaponGroupFlag
{
    None = 0,
    Common = 1,
    Sword = 2,
    Heavy = 4,
    Dual = 8,
    Pole = 16,
    Wand = 32,
    Staff = 64,
    Bow = 128,
    Crossbow = 256,
    Hand = 512,
}

public enum WeaponType
{
    None = 0,
    Dagger = 1,
    Sickle = 2,
    Shortsword = 3,
    Broadsword = 4,
    Longsword = 5,
    Hammer = 6,
    Mace = 7,
    Maul = 8,
    Battleaxe = 9,
    Flail = 10,
    TwoBladedSword = 11,
    Falchion = 12,
    Quarterstaff = 13,
    Wand = 14,
    Bow = 15,
    Crossbow = 16,
    Spear = 17,
    Staff = 18,
    Tome = 19,
    Orb = 20,
    Count = 21,
}
