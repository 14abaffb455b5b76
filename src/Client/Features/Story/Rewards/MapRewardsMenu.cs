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
    SimpleListItem[] entries = [];
    Tween?[] flights = [];
    TaskHandle sequence, travel, ending;
    bool hasMap;

    protected InitData Given { get; private set; } = null!;
    protected int NextPart => Given.PartIndex + 1;

    public HorizontalGroup RewardGroup { get; private set; } = null!;
    public CanvasGroupController RewardCanvasGroup { get; private set; } = null!;
    public MenuTransition ShowTitleTransition { get; private set; } = null!;
    public MenuTransition ShowRewardsLabelGroup { get; private set; } = null!;
    public MenuTransition PopRewardsLabelGroup { get; private set; } = null!;
    public MenuTransition ContinueTextShowTransition { get; private set; } = null!;
    public Label ChapterNameLabel { get; private set; } = null!;
    public Label PartCompleteLabel { get; private set; } = null!;
    public CanvasGroupController PartCompleteLabelCanvasGroupController { get; private set; } = null!;
    public float DelayBetweenRewards { get; set; } = 0.1f;
    public float FadeInDuration { get; set; } = 0.1f;
    public float MovementDuration { get; set; } = 0.25f;
    public Ease MovementEaseType { get; set; } = Ease.CubicOut;

    public ResourceChange?[] Rewards { get; private set; } = [];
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
        if (message == MenuEvent_OnPushComplete) sequence = Engine.Tasks.StartSingle(RewardsSequenceAsync(), sequence, SingleRule.Keep, under: Object);
        else if (goesOn && sequence.IsRunning) SkipRewardPush();
        else if (goesOn && travel.IsRunning) SkipTravel();
        else if (InputBlocked) return true;
        else if (goesOn && !travel.IsValid) GoOn();
        else if (goesOn && AsksForRating()) return true;
        else if (message == ControllerEvent_Back) CloseMenu();
        else if (message != ControllerEvent_Okay) return base.OnControllerEvent(message, eventData);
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
        var shown = RewardUtility.GetDisplayResourceChanges(Given.Rewards);
        RewardListMenu.ParseRewardsForDisplay(shown);
        Rewards = [.. RewardListMenu.SortRewards(shown)];
        chapter = DataManager<ChapterQuestData>.Get(Given.QuestId) ?? throw new InvalidOperationException($"No quest data for {Given.QuestId}");
        _ = GetPart(Given.PartIndex);
        WriteTitle();
        BeginLoadAssetReference(EntryAddress, template => rewardTemplate = template);
        foreach (var transition in (MenuTransition[])[ContinueTextShowTransition, ShowTitleTransition, ShowRewardsLabelGroup]) transition.InstantReset();
        WorldMapController.RegisterOnWorldMapLoadedEvent(OnWorldMapEnvironmentLoaded);
        WorldMapController.LoadWorldMap();
        while (rewardTemplate == null) yield return Wait.NextFrame;
        RewardCanvasGroup.SetAlpha(0);
        RewardCanvasGroup.Deactivate();
        LayOutRewards();
        while (!hasMap) yield return Wait.NextFrame;
        RateUsManager.Inst?.CheckStoryProgressTrigger(Given.QuestId, Given.PartIndex, NetMember!);
        OnDataLoaded();
    }

    protected ChapterPartQuestData GetPart(int index) =>
        chapter.GetPart(index) ?? throw new InvalidOperationException($"Part Index ({index}) out of range of Quest {Given.QuestId} parts");

    void WriteTitle()
    {
        var name = (Given.SeasonName != "" ? Given.SeasonName : LocalizationCodesUtility.QuestChapterName(Given.QuestId)).Localize();
        ChapterNameLabel.SetLocalizedText("[CHAPTER_N:_NAME_HEADER]", chapter.ChapterIndex.ToRoman(), name.ToUpper(CultureInfo.CurrentCulture));
        PartCompleteLabel.SetLocalizedText("[PART_N_COMPLETE]", Given.PartIndex + 1);
    }

    /// <summary>In a row, with more room at its ends.</summary>
    void LayOutRewards()
    {
        const float beside = 1, between = 0.4f;
        var row = RewardGroup.Transform;
        AddFlexibleSpace(row, beside);
        entries = new SimpleListItem[Rewards.Length];
        flights = new Tween?[Rewards.Length];
        foreach (var (index, reward) in Rewards.Index())
        {
            if (reward is ChangeObjectAdd added && added.IsChest()) throw new InvalidOperationException("Chests should not be given out in quest rewards?!");
            var entry = entries[index] = InstantiateChild<SimpleListItem>(rewardTemplate!, row);
            entry.SetData(reward, setSubLabelActive: false, useSmallBackgrounds: false, NetMember);
            if (reward is ChangeObjectAdd collectable && collectable.IsCollectable())
            {
                collectable.GetCollectableVariables(out _, out var rarity, out _, out _);
                entry.BeginLoadRevealEffect(rarity);
            }
            AddFlexibleSpace(row, index + 1 < Rewards.Length ? between : beside);
        }
    }

    static void AddFlexibleSpace(Transform parentTransform, float flexibleWidthValue) =>
        parentTransform.Object.Add(new SceneObject("FlexibleSpace", new RectTransform()) { new LayoutElement { FlexibleWidth = flexibleWidthValue } });

    /// <summary>To the next part, or out of the chapter.</summary>
    void GoOn()
    {
        if (Given.PartIndex + 1 < chapter.GetNumParts()) travel = Engine.Tasks.Start(TravelAsync(), under: Object);
        else if (!ending.IsRunning) ending = Engine.Tasks.Start(EndChapterAsync());
    }

    IEnumerator<Wait> EndChapterAsync()
    {
        yield return Wait.For(MenuSystem.BeginPushChildMenu(
            MenuSystem.LayerType.Primary, "PF_Menu_EndOfChapter", new EndOfChapterMenu.InitData(chapter.ChapterIndex, returnToAnchor: true)));
        CloseMenu();
    }

    // The rewards.

    IEnumerator<Wait> RewardsSequenceAsync()
    {
        AudioManager.PostEvent("BossAnnouncement_End");
        if (Map is { } map)
        {
            if (MapLitterTile.Exists()) map.BeginMoveCameraOverPosition((MapLitterTile.MapLitterObject.IfExists() ?? MapLitterTile.Object).Transform.Position, canDragTarget: false);
            map.SetToRewardsLevel();
        }
        yield return Wait.Seconds(ArrivalSeconds);
        while (Map is { IsCameraBlending: true }) yield return Wait.NextFrame;
        yield return Wait.For(ShowPlaceAsync());
        var (start, ends) = (FindStart(), new Vector3[entries.Length]);
        RewardGroup.Enabled = false;
        foreach (var (index, entry) in entries.Index())
        {
            ends[index] = entry.Transform.LocalPosition;
            (entry.Transform.LocalPosition, entry.Alpha) = (start, 0);
        }
        yield return Wait.For(ShowTitleTransition.BeginTransition());
        yield return Wait.For(ShowRewardsLabelGroup.BeginTransition());
        foreach (var (index, entry) in entries.Index()) BeginTweenLocalPosition(entry, index, ends[index]);
        yield return Wait.NextFrame;
        for (var index = 0; index < entries.Length; index++)
        {
            PlayRevealRewardSound(index);
            yield return Wait.For(flights[index]);
            flights[index] = null;
        }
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
        return RewardGroup.Transform.ToLocal(Transform.ToWorldPoint(new Vector3(place, 0)));
    }

    void BeginTweenLocalPosition(SimpleListItem entry, int index, Vector3 end) => flights[index] = Engine.Tweens.Start(
        entry.Transform, Tweened.LocalPosition, end, MovementDuration,
        new TweenOptions(MovementEaseType, Delay: DelayBetweenRewards * index, OnStart: () => FadeIn(entry), OnDone: entry.PlayEffect));

    void FadeIn(SimpleListItem entry)
    {
        if (entry.CanvasGroup is { } group) Engine.Tweens.Start(group, Tweened.GroupAlpha, 1, FadeInDuration);
    }

    void PlayRevealRewardSound(int rewardIndex)
    {
        var hash = Rewards[rewardIndex] is (ChangeObjectAdd or ChangeIntAdd or ChangeLongAdd or ChangeIntSet) and NamedChange named ? named.Hash : -1;
        if (hash != -1 && RewardUtility.GetResourceRevealSound(hash) is { Length: > 0 } sound) AudioManager.PostEvent(sound);
    }

    protected virtual void SkipRewardPush()
    {
        sequence.Kill();
        foreach (var flight in flights) flight?.Finish();
        Array.Clear(flights);
        foreach (var entry in entries)
        {
            if (entry.CanvasGroup is { } group) Engine.Tweens.Stop(group);
            entry.Alpha = 1;
        }
        ContinueTextShowTransition.InstantSkip();
        ShowTitleTransition.InstantSkip();
        ShowRewardsLabelGroup.KillTransition();
        PopRewardsLabelGroup.InstantSkip();
        RewardCanvasGroup.Activate();
        RewardGroup.Enabled = true;
    }

    protected static void Celebrate(float strength)
    {
        ControllerManager.Inst?.VibrateController(strength, duration: 0.25f);
        AudioManager.PostEvent("star_upgrade");
    }
}
