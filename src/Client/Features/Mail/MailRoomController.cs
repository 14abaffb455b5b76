namespace Ostrevan.Client;

/// <summary>Answers the mailbox, and the kingdoms that a mail has led to.</summary>
public sealed class MailRoomController : RoomController
{
    /// <summary>None before the room is entered.</summary>
    public ClientRoom_Mail? MailRoom { get; private set; }

    public override int RoomType => (int)Ostrevan.RoomType.Mail;

    public override void EnterRoom(ReltorClientRoom clientRoom)
    {
        NetClientRoom = clientRoom;
        MailRoom = ValidateRoomType<ClientRoom_Mail>(explicitCheck: false);
    }

    public override TaskHandle PushBaseMenu() => MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Primary, "PF_Menu_AnchorBase");

    public override void OnControllerEvent(VyrnMenu? menu, string message, object? data)
    {
        if (FindRequest(message, data) is { } request) OnDoSyncInfo(menu, request(MailRoom!), deactivateMenuUntilComplete: true, expectedRoomReload: false);
        else if (message != "Mail_OpenInvite") base.OnControllerEvent(menu, message, data);
    }

    /// <summary>None for what is no matter of this room, and for invitations that nothing answers yet.</summary>
    /// <exception cref="ArgumentException">There is no such mail, or the message does not go with data of this type.</exception>
    Func<ClientRoom_Mail, SyncInfo>? FindRequest(string message, object? data) => (message, data) switch
    {
        ("Mail_CollectMail", long mail) => Collect(message, mail, choice: null),
        ("Mail_CollectMail", (long mail, ResourceChangeChoice choice)) => Collect(message, mail, choice),
        ("Mail_CollectAllMail", int type) => room => room.Do_CollectMailType(type),
        ("Mail_CollectMail" or "Mail_CollectAllMail", _) => throw new ArgumentException($"[{message}] Unexpected data"),
        ("Mail_OpenInvite", long mail) => FindInvite(message, mail, "open").InviteType == MailResource.INVITE_TYPE_KINGDOM
            ? room => room.Do_OpenKingdomInvite(mail) : null,
        ("AcceptKingdomInvite", long mail) => Answer(FindInvite(message, mail, "accept"), accepts: true),
        ("DeclineKingdomInvite", long mail) => Answer(FindInvite(message, mail, "decline"), accepts: false),
        ("Mail_OpenInvite" or "AcceptKingdomInvite" or "DeclineKingdomInvite", _) => throw new ArgumentException($"[{message}] Unexpected data: {data}"),
        _ => null,
    };

    Func<ClientRoom_Mail, SyncInfo> Collect(string message, long mail, ResourceChangeChoice? choice) => NetMember?.GetMail(mail) != null
        ? room => room.Do_CollectMail(mail, choice)
        : throw new ArgumentException($"[{message}] No mail to collect with id {mail}");

    static Func<ClientRoom_Mail, SyncInfo> Answer(MailResource invite, bool accepts) => room => room.Do_ActionKingdomInvite(invite.ResourceId, accepts);

    MailResource FindInvite(string message, long mail, string act) => NetMember?.GetMail(mail) is { IsInvite: true } invite
        ? invite
        : throw new ArgumentException($"[{message}] Can't {act} invite for non-invite mail!");
}
