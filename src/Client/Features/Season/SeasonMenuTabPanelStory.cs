using Ostrevan.Adventure;

namespace Ostrevan.Client;

/// <summary>The story of a season that is played on a map.</summary>
public sealed partial class SeasonMenuTabPanelStory() : SeasonMenuTabPanel(SeasonMenu.TabType.Story)
{
    const float FadeRate = 0.25f;

    TaskHandle release;

    public required AdventureMapView View { get; init; }
    /// <summary>Holds the map; it is switched on when there is one.</summary>
    public required WorldMapView World { get; init; }
    public required Label DetailsPanelTitle { get; init; }
    public required Label DetailsPanelTimeRemaining { get; init; }
    /// <summary>Lies over the map while no stop is to be played.</summary>
    public required SceneObject MainPanel { get; init; }
    public required Label MainPanelChapterCompleteLabel { get; init; }
    public required Label MainPanelHelpText { get; init; }
    public required TWButton MainPanelActionButton { get; init; }
    /// <summary>Tells of it, as long as there is one.</summary>
    public required VyrnButton NextBattleButton { get; init; }
    public required VyrnButton ReplayButton { get; init; }

    public SeasonAdventureMapHandler AdventureMapHandler => field ??= new SeasonAdventureMapHandler(ParentSeasonMenu, View);

    AdventureProgressResource? Progress => AdventureMapHandler.AdventureProgress;
    AdventureData? Map => AdventureMapHandler.ActiveAdventureData;

    public override void BeginInit(VyrnMenu parent, VyrnMenu.MenuData? menuData, bool initComplete)
    {
        base.BeginInit(parent, menuData, initComplete: false);
        if (!SeasonData.HasAdventureData)
        {
            InitComplete();
            return;
        }
        AdventureMapHandler.LoadTemplates();
        AdventureDataManager.Get(SeasonData.AdventureId, map =>
        {
            if (!this.Exists()) return;
            if (map != null) Open(map);
            else ParentSeasonMenu.CloseMenu();
            InitComplete();
        });
    }

    void Open(AdventureData map)
    {
        AdventureMapHandler.InitializeData(map, SeasonData);
        AdventureMapHandler.CardChanged = MakeRoomForCard;
        World.Opened += () => AdventureMapHandler.RefreshMapLitter(moveCamera: true);
        World.Closing += AdventureMapHandler.Clear;
        World.Object.SetActive(true);
        ClientRoom.OnSyncInfoDone += OnSyncInfoDone;
    }

    protected override void OnDestroyed()
    {
        ClientRoom.OnSyncInfoDone -= OnSyncInfoDone;
        base.OnDestroyed();
    }

    /// <summary>The map is as it was left, but the player may have come further.</summary>
    public override void OnEnter()
    {
        base.OnEnter();
        ParentSeasonMenu.RootCanvasGroup?.BeginFadeInByRate(FadeRate);
        if (Map != null) AdventureMapHandler.RefreshActiveNode(moveCamera: true);
    }

    public override void OnExit(bool willBePoppedOrReplaced)
    {
        if (willBePoppedOrReplaced && Map != null) AdventureMapHandler.Stop();
        base.OnExit(willBePoppedOrReplaced);
    }

    NodeStepBattle[] NextBattles => Map?.GetStepsOfTypeInConnectedNodes<NodeStepBattle>(Progress) ?? [];

    public override int[] GetEnemyIds() => [.. NextBattles.SelectMany(static battle => battle.GetAllEnemies()).Distinct()];
    public override CharacterPreviewDetailedMenu.DetailedInitData? DescribeEnemy(int enemyId)
    {
        // Whoever has not begun yet will begin with the first.
        var difficulty = BattleDifficultyData.CreateOriginal(Progress?.Difficulty ?? 0);
        return NextBattles.Select(battle => BattleDetails.Of(battle.GetRules(), difficulty, playerCount: 1).DescribeEnemy(enemyId))
            .FirstOrDefault(static enemy => enemy != null);
    }

    // What the page shows.

    int Chapter => AdventureMapHandler.ActiveNodeGroupData?.ChapterNumber ?? 1;

    public override void RefreshState()
    {
        if (SeasonData.HasAdventureData) StateLabel.Text = Describe(Chapter, Progress?.Difficulty ?? 0);
    }

    public override void RefreshData()
    {
        if (Map == null) return;
        AdventureMapHandler.RefreshData();
        RefreshState();
        DetailsPanelTitle.SetLocalizedText(SeasonData.Name);
        ReplayButton.Object.SetActive(
            ParentSeasonMenu is { IsArchivedSeason: true, IsSeasonOpen: true }
            && Progress is { HighestChapterIndexUnlocked: > 0 } or { Difficulty: > 0 });
        NextBattleButton.Object.SetActive(HasNextBattle());
        ShowEnd(DetailsPanelTimeRemaining);
        ShowMainPanel();
        base.RefreshData();
    }

    public override void OnAccountChanged() => AdventureMapHandler.ShowCosts();

    /// <summary>Of a stop where one only talks or buys there is nothing to tell, and where the road forks each way tells its own.</summary>
    bool HasNextBattle() => AdventureMapHandler.NextNodeIds is [var node]
        && Map!.GetNode(node).StepData!.Skip(AdventureMapHandler.NextStepIndex).Any(step => step is NodeStepBattle or NodeStepReward);

    void ShowMainPanel()
    {
        var isOver = !ParentSeasonMenu.IsSeasonOpen;
        var gate = FindGate();
        MainPanel.SetActive(isOver || Progress is null or { Completed: true } || gate != null);
        if (isOver) ShowOver();
        else if (Progress == null) Show("[STORY]", SeasonData.NewContentString.Localize(), "[BEGIN_STORY_HEADER]");
        else if (Progress.Completed) ShowComplete();
        else if (gate != null) ShowGate(gate.GetUnlockDate(SeasonData));
    }

    void ShowOver()
    {
        AdventureMapHandler.RefreshActiveNode(moveCamera: false);
        Show("[STORY]", "[ERROR_EVENT_HAS_FINISHED]".Localize(), "");
    }

    /// <summary>What lies ahead can be looked at before, and stands above the button.</summary>
    void MakeRoomForCard() => MainPanelHelpText.Object.SetActive(!View.ActivatedPanel.Object.ActiveSelf);

    /// <summary>At the end of a chapter, when the next one opens on a day of its own.</summary>
    NodeStepDateBlocker? FindGate() =>
        AdventureMapHandler.NextNodeIds is [var node]
            && Map!.GetNode(node).StepData.TryGet(AdventureMapHandler.NextStepIndex, out var step) ? step as NodeStepDateBlocker : null;

    void Show(string title, string help, string action, params string[] arguments)
    {
        // It would go on writing over what is told now.
        release.Kill();
        MainPanelChapterCompleteLabel.SetLocalizedText(title);
        MainPanelHelpText.Text = help;
        MainPanelActionButton.Object.SetActive(action != "");
        if (action == "") return;
        MainPanelActionButton.SetText(action, arguments);
        ParentSeasonMenu.InitialSelection = MainPanelActionButton.Button!.Rectangle;
    }

    void ShowGate(long opens)
    {
        var next = (Chapter + 1).ToNumeral();
        Show("[STORY]", LocalizationManager.GetText("[CHAPTER_N_READY]", next), opens <= Now ? "[CONTINUE_STORY_HEADER]" : "");
        MainPanelChapterCompleteLabel.SetLocalizedText("[CHAPTER_N_COMPLETE_HEADER]", Chapter.ToNumeral());
        if (opens > Now) release = CountDown(MainPanelHelpText, opens, "[CHAPTER_N_RELEASES_IN]", next);
    }

    /// <summary>All of it can be told again, harder, when its day has come.</summary>
    void ShowComplete()
    {
        var next = SeasonData.GetNextDifficultyUnlock(Progress!.Difficulty);
        var name = next == null ? "" : LocalizationCodesUtility.GetStoryDifficulty(next.Data).Localize();
        if (next == null) Show("[STORY_COMPLETE_HEADER]", "[SEASON_STORY_COMPLETE_BUTTON_DESCRITPION]".Localize(), "");
        else if (next.Date <= Now)
            Show("[STORY_COMPLETE_HEADER]", LocalizationManager.GetText("[CAN_START_STORY_DIFFICULTY]", name),
                "[BEGIN_STORY_DIFFICULTY_HEADER]", name);
        else
        {
            Show("[STORY_COMPLETE_HEADER]", "", "");
            release = CountDown(MainPanelHelpText, next.Date, "[DIFFICULTY_RELEASES_IN]", name);
        }
    }

    // What the player does about it.

    public void ButtonContinueStory()
    {
        if (InputBlocked) return;
        if (Progress == null) Begin(difficulty: 0);
        else if (Progress.Completed)
        {
            if (SeasonData.GetNextDifficultyUnlock(Progress.Difficulty) is { } next && next.Date <= Now) Begin(next.Data);
        }
        else AdventureMapHandler.DoNextStepAction();
    }

    void Begin(int difficulty) => ParentSeasonMenu.Send(MenuMessages.StartSeasonDifficulty, difficulty);

    public void ButtonOpenStoryInfoMenu()
    {
        if (Progress != null) MenuSystem.BeginOpenMenu(MenuSystem.LayerType.Popup, AssetAddressConstants.Menu_StoryInfo,
            new StoryInfoPopupMenu.StoryInfoPopupData(
                Progress, Map, AssetAddressUtility.SeasonBackground(SeasonData.FileBase ?? ""), AdventureMapHandler.GetRewardStepRewards));
    }

    public void ButtonReplayChapter() => MenuSystem.BeginOpenMenu(
        MenuSystem.LayerType.Popup, ArchiveChapterReplayMenu.Address, new ArchiveChapterReplayMenu.InitData(SeasonData, Map));

    // What the server has answered.

    /// <summary>What has been done elsewhere shows when the player comes back.</summary>
    void OnSyncInfoDone(EditableSyncInfo sync)
    {
        if (!World.Object.ActiveInHierarchy) return;
        if (sync.Is(Requests.CollectStepReward)) ShowRewards((sync as SyncInfo<List<ResourceChange>>)?.Result ?? []);
        else if (AdventureNodeActions.IsAboutStep(sync) || sync.Is(Requests.StartSeasonStory) || sync.Is(Requests.ReplaySeasonChapter))
        {
            RefreshData();
            AdventureMapHandler.RefreshActiveNode(moveCamera: true);
        }
    }

    /// <summary>The map stays as it is until they have been seen, and stands alone meanwhile.</summary>
    void ShowRewards(List<ResourceChange> rewards)
    {
        if (AdventureMapHandler.LastActionedStep is not { Node: var node } done) return;
        var isEnd = node.ConnectedNodes.IsNullOrEmpty();
        int[] next = [];
        if (!isEnd) Progress!.GetNextStep(Map!, node, done.StepIndex, out next, out _, maxDepth: -1);
        next = [.. next.Where(id => id != node.Id && !Progress!.IsNodeCompleted(id))];
        MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Primary, AssetAddressConstants.Menu_RewardsList_AdventureNode,
            new RewardListAdventureNode.InitData(
                rewards, LocalizationManager.GetText(
                    "[CHAPTER_N:_NAME_HEADER]", done.NodeGroup.ChapterNumber.ToNumeral(), SeasonData.Name.Localize()), node.Name ?? "",
                node.Id, next, [.. next.Select(id => Map!.GetNode(id).Name)], isEnd, done.NodeGroup.ChapterNumber,
                openingAudioEvent: "Play_OpenLoot"),
            _ => ParentSeasonMenu.RootCanvasGroup?.BeginFadeOutByRate(FadeRate));
    }
}
