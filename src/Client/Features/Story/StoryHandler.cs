using static Ostrevan.AssetAddressConstants;

namespace Ostrevan.Client;

/// <summary>Leads on in the story from the menu that it stands on: to the next talk or battle, or to the rewards of a part.
/// Of several, only the latest one hears what becomes of it.</summary>
public sealed class StoryHandler : VyrnBehaviour
{
    const string Preparation = Menu_Prebattle_QuestProgress, RewardsMenu = Menu_RewardsList_StoryRewards;
    const int BattlesWithoutPreparation = 2, NoDifficulty = -1;

    static readonly List<StoryHandler> handlerStack = [];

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
        if (Hero?.StoryQuestProgress is not { } progress
            || QuestProgressUtility.GetCurrentProgressData(progress) is not { QuestComplete: false } place) return;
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
        if (ParentMenu.InputBlocked || Hero?.StoryQuestProgress is not { } progress
            || QuestProgressUtility.GetCurrentProgressData(progress)?.NextBattleData is not { } battle) return;
        LoadToNextProgress(() => ShowPreparation(progress, battle));
    }

    /// <summary>The first steps need no preparation.</summary>
    internal static bool IsBeginning(QuestProgressUtility.CurrentQuestProgessData place) =>
        place is { QuestId: StoryQuestDataManager.FirstChapterId, PartId: 0, StepId: < BattlesWithoutPreparation };

    // The steps. The menu that began may have gone by then, so they start from the latest one.

    static TaskHandle ShowPreparation(QuestProgressResource progress, BattleData battle)
    {
        if (GetActiveStoryHandler() is not { Hero: { } hero } handler) return default;
        return MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Primary, Preparation, new PrebattleMenu.InitData(
            new PrebattleDisplayDataQuestProgress(hero, battle, progress, NoDifficulty, "Story"), () =>
                GetActiveStoryHandler()?.PlayStory(skipPreBattle: true), handler.ParentMenu));
    }

    static TaskHandle BeginBattle(int battleId)
    {
        if (GetActiveStoryHandler() is { } handler) StoryUtility.BeginBattle(handler.ParentMenu, battleId);
        return default;
    }

    static TaskHandle Talk(QuestProgressUtility.CurrentQuestProgessData place) =>
        StoryUtility.Talk(place.StepActionId, place.ConversationEnvironmentId, isFirst: place.StepId == 0, EndTalk);

    /// <summary>Tells the server what was said, and goes on from there.</summary>
    internal static void EndTalk(ConversationMenu.ConversationCompleteData talk) =>
        GetActiveStoryHandler()?.ParentMenu.Ask((IStoryRoom room) => room.EndTalk(talk), _ => LeaveTalk(), ConversationMenu.CloseCurrent);

    static void LeaveTalk()
    {
        var handler = GetActiveStoryHandler();
        var next = StoryUtility.GetNextQuestStepType(handler?.Hero?.StoryQuestProgress);
        if (next is StructureController.QuestStepType.Battle or StructureController.QuestStepType.Reward)
            handler?.ContinueStory(skipPreBattle: false);
        else ConversationMenu.CloseCurrent();
    }

    internal static IEnumerator<Wait> CollectRewardsAsync(long questResourceId, int questId, int partIndex)
    {
        if (GetActiveStoryHandler()?.ParentMenu is not { } menu) yield break;
        var isAnswered = false;
        var given = ((List<ResourceChange>, List<ResourceChange>)?)null;
        menu.Ask(
            (IStoryRoom room) => room.Do_AcceptQuestRewards(questResourceId, questId),
            answer => (isAnswered, given) = (true, answer), () => isAnswered = true);
        // A new day closes all menus.
        yield return Wait.While(() => !isAnswered && menu.Exists());
        if (given is var (rewards, levelUpRewards))
            yield return Wait.For(MenuSystem.BeginPushChildMenu(
                MenuSystem.LayerType.Primary, RewardsMenu,
                new RewardListStoryRewards.InitData(rewards, questId, partIndex, openingAudioEvent: "Play_OpenLoot")
                {
                    LevelUpRewards = levelUpRewards,
                }));
    }

    // The way to where the story may go on.

    void LoadToNextProgress(Func<TaskHandle> begin, int battleId = -1)
    {
        var menu = handlerStack.FindLast(handler =>
            handler.CanProgressStoryFromMenu && (handler == this || !CanProgressStoryFromMenu))?.ParentMenu;
        if (menu == ParentMenu && menu.IsOwnersActiveMenu()) begin();
        else if (battleId < 0) LoadingScreenUtility.DoWithLoadingScreen(
            MoveAsync(menu, begin), Menu_LoadingScreen, new LoadingMenu.InitData(GetChapterPicture()));
        else LoadingScreenUtility.DoWithLoadingScreen(MoveAsync(menu, begin), Menu_BattleLoading, DescribeBattle(battleId));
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

    BattleLoadingMenu.InitData DescribeBattle(int battleId) =>
        BattleLoadingMenu.InitData.OfStory(battleId, Hero!.StoryQuestProgress!, Hero.Level);

    protected override void OnCreated() => handlerStack.Add(this);

    protected override void OnDestroyed()
    {
        handlerStack.Remove(this);
        base.OnDestroyed();
    }
}
