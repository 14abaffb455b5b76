using static Ostrevan.Client.MenuMessages;

namespace Ostrevan.Client;

/// <summary>Answers the menus of live events, and leads into their battles.</summary>
public class EventRoomController : RoomController, IAnchorTabRoomController
{
    /// <summary>None before the room is entered.</summary>
    public ClientRoom_Event? EventsRoom => NetClientRoom as ClientRoom_Event;

    public override int RoomType => (int)Ostrevan.RoomType.Event;
    public AnchorTabType CurrentTab => AnchorTabType.QuestMap;

    /// <summary>The event of the room is the only one that counts in it.</summary>
    public override IReadOnlyList<LiveEventData> LiveEvents =>
        ActiveEvent is { } active ? [active] : EventsRoom?.NetRoomInfo.ActiveLiveEvents ?? [];

    LiveEventData? ActiveEvent => EventsRoom?.NetRoomInfo.ActiveLiveEvent;

    static readonly RequestTable<ClientRoom_Event> events = new()
    {
        { BuyLiveEventProduct, (room, _) => room.Do_PurchaseShopCache(), WrongData.Shown },
        { CollectLiveEventReward, (room, reward) => room.Do_CollectRewards(reward), WrongData.Shown },
        { StartLiveEventBattle, (call, id) => ((EventRoomController)call.Controller).CheckHero(id), WrongData.Shown },
    };

    private protected override ControllerEventTable? OwnEvents => events;

    public override void OnControllerEvent(VyrnMenu? menu, string message, object? data)
    {
        if (message == ShowHowToPlay.Name && ActiveEvent is { } active)
            MenuSystem.BeginOpenMenu(MenuSystem.LayerType.Popup, AssetAddressUtility.LiveEventHowToPlay(active.EventType));
        else base.OnControllerEvent(menu, message, data);
    }

    // The way into battle.

    /// <summary>With another hero the row of victories begins anew, if there is one, and the player should know it.</summary>
    void CheckHero(long eventId)
    {
        var member = NetMember!;
        if (NetClient?.InParty == true) ExplainParty();
        else if (member.GetLiveEventProgress(eventId) is { ActiveHeroId: not 0 and var before, BattlesWon: > 0 }
            && before != member.GetActiveHero()?.ResourceId && member.GetHero(before) is { } hero)
            MessageDialog.ShowRiskyQuestion(
                "[WARNING_HEADER]", LocalizationManager.GetText("[WARNING_CONFIRM_LIVE_EVENT_NEW_HERO]", hero.Name), "[CANCEL_HEADER]",
                "[BATTLE_HEADER]", result =>
                {
                    if (result == MessageDialog.Result.Accept) RequestStartBattle(eventId);
                });
        else RequestStartBattle(eventId);
    }

    public void RequestStartBattle(long eventId)
    {
        if (ActiveEvent is not { } active || active.EventId != eventId)
        {
            MessageDialog.ShowError("[OUT_OF_SYNC]", "[ERROR]", "[OKAY]");
            return;
        }
        var tier = GameVariables.Inst.LiveEvent.FindTier(NetMember!, active);
        BattleStart.Begin(this, () => EventsRoom!.Do_EventInstanceStart(eventId, tier), _ => { },
            BattleLoadingMenu.InitData.CreateLiveEventInitData(
                AssetAddressUtility.DungeonBackground(active.DungeonBackgroundIndex), -1, -1, active.EventType, active.Name ?? "")
                .Against(MeasuredScores.OfLiveEvent(NetMember!, active, tier)));
    }
}
