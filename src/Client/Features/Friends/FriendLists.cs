using static Ostrevan.FriendStatusType;

namespace Ostrevan.Client;

/// <summary>The player's friends and the requests between them and others, with those whom the player knows from the platform. Nobody is
/// listed twice, and nobody whom the player has blocked.</summary>
sealed class FriendLists
{
    readonly List<FriendInfo> inboundFriendRequests, friendsData, outboundFriendRequests;

    /// <param name="externalFriends">Those from the platform who play this game.</param>
    public FriendLists(FriendRoomInfo room, IEnumerable<FriendInfo> externalFriends, Func<long, bool> isBlocked)
    {
        List<FriendInfo> left = [.. externalFriends.Where(friend => !isBlocked(friend.MemberId))];
        inboundFriendRequests = Merge(room.InboundInviteMemberInfos);
        outboundFriendRequests = Merge(room.OutboundInviteMemberInfos);
        friendsData = [.. Merge(room.FriendMemberInfos).Concat(left).OrderByDescending(friend => friend.Favorite)
            .ThenByDescending(friend => friend.IsInternalFriend).ThenByDescending(friend => friend.IsExternalFavourite)
            .ThenByDescending(friend => friend.IsExternalFriend).ThenBy(friend => friend.Name, LocalizationManager.Alphabet)];
        HasFriends = room.FriendMemberInfos.Count > 0;
        Count = room.FriendMemberInfos.Count + room.OutboundInviteMemberInfos.Count;

        // Who is on both lists is listed here, with the name that the platform knows.
        List<FriendInfo> Merge(List<FriendInfo> known)
        {
            List<FriendInfo> shown = [.. known.Where(member => !isBlocked(member.MemberId))];
            foreach (var member in shown)
                if (left.Find(friend => friend.MemberId == member.MemberId) is { } external)
                {
                    member.PlatformUserId = external.PlatformUserId;
                    member.PlatformUsername = external.PlatformUsername;
                    member.IsExternalFriend = true;
                    left.Remove(external);
                }
            return shown;
        }
    }

    public bool HasFriends { get; }

    /// <summary>Of those who take a place: also blocked friends, and whom the player has asked, but nobody who asks.</summary>
    public int Count { get; }

    /// <summary>First those whom the player has to answer.</summary>
    public IReadOnlyList<ListedFriend> Rows =>
    [
        .. inboundFriendRequests.Select(member => new ListedFriend(member, InboundRequest)),
        .. friendsData.Select(member => new ListedFriend(member, Friend)),
        .. outboundFriendRequests.Select(member => new ListedFriend(member, OutboundRequest)),
    ];
}
