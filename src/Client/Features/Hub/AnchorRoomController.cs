using System.Globalization;

namespace Ostrevan.Client;

/// <summary>Answers the menus of the home hub, and those of the rooms that are built like it.</summary>
public class AnchorRoomController : RoomController, IAnchorTabRoomController
{
    /// <summary>None before the room is entered.</summary>
    public ClientRoom_Anchor? AnchorRoom { get; private set; }

    public override int RoomType => (int)Ostrevan.RoomType.Anchor;
    public virtual AnchorTabType CurrentTab => AnchorTabType.ActiveHero;
    public override IReadOnlyList<LiveEventData> LiveEvents => AnchorRoom?.NetRoomInfo?.ActiveLiveEvents ?? [];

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

    /// <summary>The battle that an event's name ends with; the story's first one when it names none.</summary>
    public static int GetBattleId(string message)
    {
        if (message.Split(EventMessage.BattleToken) is [_, var id, ..] && int.TryParse(id, CultureInfo.InvariantCulture, out var battleId))
            return battleId;
        Debug.LogWarning("Failed to parse a battle is from message string: " + message);
        return BattleData.BASE_BATTLE_ID;
    }

    /// <summary>Shows the next step of the story while the battle loads.</summary>
    protected void RequestStartQuestBattle(int battleId, QuestProgressResource questProgress)
    {
        var (questId, progressFlags) = (questProgress.QuestId, questProgress.ProgressFlags);
        StoryQuestDataManager.GetNextStoryQuestProgress(ref questId, ref progressFlags, recurrsive: false);
        var name = LocalizationCodesUtility.QuestChapterPartName(questId, QuestData.GetPartIndexByFlag(progressFlags));
        BattleStart.Begin(
            this, () => AnchorRoom!.Do_RealtimeInstanceStart(battleId, questProgress), CloseConversation,
            BattleLoadingMenu.InitData.CreateInitData(battleId, -1, -1, BattleData.Type.Regular, name));
    }

    static void CloseConversation(MenuSystem primary)
    {
        if (primary.TryGetMenu<ConversationMenu>(out var conversation)) conversation.CloseMenu();
    }

    /// <summary>Which item, spell or minion to upgrade, and how far.</summary>
    /// <param name="TargetRarity">An index.</param>
    /// <param name="CollectableIconTransform">The icon on the screen from which the upgrade menu comes.</param>
    public readonly record struct CollectableUpgradeData(
        long ResourceId, int TargetLevel, int TargetRarity, RectTransform? CollectableIconTransform);

    /// <summary>Which item, spell or minion to evolve, and what that uses up.</summary>
    /// <param name="UsedFluxHashes">The types of the flux.</param>
    public sealed record RequestCollectableEvolveData(
        long CollectableResourceId, int TargetRarityIndex, long[] SacrificingCollectableResourceIds, int[] UsedFluxHashes);

    public const string MESSAGE_COLLECT_HOLIDAY_EVENT_REWARD = "CollectHolidayEventReward";
    public const string MESSAGE_COLLECT_HOLIDAY_EVENT_DAILY_REWARD = "CollectHolidayEventDailyReward";
    public const string MESSAGE_COLLECT_FREEBIE_REWARD = "CollectFreebieReward";

    /// <summary>What menus send about battles and quests. Names that start a battle end with its id.</summary>
    public static class EventMessage
    {
        public const char BattleToken = '_';
        public const string StartQuestBattle = "StartQuestBattle";
        public const string StartBattle = "StartBattle";
        public const string StartCoopBattle = "StartCoopBattle";
        public const string StartSingleBattle = "StartSingleBattle";
        public const string StartSkirmish = "StartSkirmish";
        public const string LootSkirmish = "LootSkirmish";
        public const string StartChallengeBattle = "StartChallengeBattle";
        public const string CollectChallengeRewards = "CollectChallengeRewards";
        public const string StartPrologueBattle = "StartPrologueBattle";
        public const string BattleComplete = "BattleComplete";
        public const string OnConversationEnd = "OnConversationEnd";
        public const string CollectCurrentQuestRewards = "CollectCurrentQuestRewards";
        public const string JoinTourney = "JoinTourney";
        public const string HideCharacterPreview = "HideCharacterPreview";
        public const string ShowCharacterPreview = "ShowCharacterPreview";
        public const string SetDifficulty = "SetDifficulty";
        public const string StartAdventure = "StartAdventure";
        public const string DailyLoginRewardsSetSeen = "DailyLoginRewardsSetSeen";
        public const string DailyHolidayGiveawaySetSeen = "DailyHolidayGiveawaySetSeen";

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
