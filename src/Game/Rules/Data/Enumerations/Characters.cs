namespace Ostrevan;

public enum ElementType
{
    None = -1,
    Ice = 0,
    Poison = 1,
    Fire = 2,
    Light = 3,
    Dark = 4,
    Count = 5,
}

public enum ElementAffinityType
{
    Normal = 0,
    Low = 1,
    High = 2,
    Count = 3,
}

[Flags]
public enum StatType
{
    None = 0,
    Tier1 = 1,
    Tier2 = 2,
    Tier3 = 4,
    Offense = 8,
    Defense = 16,
    Utility = 32,
    Masteries = 64,
    Calcualated = 128,
    All = -257,
}

public enum MinionStatType
{
    Might = 0,
    Speed = 1,
    Cunning = 2,
    Count = 3,
}

public enum ProfessionType
{
    None = -1,
    Assassin = 0,
    Paladin = 1,
    Berserker = 2,
    Necromancer = 3,
    Shaman = 4,
    Mercenary = 5,
    Warlock = 6,
    Inquisitor = 7,
    Witch = 8,
    NumProfession = 9,
}
