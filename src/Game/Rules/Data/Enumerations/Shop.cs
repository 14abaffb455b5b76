namespace Ostrevan;

public enum ShopColorScheme
{
    None = -1,
    Green = 0,
    Blue = 1,
    Purple = 2,
    Gold = 3,
    Red = 4,
    Gray = 5,
    Teal = 6,
    GrayTeal = 7,
    Black = 8,
}

public enum ShopMajorCategory
{
    Custom = -1,
    Currency = 0,
    Bundles = 1,
    DailyDeals = 2,
    Rewards = 3,
    Season = 4,
    Kingdom = 5,
    Count = 6,
}

public enum ShopMinorCategory
{
    Custom = -1,
    Crowns = 0,
    Gems = 1,
    Gold = 2,
    Honor = 3,
    DungeonMarks = 4,
    OtherRewards = 5,
    Keys = 6,
    Shards = 7,
    Evolution = 8,
    OtherBundles = 9,
    VIP = 10,
    DailyDeals = 11,
    FreeDaily = 12,
    FlashOffer = 13,
    Season = 14,
    KingdomBazaarDeals = 15,
    Count = 16,
}
