using static Ostrevan.Client.MenuMessages;

namespace Ostrevan.Client;

/// <summary>Answers the mailbox, and the kingdoms that a mail has led to.</summary>
public sealed class MailRoomController : RoomController
{
    /// <summary>None before the room is entered.</summary>
    public ClientRoom_Mail? MailRoom => NetClientRoom as ClientRoom_Mail;

    public override int RoomType => (int)Ostrevan.RoomType.Mail;

    static readonly RequestTable<ClientRoom_Mail> events = new()
    {
        { CollectMail, (room, mail) => room.Do_CollectMail(Find(room, mail)) },
        { CollectMailWithChoice, (room, mail) => room.Do_CollectMail(Find(room, mail.Mail), mail.Choice), WrongData.ShownForMessage },
        { CollectAllMail, (room, type) => room.Do_CollectMailType(type), WrongData.ShownForMessage },
        {
            OpenInvite, (room, mail) =>
                FindInvite(room, mail).InviteType == MailResource.INVITE_TYPE_KINGDOM ? room.Do_OpenKingdomInvite(mail) : null,
            WrongData.ShownForMessage
        },
        { AcceptKingdomInvite, (room, mail) => room.Do_ActionKingdomInvite(FindInvite(room, mail).ResourceId, accept: true),
            WrongData.ShownForMessage },
        { DeclineKingdomInvite, (room, mail) => room.Do_ActionKingdomInvite(FindInvite(room, mail).ResourceId, accept: false),
            WrongData.ShownForMessage },
    };

    private protected override ControllerEventTable? OwnEvents => events;

    static long Find(ClientRoom_Mail room, long mail) =>
        room.Client.Member!.GetMail(mail)?.ResourceId ?? throw new ArgumentException($"No mail to collect with id {mail}");

    static MailResource FindInvite(ClientRoom_Mail room, long mail) => room.Client.Member!.GetMail(mail) is { IsInvite: true } invite
        ? invite : throw new ArgumentException($"Mail {mail} invites nobody");
}
