namespace Ostrevan.Client;

/// <summary>The map of the world on one page of a menu: it comes when the page is switched on, and goes with it.</summary>
public sealed class WorldMapView : VyrnBehaviour
{
    TaskHandle uncovering;

    public required InputHandlerMap MapInputReceiver { get; init; }
    /// <summary>Covers the page until the map is there.</summary>
    public required CanvasGroupController LoadingFader { get; init; }
    /// <summary>How much of the map lies under the page's own parts.</summary>
    public Func<(float Above, float Below, float Aside)> FindCovered { get; set; } = () => default;

    /// <summary>The map is there, and empty.</summary>
    public event Action? Opened;
    public event Action? Closing;

    protected override void OnEnabled()
    {
        LoadingFader.SetAlpha(1);
        WorldMapController.RegisterOnWorldMapLoadedEvent(OnWorldMapLoaded);
        WorldMapController.LoadWorldMap();
    }

    protected override void OnDisabled()
    {
        uncovering.Kill();
        Closing?.Invoke();
        WorldMapController.UnregisterOnWorldMapLoadedEvent(OnWorldMapLoaded);
        WorldMapController.CleanUpWorldMap(keepBrain: false, instant: true);
        // The menu that comes next may have found it loaded.
        if (WorldMapController.IsWanted) WorldMapController.LoadWorldMap();
    }

    void OnWorldMapLoaded(bool alreadyLoaded)
    {
        var world = WorldMapController.Inst!;
        world.InputSettings.FindCovered = FindCovered;
        world.SetActiveMapInputReceiver(MapInputReceiver);
        world.SetCanDragCamera(true);
        uncovering = MecUtility.DoActionAfterDelay(
            this, alreadyLoaded ? 0 : WorldMapController.BaseCameraDelay, () => LoadingFader.BeginFadeOutByRate(0.2f));
        Opened?.Invoke();
    }
}
