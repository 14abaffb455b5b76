using static Ostrevan.AssetAddressConstants;
using static Ostrevan.Client.Acts;
using static Ostrevan.Client.MenuMessages;
using static Ostrevan.Client.MenuSystem.LayerType;

namespace Ostrevan.Client;

/// <summary>Other players: kingdoms, parties, friends, and keeping away from some.</summary>
static class SocialEvents
{
    public static readonly RequestTable<ClientRoom> Table = new()
    {
        { InviteToKingdom, (room, member) => room.Do_SendKingdomInvite(member) },
        { InviteToKingdomByCode, (room, code) => room.Do_SendKingdomInvite(code) },
        { DismissKingdomInvite, (room, kingdom) => room.Do_DismissKingdomInvite(kingdom), WrongData.TypedForMessage },
        { ShowKingdom, Open<KingdomInfo>(Overlay, Menu_KingdomProfile, kingdom => new KingdomProfileMenu.InitData(kingdom, 0)) },
        { GetKingdom, (room, kingdom) => room.Do_GetKingdomProfileData(kingdom), WrongData.TypedForMessage },
        { InviteToParty, (room, member) => room.Do_PartyInvite(member) },
        { GetParty, (room, party) => room.Do_GetPartyInfo(party) },
        { ShowPartyInvite, Open<long>(Popup, Menu_PartyInvite, party => new PartyInviteMenu.InitData(party, forceJoin: true)) },
        { GetPartySession, (room, party) => room.Do_GetPartySessionId(party) },
        { InviteFriend, (room, member) => room.Do_FriendInvite(member) },
        { InviteFriendByName, (_, _) => { } },
        { BlockMember, (room, member) => room.Do_BlockChatMessages(member.Member, member.Name) },
        { UnblockMember, (room, member) => room.Do_UnblockChatMessages(member) },
        { ReportMember, (room, report) => room.Do_ReportUser(report.Member, report.Reason, report.ChatMessage) },
        {
            ShowReport,
            Open<(int ChatMessage, long Member, string Name)>(
                Popup, Menu_Report, about => new ReportMenu.InitData(about.ChatMessage, about.Member, about.Name))
        },
        { MenuMessages.JoinSecondaryRoom, JoinSecondaryRoom, WrongData.TypedForMessage },
        { MenuMessages.LeaveSecondaryRoom, LeaveSecondaryRoom, WrongData.TypedForMessage },
        { Notified, MarkNews },
    };

    /// <summary>Being sent away changes nothing that the hub marks.</summary>
    static void MarkNews(ControllerEvent call, ReltorNotification notification)
    {
        if ((NotificationType)notification.Type == NotificationType.PartyKicked) OnlineSessionManager.Inst?.StopMultiplayerSession();
        if ((NotificationType)notification.Type is NotificationType.KingdomKicked or NotificationType.PartyKicked) return;
        if (MenuSystem.Get(Primary) is { } primary && primary.TryGetMenu<IHomeMenu>(out var hub) && hub.Object.ActiveInHierarchy)
            hub.RefreshAnchorTabNotifications();
    }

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
