using System.Globalization;

namespace Ostrevan.Client;

/// <summary>Celebrates a stop of a season's map, and shows which ways have opened.</summary>
public sealed class RewardListAdventureNode : MapCelebrationMenu
{
    const float FadeOutDuration = 0.35f, FadeInDuration = 0.25f, CameraZoomOutAmount = 5, Breath = 0.3f, Look = 0.5f, Rest = 0.6f;

    InitData given = null!;
    TaskHandle nextPart, ending;

    [Template(AssetAddressConstants.Menu_RewardsList_AdventureNode)]
    static SceneObject Build() => Build(new RewardListAdventureNode());

    [Sample]
    static MenuData Sample() => new InitData(
        Samples.Rewards[..3], LocalizationManager.GetText("[CHAPTER_N:_NAME_HEADER]", "I", "[SEASON_DRESSREHEARSAL_NAME]".Localize()),
        "[REHEARSAL_NODE_02]", nodeLocatorId: 2);

    public override void LoadData(MenuData? menuData)
    {
        given = menuData!.As<InitData>();
        Engine.Tasks.StartSingle(LoadDataAsync(), Object, SingleRule.Keep, under: Object);
    }

    IEnumerator<Wait> LoadDataAsync()
    {
        ChapterNameLabel.Text = given.TitleText.Localize().ToUpper(CultureInfo.CurrentCulture);
        PartCompleteLabel.Text = Tell("[LOCATION_COMPLETE]", given.SubtitleText);
        WorldMapController.RegisterOnWorldMapLoadedEvent(OnWorldMapEnvironmentLoaded);
        WorldMapController.LoadWorldMap();
        yield return Wait.For(LoadRewardsAsync(given.Rewards));
        yield return Wait.Until(() => LoadedEnvironment);
        OnDataLoaded();
    }

    /// <summary>Of a place without a name only that it is open now.</summary>
    static string Tell(string what, string? place) =>
        string.IsNullOrEmpty(place) ? "[LOCATION_UNLOCKED]".Localize() : $"{what.Localize()}: {place.Localize()}";

    public bool LoadedEnvironment { get; private set; }

    void OnWorldMapEnvironmentLoaded(bool alreadyLoaded)
    {
        MapLitterTile = Map!.GetMapLitterForId(given.NodeLocatorId);
        LoadedEnvironment = true;
    }

    protected override void OnDestroyed()
    {
        WorldMapController.UnregisterOnWorldMapLoadedEvent(OnWorldMapEnvironmentLoaded);
        base.OnDestroyed();
    }

    public override void CloseMenu()
    {
        if (given.OnCloseOverride is { } close) close();
        else base.CloseMenu();
    }

    public override bool OnControllerEvent(string message, object? data)
    {
        var goesOn = message is ControllerEvent_Okay or ControllerEvent_Back;
        if (message == MenuEvent_OnPushComplete) BeginRewards();
        else if (goesOn && IsShowingRewards) SkipRewardPush();
        else if (InputBlocked) return true;
        else if (goesOn) GoOn();
        else return base.OnControllerEvent(message, data);
        return true;
    }

    /// <summary>To the end of the chapter, to the places that have opened, or back to the map.</summary>
    void GoOn()
    {
        if (nextPart.IsValid || ending.IsValid) return;
        if (given.ChapterCompleted) ending = Engine.Tasks.Start(EndChapterAsync());
        else if (given.NextNodeIds.Length > 0) nextPart = Engine.Tasks.Start(ShowNextPlacesAsync(), under: Object);
        else Leave();
    }

    IEnumerator<Wait> EndChapterAsync()
    {
        yield return Wait.For(MenuSystem.BeginPushChildMenu(
            MenuSystem.LayerType.Primary, AssetAddressConstants.Menu_EndOfChapterEffect,
            new EndOfChapterMenu.InitData(given.NodeGroupChapter, returnToAnchor: false)));
        CloseMenu();
    }

    void Leave()
    {
        RestoreAdventureCameraSettings();
        CloseMenu();
    }

    static void RestoreAdventureCameraSettings()
    {
        Map?.SetToSeasonAdventureLevel();
        Map?.SetCanDragCamera(true);
    }

    IEnumerator<Wait> ShowNextPlacesAsync()
    {
        RewardCanvasGroup.BeginSetActivatedStateAndFade(false, FadeOutDuration, onlyRaycasts: false);
        ContinueTextShowTransition.BeginReverseTransition();
        foreach (var (index, id) in given.NextNodeIds.Index())
            yield return Wait.For(ShowNextPlaceAsync(id, given.NextNodeNames.ElementAtOrDefault(index)));
        RestoreAdventureCameraSettings();
        yield return Wait.Seconds(FadeInDuration);
        CloseMenu();
    }

    /// <summary>The player's piece goes there, unless there is a choice.</summary>
    IEnumerator<Wait> ShowNextPlaceAsync(int id, string? name)
    {
        var label = PartCompleteLabelCanvasGroupController;
        label.BeginSetActivatedStateAndFade(false, FadeOutDuration, onlyRaycasts: false);
        var place = Map?.GetMapLitterForId(id);
        Map?.InputSettings.AddCameraZoom(-CameraZoomOutAmount);
        place?.SetState(MapLitterContainer.State.Active, instant: false, useScales: false);
        yield return Wait.Seconds(Breath);
        if (given.NextNodeIds.Length == 1) Map?.MoveCharacterPin(place);
        yield return Wait.Seconds(Breath);
        MapLitterTile.IfExists()?.SetState(MapLitterContainer.State.Complete, instant: false, useScales: false);
        yield return Wait.While(() => Map is { IsCameraBlending: true } || label.Alpha > 0);
        Celebrate(strength: 0.4f);
        PartCompleteLabel.Text = Tell("[LOCATION_UNLOCKED]", name);
        label.BeginFadeInByRate(FadeInDuration);
        if (place.Exists()) Map!.BeginMoveCameraOverPosition(place.Transform.Position, canDragTarget: false);
        Map?.InputSettings.AddCameraZoom(CameraZoomOutAmount);
        yield return Wait.Seconds(FadeInDuration + Look);
        yield return Wait.While(() => Map is { IsCameraBlending: true });
        yield return Wait.Seconds(Rest);
    }

    /// <param name="titleText">A text or its key.</param>
    /// <param name="subtitleText">The key of the place's name.</param>
    /// <param name="nodeLocatorId">Of its marker on the map.</param>
    public sealed class InitData(
        IReadOnlyList<ResourceChange> rewards, string titleText, string subtitleText, int nodeLocatorId, int[]? nextNodeIds = null,
        string?[]? nextNodeNames = null, bool chapterComplete = false, int nodeGroupChapter = -1, Action? onCloseOverride = null,
        string openingAudioEvent = "") : MenuData
    {
        public IReadOnlyList<ResourceChange> Rewards { get; } = rewards;
        public string TitleText { get; } = titleText;
        public string SubtitleText { get; } = subtitleText;
        public int NodeLocatorId { get; } = nodeLocatorId;
        /// <summary>The markers of the places that have opened.</summary>
        public int[] NextNodeIds { get; } = nextNodeIds ?? [];
        /// <summary>Of the same places; some may have none.</summary>
        public string?[] NextNodeNames { get; } = nextNodeNames ?? [];
        public bool ChapterCompleted { get; } = chapterComplete;
        public int NodeGroupChapter { get; } = nodeGroupChapter;
        public Action? OnCloseOverride { get; } = onCloseOverride;
        public string OnPushAudioEvent { get; } = openingAudioEvent;
    }
}
