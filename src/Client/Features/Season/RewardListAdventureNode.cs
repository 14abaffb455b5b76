using System.Numerics;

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
        ChapterNameLabel.Text = given.TitleText.Localize().InCapitals();
        PartCompleteLabel.Text = Tell("[LOCATION_COMPLETE]", given.SubtitleText);
        WorldMapController.RegisterOnWorldMapLoadedEvent(OnWorldMapEnvironmentLoaded);
        WorldMapController.LoadWorldMap();
        yield return Wait.For(LoadRewardsAsync(given.Rewards));
        yield return Wait.Until(() => LoadedEnvironment);
        OnDataLoaded();
    }

    /// <summary>Of places without a name only that they are open now.</summary>
    static string Tell(string what, params string?[] places)
    {
        var names = string.Join(
            " · ", places.Where(static place => !string.IsNullOrEmpty(place)).Select(static place => place!.Localize()));
        return names == "" ? "[LOCATION_UNLOCKED]".Localize() : "[N:_N]".Localize(what.Localize(), names);
    }

    public bool LoadedEnvironment { get; private set; }

    void OnWorldMapEnvironmentLoaded(bool alreadyLoaded)
    {
        MapLitterTile = Map!.GetMapLitterForId(given.NodeLocatorId);
        LoadedEnvironment = true;
    }

    protected override void OnDestroyed()
    {
        WorldMapController.UnregisterOnWorldMapLoadedEvent(OnWorldMapEnvironmentLoaded);
        // The player may look at the whole map again.
        Map?.MapInputReceiver.IfExists()?.ClearDragAnchor();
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

    /// <summary>To the end of the chapter, to the places that have opened, or back to the map. One more press ends the look at them.
    /// </summary>
    void GoOn()
    {
        if (nextPart.IsRunning) SkipNextPlaces();
        else if (nextPart.IsValid || ending.IsValid) return;
        else if (given.ChapterCompleted) ending = Engine.Tasks.Start(EndChapterAsync());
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

    /// <summary>All at once, so that a fork takes no longer than one way.</summary>
    IEnumerator<Wait> ShowNextPlacesAsync()
    {
        var label = PartCompleteLabelCanvasGroupController;
        RewardCanvasGroup.BeginSetActivatedStateAndFade(false, FadeOutDuration, onlyRaycasts: false);
        label.BeginSetActivatedStateAndFade(false, FadeOutDuration, onlyRaycasts: false);
        ContinueTextShowTransition.BeginReverseTransition();
        Map?.InputSettings.AddCameraZoom(-CameraZoomOutAmount);
        var places = OpenNextPlaces();
        try
        {
            yield return Wait.Seconds(2 * Breath);
            yield return Wait.While(() => Map is { IsCameraBlending: true } || label.Alpha > 0);
        }
        finally
        {
            Map?.InputSettings.AddCameraZoom(CameraZoomOutAmount);
        }
        Celebrate(strength: 0.4f);
        PartCompleteLabel.Text = Tell("[LOCATION_UNLOCKED]", given.NextNodeNames);
        label.BeginFadeInByRate(FadeInDuration);
        if (places.Length > 0) Map!.BeginMoveCameraOverPosition(MiddleOf(places), canDragTarget: false);
        yield return Wait.Seconds(FadeInDuration + Look);
        yield return Wait.While(() => Map is { IsCameraBlending: true });
        yield return Wait.Seconds(Rest);
        Leave();
    }

    /// <summary>The player's piece goes there, unless there is a choice.</summary>
    MapLitterContainer[] OpenNextPlaces()
    {
        MapLitterContainer[] places = [.. given.NextNodeIds.Select(id => Map?.GetMapLitterForId(id)).OfType<MapLitterContainer>()];
        foreach (var place in places) place.SetState(MapLitterContainer.State.Active, instant: false, useScales: false);
        MapLitterTile.IfExists()?.SetState(MapLitterContainer.State.Complete, instant: false, useScales: false);
        if (given.NextNodeIds.Length == 1) Map?.MoveCharacterPin(places.FirstOrDefault());
        return places;
    }

    static Vector3 MiddleOf(MapLitterContainer[] places) =>
        places.Aggregate(Vector3.Zero, static (sum, place) => sum + place.Transform.Position) / places.Length;

    /// <summary>The map looks at the ways on by itself.</summary>
    void SkipNextPlaces()
    {
        nextPart.Kill();
        Leave();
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
