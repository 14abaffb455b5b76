namespace Ostrevan.Client;

/// <summary>The player's friends and the invitations between them and others.</summary>
public sealed class ClientRoom_Friend : ClientRoom
{
    public ClientRoom_Friend(Client client, long roomId, Blob? joinData, Blob? refreshData) : base(client, roomId) =>
        TakeList(refreshData!.UnpackObject<FriendRoomInfo>());

    public FriendRoomInfo NetRoomInfo { get; private set; } = new();

    /// <summary>Whether the list has to be asked for again.</summary>
    public bool Dirty { get; set; }
    public override int RoomType => (int)Ostrevan.RoomType.Friend;

    public SyncInfo<FriendRoomInfo> Do_Refresh() => Request(Requests.GetFriends, TakeList);

    public SyncInfo<long> Do_FriendInviteByNameCode(string nameCode) => Request(Requests.InviteFriendByCode, nameCode, answer =>
    {
        TellOfFriendRequest(answer.Member);
        TakeList(answer.Friends);
        Dirty = true;
        return answer.Member;
    });

    public SyncInfo<FriendRoomInfo> Do_FriendInviteAccept(long memberId) => Request(Requests.AcceptFriend, memberId, TakeList);

    public SyncInfo<FriendRoomInfo> Do_Cancel(long memberId) => Request(Requests.RemoveFriend, memberId, TakeList);

    public SyncInfo<FriendRoomInfo> Do_Favorite(long memberId) => Request(Requests.ToggleFavouriteFriend, memberId, TakeList);

    /// <summary>The result is those of the platform's users who play this game.</summary>
    public SyncInfo<List<FriendInfo>> Do_GetExternalFriendListData(List<string> platformUserIDs, PlatformType platformType) =>
        Request(Requests.FindPlatformFriends, (platformType, platformUserIDs.ToArray()), players =>
        {
            foreach (var player in players)
            {
                (player.IsExternalFriend, player.IsInternalFriend) = (true, false);
                if (UserManager.Inst?.FriendData.FirstOrDefault(friend => friend.UserId == player.PlatformUserId) is { } known)
                    player.IsExternalFavourite = known.IsFavourite;
            }
            return players;
        });

    FriendRoomInfo TakeList(FriendRoomInfo list)
    {
        NetRoomInfo = list;
        Client.FriendMemberIds = [.. list.FriendMemberInfos.Concat(list.OutboundInviteMemberInfos).Select(info => info.MemberId)];
        Client.InboundFriendInviteMemberIds = [.. list.InboundInviteMemberInfos.Select(info => info.MemberId)];
        Dirty = false;
        return list;
    }
}
