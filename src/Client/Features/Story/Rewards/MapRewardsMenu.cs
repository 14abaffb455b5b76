using System.Globalization;
using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Celebrates a part of a quest over its place on the map: the rewards fly out of it, and the player goes on to the next
/// one.</summary>
public abstract partial class MapRewardsMenu : VyrnMenu
{
    const float ArrivalSeconds = 0.5f;

    ChapterQuestData chapter = null!;
    Template? rewardTemplate;
    TaskHandle sequence, travel, ending;
    bool hasMap;

    protected InitData Given { get; private set; } = null!;
    protected int NextPart => Given.PartIndex + 1;

    public FlyingRewards Rewards { get; private set; } = null!;
    public CanvasGroupController RewardCanvasGroup { get; private set; } = null!;
    public MenuTransition ShowTitleTransition { get; private set; } = null!;
    public MenuTransition ShowRewardsLabelGroup { get; private set; } = null!;
    public MenuTransition PopRewardsLabelGroup { get; private set; } = null!;
    public MenuTransition ContinueTextShowTransition { get; private set; } = null!;
    public Label ChapterNameLabel { get; private set; } = null!;
    public Label PartCompleteLabel { get; private set; } = null!;
    public CanvasGroupController PartCompleteLabelCanvasGroupController { get; private set; } = null!;
    /// <summary>Where the part was played.</summary>
    public MapLitterContainer? MapLitterTile { get; protected set; }

    public override bool InputBlocked => base.InputBlocked || sequence.IsRunning;

    protected static WorldMapController? Map => WorldMapController.Inst.IfExists();

    public override void LoadData(MenuData? menuData) =>
        Engine.Tasks.StartSingle(LoadDataAsync(menuData!.As<InitData>()), Object, SingleRule.Keep, under: Object);

    public override void OnPush()
    {
        if (MenuSystem.Get(MenuSystem.LayerType.Primary) is { } menus && menus.TryGetMenu<ConversationMenu>(out var talk)) talk.CloseMenu();
        base.OnPush();
    }

    public override void CloseMenu()
    {
        if (Given.OnCloseOverride is { } close) close();
        else base.CloseMenu();
    }

    public override bool OnControllerEvent(string message, object? eventData)
    {
        var goesOn = message is ControllerEvent_Okay or ControllerEvent_Back;
        if (message == MenuEvent_OnPushComplete)
            sequence = Engine.Tasks.StartSingle(RewardsSequenceAsync(), sequence, SingleRule.Keep, under: Object);
        else if (goesOn && sequence.IsRunning) SkipRewardPush();
        else if (goesOn && travel.IsRunning) SkipTravel();
        else if (InputBlocked) return true;
        else if (goesOn && !travel.IsValid) GoOn();
        else if (goesOn && AsksForRating()) return true;
        else if (goesOn) CloseMenu();
        else return base.OnControllerEvent(message, eventData);
        return true;
    }

    protected override void OnDestroyed()
    {
        WorldMapController.UnregisterOnWorldMapLoadedEvent(OnWorldMapEnvironmentLoaded);
        base.OnDestroyed();
    }

    void OnWorldMapEnvironmentLoaded(bool alreadyLoaded) => Engine.Tasks.Start(PrepareMapAsync(), under: Object);

    IEnumerator<Wait> PrepareMapAsync()
    {
        yield return Wait.For(SetOutPlacesAsync());
        hasMap = true;
    }

    /// <summary>Also finds the place of the part.</summary>
    protected abstract IEnumerator<Wait> SetOutPlacesAsync();

    /// <summary>What happens there before the rewards fly.</summary>
    protected virtual IEnumerator<Wait> ShowPlaceAsync()
    {
        Celebrate(strength: 0.7f);
        yield break;
    }

    IEnumerator<Wait> LoadDataAsync(InitData given)
    {
        Given = given;
        chapter = DataManager<ChapterQuestData>.Get(Given.QuestId)
            ?? throw new InvalidOperationException($"No quest data for {Given.QuestId}");
        _ = GetPart(Given.PartIndex);
        WriteTitle();
        BeginLoadAssetReference(EntryAddress, template => rewardTemplate = template);
        foreach (var transition in (MenuTransition[])[ContinueTextShowTransition, ShowTitleTransition, ShowRewardsLabelGroup])
            transition.InstantReset();
        WorldMapController.RegisterOnWorldMapLoadedEvent(OnWorldMapEnvironmentLoaded);
        WorldMapController.LoadWorldMap();
        yield return Wait.While(() => rewardTemplate == null);
        RewardCanvasGroup.SetAlpha(0);
        RewardCanvasGroup.Deactivate();
        Rewards.OnCollectablePressed = ShowDetails;
        Rewards.SetData(FlyingRewards.Sort(Given.Rewards), rewardTemplate!, NetMember);
        yield return Wait.Until(() => hasMap);
        RateUsManager.Inst?.CheckStoryProgressTrigger(Given.QuestId, Given.PartIndex, NetMember!);
        OnDataLoaded();
    }

    protected ChapterPartQuestData GetPart(int index) =>
        chapter.GetPart(index) ?? throw new InvalidOperationException($"Part Index ({index}) out of range of Quest {Given.QuestId} parts");

    void WriteTitle()
    {
        var name = (Given.SeasonName != "" ? Given.SeasonName : LocalizationCodesUtility.QuestChapterName(Given.QuestId)).Localize();
        ChapterNameLabel.SetLocalizedText(
            "[CHAPTER_N:_NAME_HEADER]", chapter.ChapterIndex.ToRoman(), name.ToUpper(CultureInfo.CurrentCulture));
        PartCompleteLabel.SetLocalizedText("[PART_N_COMPLETE]", Given.PartIndex + 1);
    }

    /// <summary>Beside what it would take the place of.</summary>
    void ShowDetails(ICollectable won) =>
        Send(CollectableKind.Of(won).Messages.ShowDetails, won.CreateLoadoutProgress(NetMember!.GetActiveHero()!.Level));

    /// <summary>To the next part, or out of the chapter.</summary>
    void GoOn()
    {
        if (Given.PartIndex + 1 < chapter.GetNumParts()) travel = Engine.Tasks.Start(TravelAsync(), under: Object);
        else if (!ending.IsRunning) ending = Engine.Tasks.Start(EndChapterAsync());
    }

    IEnumerator<Wait> EndChapterAsync()
    {
        yield return Wait.For(MenuSystem.BeginPushChildMenu(
            MenuSystem.LayerType.Primary, "PF_Menu_EndOfChapter",
            new EndOfChapterMenu.InitData(chapter.ChapterIndex, returnToAnchor: true)));
        CloseMenu();
    }

    // The rewards.

    IEnumerator<Wait> RewardsSequenceAsync()
    {
        AudioManager.PostEvent("BossAnnouncement_End");
        if (Map is { } map)
        {
            if (MapLitterTile.Exists()) map.BeginMoveCameraOverPosition(
                (MapLitterTile.MapLitterObject.IfExists() ?? MapLitterTile.Object).Transform.Position, canDragTarget: false);
            map.SetToRewardsLevel();
        }
        yield return Wait.Seconds(ArrivalSeconds);
        yield return Wait.While(() => Map is { IsCameraBlending: true });
        yield return Wait.For(ShowPlaceAsync());
        Rewards.Gather(FindStart());
        yield return Wait.For(ShowTitleTransition.BeginTransition());
        yield return Wait.For(ShowRewardsLabelGroup.BeginTransition());
        yield return Wait.For(Rewards.FlyAsync());
        RewardCanvasGroup.Activate();
        yield return Wait.For(PopRewardsLabelGroup.BeginTransition());
        ContinueTextShowTransition.BeginTransition();
    }

    /// <summary>Where the marker is seen, in the row's own coordinates.</summary>
    Vector3 FindStart()
    {
        var size = Rectangle!.Size;
        var place = size / 2;
        if (MapLitterTile.Exists() && Map?.CameraBrain?.OutputCamera is { } camera)
        {
            var seen = camera.WorldToViewport(MapLitterTile.Transform.Position);
            place = size * new Vector2(seen.X - 0.5f, seen.Y - 0.5f);
        }
        return Rewards.Row.Transform.ToLocal(Transform.ToWorldPoint(new Vector3(place, 0)));
    }

    protected virtual void SkipRewardPush()
    {
        sequence.Kill();
        Rewards.Land();
        ContinueTextShowTransition.InstantSkip();
        ShowTitleTransition.InstantSkip();
        ShowRewardsLabelGroup.KillTransition();
        PopRewardsLabelGroup.InstantSkip();
        RewardCanvasGroup.Activate();
    }

    protected static void Celebrate(float strength)
    {
        ControllerManager.Inst?.VibrateController(strength, duration: 0.25f);
        AudioManager.PostEvent("star_upgrade");
    }
}
