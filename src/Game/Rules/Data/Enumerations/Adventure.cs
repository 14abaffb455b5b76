namespace Ostrevan;

public enum AdventureModeType
{
    Regular = 0,
    Event = 1,
    Season = 2,
}

public enum AdventureShopCategory
{
    None = -1,
    Booster = 0,
    Energy = 1,
    PowerUps = 2,
    Count = 3,
}
