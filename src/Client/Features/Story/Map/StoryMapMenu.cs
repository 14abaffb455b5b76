using System.Numerics;
using static Ostrevan.Client.WorldMapController;

namespace Ostrevan.Client;

/// <summary>The chapter that the hero is playing, as places on the map: where they have been, where they are, and what waits.</summary>
public sealed partial class StoryMapMenu : WorldMapMenu
{
    const float PinDelay = 1, FadeRate = 0.25f;

    /// <summary>For the panel over a place, which the title would cover.</summary>
    static readonly Vector3 roomAbove = new(0, 0, 11);

    Template? nodeTemplate, stepTemplate;
    TaskHandle nodeUpdateHandle;
    ChapterQuestData? loadedChapter;

    public required HeaderLoadoutItems HeaderLoadoutItems { get; init; }
    public required AnchorHeroButton HeroButton { get; init; }
    public required Label ChapterTitleLabel { get; init; }
    public required Label ChapterPartLabel { get; init; }
    public required Label ContinueSubTextLabel { get; init; }
    public required VyrnButton ContinueButton { get; init; }
    /// <summary>Whether the hero is fit for what comes.</summary>
    public required ActiveHeroCollectableMetroTileButton Summary { get; init; }
    public required Transform NodeParent { get; init; }
    public required Transform NameParent { get; init; }
    public required Transform PanelParent { get; init; }
    public required AssetReference QuestMapNodeUIPrefabAsset { get; init; }
    public required AssetReference QuestMapNodeStepUIPrefabAsset { get; init; }

    /// <summary>By the ids of their markers.</summary>
    public Dictionary<int, QuestMapNodeUI> NodeUIDictionary { get; } = [];

    QuestProgressResource? Story => NetMember?.GetActiveHero()?.StoryQuestProgress;
    QuestProgressUtility.CurrentQuestProgessData? Place => QuestProgressUtility.GetCurrentProgressData(Story);

    /// <summary>An upright window sees much farther than from side to side, and the last places lie at the edge.</summary>
    protected override float CoveredAbove => Engine.Screen.Width < Engine.Screen.Height ? 110 : 0;

    public override bool IsHeroSwapSafeMenu() => CanSwapHero && Place is not { QuestComplete: true };

    public override void LoadData(MenuData? menuData)
    {
        BeginLoadAssetReference(QuestMapNodeUIPrefabAsset, template => Take<QuestMapNodeUI>(template, out nodeTemplate));
        BeginLoadAssetReference(QuestMapNodeStepUIPrefabAsset, template => Take<QuestMapNodeStepUI>(template, out stepTemplate));
        MecUtility.DoActionWhenFalse(this, GetIsBusy, OnDataLoaded);
    }

    public override void OnEnter()
    {
        // The rewards of a part look closer.
        MapController?.SetToCamera(WorldMapCameras.Story);
        MapController?.SetCanDragCamera(true);
        Refresh();
        RefreshNodeUI();
        RootCanvasGroup?.BeginFadeInByRate(FadeRate);
        base.OnEnter();
    }

    /// <summary>What lies over this menu may want to show the map alone.</summary>
    public override void OnExit(bool willBePoppedOrReplaced)
    {
        if (!willBePoppedOrReplaced) RootCanvasGroup?.BeginFadeOutByRate(FadeRate);
        base.OnExit(willBePoppedOrReplaced);
    }

    /// <summary>In other gear the same battle may look different.</summary>
    protected override void OnLoadoutChosen() => Refresh();

    /// <summary>The server may tell only after the player has come back that worn gear was taken apart.</summary>
    public override void OnChangeSetApplied(ChangeSet changeSet, object? sneakyObject)
    {
        base.OnChangeSetApplied(changeSet, sneakyObject);
        ShowSummary();
    }

    public override bool OnControllerEvent(string message, object? data)
    {
        if (InputBlocked) return true;
        if (message != ControllerEvent_Back || !IsOwnersActiveMenu()) return base.OnControllerEvent(message, data);
        if (NodeUIDictionary.Values.FirstOrDefault(node => node.DisplayMode == QuestMapNodeUI.Mode.ActiveStep) is { } open)
            open.SetModeStepList();
        else GoBack();
        return true;
    }

    protected override void WorldMapEnvironmentLoaded() => BeginPlaceLitter(LoadMapLitterAsync(forceLoad: true));

    public override void ClearMapLitter()
    {
        loadedChapter = null;
        base.ClearMapLitter();
    }

    public override void DoSelectedNodeAction(object? callbackObject, bool secondaryAction) => OnButtonContinueStory();
    public void OnButtonContinueStory() => StoryHandler.GetActiveStoryHandler()?.PlayStory(skipPreBattle: false);

    /// <summary>Back to where the hero stands, after a look around. Whoever has not looked elsewhere sees what comes next there.</summary>
    public void LookAtHero()
    {
        if (Place is { QuestComplete: false } place
            && NodeUIDictionary.TryGetValue(GetQuestPartLocatorHash(place.QuestId, place.PartId), out var here))
            here.SetDisplayModeActivePanel(place.StepId, isActiveStep: true);
    }

    public void OpenOtherBattles(BattlesMenu.BattleModes mode)
    {
        if (BattleModeScreens.AddressOf(mode) is { } address) MenuSystem.BeginOpenMenu(Owner!.Layer, address);
    }

    public void OnSelectNode(int locatorId)
    {
        if (MapController is not { } map || map.GetMapLitterForId(locatorId) is not { } marker) return;
        var isTold = NodeUIDictionary.GetValueOrDefault(locatorId)?.DisplayMode == QuestMapNodeUI.Mode.ActiveStep;
        map.BeginMoveCameraOverPosition(
            marker.Transform.Position + (isTold ? roomAbove : Vector3.Zero), canDragTarget: true, setAnchorPosition: false);
    }

    /// <summary>To the kinds of battles, or to whatever else has led here.</summary>
    void GoBack()
    {
        if (Owner!.GetMenuBelow(this) is null or IHomeMenu) ButtonReturnHome();
        else CloseMenu();
    }

    public void ButtonReturnHome()
    {
        var picture = AssetAddressUtility.DungeonBackground(Math.Max(Place?.ChapterIndex ?? 0, 0));
        StructureController.BeginReturnToAnchorMenuWithLoadingScreen(
            AnchorTabType.Count, AssetAddressConstants.Menu_LoadingScreen, new LoadingMenu.InitData(picture));
    }

    static void Take<T>(Template? template, out Template? storage) where T : Component
    {
        if (template != null) OnPrefabLoaded<T>(template, out _);
        storage = template;
    }

    void Refresh()
    {
        if (NetMember is not { } member || Place is not { } place) return;
        ShowSummary();
        HeaderLoadoutItems.SetData(member);
        HeroButton.SetData(member, NetClient);
        if (place.QuestComplete) ChapterPartLabel.SetLocalizedText("[STORY_COMPLETE]");
        else Describe(place);
    }

    void ShowSummary()
    {
        if (NetMember is not { } member || Place is not { } place) return;
        Summary.SetStoryData(member, highlightFightButton: true);
        // Who has nothing yet to compare would only lose heart.
        if (StoryHandler.IsBeginning(place)) Summary.GearScores?.Object.SetActive(false);
    }

    void Describe(QuestProgressUtility.CurrentQuestProgessData place)
    {
        var step = place.StepType.ToString();
        ChapterTitleLabel.SetLocalizedText(
            "[CHAPTER_N:_NAME]", place.ChapterIndex.ToNumeral(), LocalizationCodesUtility.QuestChapterName(place.QuestId).Localize());
        ChapterPartLabel.SetLocalizedText("[PART_N:_NAME]", place.PartId + 1, place.QuestChapterPartName.Localize());
        ContinueButton.SetVisualTheme(step, instant: false);
        ContinueSubTextLabel.SetLocalizedText($"[STORY_STEP_{step.ToUpperInvariant()}_DESC]");
    }

    void RefreshNodeUI()
    {
        foreach (var node in NodeUIDictionary.Values) node.RefreshData(Story);
    }

    // What stands on the map.

    /// <param name="forceLoad">Also when the chapter is there already.</param>
    IEnumerator<Wait> LoadMapLitterAsync(bool forceLoad)
    {
        using var entry = HoldEntry();
        yield return Wait.While(() => MapController is not { IsLoadingEnvironment: false, LoadedEnvironment: true });
        if (Place is { QuestComplete: false } place && DataManager<ChapterQuestData>.Get(place.QuestId) is { } chapter)
        {
            var isNew = forceLoad || chapter != loadedChapter;
            if (isNew) Empty(chapter);
            PlaceParts(chapter, place.PartId, isNew);
        }
        if (!nodeUpdateHandle.IsRunning) nodeUpdateHandle = Engine.Tasks.StartSingle(
            MecUtility.EmulateUpdate(UpdateNodeUI, this), nodeUpdateHandle, SingleRule.Wait, TaskPhase.AfterCameras, Object);
        MapController!.SetToCamera(WorldMapCameras.Story);
    }

    void Empty(ChapterQuestData chapter)
    {
        ClearMapLitter();
        foreach (var node in NodeUIDictionary.Values) node.Object.Destroy();
        NodeUIDictionary.Clear();
        loadedChapter = chapter;
    }

    void PlaceParts(ChapterQuestData chapter, int current, bool isNew)
    {
        var map = MapController!;
        var nodes = new List<QuestMapNodeUI>();
        MapLitterContainer? before = null;
        foreach (var (index, part) in (chapter.Parts ?? []).Index())
        {
            var marker = isNew ? AddMapLitter(chapter.Id, index, part.TileFilebase, part)
                : FindMapLitter(GetQuestPartLocatorHash(chapter.Id, index));
            if (marker == null) continue;
            if (index == current) StandOn(marker);
            Link(before, marker, index > current);
            marker.SetState(index < current ? MapLitterContainer.State.Complete : index == current
                ? MapLitterContainer.State.Active : MapLitterContainer.State.Future, instant: true, useScales: true);
            if (isNew) nodes.Add(AddNode(marker, chapter, index));
            before = marker;
        }
        // Those that are nearer lie over those behind them.
        foreach (var (order, node) in nodes.OrderByDescending(node => node.TilePosition.Z).Index()) node.Transform.SiblingIndex = order;

        void StandOn(MapLitterContainer marker)
        {
            MecUtility.DoActionAfterDelay(this, PinDelay, () =>
            {
                if (marker.Exists()) map.SpawnCharacterPin(NetMember?.GetActiveHero(), marker);
            });
            map.BeginMoveCameraOverPosition(marker.Transform.Position, canDragTarget: true, setAnchorPosition: false, instant: true);
        }
    }

    void Link(MapLitterContainer? from, MapLitterContainer to, bool isLocked)
    {
        if (from == null) return;
        from.ClearDisplayLines();
        MapController!.CreateDisplayLineBetweenLitter(from, to, isLocked ? NodeLinkEffect.Locked : NodeLinkEffect.Existing);
    }

    QuestMapNodeUI AddNode(MapLitterContainer marker, ChapterQuestData chapter, int part)
    {
        if (!NodeUIDictionary.TryGetValue(marker.LocatorId, out var node))
        {
            NodeUIDictionary[marker.LocatorId] = node = InstantiateChild<QuestMapNodeUI>(nodeTemplate!, NodeParent);
            node.Initialize(this, stepTemplate!, OnSelectNode);
            node.Raise(NameParent, PanelParent);
            node.Object.Name = $"Node: {marker.LocatorId}";
        }
        node.SetData(marker.Transform.Position, chapter, part, Story, marker.LocatorId);
        return node;
    }

    /// <summary>Keeps the panels above their markers.</summary>
    void UpdateNodeUI()
    {
        if (MapController?.CameraBrain is not { OutputCamera: { } camera }) return;
        foreach (var node in NodeUIDictionary.Values)
        {
            MapMarkerPlace.Follow(node.Rectangle!, node.TilePosition, camera, Rectangle!.Size);
            node.MoveRaised();
        }
    }
}
