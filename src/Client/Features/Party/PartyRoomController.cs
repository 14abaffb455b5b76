using static Ostrevan.Client.ClientRoom_Party;
using static Ostrevan.Client.MenuMessages;

namespace Ostrevan.Client;

/// <summary>Answers the menus of parties, and leads their members into battle.</summary>
public sealed class PartyRoomController : AnchorRoomController
{
    /// <summary>Also after the player has joined or left a party.</summary>
    public event Action? OnRoomEntered;

    /// <summary>None before the room is entered.</summary>
    public ClientRoom_Party? PartyRoom => NetClientRoom as ClientRoom_Party;

    public override int RoomType => (int)Ostrevan.RoomType.Party;
    public override AnchorTabType CurrentTab => AnchorTabType.QuestMap;

    PartyRoomInfo Party => PartyRoom!.NetRoomInfo;

    public override void EnterRoom(ReltorClientRoom clientRoom)
    {
        base.EnterRoom(clientRoom);
        OnRoomEntered?.Invoke();
        MenuEnvironmentController.EndCameraTransition();
    }

    public override void ExitRoom(int newRoomType)
    {
        base.ExitRoom(newRoomType);
        MenuEnvironmentController.BeginCameraTransition();
    }

    /// <summary>Has the party's screens look again.</summary>
    public void RefreshData() => PartyRoom?.Refresh();

    static readonly RequestTable<ClientRoom_Party> events = new()
    {
        HubEvents,
        { CreateParty, (call, wanted) => Create(call, wanted.AllowFriend, wanted.AllowKingdom, wanted.AllowPublic, "") },
        { CreatePartyOfSession, (call, wanted) => Create(call, wanted.AllowFriend, wanted.AllowKingdom, wanted.AllowPublic, wanted.Session),
            WrongData.ShownForQuotedMessage },
        { SearchForParty, room => room.Do_PartySearch(OwnPlatform) },
        { JoinParty, (call, party) => Move(call, room => room.Do_PartyJoin(party, false, OwnPlatform)) },
        { JoinPartyByForce, (call, wanted) => Move(call, room => room.Do_PartyJoin(wanted.Party, wanted.Force, OwnPlatform)),
            WrongData.ShownForQuotedMessage },
        { DismissPartyInvites, (call, parties) => call.RequestMeanwhile((ClientRoom_Party room) => room.Do_DismissPartyInvites(parties)),
            WrongData.ShownForQuotedMessage },
        { LeaveParty, call => Move(call, room => room.Do_PartyLeave()) },
        {
            SetPartyBattle, (room, wanted) =>
                room.Do_BattleChange(wanted.Battle, wanted.Difficulty, wanted.IsPublic, wanted.AllowFriends, wanted.AllowKingdom),
            WrongData.ShownForQuotedMessage
        },
        { SetPartyReady, (room, isReady) => room.Do_ReadyChange(isReady), WrongData.ShownForQuotedMessage },
        { StartPartyBattle, Start },
        { JoinPartyBattle, call => ((PartyRoomController)call.Controller).RequestJoinPartyBattle() },
        {
            KickPartyMember, AskLeader("[ERROR_ONLY_PARTY_LEADER_CAN_KICK]", "[KICK_HEADER]", "[PARTY_MEMBER_KICK_CONFIRM]",
                (room, member) => room.Do_KickMember(member)),
            WrongData.ShownForQuotedMessage
        },
        {
            PromotePartyMember, AskLeader("[ERROR_ONLY_PARTY_LEADER_CAN_PROMOTE]", "[PROMOTE_HEADER]", "[PARTY_MEMBER_PROMOTE_CONFIRM]",
                (room, member) => room.Do_PromoteToLeader(member, isSystemCall: false)),
            WrongData.ShownForQuotedMessage
        },
        // Of these the platform has taken care.
        { ["SystemPromotePartyMember", "SystemKickPartyMember"], _ => true },
    };

    private protected override ControllerEventTable? OwnEvents => events;

    static bool IsLeader(ControllerEvent call) =>
        ((PartyRoomController)call.Controller).Party.IsPartyLeader(call.Account!.MemberId);

    /// <summary>The party's room comes anew, with or without a party.</summary>
    static void Move(ControllerEvent call, Func<ClientRoom_Party, SyncInfo> request) =>
        call.Controller.OnDoRoomReload(request(((PartyRoomController)call.Controller).PartyRoom!));

    static void Create(ControllerEvent call, bool allowFriend, bool allowKingdom, bool allowPublic, string session) =>
        Move(call, room => room.Do_PartyCreate(allowFriend, allowKingdom, allowPublic, session, FindGroupOfPlatforms()));

    static int FindGroupOfPlatforms()
    {
        var platform = GameServices.Platform;
        if (platform.HasCrossPlayPrivilege) return 0;
        if (GameVariables.Inst.Party.PartyPlatformMasks.TryGetValue(platform.Type, out var group)) return group;
        Debug.LogWarning($"{platform.Type} does not have a platform mask set, yet we have cross play disabled!");
        return 0;
    }

    static Action<ControllerEvent, long> AskLeader(
        string refusal, string title, string question, Func<ClientRoom_Party, long, SyncInfo> request) => (call, memberId) =>
    {
        // Whom the player has chosen may have left meanwhile.
        var member = ((PartyRoomController)call.Controller).Party.GetPartyMember(memberId);
        if (!IsLeader(call) || member == null)
        {
            Refuse(member == null ? "[ERROR_OUT_OF_DATE]" : refusal);
            return;
        }
        var name = LocalizationUtility.GetName(member, call.Account);
        MessageDialog.ShowRiskyQuestion(title, LocalizationManager.GetText(question, name), "[CANCEL_HEADER]", title, result =>
        {
            if (result == MessageDialog.Result.Accept) call.Controller.Ask((ClientRoom_Party room) => request(room, memberId));
        });
    };

    static void Refuse(string reason) => MessageDialog.ShowError(reason, "[ERROR]", "[OKAY]");

    static void Start(ControllerEvent call)
    {
        if (((PartyRoomController)call.Controller).Party.PartyId == 0) Refuse("[ERROR_NOT_IN_PARTY]");
        else if (!IsLeader(call)) Refuse("[ERROR_ONLY_PARTY_LEADER_CAN_START_BATTLE]");
        else call.Controller.Ask((ClientRoom_Party room) => room.Do_BattleStart());
    }

    public void RequestJoinPartyBattle()
    {
        var battle = Party.BattleId;
        var players = Party.MemberInfos!.ConvertAll(member => member.PlatformUserId);
        // It is asked for at once: behind the loading screen the battle may end.
        var join = PartyRoom!.Do_BattleJoin();
        // The leader has begun, whatever the others were reading.
        MenuSystem.Get(MenuSystem.LayerType.Popup)?.BeginPopAllMenus();
        BattleStart.Begin(this, join, _ => OnlineSessionManager.Inst?.UpdateRecentPlayers(players),
            BattleLoadingMenu.InitData.CreateInitData(
                battle, -1, -1, BattleData.Type.Regular, StoryQuestDataManager.GetBattleNameFromBattleId(battle)).Against(FindEnemies()));

        static EnemyGear? FindEnemies() => MenuSystem.Get(MenuSystem.LayerType.Primary)?.TryGetMenu<PartyMenu>(out var table) == true
            ? table.EnemyGearScore.EnemyGearScore.Enemies : null;
    }
}
