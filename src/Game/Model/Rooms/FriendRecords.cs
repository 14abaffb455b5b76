namespace Ostrevan;

[BlobPack("Ostrevan.Client.ClientRoom_Friend+RoomInfo")]
public sealed class FriendRoomInfo
{
    [BlobPack] public List<FriendInfo> FriendMemberInfos = [];
    [BlobPack] public List<FriendInfo> InboundInviteMemberInfos = [];
    [BlobPack] public List<FriendInfo> OutboundInviteMemberInfos = [];
}

/// <summary>A player on the friend list.</summary>
[BlobPack("Ostrevan.Client.ClientRoom_Friend+MemberInfo")]
public sealed class FriendInfo : MinimalPublicMemberInfo
{
    [BlobPack] public bool Favorite;
    [BlobPack] public int CitadelLevel;

    public FriendInfo() { }

    public FriendInfo(Member member, bool favorite) : base(member) =>
        (Favorite, CitadelLevel) = (favorite, member.CitadelLevel);

    /// <summary>Known from the platform, not from this game.</summary>
    public bool IsExternalFriend { get; set; }
    public bool IsInternalFriend { get; set; } = true;
    public bool IsExternalFavourite { get; set; } = true;
}

public enum FriendStatusType { Friend = 0, InboundRequest = 1, OutboundRequest = 2 }
