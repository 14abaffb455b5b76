namespace Ostrevan.Client;

/// <summary>Answers the menus of the home hub, and those of the rooms that are built like it.</summary>
public partial class AnchorRoomController : RoomController, IAnchorTabRoomController
{
    /// <summary>None before the room is entered.</summary>
    public ClientRoom_Anchor? AnchorRoom { get; private set; }

    public override int RoomType => (int)Ostrevan.RoomType.Anchor;
    public virtual AnchorTabType CurrentTab => AnchorTabType.ActiveHero;

    public override void EnterRoom(ReltorClientRoom clientRoom)
    {
        NetClientRoom = clientRoom;
        AnchorRoom = ValidateRoomType<ClientRoom_Anchor>(explicitCheck: false);
    }

    public override TaskHandle PushBaseMenu() => MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Primary, "PF_Menu_AnchorBase");

    public override void OnControllerEvent(VyrnMenu? menu, string message, object? data)
    {
        if (message.StartsWith(EventMessage.StartQuestBattle, StringComparison.Ordinal))
            RequestStartQuestBattle(GetBattleId(message), NetMember!.GetActiveHero()!.StoryQuestProgress!);
        else if (FindRequest(message, data) is { } request)
            OnDoSyncInfo(menu, request(AnchorRoom!), deactivateMenuUntilComplete: true, expectedRoomReload: false);
        else base.OnControllerEvent(menu, message, data);
    }

    /// <summary>None for what is no matter of the hub.</summary>
    Func<ClientRoom_Anchor, SyncInfo>? FindRequest(string message, object? data) => message switch
    {
        EventMessage.DailyLoginRewardsSetSeen => room => room.Do_SetDailyLoginRewardsSeen(),
        EventMessage.DailyHolidayGiveawaySetSeen => room => room.Do_SetDailyHolidayGiveawaySeen(),
        MESSAGE_COLLECT_FREEBIE_REWARD => data is int freebieId
            ? room => room.Do_FreebieCollectReward(freebieId)
            : throw Unknown(data, "Unknown data type "),
        MESSAGE_COLLECT_HOLIDAY_EVENT_REWARD => data is (long progressId, int rewardIndex)
            ? room => room.Do_HolidayEventCollect(progressId, rewardIndex)
            : throw Unknown(data, "Unknown data type "),
        MESSAGE_COLLECT_HOLIDAY_EVENT_DAILY_REWARD => data is (long progressId, int day)
            ? room => room.Do_HolidayEventCollectDailyReward(progressId, day)
            : throw Unknown(data, "Unknown data type "),
        EventMessage.StartAdventure => data is (int adventureId, int difficulty)
            ? room => room.Do_StartAdventure(adventureId, difficulty)
            : throw Unknown(data, "Unknown data type for data : "),
        EventMessage.CollectCurrentQuestRewards => data is (long questResourceId, int expectedQuestId)
            ? room => room.Do_AcceptQuestRewards(questResourceId, expectedQuestId)
            : throw Unknown(data, "Unknown data type for data : "),
        EventMessage.OnConversationEnd => data is ConversationMenu.ConversationCompleteData talk
            ? room => room.Do_ConversationCompleted(
                NetMember!.GetActiveHero()!.StoryQuestProgress!, talk.StandingInfluences, talk.DialogueId, talk.Skipped, talk.TimePlayed)
            : throw Unknown(data, $"[{message}] Unknown data type for data : "),
        _ => null,
    };

    static ArgumentException Unknown(object? data, string error) => new(error + (data?.GetType().Name ?? "none"));
}
