namespace Ostrevan.Server.Social;

/// <summary>Two players of whom one has asked the other; friends, once it is accepted.</summary>
/// <param name="IsFavoriteOfAsker">The friend stands first on the list of who has asked.</param>
public sealed record Friendship(
    long AskerId, long AskedId, bool IsAccepted = false, bool IsFavoriteOfAsker = false, bool IsFavoriteOfAsked = false)
{
    public long OtherThan(long memberId) => memberId == AskerId ? AskedId : AskerId;
    public bool IsFavoriteOf(long memberId) => memberId == AskerId ? IsFavoriteOfAsker : IsFavoriteOfAsked;
}
