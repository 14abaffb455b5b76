using static Ostrevan.Client.Acts;
using static Ostrevan.Client.MenuMessages;
using static Ostrevan.Client.MenuSystem.LayerType;

namespace Ostrevan.Client;

/// <summary>Answers the menus of the kingdom, and leads against its boss.</summary>
public sealed class SocialRoomController : AnchorRoomController
{
    bool hasBeenSentAway;

    /// <summary>Also after the player has joined or left a kingdom.</summary>
    public event Action? OnRoomEntered;

    /// <summary>None before the room is entered.</summary>
    public ClientRoom_Social? KingdomRoom => NetClientRoom as ClientRoom_Social;

    public override int RoomType => (int)Ostrevan.RoomType.Social;

    public override void EnterRoom(ReltorClientRoom clientRoom)
    {
        base.EnterRoom(clientRoom);
        hasBeenSentAway = false;
        ClientRoom_Social.RoomRefreshed -= LeaveWhenSentAway;
        ClientRoom_Social.RoomRefreshed += LeaveWhenSentAway;
        OnRoomEntered?.Invoke();
        MenuEnvironmentController.EndCameraTransition();
    }

    public override void ExitRoom(int newRoomType)
    {
        base.ExitRoom(newRoomType);
        ClientRoom_Social.RoomRefreshed -= LeaveWhenSentAway;
        MenuEnvironmentController.BeginCameraTransition();
    }

    protected override void OnDestroyed()
    {
        ClientRoom_Social.RoomRefreshed -= LeaveWhenSentAway;
        base.OnDestroyed();
    }

    /// <summary>Whoever has been sent away still stands in the kingdom's room. Leaving it is the way to another one.</summary>
    void LeaveWhenSentAway()
    {
        if (hasBeenSentAway || NetMember!.IsInKingdom || KingdomRoom is not { NetRoomInfo.Kingdom: { } kingdom } room) return;
        hasBeenSentAway = true;
        // What is open there is about the kingdom.
        MenuSystem.Get(Popup)?.BeginPopAllMenus();
        MessageDialog.ShowMessage("[NOTIFICATION_06_TITLE]", "[NOTIFICATION_06_BODY]");
        room.Client.SendPatiently(room, () => OnDoRoomReload(room.Do_Leave(kingdom.KingdomId, disband: false)));
    }

    static readonly RequestTable<ClientRoom_Social> events = new()
    {
        HubEvents,
        { FoundKingdom, Move<string>((room, name) => room.Do_Create(name)), WrongData.ShownForQuotedMessage },
        { JoinKingdom, Move<long>((room, kingdom) => room.Do_Join(kingdom)), WrongData.ShownForQuotedMessage },
        { LeaveKingdom, call => Leave(call, disband: false) },
        { DisbandKingdom, call => Leave(call, disband: true) },
        {
            SearchKingdoms,
            (call, wanted) => call.RequestMeanwhile((ClientRoom_Social room) => room.Do_KingdomSearch(
                wanted.FromStyle, wanted.ToStyle, wanted.HeroLevel, wanted.CitadelLevel, wanted.Name, wanted.Offset)),
            WrongData.ShownForQuotedMessage
        },
        { GetKingdomLeaderboards, call => call.RequestMeanwhile((ClientRoom_Social room) => room.Do_RequestLeaderboardInfo()) },

        { KickMember, (room, member) => room.Do_Kick(member), WrongData.ShownForQuotedMessage },
        { PromoteMember, (room, wanted) => room.Do_Promote(wanted.Member, wanted.Rank), WrongData.ShownForQuotedMessage },
        { DemoteMember, (room, wanted) => room.Do_Demote(wanted.Member, wanted.Rank), WrongData.ShownForQuotedMessage },
        { TransferLeadership, (room, member) => room.Do_TransferLeadership(member), WrongData.ShownForQuotedMessage },
        { ChooseRankTitle, (room, type) => room.Do_ChangeKingdomRankNameType(type), WrongData.ShownForQuotedMessage },
        { TellNewLook, room => room.Do_MemberCustomizationsChanged() },

        { ChangeKingdom, (room, changes) => room.Do_SaveAdminChanges(changes), WrongData.ShownForQuotedMessage },
        { BuySpiritShield, room => room.Do_TreasuryPurchaseSpiritShield() },
        { BuyKingdomGift, room => room.Do_TreasuryPurchaseKingdomGift() },
        { BuyBazaarRestock, room => room.Do_TreasuryPurchaseBazaarRestock() },
        { BuyBazaarDeal, (room, wanted) => room.Do_Purchase(wanted.Deal, wanted.Count), WrongData.Ignored },
        { MenuMessages.StartKingdomDefense, StartKingdomDefense, WrongData.ShownForQuotedMessage },
        {
            SeeKingdomNews, (room, news) =>
                (room.Client.Member!.KingdomNotificationFlags & news) != 0 ? room.Do_ClearKingdomNotifications(news) : null,
            WrongData.Ignored
        },

        { ShowFoundKingdom, Open(Popup, AssetAddressConstants.Menu_KingdomCreate) },
        { ShowKingdomAdmin, Open(Primary, AssetAddressConstants.Menu_KingdomAdmin) },
        { ShowBazaarRewards, Open(Popup, AssetAddressConstants.Menu_KingdomBazaarRewards) },
        { ShowKingdomMember, ShowMember, WrongData.Shown },
        {
            AskToBuyFromTreasury,
            (_, offer) =>
            {
                if (MenuSystem.Get(Primary) is { InputBlocked: false })
                    ControllerEvent.Open(Popup, AssetAddressConstants.Menu_KingdomTreasuryPurchaseConfirmation, offer);
            },
            WrongData.Shown
        },
    };

    private protected override ControllerEventTable? OwnEvents => events;

    /// <summary>The kingdom's room comes anew, with or without a kingdom.</summary>
    static Action<ControllerEvent, T> Move<T>(Func<ClientRoom_Social, T, SyncInfo> request) => (call, data) =>
    {
        if (call.Controller.NetClientRoom is ClientRoom_Social room) call.Controller.OnDoRoomReload(request(room, data));
    };

    static void Leave(ControllerEvent call, bool disband) =>
        Move<long>((room, kingdom) => room.Do_Leave(kingdom, disband))(call, call.Account!.KingdomId);

    static void ShowMember(ControllerEvent call, long memberId)
    {
        var members = ((SocialRoomController)call.Controller).KingdomRoom?.NetRoomInfo.MemberInfos;
        var member = KingdomMemberInfo.GetMemberInfoFromMemberId(members, memberId)
            ?? throw new ArgumentException($"[{call.Message}] Could not retrieve member for id: {memberId}");
        ControllerEvent.Open(Primary, AssetAddressConstants.Menu_KingdomMemberProfile, new KingdomMemberProfileMenu.InitData(member));
    }

    static void StartKingdomDefense(ControllerEvent call, (long Defense, int Energy) fight)
    {
        if (call.Controller.NetClient?.InParty == true) ExplainParty();
        else ((SocialRoomController)call.Controller).RequestStartKingdomDefenseBattle(fight.Defense, fight.Energy);
    }

    public void RequestStartKingdomDefenseBattle(long defenseProgressResourceId, int remainingMemberEnergy)
    {
        var kingdom = KingdomRoom!.NetRoomInfo.Kingdom!;
        BattleStart.Begin(
            this, () => KingdomRoom!.Do_StartKingdomDefenseBattle(defenseProgressResourceId, remainingMemberEnergy), _ => { },
            BattleLoadingMenu.InitData.CreateInitData(
                AssetAddressUtility.EnvironmentRenders(kingdom.KingdomDefenceEnvironment), -1, -1, BattleData.Type.Boss,
                "[DEFEND_THE_KINGDOM]").Against(kingdom.GetActiveKingdomDefenseProgress() is { } defense
                    ? MeasuredScores.OfDefense(defense.Tier, NetMember!.GetActiveHero()!.Level) : null));
    }
}
