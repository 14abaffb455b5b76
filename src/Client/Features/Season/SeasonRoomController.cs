using static Ostrevan.Client.MenuMessages;

namespace Ostrevan.Client;

/// <summary>Answers the menus of a season, and leads into its battles.</summary>
public sealed class SeasonRoomController : AdventureRoomController
{
    /// <summary>None before the room is entered.</summary>
    public ClientRoom_Season? SeasonRoom => NetClientRoom as ClientRoom_Season;

    public override int RoomType => (int)Ostrevan.RoomType.Season;

    SeasonData Season => SeasonRoom!.NetRoomInfo.SeasonData!;

    public override TaskHandle PushBaseMenu() => Engine.Tasks.Start(PushBaseMenuAsync(), under: Object);

    /// <summary>The hub lies below the season.</summary>
    IEnumerator<Wait> PushBaseMenuAsync()
    {
        if (MenuSystem.Get(MenuSystem.LayerType.Primary)?.TryGetMenu<IHomeMenu>(out _) != true)
            yield return Wait.For(Push(StructureController.AnchorMenu));
        if (SeasonRoom?.NetRoomInfo.SeasonData is not { } season) yield return Wait.For(Push(StructureController.AnchorMenu));
        else if (season.Id == SeasonDataManager.GetActiveSeasonId(NetMember!.GetDate()))
            yield return Wait.For(Push(AssetAddressConstants.Menu_Season));
        else
            yield return Wait.For(Push(AssetAddressConstants.Menu_SeasonArchive, new SeasonMenu.InitData(season.Id), $"{season.Id}"));

        static TaskHandle Push(string address, VyrnMenu.MenuData? data = null, string context = "") =>
            MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Primary, address, data, roomContext: context);
    }

    static readonly RequestTable<ClientRoom_Season> events = new()
    {
        { CollectGoal, (room, goal) => room.Do_AcceptGoalRewards(goal), WrongData.NoGoal },
        { StartSeasonDungeon, (call, wanted) => Fight(call, room =>
            room.RequestStartDungeonBattle(wanted.Season, wanted.Difficulty, wanted.Energy)), WrongData.TypedForData },
        { StartSeasonSkirmish, (call, wanted) => Fight(call, room =>
            room.RequestStartSkirmishBattle(wanted.Season, wanted.Difficulty, wanted.Energy)), WrongData.TypedForData },
        { EndTalk, (room, talk) => room.Do_ConversationCompleted(talk.DialogueId, talk.Skipped, talk.TimePlayed) },
        { StartSeasonDifficulty, (room, difficulty) => room.Do_StartStoryDifficulty(difficulty), WrongData.ShownForMessage },
        { LootSeasonSkirmish, (room, loot) => room.Do_Battles_LootSkirmish(loot.Battle, loot.Difficulty, loot.Energy),
            WrongData.TypedForData },
        { LootSeasonDungeon, (room, loot) => room.Do_Battles_LootDungeon(loot.Battle, loot.Difficulty, loot.Energy),
            WrongData.TypedForData },
        { ReplaySeasonChapter, (room, wanted) => room.Do_ReplayChapter(wanted.Chapter, wanted.Difficulty), WrongData.ShownForMessage },
        { ShowSeasonPass, _ => ShowPass() },
        { CollectSeasonBank, room => room.Do_ClaimSeasonBank(FindProgress(room).BankTokens) },
        { BuySeasonPass, (room, type) => room.Do_UpgradeSeasonPassType((int)FindProgress(room).SeasonPass!.BattlePassType, type),
            WrongData.ShownForMessage },
        { CollectQuestRewards, (room, done) => room.Do_AcceptQuestRewards(done.Quest, done.ExpectedQuest), WrongData.TypedForData },
        // For a story that is played on a map.
        AdventureEvents,
    };

    private protected override ControllerEventTable? OwnEvents => events;

    static SeasonProgressResource FindProgress(ClientRoom_Season room)
    {
        var season = room.NetRoomInfo.SeasonData!.Id;
        return room.Client.Member!.GetSeasonProgress(season) ?? throw new InvalidOperationException($"No season progress for {season}");
    }

    static void ShowPass()
    {
        if (MenuSystem.Get(MenuSystem.LayerType.Primary)?.TryGetMenu<SeasonMenu>(out var menu) != true)
            throw new InvalidOperationException("Failed to get season menu!");
        menu!.ToggleOnTab((int)SeasonMenu.TabType.SeasonPass);
    }

    public override void OnControllerEvent(VyrnMenu? menu, string message, object? data)
    {
        if (message.StartsWith(AnchorRoomController.EventMessage.StartQuestBattle, StringComparison.Ordinal))
            RequestStartQuestBattle(AnchorRoomController.GetBattleId(message), NetMember!.GetSeasonQuestProgress(Season.Id)!);
        else base.OnControllerEvent(menu, message, data);
    }

    // The ways into battle, each behind a loading screen of its own.

    static void Fight(ControllerEvent call, Action<SeasonRoomController> start)
    {
        if (call.Controller.NetClient?.InParty == true) ExplainParty();
        else start((SeasonRoomController)call.Controller);
    }

    public void RequestStartQuestBattle(int battleId, QuestProgressResource questProgress) => Start(
        () => SeasonRoom!.Do_RealtimeInstanceStart(battleId),
        BattleLoadingMenu.InitData.OfStory(battleId, questProgress, NetMember!.GetActiveHero()!.Level, questProgress.Difficulty));

    public void RequestStartSkirmishBattle(SeasonData seasonData, int difficulty, int energy) =>
        Start(() => SeasonRoom!.Do_Battles_StartSkirmish(difficulty, energy), Describe(seasonData, BattleData.Type.Skirmish, difficulty));

    public void RequestStartDungeonBattle(SeasonData seasonData, int difficulty, int energy) =>
        Start(() => SeasonRoom!.Do_Battles_StartDungeon(difficulty, energy), Describe(seasonData, BattleData.Type.Dungeon, difficulty));

    BattleLoadingMenu.InitData Describe(SeasonData season, BattleData.Type type, int difficulty)
    {
        var heroLevel = NetMember!.GetActiveHero()!.Level;
        return BattleLoadingMenu.InitData
            .CreateInitData(AssetAddressUtility.SeasonBackground(season.FileBase ?? ""), -1, -1, type, season.Name)
            .Against(MeasuredScores.OfChoice(type, GearScoreDataManager.GetDataByDifficultyIndex(difficulty, heroLevel), heroLevel));
    }

    void Start(Func<SyncInfo> request, BattleLoadingMenu.InitData loading) =>
        BattleStart.Begin(this, request, _ => ConversationMenu.CloseCurrent(), loading);
}
