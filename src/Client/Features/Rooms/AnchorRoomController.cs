using System.Globalization;
using static Ostrevan.Client.MenuMessages;

namespace Ostrevan.Client;

/// <summary>Answers the menus of the home hub, and those of the rooms that are built like it.</summary>
public class AnchorRoomController : RoomController, IAnchorTabRoomController
{
    /// <summary>None before the room is entered.</summary>
    public ClientRoom_Anchor? AnchorRoom => NetClientRoom as ClientRoom_Anchor;

    public override int RoomType => (int)Ostrevan.RoomType.Anchor;
    public override bool IsHome => true;
    public virtual AnchorTabType CurrentTab => AnchorTabType.ActiveHero;
    public override IReadOnlyList<LiveEventData> LiveEvents => AnchorRoom?.NetRoomInfo?.ActiveLiveEvents ?? [];

    private protected static readonly RequestTable<ClientRoom_Anchor> HubEvents = new()
    {
        StoryEvents.InRoom,
        { SeeLoginRewards, room => room.Do_SetDailyLoginRewardsSeen() },
        { SeeHolidayGift, room => room.Do_SetDailyHolidayGiveawaySeen() },
        { CollectFreebie, (room, freebie) => room.Do_FreebieCollectReward(freebie), WrongData.Typed },
        { CollectEventReward, (room, reward) => room.Do_HolidayEventCollect(reward.Event, reward.Reward), WrongData.Typed },
        { CollectDailyEventReward, (room, reward) => room.Do_HolidayEventCollectDailyReward(reward.Event, reward.Day), WrongData.Typed },
        { StartAdventure, (room, wanted) => room.Do_StartAdventure(wanted.Adventure, wanted.Difficulty), WrongData.TypedForData },
    };

    private protected override ControllerEventTable? OwnEvents => HubEvents;

    public override void OnControllerEvent(VyrnMenu? menu, string message, object? data)
    {
        if (message.StartsWith(EventMessage.StartQuestBattle, StringComparison.Ordinal))
            RequestStartQuestBattle(GetBattleId(message), NetMember!.GetActiveHero()!.StoryQuestProgress!);
        else base.OnControllerEvent(menu, message, data);
    }

    /// <summary>The battle that an event's name ends with; the story's first one when it names none.</summary>
    public static int GetBattleId(string message)
    {
        if (message.Split(EventMessage.BattleToken) is [_, var id, ..] && int.TryParse(id, CultureInfo.InvariantCulture, out var battleId))
            return battleId;
        Debug.LogWarning("Failed to parse a battle is from message string: " + message);
        return BattleData.BASE_BATTLE_ID;
    }

    /// <summary>Shows the next step of the story while the battle loads.</summary>
    protected void RequestStartQuestBattle(int battleId, QuestProgressResource questProgress) => BattleStart.Begin(
        this, () => StartStoryBattle(battleId, questProgress), _ => ConversationMenu.CloseCurrent(),
        BattleLoadingMenu.InitData.OfStory(battleId, questProgress, NetMember!.GetActiveHero()!.Level));

    private protected virtual SyncInfo StartStoryBattle(int battleId, QuestProgressResource quest) =>
        AnchorRoom!.Do_RealtimeInstanceStart(battleId, quest);

    /// <summary>Messages that start a battle. Their names end with its id.</summary>
    public static class EventMessage
    {
        public const char BattleToken = '_';
        public const string StartQuestBattle = "StartQuestBattle";
        public const string StartBattle = "StartBattle";
        public const string StartCoopBattle = "StartCoopBattle";
        public const string StartSingleBattle = "StartSingleBattle";

        public static string GetStartQuestBattleEventName(int battleId) => Join(StartQuestBattle, Number(battleId, "000000"));

        public static string GetStartBattleEventName(bool isCoop, int battleId) =>
            GetStartBattleEventName(isCoop, Number(battleId, "000000"));

        public static string GetStartBattleEventName(bool isCoop, string battleId) =>
            Join(isCoop ? StartCoopBattle : StartBattle, battleId);

        public static string GetStartSingleBattleEventName(int singleBattleIndex) =>
            Join(StartSingleBattle, Number(singleBattleIndex, "00"));

        static string Join(string name, string id) => name + BattleToken + id;
        static string Number(int value, string format) => value.ToString(format, CultureInfo.InvariantCulture);
    }
}
