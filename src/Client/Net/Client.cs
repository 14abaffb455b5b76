namespace Ostrevan.Client;

/// <summary>The game's connection to its server, with what the server has told of the player: the account, the party and
/// the friends.</summary>
public sealed class Client(
    string url, string gameVersion, string platform, LuaManager? luaManager, ClientAssetManager? assetManager,
    IClientSocketFactory? socketFactory = null)
    : ReltorClient(url, gameVersion, platform, new ChatClient(), socketFactory)
{
    static Client() => ReltorLog.Written += message => Debug.Log(message);

    /// <summary>None before the login.</summary>
    public Member? Member { get; set; }

    /// <summary>0 for none.</summary>
    public long PartyId { get; set; }
    public bool PartyLeader { get; set; }
    public bool PartyInvitePending { get; set; }
    public PartyVisibility PartyVisibility { get; set; }
    public int PartyMemberCount { get; set; }

    public int MaxFriendCount { get; set; }
    public List<long> FriendMemberIds { get; set; } = [];
    public List<long> InboundFriendInviteMemberIds { get; set; } = [];

    /// <summary>What the shop sells, as told at the login.</summary>
    public ShopProductRecipes? ShopProductRecipes { get; set; }

    public LuaManager? LuaManager { get; } = luaManager;
    public ClientAssetManager? AssetManager { get; } = assetManager;

    /// <summary>Milestones that are counted outside the game.</summary>
    public event Action<TrackingEvents>? MilestoneReached;

    public ChatClient ChatClient => (ChatClient)ReltorChatClient;
    public bool InParty => PartyId != 0;
    public bool ShowPendingPartyInvite => PartyInvitePending && !InParty;
    public bool FriendInvitePending => FriendInvitePendingCount > 0;
    public int FriendInvitePendingCount => InboundFriendInviteMemberIds.Count;

    public bool CanSendPartyInvite(long otherMemberId) => !IsOwn(otherMemberId) && InParty && PartyLeader;

    public bool CanSendFriendRequest(long otherMemberId) =>
        !IsOwn(otherMemberId) && !FriendMemberIds.Contains(otherMemberId) && Member!.HasUnlockedSocial();

    public bool CanBlockMemberChat(long otherMemberId) =>
        !IsOwn(otherMemberId) && !Member!.IsMemberBlocked(otherMemberId);

    /// <summary>Whoever sets the address of a server of their own knows the way to it.</summary>
    protected override bool IsSafe(string url) => url == UserPreferences.Connection.LocalServerAddress || base.IsSafe(url);

    public override void CleanUp()
    {
        base.CleanUp();
        LuaManager?.CleanUp();
    }

    public override ReltorNotification? PopNotification()
    {
        var notification = base.PopNotification();
        if (notification != null) Apply((NotificationType)notification.Type, notification.RelatedId);
        return notification;
    }

    /// <summary>Reads the changes that the server has made and makes them on the account.</summary>
    internal List<ResourceChange> ApplyChanges(Blob blob, bool capResource = true)
    {
        var changeSet = blob.UnpackObject<ChangeSet>();
        Member!.ApplyChangeSet(changeSet, capResource: capResource);
        return changeSet.Changes;
    }

    internal void ReachMilestone(TrackingEvents milestone) => MilestoneReached?.Invoke(milestone);

    void Apply(NotificationType type, long memberId)
    {
        switch (type)
        {
            case NotificationType.PartyInvite:
                PartyInvitePending = true;
                break;
            case NotificationType.FriendInvite:
                InboundFriendInviteMemberIds.Add(memberId);
                MarkFriendsDirty();
                break;
            case NotificationType.FriendInviteAccept:
                MarkFriendsDirty();
                break;
            case NotificationType.FriendCancel:
                InboundFriendInviteMemberIds.Remove(memberId);
                FriendMemberIds.Remove(memberId);
                MarkFriendsDirty();
                break;
            case NotificationType.PartyKicked:
                PartyId = 0;
                break;
        }
    }

    void MarkFriendsDirty()
    {
        if (GetSecondaryRoomOfType<ClientRoom_Friend>((int)RoomType.Friend) is { } friends) friends.Dirty = true;
    }

    bool IsOwn(long memberId) => memberId == Member!.MemberId;

    // Which class stands for which room of the server.

    public override ReltorClientRoom CreateRoom(long roomId, int roomType, Blob? joinData, Blob? refreshData) =>
        (RoomType)roomType switch
        {
            RoomType.Chat => new ClientRoom_Chat(this, roomId, joinData, refreshData),
            RoomType.Login => new ClientRoom_Login(this, roomId, joinData, refreshData),
            RoomType.Anchor => new ClientRoom_Anchor(this, roomId, joinData, refreshData),
            RoomType.Hero => new ClientRoom_Hero(this, roomId, joinData, refreshData),
            RoomType.Instance => CreateInstanceRoom(roomId, refreshData!) ?? base.CreateRoom(roomId, roomType, joinData, refreshData),
            RoomType.Prologue => new ClientRoom_Prologue(this, roomId, refreshData!),
            RoomType.Friend => new ClientRoom_Friend(this, roomId, joinData, refreshData),
            _ => base.CreateRoom(roomId, roomType, joinData, refreshData),
        };

    /// <summary>None for battles that this client does not know yet.</summary>
    ClientRoom_Instance? CreateInstanceRoom(long roomId, Blob refreshData)
    {
        var (type, mode) = ((BattleData.Type)refreshData.UnpackInt(), (BattleMode)refreshData.UnpackInt());
        var (lua, scripts) = (LuaManager!, AssetManager!);
        return (type, mode) switch
        {
            (BattleData.Type.Tutorial, _) => new ClientRoom_InstanceTutorial(this, roomId, refreshData, lua, scripts),
            (BattleData.Type.Boss, not BattleMode.KingdomDefense) => new ClientRoom_Instance(this, roomId, refreshData, lua, scripts),
            (not (BattleData.Type.Regular or BattleData.Type.PvPInterception or BattleData.Type.Single or BattleData.Type.Debug), _) => null,
            (_, BattleMode.Story) => new ClientRoom_InstanceStory(this, roomId, refreshData, lua, scripts),
            (_, BattleMode.SideQuest) => new ClientRoom_InstanceSideQuest(this, roomId, refreshData, lua, scripts),
            (_, BattleMode.Hunt or BattleMode.Season) => null,
            _ => new ClientRoom_Instance(this, roomId, refreshData, lua, scripts),
        };
    }
}
