namespace Ostrevan;

// Players who see nothing of each other.
public partial class Member
{
    public BlockedMemberResource? GetMemberBlocked(long blockedMemberId) =>
        BlockedMembers.Find(blocked => blocked.MemberId == blockedMemberId);

    public bool IsMemberBlocked(long blockedMemberId) =>
        BlockedMembers.Exists(blocked => blocked.MemberId == blockedMemberId)
        || PlatformBlockedMembers.Exists(blocked => blocked.MemberId == blockedMemberId)
        || PlatformBlockedByMembers.Exists(blocked => blocked.MemberId == blockedMemberId);

    /// <returns>A single -1 when nobody is blocked.</returns>
    public long[] GetBlockedMemberIds()
    {
        long[] ids =
        [
            .. BlockedMembers.Select(blocked => blocked.MemberId),
            .. PlatformBlockedMembers.Select(blocked => blocked.MemberId),
            .. PlatformBlockedByMembers.Select(blocked => blocked.MemberId),
        ];
        return ids.Length > 0 ? ids : [-1];
    }

    /// <summary>Whether what this player wrote is hidden. The platform never hides the account's own texts.</summary>
    public bool IsMemberUGCBlocked(long memberId) =>
        IsMemberBlocked(memberId) || (memberId != MemberId && IsPlatformUgcBlocked?.Invoke() == true);
}
