namespace Ostrevan.Client;

/// <summary>The player's mailbox. The mails themselves belong to the account.</summary>
public sealed class ClientRoom_Mail : ClientRoom
{
    public ClientRoom_Mail(Client client, long roomId, Blob refreshData)
        : base(client, roomId) => NetRoomInfo = refreshData.UnpackObject<MailRoomInfo>();

    public MailRoomInfo NetRoomInfo { get; private set; }
    public override int RoomType => (int)Ostrevan.RoomType.Mail;

    /// <param name="selectedChoice">For a reward that leaves something open.</param>
    public SyncInfo<List<ResourceChange>> Do_CollectMail(long resourceId, ResourceChangeChoice? selectedChoice = null) =>
        Collect(Requests.AnyMail, resourceId, selectedChoice);

    public SyncInfo<List<ResourceChange>> Do_CollectMailType(int mailType) => Collect(mailType, Requests.AnyMail, null);

    /// <summary>The result is the kingdom that invites.</summary>
    public SyncInfo<KingdomInfo> Do_OpenKingdomInvite(long mailResourceId) => Request(Requests.OpenKingdomInvite, mailResourceId);

    public SyncInfo<List<ResourceChange>> Do_ActionKingdomInvite(long mailResourceId, bool accept) =>
        Change(Requests.AnswerKingdomInvite, (mailResourceId, accept));

    /// <summary>For developers.</summary>
    public SyncInfo<List<ResourceChange>> Do_CheatMail(int category, string title, string body, List<ResourceChange> resourceChanges) =>
        Change(Requests.SendMailToOneself, (category, title, body, resourceChanges));

    SyncInfo<List<ResourceChange>> Collect(int type, long mail, ResourceChangeChoice? choice) =>
        Request(Requests.CollectMail, (type, mail, new PackedChoice(choice)), answer =>
        {
            var rewards = Apply(answer.Rewards);
            NetRoomInfo = answer.Room;
            return rewards;
        });
}
