namespace Ostrevan;

public static partial class Requests
{
    // The player's mail.

    /// <summary>Stands for the mail when a whole type is meant, and for the type when it is one mail.</summary>
    public const int AnyMail = -1;

    public static readonly Request<(int Type, long Mail, PackedChoice Choice), (ChangeSet Rewards, MailRoomInfo Room)> CollectMail =
        new("Mail_CollectMail");
    public static readonly Request<long, KingdomInfo> OpenKingdomInvite = new("Mail_OpenKingdomInvite");
    public static readonly Request<(long Mail, bool Accepts), ChangeSet> AnswerKingdomInvite = new("Mail_ActionKingdomInvite");

    public static readonly Request<(int Type, string Title, string Body, List<ResourceChange> Attachments), ChangeSet> SendMailToOneself =
        new("Mail_CheatMail", ForDevelopers: true);
}
