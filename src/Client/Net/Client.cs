namespace Ostrevan.Client;

/// <summary>The game's connection to its server, with what the server has told of the player: the account, the party and
/// the friends.</summary>
public sealed class Client(
    string url, string gameVersion, string platform, LuaManager? luaManager, ITextAssets? assetManager,
    IClientSocketFactory? socketFactory = null)
    : ReltorClient(url, gameVersion, platform, new ChatClient(), socketFactory)
{
    static Client()
    {
        ReltorLog.Written += message => Debug.Log(message);
        ClientSocket.Program = $"{GameBuild.Id}";
    }

    /// <summary>None before the login.</summary>
    public Member? Member { get; set; }

    /// <summary>0 for none.</summary>
    public long PartyId { get; set; }
    public bool PartyLeader { get; set; }
    public bool PartyInvitePending { get; set; }

    /// <summary>Counts on when one who has invited the player may have gone while another still waits.</summary>
    public int PartyInviteNews { get; set; } = 1;
    public PartyVisibility PartyVisibility { get; set; }
    public int PartyMemberCount { get; set; }

    public int MaxFriendCount { get; set; }
    public List<long> FriendMemberIds { get; set; } = [];
    public List<long> InboundFriendInviteMemberIds { get; set; } = [];

    /// <summary>What the shop sells, as told at the login.</summary>
    public ShopProductRecipes? ShopProductRecipes { get; set; }

    /// <summary>The battle that the player had left cannot go on.</summary>
    public bool IsBattleGivenUp { get; internal set; }

    /// <summary>What the player has got before the login, and could not see.</summary>
    public List<ResourceChange> UnseenGains { get; internal set; } = [];

    /// <summary>Of the latest fight on a map.</summary>
    public (int[] KillsForAltars, bool HasRests) BattleStops { get; internal set; } = ([], false);

    public LuaManager? LuaManager { get; } = luaManager;
    public ITextAssets? AssetManager { get; } = assetManager;

    /// <summary>Milestones that are counted outside the game.</summary>
    public event Action<TrackingEvents>? MilestoneReached;

    public ChatClient ChatClient => (ChatClient)ReltorChatClient;
    public bool InParty => PartyId != 0;
    public bool ShowPendingPartyInvite => PartyInvitePending && !InParty;
    public bool FriendInvitePending => FriendInvitePendingCount > 0;
    public int FriendInvitePendingCount => InboundFriendInviteMemberIds.Count;

    /// <summary>Whether there is no room for another one. Before the login nobody knows.</summary>
    public bool HasAllFriends => MaxFriendCount > 0 && FriendMemberIds.Count >= MaxFriendCount;

    public bool CanSendPartyInvite(long otherMemberId) => !IsOwn(otherMemberId) && InParty && PartyLeader;

    public bool CanSendFriendRequest(long otherMemberId) =>
        !IsOwn(otherMemberId) && !FriendMemberIds.Contains(otherMemberId) && Member!.HasUnlockedSocial();

    /// <summary>What the button for it says: to whoever has asked already, the player says yes.</summary>
    public string GetFriendRequestName(long otherMemberId) =>
        InboundFriendInviteMemberIds.Contains(otherMemberId) ? "[ACCEPT_FRIEND_REQUEST]" : "[SEND_FRIEND_REQUEST]";

    public bool CanBlockMemberChat(long otherMemberId) =>
        !IsOwn(otherMemberId) && !Member!.IsMemberBlocked(otherMemberId);

    /// <summary>Whoever sets the address of a server of their own knows the way to it.</summary>
    protected override bool IsSafe(string url) => url == UserPreferences.Connection.LocalServerAddress || base.IsSafe(url);

    public override void CleanUp()
    {
        // The scripts of a game are found by its id, which the next connection uses again.
        (PrimaryRoom as IPuzzleRoom<PuzzleInstance>)?.GetPuzzleInstance().CleanUpGames();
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
    internal List<ResourceChange> ApplyChanges(Blob blob)
    {
        var changeSet = blob.UnpackObject<ChangeSet>();
        Apply(changeSet);
        return changeSet.Changes;
    }

    /// <summary>Makes changes of the server on the account. Where they don't fit, the two differ, and a new login brings the
    /// account as the server has it. What a full purse could not take the server has left out.</summary>
    internal void Apply(ChangeSet changeSet)
    {
        try
        {
            Member!.ApplyChangeSet(changeSet, capResource: false);
            // An empty record is nothing that a reward could show.
            changeSet.Changes.RemoveAll(change => change is ChangeNavigateWeeklyData { Then: [] });
        }
        catch
        {
            GiveUp("[ACCOUNT_OUT_OF_STEP]");
            throw;
        }
        ClientRoom.CountSpending(changeSet.Changes);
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

    /// <summary>Makes a room that one feature alone speaks with, from what came with joining it and what it is like now; none for a type
    /// that it doesn't know.</summary>
    public static Func<Client, RoomType, long, Blob?, Blob?, ClientRoom?> EnterRoomOfFeature { get; set; } = null!;

    public override ReltorClientRoom CreateRoom(long roomId, int roomType, Blob? joinData, Blob? refreshData) =>
        (RoomType)roomType switch
        {
            RoomType.Chat => new ClientRoom_Chat(this, roomId, joinData, refreshData),
            RoomType.Login => new ClientRoom_Login(this, roomId, joinData, refreshData),
            RoomType.Party => new ClientRoom_Party(this, roomId, refreshData!),
            RoomType.Friend => new ClientRoom_Friend(this, roomId, joinData, refreshData),
            RoomType.Instance => CreateInstanceRoom(roomId, refreshData!),
            RoomType.MinigameInstance => CreateMinigameRoom(roomId, refreshData!),
            var type => (ReltorClientRoom?)EnterRoomOfFeature(this, type, roomId, joinData, refreshData)
                ?? base.CreateRoom(roomId, roomType, joinData, refreshData),
        };

    ClientRoom_Instance CreateInstanceRoom(long roomId, Blob refreshData)
    {
        var type = (BattleData.Type)refreshData.UnpackInt();
        var mode = (BattleMode)refreshData.UnpackInt();
        var start = StartOf(roomId, refreshData);
        return (type, mode) switch
        {
            (BattleData.Type.PvP, _) => new ClientRoom_InstancePvP(start),
            (BattleData.Type.Dungeon, BattleMode.Story) => new ClientRoom_InstanceStoryDungeon(start),
            (BattleData.Type.Dungeon, BattleMode.Hunt) => new ClientRoom_InstanceHuntDungeon(start),
            (BattleData.Type.Dungeon, BattleMode.Season) => new ClientRoom_InstanceSeasonDungeon(start),
            (BattleData.Type.Dungeon, BattleMode.SeasonStory) => new ClientRoom_InstanceSeasonDungeonStory(start),
            (BattleData.Type.Dungeon, BattleMode.Challenge) or (BattleData.Type.ChallengeDungeon, _) =>
                new ClientRoom_InstanceChallengeDungeon(start),
            (BattleData.Type.Dungeon, _) => new ClientRoom_InstanceDungeon(start),
            (BattleData.Type.Skirmish, BattleMode.Season) => new ClientRoom_InstanceSeasonSkirmish(start),
            (BattleData.Type.Skirmish, BattleMode.Challenge) or (BattleData.Type.ChallengeSkirmish, _) =>
                new ClientRoom_InstanceChallengeSkirmish(start),
            (BattleData.Type.Skirmish, _) => new ClientRoom_InstanceSkirmish(start),
            (BattleData.Type.Tutorial, _) => new ClientRoom_InstanceTutorial(start),
            (BattleData.Type.LiveEvent, _) => new ClientRoom_InstanceLiveEvent(start),
            (BattleData.Type.Boss, BattleMode.KingdomDefense) => new ClientRoom_InstanceKingdomDefense(start),
            (BattleData.Type.Boss, _) => new ClientRoom_Instance(start),
            (BattleData.Type.RuleSet, BattleMode.Season) => new ClientRoom_InstanceRuleSetSeasonBattle(start),
            (BattleData.Type.RuleSet, BattleMode.Adventure) => new ClientRoom_InstanceRuleSetAdventure(start),
            (BattleData.Type.RuleSet, BattleMode.AdventureEvent) => new ClientRoom_InstanceRuleSetAdventureEvent(start),
            (BattleData.Type.RuleSet, BattleMode.AdventureSeason) => new ClientRoom_InstanceRuleSetAdventureSeason(start),
            (BattleData.Type.RuleSet, _) => new ClientRoom_InstanceRuleSet(start),
            (_, BattleMode.Story) => new ClientRoom_InstanceStory(start),
            (_, BattleMode.Hunt) => new ClientRoom_InstanceHunt(start),
            (_, BattleMode.Season) => new ClientRoom_InstanceSeason(start),
            (_, BattleMode.SideQuest) => new ClientRoom_InstanceSideQuest(start),
            _ => new ClientRoom_Instance(start),
        };
    }

    ClientRoom_MinigameInstance CreateMinigameRoom(long roomId, Blob refreshData)
    {
        // A minigame has no type and no mode; the places for them are there all the same.
        refreshData.UnpackInt();
        refreshData.UnpackInt();
        return new ClientRoom_MinigameInstance(StartOf(roomId, refreshData));
    }

    InstanceRoomStart StartOf(long roomId, Blob refreshData) => new(this, roomId, refreshData, LuaManager!, AssetManager!);
}
