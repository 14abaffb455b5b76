namespace Ostrevan;

public enum RarityType
{
    Common = 0,
    Uncommon = 1,
    Rare = 2,
    Epic = 3,
    Legendary = 4,
    Mythic = 5,
    Count = 6,
}

[Flags]
public enum RarityTypeFlag
{
    None = 0,
    Common = 1,
    Uncommon = 2,
    Rare = 4,
    Epic = 8,
    Legendary = 16,
    Mythic = 32,
}

public enum BattlePassType
{
    Free = 0,
    Premium = 1,
    PremiumPlus = 2,
    Count = 3,
}

public enum ChestType
{
    None = -1,
    Regular = 0,
    Skirmish = 1,
    Dungeon = 2,
    Story = 3,
    Count = 4,
}

public enum CollectableType
{
    None = 0,
    Gear = 1,
    Spell = 2,
    Minion = 3,
}
