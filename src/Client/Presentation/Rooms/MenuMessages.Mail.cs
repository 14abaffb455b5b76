namespace Ostrevan.Client;

public static partial class MenuMessages
{
    // The mailbox. Mails go by their ids.

    public static readonly MenuMessage<long> AcceptKingdomInvite = new("AcceptKingdomInvite");
    public static readonly MenuMessage<long> DeclineKingdomInvite = new("DeclineKingdomInvite");
}
