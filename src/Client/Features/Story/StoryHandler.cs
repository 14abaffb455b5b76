namespace Ostrevan.Client;

/// <summary>Leads on in the story from the menu that it stands on: to the next talk or battle, or to the rewards of a part.
/// Of several, only the latest one hears what becomes of it.</summary>
public sealed class StoryHandler : VyrnBehaviour
{
    const string Preparation = "Prebattle/PF_Menu_Inventory_Prebattle_QuestProgress", RewardsMenu = "PF_Menu_RewardListStoryRewards";
    const int FirstQuest = 700001, BattlesWithoutPreparation = 2, NoDifficulty = -1;

    static readonly List<StoryHandler> handlerStack = [];
    static List<ResourceChange>? questRewards;
    static bool awaitsRewards;

    public required VyrnMenu ParentMenu { get; init; }

    /// <summary>Whether the next step may open right above the menu.</summary>
    public bool CanProgressStoryFromMenu { get; init; } = true;

    HeroResource? Hero => ParentMenu.NetMember?.GetActiveHero();

    public static StoryHandler? GetActiveStoryHandler() => handlerStack.LastOrDefault();

    public void PlayStory(bool skipPreBattle)
    {
        if (!ParentMenu.InputBlocked) ContinueStory(skipPreBattle);
    }

    public void ContinueStory(bool skipPreBattle)
    {
        if (Hero?.StoryQuestProgress is not { } progress || QuestProgressUtility.GetCurrentProgressData(progress) is not { QuestComplete: false } place) return;
        var step = place.StepActionId;
        if (DataManager<ChapterQuestData>.Get(place.QuestId)?.GetPart(place.PartId)?.CanCollectRewards(place.StepId - 1) == true)
            LoadToNextProgress(() => Engine.Tasks.Start(CollectRewardsAsync(progress.ResourceId, place.QuestId, place.PartId)));
        else if (!BattleData.IsInBattleIdRange(step)) LoadToNextProgress(() => Talk(place));
        else if (ParentMenu.NetClient?.InParty == true) StoryUtility.RefuseInParty();
        else if (skipPreBattle || IsBeginning(place)) LoadToNextProgress(() => BeginBattle(step), step);
        else LoadToNextProgress(() => ShowPreparation(progress, place.NextBattleData!), step);
    }

    /// <summary>The gear for the next battle.</summary>
    public void ShowPrebattleMenu()
    {
        if (Hero?.StoryQuestProgress is not { } progress || QuestProgressUtility.GetCurrentProgressData(progress)?.NextBattleData is not { } battle) return;
        LoadToNextProgress(() => ShowPreparation(progress, battle));
    }

    /// <summary>The first steps need no preparation.</summary>
    internal static bool IsBeginning(QuestProgressUtility.CurrentQuestProgessData place) =>
        place is { QuestId: FirstQuest, PartId: 0, StepId: < BattlesWithoutPreparation };

    // The steps. The menu that began may have gone by then, so they start from the latest one.

    static void Send(string message, object data) => GetActiveStoryHandler()?.ParentMenu.SendMenuControllerEvent(message, data);

    static TaskHandle ShowPreparation(QuestProgressResource progress, BattleData battle)
    {
        if (GetActiveStoryHandler() is not { Hero: { } hero } handler) return default;
        return MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Primary, Preparation, new PrebattleMenu.InitData(
            new PrebattleDisplayDataQuestProgress(hero, battle, progress, NoDifficulty, "Story"), () => GetActiveStoryHandler()?.PlayStory(skipPreBattle: true), handler.ParentMenu));
    }

    static TaskHandle BeginBattle(int battleId)
    {
        if (GetActiveStoryHandler() is { } handler) StoryUtility.BeginBattle(handler.ParentMenu, battleId);
        return default;
    }

    static TaskHandle Talk(QuestProgressUtility.CurrentQuestProgessData place)
    {
        if (place.ConversationEnvironmentId >= 0 && ConversationManager.Inst is { } stage) stage.CachedEnvironmentId = place.ConversationEnvironmentId;
        return StoryUtility.Talk(place.StepActionId, isFirst: place.StepId == 0, data => Send(AnchorRoomController.EventMessage.OnConversationEnd, data));
    }

    static IEnumerator<Wait> CollectRewardsAsync(long questResourceId, int questId, int partIndex)
    {
        (questRewards, awaitsRewards) = (null, true);
        var asking = GetActiveStoryHandler();
        Send(AnchorRoomController.EventMessage.CollectCurrentQuestRewards, (questResourceId, questId));
        // A new day closes all menus, and nobody hears the answer.
        yield return Wait.While(() => awaitsRewards && asking.Exists());
        if (questRewards is not { } rewards) yield break;
        yield return Wait.For(MenuSystem.BeginPushChildMenu(
            MenuSystem.LayerType.Primary, RewardsMenu, new RewardListStoryRewards.InitData(rewards, questId, partIndex, openingAudioEvent: "Play_OpenLoot")));
    }

    // The way to where the story may go on.

    void LoadToNextProgress(Func<TaskHandle> begin, int battleId = -1)
    {
        var menu = handlerStack.FindLast(handler => handler.CanProgressStoryFromMenu && (handler == this || !CanProgressStoryFromMenu))?.ParentMenu;
        if (menu == ParentMenu && menu.IsOwnersActiveMenu()) begin();
        else if (battleId < 0) LoadingScreenUtility.DoWithLoadingScreen(MoveAsync(menu, begin), "PF_LoadingScreenMenu", new LoadingMenu.InitData(GetChapterPicture()));
        else LoadingScreenUtility.DoWithLoadingScreen(MoveAsync(menu, begin), "PF_BattleLoadingMenu", DescribeBattle(battleId));
    }

    static IEnumerator<Wait> MoveAsync(VyrnMenu? menu, Func<TaskHandle> begin)
    {
        if (menu is { Owner: { } owner }) yield return Wait.For(owner.BeginPopToMenu(menu));
        else
        {
            yield return Wait.For(StructureController.LeaveGameAsync(RoomController.StoryMapMenu));
            yield return Wait.While(() => MenuSystem.Get(MenuSystem.LayerType.Primary) is { InputBlocked: true });
        }
        yield return Wait.For(begin());
    }

    string GetChapterPicture() => AssetAddressUtility.DungeonBackground(
        Hero?.StoryQuestProgress is { } progress ? StoryQuestDataManager.GetChapterIndexFromQuestId(progress.QuestId) : 1);

    BattleLoadingMenu.InitData DescribeBattle(int battleId)
    {
        Hero!.StoryQuestProgress!.GetNextProgress(out var questId, out var flags);
        var name = LocalizationCodesUtility.QuestChapterPartName(questId, QuestData.GetPartIndexByFlag(flags));
        return BattleLoadingMenu.InitData.CreateInitData(battleId, -1, -1, BattleData.Type.Regular, name);
    }

    // What the server answers.

    protected override void OnCreated()
    {
        handlerStack.Add(this);
        ClientRoom.OnSyncInfoDone += OnSyncInfoDone;
        RoomController.OnSyncInfoFailed += OnSyncInfoFailed;
    }

    protected override void OnDestroyed()
    {
        handlerStack.Remove(this);
        ClientRoom.OnSyncInfoDone -= OnSyncInfoDone;
        RoomController.OnSyncInfoFailed -= OnSyncInfoFailed;
        base.OnDestroyed();
    }

    void OnSyncInfoDone(EditableSyncInfo sync)
    {
        if (GetActiveStoryHandler() != this) return;
        switch (sync.SyncName)
        {
            case ClientRoom_Anchor.SYNC_NAME_CONVERSATION_COMPLETED:
                if (ConversationManager.Inst is { } stage) stage.CachedEnvironmentId = -1;
                var next = StoryUtility.GetNextQuestStepType(Hero?.StoryQuestProgress);
                if (next is StructureController.QuestStepType.Battle or StructureController.QuestStepType.Reward) ContinueStory(skipPreBattle: false);
                else CloseConversation();
                break;
            case ClientRoom_Anchor.SYNC_NAME_ACCEPT_QUEST_REWARDS:
                (questRewards, awaitsRewards) = ((sync as SyncInfo<(List<ResourceChange> Rewards, List<ResourceChange> Following)>)?.Result.Rewards, false);
                break;
        }
    }

    void OnSyncInfoFailed(EditableSyncInfo sync)
    {
        if (sync.SyncName == ClientRoom_Anchor.SYNC_NAME_ACCEPT_QUEST_REWARDS) awaitsRewards = false;
        else if (sync.SyncName == ClientRoom_Anchor.SYNC_NAME_CONVERSATION_COMPLETED) CloseConversation();
    }

    static void CloseConversation()
    {
        if (MenuSystem.Get(MenuSystem.LayerType.Primary) is { } menus && menus.TryGetMenu<ConversationMenu>(out var talk)) talk.CloseMenu();
    }
}
