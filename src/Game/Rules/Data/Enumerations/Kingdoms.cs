namespace Ostrevan;

public enum KingdomActivityType
{
    Created = 0,
    Join = 1,
    Leave = 2,
    Promote = 3,
    Demote = 4,
    AnnouncementChanged = 5,
    PurchasedKingdomGift = 6,
    PurchasedBazaarRestock = 7,
    PurchasedSpiritShield = 8,
}

[Flags]
public enum KingdomFlags
{
    None = 0,
    MasterOfCoin = 1,
    MasterOfArms = 2,
    MasterOfCrests = 4,
}

public enum KingdomNotificationFlags
{
    None = 0,
    BazaarRestock = 1,
}
