namespace Ostrevan.Client;

public static partial class MenuMessages
{
    // Other players: kingdoms, parties, friends, and keeping away from some.

    public static readonly MenuMessage<long> InviteToKingdom = new("InviteToKingdom");
    public static readonly MenuMessage<string> InviteToKingdomByCode = new(InviteToKingdom.Name);
    public static readonly MenuMessage<long> DismissKingdomInvite = new("DismissKingdomInvite");
    public static readonly MenuMessage<KingdomInfo> ShowKingdom = new("ShowKingdomProfileMenu");
    public static readonly MenuMessage<long> GetKingdom = new(ShowKingdom.Name);
    public static readonly MenuMessage<long> InviteToParty = new("SendPartyInvite");
    public static readonly MenuMessage<long> GetParty = new("GetPartyInfo");
    public static readonly MenuMessage<long> ShowPartyInvite = new("ShowPartyInvite");
    public static readonly MenuMessage<long> GetPartySession = new("GetPartySessionId");
    public static readonly MenuMessage<long> InviteFriend = new("SendFriendRequest");
    public static readonly MenuMessage<string> InviteFriendByName = new(InviteFriend.Name);
    public static readonly MenuMessage<(long Member, string Name)> BlockMember = new("BlockChatMessages");
    public static readonly MenuMessage<long> UnblockMember = new("UnblockChatMessages");
    public static readonly MenuMessage<(long Member, ReportReason Reason, long ChatMessage)> ReportMember = new("ReportUser");
    public static readonly MenuMessage<(int ChatMessage, long Member, string Name)> ShowReport = new("ShowReportUserMenu");
    public static readonly MenuMessage<RoomType> JoinSecondaryRoom = new("JoinSecondaryRoom");
    public static readonly MenuMessage<RoomType> LeaveSecondaryRoom = new("LeaveSecondaryRoom");
    public static readonly MenuMessage<ReltorNotification> Notified = new("NotificationReceived");

    // To other menus.

    public static readonly MenuMessage ChatOpened = new("ChatWindowSpawnedMessages");
    public static readonly MenuMessage LookChanged = new("Generic_CustomizationChanged");
}
