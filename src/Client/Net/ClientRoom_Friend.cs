namespace Ostrevan.Client;

/// <summary>The player's friends and the invitations between them and others.</summary>
public sealed class ClientRoom_Friend : ClientRoom
{
    public const string SYNC_NAME_REFRESH = "Refresh";
    public const string SYNC_NAME_FRIEND_INVITE_BY_NAME_CODE = "FriendInviteByNameCode";
    public const string SYNC_NAME_FRIEND_INVITE_ACCEPT = "FriendInviteAccept";
    public const string SYNC_NAME_CANCEL = "Cancel";
    public const string SYNC_NAME_FAVORITE = "Favorite";
    public const string SYNC_NAME_GET_EXTERNAL_FRIEND_LIST_DATA = "Generic_GetExternalFriendListData";

    public ClientRoom_Friend(Client client, long roomId, Blob? joinData, Blob? refreshData) : base(client, roomId) =>
        ReadList(refreshData!);

    public FriendRoomInfo NetRoomInfo { get; private set; } = new();

    /// <summary>Whether the list has to be asked for again.</summary>
    public bool Dirty { get; set; }
    public override int RoomType => (int)Ostrevan.RoomType.Friend;

    public SyncInfo Do_Refresh() => Request(SYNC_NAME_REFRESH, Do_List_Callback);

    public SyncInfo Do_FriendInviteByNameCode(string nameCode) =>
        Request(SYNC_NAME_FRIEND_INVITE_BY_NAME_CODE, Do_FriendInviteByNameCode_Callback, nameCode);

    public SyncInfo Do_FriendInviteAccept(long memberId) =>
        Request(SYNC_NAME_FRIEND_INVITE_ACCEPT, Do_List_Callback, memberId);

    public SyncInfo Do_Cancel(long memberId) => Request(SYNC_NAME_CANCEL, Do_List_Callback, memberId);

    public SyncInfo Do_Favorite(long memberId) => Request(SYNC_NAME_FAVORITE, Do_List_Callback, memberId);

    /// <summary>The result is those of the platform's users who play this game.</summary>
    public SyncInfo Do_GetExternalFriendListData(List<string> platformUserIDs, PlatformType platformType) =>
        Request(
            SYNC_NAME_GET_EXTERNAL_FRIEND_LIST_DATA, Do_GetExternalFriendListData_Callback,
            (int)platformType, platformUserIDs.ToArray());

    void Do_List_Callback(EditableSyncInfo sync, Blob reply)
    {
        ReadList(reply);
        NotifySyncInfoDone(sync);
    }

    void Do_FriendInviteByNameCode_Callback(EditableSyncInfo sync, Blob reply)
    {
        ReadList(reply);
        sync.result = reply.UnpackLong();
        NotifyPlayer(new("[NOTIFICATION_02_TITLE]", "[NOTIFICATION_SENT!]"));
        Dirty = true;
        NotifySyncInfoDone(sync);
    }

    static void Do_GetExternalFriendListData_Callback(EditableSyncInfo sync, Blob reply)
    {
        var players = reply.UnpackObject<List<FriendInfo>>();
        foreach (var player in players) (player.IsExternalFriend, player.IsInternalFriend) = (true, false);
        sync.result = players;
        NotifySyncInfoDone(sync);
    }

    void ReadList(Blob blob)
    {
        NetRoomInfo = blob.UnpackObject<FriendRoomInfo>();
        Client.FriendMemberIds =
            [.. NetRoomInfo.FriendMemberInfos.Concat(NetRoomInfo.OutboundInviteMemberInfos).Select(info => info.MemberId)];
        Client.InboundFriendInviteMemberIds = [.. NetRoomInfo.InboundInviteMemberInfos.Select(info => info.MemberId)];
        Dirty = false;
    }
}
