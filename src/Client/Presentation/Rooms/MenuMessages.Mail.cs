namespace Ostrevan.Client;

public static partial class MenuMessages
{
    // The mailbox. Mails go by their ids.

    public static readonly MenuMessage<long> CollectMail = new("Mail_CollectMail");
    public static readonly MenuMessage<(long Mail, ResourceChangeChoice Choice)> CollectMailWithChoice = new(CollectMail.Name);

    /// <summary>Of one type.</summary>
    public static readonly MenuMessage<int> CollectAllMail = new("Mail_CollectAllMail");
    public static readonly MenuMessage<long> OpenInvite = new("Mail_OpenInvite");
    public static readonly MenuMessage<long> AcceptKingdomInvite = new("AcceptKingdomInvite");
    public static readonly MenuMessage<long> DeclineKingdomInvite = new("DeclineKingdomInvite");
}
