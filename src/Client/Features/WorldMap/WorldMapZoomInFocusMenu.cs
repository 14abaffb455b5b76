using System.Numerics;
using static Ostrevan.Client.WorldMapController;

namespace Ostrevan.Client;

/// <summary>Glides over the map to where the story goes on, and into the dark.</summary>
public sealed partial class WorldMapZoomInFocusMenu : WorldMapMenu
{
    const float LongestWaitForBlend = 0.5f;

    InitData data = new(Vector3.Zero, playOnPushComplete: false);
    bool fadesToBlack;
    MapLitterContainer[] markers = [];
    TaskHandle zoomHandle, worldMapLoadedHandle, skipHandle;

    /// <summary>Covers everything in the end.</summary>
    public CanvasGroupController? FullScreenFadeController { get; init; }
    public float FadeDuration { get; set; } = 0.5f;

    public override void LoadData(MenuData? menuData)
    {
        if (menuData is InitData given) (data, fadesToBlack) = (given, given.FadeToBlackOnComplete);
        FullScreenFadeController?.SetAlpha(0);
        FullScreenFadeController?.Deactivate();
        base.LoadData(menuData);
    }

    public override bool OnControllerEvent(string message, object? eventData)
    {
        if (message == MenuEvent_OnPushComplete && data.PlayOnPushComplete) BeginFocusOnLocation(data.FocusLocation);
        return base.OnControllerEvent(message, eventData);
    }

    public TaskHandle BeginFocusOnLocation(Vector3 location) =>
        zoomHandle.IsRunning ? zoomHandle : zoomHandle = Engine.Tasks.Start(FocusAsync(location), under: Object);

    public TaskHandle BeginFocusOnLocation(int questId, int partIndex) => BeginFocusOnLocation(
        MapController?.GetMapLitterForQuest(questId, partIndex)?.Transform.Position
        ?? ReferenceHandle.GetObject(GetQuestPartLocatorName(questId, partIndex))?.Transform.Position
        ?? FindNearestPart(questId, partIndex)?.Location
        ?? throw new InvalidOperationException($"Invalid quest/part: {questId}/{partIndex}"));

    /// <summary>Once it grows dark, a second darkness would only take the map away too soon.</summary>
    public void ButtonSkip()
    {
        if (skipHandle.IsRunning || FullScreenFadeController is { Alpha: > 0 }) return;
        skipHandle = Engine.Tasks.Start(SkipAsync(), under: Object);
    }

    /// <summary>The menu enters when all that it shows is in its place.</summary>
    protected override void OnWorldMapEnvironmentLoaded(bool alreadyLoaded)
    {
        if (!worldMapLoadedHandle.IsRunning) worldMapLoadedHandle = Engine.Tasks.Start(SetUpAsync(alreadyLoaded), under: Object);
    }

    protected override void CleanUpScene(bool keepBrain, bool instant = false, bool deactivateWorldMapGroup = false)
    {
        foreach (var marker in markers)
            if (marker.Exists()) marker.Object.Destroy();
        markers = [];
        base.CleanUpScene(keepBrain, instant, deactivateWorldMapGroup);
    }

    IEnumerator<Wait> SetUpAsync(bool alreadyLoaded)
    {
        var map = WorldMapController.Inst!;
        var hasStart = map.BeginMoveCameraOverLocator(data.StartLocatorName, canDragTarget: false);
        if (QuestData.IsInQuestIdRange(data.NodesToSpawnQuestId))
        {
            var chapter = DataManager<ChapterQuestData>.Get(data.NodesToSpawnQuestId)
                ?? throw new InvalidOperationException($"Invalid quest id {data.NodesToSpawnQuestId}");
            var last = Math.Min(chapter.GetNumParts() - 1, data.NodesToSpawnPartIndex);
            if (!hasStart) map.BeginMoveCameraOverPosition(chapter.Parts![last], canDragTarget: false);
            markers = [.. chapter.Parts!.Take(last + 1)
                .Select((part, index) => map.AddMapLitterTile(chapter.Id, index, part.TileFilebase, part, scaleDelay: 0))];
            foreach (var (from, to) in markers.Zip(markers.Skip(1)))
            {
                map.CreateDisplayLineBetweenLitter(from, to);
                from.PlayDisplayLineEffects();
            }
            yield return Wait.While(() => !Array.TrueForAll(markers, marker => marker.MapLitterObject.Exists()));
        }
        base.OnWorldMapEnvironmentLoaded(alreadyLoaded);
    }

    IEnumerator<Wait> FocusAsync(Vector3 location)
    {
        var map = WorldMapController.Inst!;
        map.BeginMoveCameraOverPosition(location);
        map.SetToRewardsLevel();
        for (var left = LongestWaitForBlend; left > 0 && !map.IsCameraBlending; left -= Engine.Clock.Delta) yield return Wait.NextFrame;
        // The fade covers the end of the flight.
        yield return Wait.While(() =>
            map.CameraBrain is { IsBlending: true } flight
                && !(fadesToBlack && flight.BlendDuration - flight.BlendTime <= FadeDuration + Engine.Clock.Delta));
        if (fadesToBlack && FullScreenFadeController != null) yield return Wait.For(FadeToBlackAsync(FullScreenFadeController));
    }

    IEnumerator<Wait> SkipAsync()
    {
        if (fadesToBlack && FullScreenFadeController != null)
        {
            fadesToBlack = false;
            yield return Wait.For(FadeToBlackAsync(FullScreenFadeController));
        }
        zoomHandle.Kill();
    }

    IEnumerator<Wait> FadeToBlackAsync(CanvasGroupController cover)
    {
        cover.Activate();
        yield return Wait.For(cover.BeginFadeInByRate(FadeDuration));
        CleanUpScene(keepBrain: false, instant: true, deactivateWorldMapGroup: true);
    }

    public sealed class InitData : MenuData
    {
        /// <summary>Shows a place as soon as the menu is there.</summary>
        public InitData(Vector3 focusLocation, bool playOnPushComplete = true, int nodesToSpawnQuestId = 0,
            int nodesToSpawnPartIndex = 0) =>
            (FocusLocation, PlayOnPushComplete, NodesToSpawnQuestId, NodesToSpawnPartIndex) = (focusLocation, playOnPushComplete,
                nodesToSpawnQuestId, nodesToSpawnPartIndex);

        /// <summary>Shows a chapter up to a part, and waits to be told where to look.</summary>
        /// <param name="startLocatorName">Where the map opens.</param>
        public InitData(int nodesToSpawnQuestId, int nodesToSpawnPartIndex, bool fadeToBlackOnComplete = false,
            string startLocatorName = "") =>
            (PlayOnPushComplete, NodesToSpawnQuestId, NodesToSpawnPartIndex, FadeToBlackOnComplete, StartLocatorName) =
                (false, nodesToSpawnQuestId, nodesToSpawnPartIndex, fadeToBlackOnComplete, startLocatorName);

        public Vector3 FocusLocation { get; }
        public bool PlayOnPushComplete { get; }
        public int NodesToSpawnQuestId { get; }
        public int NodesToSpawnPartIndex { get; }
        public bool FadeToBlackOnComplete { get; }
        public string StartLocatorName { get; } = "";
    }
}
