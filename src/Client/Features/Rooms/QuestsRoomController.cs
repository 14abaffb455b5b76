using static Ostrevan.AssetAddressConstants;
using static Ostrevan.Client.Acts;
using static Ostrevan.Client.AnchorRoomController;
using static Ostrevan.Client.MenuMessages;

namespace Ostrevan.Client;

/// <summary>Answers the menus from which one goes into battle.</summary>
public sealed class QuestsRoomController : RoomController
{
    /// <summary>None before the room is entered.</summary>
    public ClientRoom_Quests? QuestsRoom => NetClientRoom as ClientRoom_Quests;

    public override int RoomType => (int)Ostrevan.RoomType.Quests;

    public override IReadOnlyList<LiveEventData> LiveEvents => QuestsRoom?.NetRoomInfo?.ActiveLiveEvents ?? [];

    /// <summary>For the screen that tells how a tourney has gone.</summary>
    internal static Func<long, VyrnMenu.MenuData> DescribeTourney { get; set; } = null!;

    HeroResource Hero => NetMember!.GetActiveHero()!;

    static readonly RequestTable<ClientRoom_Quests> events = new()
    {
        StoryEvents.InRoom,
        { StartDungeon, (call, wanted) => Fight(call, room => room.StartDungeonBattle(wanted)), WrongData.TypedForData },
        { StartSkirmish, (call, wanted) => Fight(call, room => room.StartSkirmishBattle(wanted)), WrongData.TypedForMessage },
        { StartChallenge, (call, wanted) => Fight(call, room => room.StartChallengeBattle(wanted)), WrongData.TypedForData },
        { MenuMessages.StartHuntBattle, (call, hunt) => Fight(call, room => room.StartHuntBattle(hunt)), WrongData.TypedForData },
        { StartRuleSetBattle, (call, wanted) => Fight(call, room => room.StartBattle(wanted)), WrongData.TypedForData },
        { LootDungeon, (room, loot) => room.Do_LootDungeon(loot.Chapter, loot.Difficulty), WrongData.TypedForData },
        { LootSkirmish, (room, loot) => room.Do_LootSkirmish(loot.Chapter, loot.Difficulty), WrongData.TypedForData },
        { SetDungeonDifficulty, (room, chosen) => room.Do_UpdateDungeonDifficulty(chosen.ChapterId, chosen.DifficultyLevel),
            WrongData.Ignored },
        { GetDungeonRewards, (room, chapter) => room.Do_RequestPossibleDungeonRewards(chapter), WrongData.Ignored },
        { SetFavouriteBattleMode, (room, mode) => room.Do_SetFavouriteBattleMode(mode), WrongData.Ignored },
        { CollectChallengeReward, (room, challenge) => room.Do_CollectChallengeReward(challenge.Slot, challenge.Type),
            WrongData.TypedForData },
        { MenuMessages.BeginHunt, BeginHunt, WrongData.TypedForData },
        { AbandonHunt, (room, hunt) => room.Do_AbandonHunt(hunt.HuntId), WrongData.TypedForData },
        { CollectHuntRewards, (room, hunt) => room.Do_CollectHuntRewards(hunt.HuntId), WrongData.TypedForData },
        { JoinTourney, (room, tourney) => room.Do_RequestJoinTourney(tourney), WrongData.TypedForData },
        { GetTourney, (room, tourney) => room.Do_RequestTourneyInfo(tourney), WrongData.TypedForData },
        {
            ShowTourneyRewards,
            Open<long>(MenuSystem.LayerType.Popup, Menu_TourneyRewards_PopOver, tourney => DescribeTourney(tourney)),
            WrongData.TypedForData
        },
        { BuySeasonAccess, (room, season) => room.Do_PurchaseSeasonAccess(season), WrongData.ShownForMessage },
    };

    private protected override ControllerEventTable? OwnEvents => events;

    public override void OnControllerEvent(VyrnMenu? menu, string message, object? data)
    {
        if (!TryStartNamedBattle(message)) base.OnControllerEvent(menu, message, data);
    }

    static void BeginHunt(ControllerEvent call, (int Choice, int Hunt, int Difficulty) wanted)
    {
        if (call.Account!.GetActiveHero()!.ActiveHuntProgress != null) Refuse("[ERROR_ALREADY_HAS_ACTIVE_HUNT]");
        else call.Controller.Ask((ClientRoom_Quests room) => room.Do_BeginHunt(wanted.Choice, wanted.Hunt, wanted.Difficulty));
    }

    static void Refuse(string reason) => MessageDialog.ShowError(reason, "[ERROR]", "[OKAY]");

    // The ways into battle, each behind a loading screen of its own.

    /// <summary>For messages that end with the battle's id.</summary>
    bool TryStartNamedBattle(string message)
    {
        if (Is(EventMessage.StartQuestBattle)) StartQuestBattle(GetBattleId(message), Hero.StoryQuestProgress!);
        else if (Is(EventMessage.StartBattle)) StartBattle(GetBattleId(message), (room, battle) => room.Do_RealtimeInstanceStart(battle));
        else if (Is(EventMessage.StartCoopBattle)) StartBattle(GetBattleId(message), (room, battle) => room.Do_CoopInstanceJoin(0, battle));
        else if (Is(EventMessage.StartSingleBattle)) StartSingleBattle(GetBattleId(message));
        else return false;
        return true;

        bool Is(string name) => message.StartsWith(name, StringComparison.Ordinal);
    }

    void StartBattle(int battleId, Func<ClientRoom_Quests, int, SyncInfo> request) =>
        Start(room => request(room, battleId), Describe(battleId));

    void StartSingleBattle(int index) => Start(
        room => room.Do_SingleInstanceStart(index),
        BattleLoadingMenu.InitData.CreateSingleBattleInitData(index, -1, -1, BattleData.Type.Regular));

    void StartQuestBattle(int battleId, QuestProgressResource progress) => Start(
        room => room.Do_RealtimeStoryInstanceStart(battleId, progress),
        BattleLoadingMenu.InitData.OfStory(battleId, progress, Hero.Level));

    /// <summary>Whoever plays with others goes where they go.</summary>
    static void Fight(ControllerEvent call, Action<QuestsRoomController> start)
    {
        if (call.Controller.NetClient?.InParty == true) ExplainParty();
        else start((QuestsRoomController)call.Controller);
    }

    void StartDungeonBattle((int Chapter, int Battle, int Difficulty) wanted) => Start(
        room => room.Do_RealtimeDungeonInstanceStart(wanted.Chapter, wanted.Battle, wanted.Difficulty),
        Describe(wanted.Battle, BattleData.Type.Dungeon, LocalizationCodesUtility.GetDungeonName(wanted.Chapter))
            .Against(Measure(BattleData.Type.Dungeon, wanted.Difficulty)));

    void StartChallengeBattle((int Slot, BattleData.Type Type) wanted) => Start(
        room => room.Do_RealtimeChallengeInstanceStart(wanted.Slot, wanted.Type),
        DescribeChallenge(NetMember!.GetDailyBattle(wanted.Slot, wanted.Type)));

    void StartBattle((BattleRuleSetData Rules, int Difficulty) wanted) => Start(
        room => room.Do_RuleSetInstanceStart(wanted.Rules, wanted.Difficulty, Hero.Level),
        BattleLoadingMenu.InitData.CreateInitData(
            AssetAddressUtility.DungeonBackground(1), -1, -1, BattleData.Type.Regular, "ADVENTURE BATTLE"));

    void StartSkirmishBattle((int Chapter, int Difficulty) wanted)
    {
        var (chapterQuestId, difficulty) = wanted;
        var battleId = NetMember!.GetSkirmishBattleId(chapterQuestId, out var part);
        // The server tells why there is none.
        var name = part < 0 ? LocalizationCodesUtility.QuestChapterName(chapterQuestId)
            : LocalizationCodesUtility.QuestChapterPartName(chapterQuestId, part);
        Start(room => room.Do_RealtimeSkirmishInstanceStart(chapterQuestId, difficulty),
            Describe(battleId, BattleData.Type.Skirmish, name).Against(Measure(BattleData.Type.Skirmish, difficulty)));
    }

    EnemyGear Measure(BattleData.Type type, int difficulty) =>
        MeasuredScores.OfChoice(type, GearScoreDataManager.GetDataByDifficultyIndex(difficulty, Hero.Level), Hero.Level);

    void StartHuntBattle(HuntProgressResource progress) => Start(
        room => room.Do_RealtimeHuntInstanceStart(progress.HuntId, progress.GetBattleId()),
        Describe(progress.GetBattleId(), BattleData.Type.Regular, DataManager<HuntData>.Get(progress.HuntId)?.GetName() ?? "")
            .Against(MeasuredScores.OfHunt(progress)));

    BattleLoadingMenu.InitData DescribeChallenge(DailyBattleResource? challenge)
    {
        if (challenge == null || DataManager<ChapterQuestData>.Get(challenge.ChapterId) is not { } chapter)
            return Describe(challenge?.BattleId ?? -1, BattleData.Type.ChallengeDungeon, "");
        var name = challenge.BattleType == BattleData.Type.ChallengeDungeon ? LocalizationCodesUtility.GetDungeonName(chapter.Id)
            : chapter.GetPartIndexForStepId(challenge.BattleId) is >= 0 and var part
                ? LocalizationCodesUtility.QuestChapterPartName(chapter.Id, part) : "";
        return Describe(challenge.BattleId, BattleData.Type.ChallengeDungeon, name)
            .Against(MeasuredScores.OfChallenge(challenge, Hero.Level));
    }

    void Start(Func<ClientRoom_Quests, SyncInfo> request, BattleLoadingMenu.InitData loading) =>
        BattleStart.Begin(this, () => request(QuestsRoom!), _ => { }, loading);

    static BattleLoadingMenu.InitData Describe(int battleId) =>
        BattleLoadingMenu.InitData.CreateInitData(battleId, -1, -1, BattleData.Type.Regular, "");

    /// <summary>Shows where it is fought. Tips for a battle of the story are for that one alone.</summary>
    static BattleLoadingMenu.InitData Describe(int battleId, BattleData.Type type, string name) =>
        BattleLoadingMenu.InitData.CreateInitData(
            DataManager<BattleData>.Get(battleId) is { } battle ? AssetAddressUtility.EnvironmentRenders(battle.EnvironmentId) : "",
            -1, -1, type, name);
}
