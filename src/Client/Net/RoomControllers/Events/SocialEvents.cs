using static Ostrevan.Client.Answers;
using static Ostrevan.Client.MenuSystem.LayerType;

namespace Ostrevan.Client;

/// <summary>Other players: kingdoms, parties, friends, and keeping away from some.</summary>
static class SocialEvents
{
    public static readonly ControllerEventTable Table = new()
    {
        {
            "InviteToKingdom",
            Request<long>((room, member) => room.Do_SendKingdomInvite(member)),
            Request<string>((room, code) => room.Do_SendKingdomInvite(code))
        },
        {
            "DismissKingdomInvite",
            Request<long>((room, kingdom) => room.Do_DismissKingdomInvite(kingdom)),
            WrongData.TypedForMessage
        },
        {
            "ShowKingdomProfileMenu",
            Open<KingdomInfo>(Overlay, "PF_Menu_KingdomProfile", kingdom => new KingdomProfileMenu.InitData(kingdom, 0)),
            Request<long>((room, kingdom) => room.Do_GetKingdomProfileData(kingdom)),
            WrongData.TypedForMessage
        },
        { "SendPartyInvite", Request<long>((room, member) => room.Do_PartyInvite(member)) },
        { "GetPartyInfo", Request<long>((room, party) => room.Do_GetPartyInfo(party)) },
        { "GetPartySessionId", Request<long>((room, party) => room.Do_GetPartySessionId(party)) },
        { "SendFriendRequest", Request<long>((room, member) => room.Do_FriendInvite(member)), On<string>((_, _) => { }) },
        { "BlockChatMessages", Request<long, string>((room, member, name) => room.Do_BlockChatMessages(member, name)) },
        { "UnblockChatMessages", Request<long>((room, member) => room.Do_UnblockChatMessages(member)) },
        {
            "ReportUser",
            Request<long, ReportReason, long>((room, member, reason, message) => room.Do_ReportUser(member, reason, message))
        },
        { "ShowReportUserMenu", On<int, long, string>(ShowReport) },
        { "JoinSecondaryRoom", On<RoomType>(JoinSecondaryRoom), WrongData.TypedForMessage },
        { "LeaveSecondaryRoom", On<RoomType>(LeaveSecondaryRoom), WrongData.TypedForMessage },
        { "NotificationReceived", On<ReltorNotification>(MarkNews) },
    };

    /// <summary>Being sent away changes nothing that the hub marks.</summary>
    static void MarkNews(ControllerEvent call, ReltorNotification notification)
    {
        if ((NotificationType)notification.Type is NotificationType.KingdomKicked or NotificationType.PartyKicked) return;
        if (MenuSystem.Get(Primary) is { } primary && primary.TryGetMenu<AnchorBase>(out var hub) && hub.Object.ActiveInHierarchy)
            hub.RefreshAnchorTabNotifications();
    }

    static void ShowReport(ControllerEvent call, int chatMessageId, long memberId, string memberName) =>
        ControllerEvent.Open(Popup, "PF_Menu_Report", new ReportMenu.InitData(chatMessageId, memberId, memberName));

    static void JoinSecondaryRoom(ControllerEvent call, RoomType type) =>
        call.Controller.OnRequestJoinSecondaryRoomEvent((int)type, joined =>
        {
            if (call.Menu.Exists()) call.Menu.OnControllerEvent(VyrnMenu.MenuEvent_JoinedSecondaryRoom, joined);
        });

    static void LeaveSecondaryRoom(ControllerEvent call, RoomType type)
    {
        if ((int)type == call.Controller.RoomType) call.Controller.OnRequestLeaveSecondaryRoomEvent((int)type, null);
    }
}
