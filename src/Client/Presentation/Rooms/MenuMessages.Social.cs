namespace Ostrevan.Client;

public static partial class MenuMessages
{
    // Other players: kingdoms, parties, friends, and keeping away from some.

    public static readonly MenuMessage<long> DismissKingdomInvite = new("DismissKingdomInvite");
    public static readonly MenuMessage<KingdomInfo> ShowKingdom = new("ShowKingdomProfileMenu");
    public static readonly MenuMessage<long> GetKingdom = new(ShowKingdom.Name);
    public static readonly MenuMessage<long> ShowPartyInvite = new("ShowPartyInvite");
    public static readonly MenuMessage<RoomType> JoinSecondaryRoom = new("JoinSecondaryRoom");
    public static readonly MenuMessage<ReltorNotification> Notified = new("NotificationReceived");

    // To other menus.

    public static readonly MenuMessage ChatOpened = new("ChatWindowSpawnedMessages");
    public static readonly MenuMessage LookChanged = new("Generic_CustomizationChanged");
}
