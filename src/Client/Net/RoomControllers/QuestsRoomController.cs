namespace Ostrevan.Client;

/// <summary>Answers the menus from which one goes into battle.</summary>
public sealed class QuestsRoomController : RoomController
{
    public const string MESSAGE_DO_CHEAT = "Quest_DoCheat";
    public const string MESSAGE_ARCHIVE_PURCHASE_SEASON_ACCESS = "PurchaseSeasonAccess";

    /// <summary>None before the room is entered.</summary>
    public ClientRoom_Quests? QuestsRoom { get; private set; }

    public override int RoomType => (int)Ostrevan.RoomType.Quests;

    public override IReadOnlyList<LiveEventData> LiveEvents => QuestsRoom?.NetRoomInfo?.ActiveLiveEvents ?? [];

    HeroResource Hero => NetMember!.GetActiveHero()!;

    public override void EnterRoom(ReltorClientRoom clientRoom)
    {
        NetClientRoom = clientRoom;
        QuestsRoom = ValidateRoomType<ClientRoom_Quests>(explicitCheck: false);
    }

    public override TaskHandle PushBaseMenu() => MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Primary, "PF_Menu_AnchorBase");

    public override void OnControllerEvent(VyrnMenu? menu, string message, object? data)
    {
        if (TryStartNamedBattle(message) || TryStartBattle(message, data)) return;
        if (message == EventMessage.BeginHunt && Hero.ActiveHuntProgress != null) Refuse("[ERROR_ALREADY_HAS_ACTIVE_HUNT]");
        else if (message == EventMessage.ViewTourneyRewards && data is long tourney)
            MenuSystem.BeginOpenMenu(MenuSystem.LayerType.Popup, "PF_Menu_TourneyRewards_PopOver", new TourneyRewardsMenu.InitData(tourney));
        else if (FindRequest(message, data) is { } request) OnDoSyncInfo(menu, request(QuestsRoom!), deactivateMenuUntilComplete: true, expectedRoomReload: false);
        else if (!IsIgnored(message)) base.OnControllerEvent(menu, message, data);
    }

    /// <summary>With data of another kind these mean nothing.</summary>
    static bool IsIgnored(string message) =>
        message is EventMessage.SetDungeonDifficulty or EventMessage.RequestPossibleDungeonRewards or EventMessage.SetFavouriteBattleMode;

    static void Refuse(string reason) => MessageDialog.ShowError(reason, "[ERROR]", "[OKAY]");

    /// <summary>None for what is no matter of this room.</summary>
    Func<ClientRoom_Quests, SyncInfo>? FindRequest(string message, object? data) => (message, data) switch
    {
        (EventMessage.OnConversationEnd, ConversationMenu.ConversationCompleteData talk) => room => room.Do_ConversationCompleted(
            Hero.StoryQuestProgress!, talk.StandingInfluences, talk.DialogueId, talk.Skipped, talk.TimePlayed),
        (EventMessage.OnConversationEnd, _) => throw Unknown(data, $"[{message}] Unknown data type for data : "),
        (EventMessage.CollectCurrentQuestRewards, (long quest, int expected)) => room => room.Do_AcceptQuestRewards(quest, expected),
        (EventMessage.LootDungeon, (int chapter, int difficulty)) => room => room.Do_LootDungeon(chapter, difficulty),
        (EventMessage.LootSkirmish, (int chapter, int difficulty)) => room => room.Do_LootSkirmish(chapter, difficulty),
        (EventMessage.SetDungeonDifficulty, DungeonMenu.PlayerDungeonSettings settings) => room =>
            room.Do_UpdateDungeonDifficulty(settings.ChapterId, settings.DifficultyLevel),
        (EventMessage.RequestPossibleDungeonRewards, int chapter) => room => room.Do_RequestPossibleDungeonRewards(chapter),
        (EventMessage.SetFavouriteBattleMode, int mode) => room => room.Do_SetFavouriteBattleMode(mode),
        (EventMessage.CollectChallengeRewards, (int slot, BattleData.Type type)) => room => room.Do_CollectChallengeReward(slot, type),
        (EventMessage.BeginHunt, (int choice, int hunt, int difficulty)) => room => room.Do_BeginHunt(choice, hunt, difficulty),
        (EventMessage.AbandonHunt, HuntProgressResource hunt) => room => room.Do_AbandonHunt(hunt.HuntId),
        (EventMessage.CollectHuntRewards, HuntProgressResource hunt) => room => room.Do_CollectHuntRewards(hunt.HuntId),
        (EventMessage.JoinTourney, long tourney) => room => room.Do_RequestJoinTourney(tourney),
        (EventMessage.RequestTourneyInfo, long tourney) => room => room.Do_RequestTourneyInfo(tourney),
        (MESSAGE_ARCHIVE_PURCHASE_SEASON_ACCESS, int season) => room => room.Do_PurchaseSeasonAccess(season),
        (MESSAGE_ARCHIVE_PURCHASE_SEASON_ACCESS, _) => throw new ArgumentException($"[{message}] Unknown data {data} passed"),
        (EventMessage.CollectCurrentQuestRewards or EventMessage.LootDungeon or EventMessage.LootSkirmish or EventMessage.CollectChallengeRewards
            or EventMessage.BeginHunt or EventMessage.AbandonHunt or EventMessage.CollectHuntRewards or EventMessage.JoinTourney
            or EventMessage.RequestTourneyInfo, _) =>
            throw Unknown(data, "Unknown data type for data : "),
        _ => null,
    };

    // The ways into battle, each behind a loading screen of its own.

    /// <summary>For messages that end with the battle's id.</summary>
    bool TryStartNamedBattle(string message)
    {
        if (Is(EventMessage.StartQuestBattle)) StartQuestBattle(AnchorRoomController.GetBattleId(message), Hero.StoryQuestProgress!);
        else if (Is(EventMessage.StartBattle)) Start(room => room.Do_RealtimeInstanceStart(AnchorRoomController.GetBattleId(message)), Describe(AnchorRoomController.GetBattleId(message)));
        else if (Is(EventMessage.StartCoopBattle)) Start(room => room.Do_CoopInstanceJoin(0, AnchorRoomController.GetBattleId(message)), Describe(AnchorRoomController.GetBattleId(message)));
        else if (Is(EventMessage.StartSingleBattle))
            Start(room => room.Do_SingleInstanceStart(AnchorRoomController.GetBattleId(message)),
                BattleLoadingMenu.InitData.CreateSingleBattleInitData(AnchorRoomController.GetBattleId(message), -1, -1, BattleData.Type.Regular));
        else return false;
        return true;

        bool Is(string name) => message.StartsWith(name, StringComparison.Ordinal);
    }

    void StartQuestBattle(int battleId, QuestProgressResource progress) => Start(
        room => room.Do_RealtimeStoryInstanceStart(battleId, progress),
        DataManager<ChapterQuestData>.Get(progress.QuestId) is { ChapterIndex: >= 0 and var chapter } ? Describe(chapter, BattleData.Type.Regular, "") : Describe(battleId));

    bool TryStartBattle(string message, object? data)
    {
        Action? start = (message, data) switch
        {
            (EventMessage.StartDungeonBattle, (int chapter, int battle, int difficulty)) => () => Start(
                room => room.Do_RealtimeDungeonInstanceStart(chapter, battle, difficulty),
                Describe(DataManager<ChapterQuestData>.Get(chapter)?.ChapterIndex ?? 1, BattleData.Type.Dungeon, LocalizationCodesUtility.GetDungeonName(chapter))),
            (EventMessage.StartSkirmish, (int chapter, int difficulty)) => () => StartSkirmish(chapter, difficulty),
            (EventMessage.StartSkirmish, _) => throw Unknown(data, $"[{message}] Unknown data type: "),
            (EventMessage.StartChallengeBattle, (int slot, BattleData.Type type)) => () => Start(
                room => room.Do_RealtimeChallengeInstanceStart(slot, type), DescribeChallenge(NetMember!.GetDailyBattle(slot, type))),
            (EventMessage.StartHuntBattle, HuntProgressResource progress) => () => StartHunt(progress),
            (EventMessage.StartRuleSetBattle, (BattleRuleSetData rules, int difficulty)) => () => Start(
                room => room.Do_RuleSetInstanceStart(rules, difficulty, Hero.Level), Describe(1, BattleData.Type.Regular, "ADVENTURE BATTLE")),
            (EventMessage.StartDungeonBattle or EventMessage.StartChallengeBattle or EventMessage.StartHuntBattle or EventMessage.StartRuleSetBattle, _) =>
                () => throw Unknown(data, "Unknown data type for data : "),
            _ => null,
        };
        if (start == null) return false;
        if (NetClient?.InParty == true) Refuse("[ERROR_START_BATTLE_IN_PARTY]");
        else start();
        return true;
    }

    void StartSkirmish(int chapterQuestId, int difficulty)
    {
        var battleId = NetMember!.GetSkirmishBattleId(chapterQuestId, out var part);
        var name = LocalizationCodesUtility.QuestChapterPartName(chapterQuestId, part);
        Start(room => room.Do_RealtimeSkirmishInstanceStart(chapterQuestId, difficulty),
            DataManager<ChapterQuestData>.Get(chapterQuestId) is { ChapterIndex: >= 0 and var chapter }
                ? Describe(chapter, BattleData.Type.Skirmish, name)
                : BattleLoadingMenu.InitData.CreateInitData(battleId, -1, -1, BattleData.Type.Skirmish, name));
    }

    void StartHunt(HuntProgressResource progress)
    {
        var hunt = DataManager<HuntData>.Get(progress.HuntId);
        Start(room => room.Do_RealtimeHuntInstanceStart(progress.HuntId, progress.GetBattleId()),
            Describe(hunt?.ChapterIndex ?? 0, BattleData.Type.Regular, hunt?.GetName() ?? ""));
    }

    static BattleLoadingMenu.InitData DescribeChallenge(DailyBattleResource? challenge)
    {
        if (challenge == null || DataManager<ChapterQuestData>.Get(challenge.ChapterId) is not { } chapter) return Describe(1, BattleData.Type.ChallengeDungeon, "");
        var name = challenge.BattleType == BattleData.Type.ChallengeDungeon ? LocalizationCodesUtility.GetDungeonName(chapter.Id)
            : chapter.GetPartIndexForStepId(challenge.BattleId) is >= 0 and var part ? LocalizationCodesUtility.QuestChapterPartName(chapter.Id, part) : "";
        return Describe(chapter.ChapterIndex, BattleData.Type.ChallengeDungeon, name);
    }

    void Start(Func<ClientRoom_Quests, SyncInfo> request, BattleLoadingMenu.InitData loading) =>
        BattleStart.Begin(this, () => request(QuestsRoom!), _ => { }, loading);

    static BattleLoadingMenu.InitData Describe(int battleId) =>
        BattleLoadingMenu.InitData.CreateInitData(battleId, -1, -1, BattleData.Type.Regular, "");

    static BattleLoadingMenu.InitData Describe(int chapterIndex, BattleData.Type type, string name) =>
        BattleLoadingMenu.InitData.CreateInitData(AssetAddressUtility.DungeonBackground(chapterIndex), -1, -1, type, name);

    static ArgumentException Unknown(object? data, string error) => new(error + (data?.GetType().Name ?? "none"));

    /// <summary>What menus send to this room; in part they may as well send it to the hub.</summary>
    public static class EventMessage
    {
        public const string StartQuestBattle = AnchorRoomController.EventMessage.StartQuestBattle;
        public const string StartBattle = AnchorRoomController.EventMessage.StartBattle;
        public const string StartCoopBattle = AnchorRoomController.EventMessage.StartCoopBattle;
        public const string StartSingleBattle = AnchorRoomController.EventMessage.StartSingleBattle;
        public const string StartSkirmish = AnchorRoomController.EventMessage.StartSkirmish;
        public const string LootSkirmish = AnchorRoomController.EventMessage.LootSkirmish;
        public const string StartChallengeBattle = AnchorRoomController.EventMessage.StartChallengeBattle;
        public const string CollectChallengeRewards = AnchorRoomController.EventMessage.CollectChallengeRewards;
        public const string OnConversationEnd = AnchorRoomController.EventMessage.OnConversationEnd;
        public const string CollectCurrentQuestRewards = AnchorRoomController.EventMessage.CollectCurrentQuestRewards;
        public const string JoinTourney = AnchorRoomController.EventMessage.JoinTourney;
        public const string SetDungeonDifficulty = "SetDungeonDifficulty";
        public const string StartDungeonBattle = "StartDungeonBattle";
        public const string RequestPossibleDungeonRewards = "RequestPossibleDungeonRewards";
        public const string LootDungeon = "LootDungeon";
        public const string StartHuntBattle = "StartHuntBattle";
        public const string StartRuleSetBattle = "StartRuleSetBattle";
        public const string ViewTourneyRewards = "ViewTourneyRewards";
        public const string RequestTourneyInfo = "RequestTourneyInfo";
        public const string BeginHunt = "BeginHunt";
        public const string CollectHuntRewards = "CollectHuntRewards";
        public const string AbandonHunt = "AbandonHunt";
        public const string SetFavouriteBattleMode = "SetFavouriteBattleMode";
    }
}
