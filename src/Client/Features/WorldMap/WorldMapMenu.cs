using System.Numerics;

namespace Ostrevan.Client;

/// <summary>A menu over the map of the world. The map comes when the menu is switched on and goes when it is switched off, with all that
/// the menu has put there.</summary>
public class WorldMapMenu : VyrnMenu
{
    const float FadeRate = 0.2f;

    Hold? awaitedMap;
    TaskHandle placing;

    /// <summary>What shows the map.</summary>
    public SceneObject? EnvironmentRenderGroup { get; set; }
    public InputHandlerMap? MapInputReceiver { get; set; }
    /// <summary>Covers the menu until the map is there.</summary>
    public CanvasGroupController? LoadingFader { get; set; }

    /// <summary>Everything that this menu has put on the map, in order.</summary>
    public List<MapLitterContainer> LitterList { get; } = [];

    /// <summary>How much of the map lies under the menu's own parts.</summary>
    protected virtual float CoveredBelow => 0;
    /// <inheritdoc cref="CoveredBelow"/>
    protected virtual float CoveredAbove => 0;
    /// <summary>The same at its right.</summary>
    protected virtual float CoveredAside => 0;

    public WorldMapController? MapController => field = field.IfExists() ?? WorldMapController.Inst.IfExists();

    protected override void OnEnabled()
    {
        awaitedMap = HoldEntry();
        LoadingFader?.SetAlpha(1);
        WorldMapController.RegisterOnWorldMapLoadedEvent(OnWorldMapEnvironmentLoaded);
        WorldMapController.LoadWorldMap();
    }

    protected override void OnDisabled()
    {
        awaitedMap?.Dispose();
        placing.Kill();
        ClearMapLitter();
        WorldMapController.UnregisterOnWorldMapLoadedEvent(OnWorldMapEnvironmentLoaded);
        CleanUpScene(keepBrain: false, instant: true);
        // The menu that comes next may have found it loaded.
        if (WorldMapController.IsWanted) WorldMapController.LoadWorldMap();
    }

    protected override void OnDestroyed()
    {
        WorldMapController.UnregisterOnWorldMapLoadedEvent(OnWorldMapEnvironmentLoaded);
        base.OnDestroyed();
    }

    protected virtual void OnWorldMapEnvironmentLoaded(bool alreadyLoaded)
    {
        WorldMapController.Inst!.InputSettings.FindCovered = () => (CoveredAbove, CoveredBelow, CoveredAside);
        if (MapInputReceiver.Exists())
        {
            MapInputReceiver.Object.SetActive(true);
            WorldMapController.Inst!.SetActiveMapInputReceiver(MapInputReceiver);
        }
        if (!IsEarly()) Uncover(alreadyLoaded);
        else MecUtility.DoActionWhenFalse(this, IsEarly, () => Uncover(alreadyLoaded));
        using (awaitedMap) WorldMapEnvironmentLoaded();

        // The menu shows itself when it has entered, and then the map and no other place.
        bool IsEarly() => Owner is { Transitioning: true } || MapController is { IsHidden: true };
    }

    void Uncover(bool atOnce)
    {
        if (atOnce) LoadingFader?.SetAlpha(0);
        else LoadingFader?.BeginFadeOutByRate(FadeRate);
    }

    /// <summary>The map is there, and empty.</summary>
    protected virtual void WorldMapEnvironmentLoaded()
    {
    }

    protected virtual void CleanUpScene(bool keepBrain, bool instant = false, bool deactivateWorldMapGroup = false)
    {
        if (deactivateWorldMapGroup) EnvironmentRenderGroup?.SetActive(false);
        WorldMapController.CleanUpWorldMap(keepBrain, instant);
    }

    /// <summary>A button of the panel beside a marker was pressed.</summary>
    public virtual void DoSelectedNodeAction(object? callbackObject, bool secondaryAction)
    {
    }

    /// <summary>Puts things on the map once it is there, unless the menu goes before: the next map may be another menu's.</summary>
    protected void BeginPlaceLitter(IEnumerator<Wait> place)
    {
        placing.Kill();
        placing = Engine.Tasks.Start(place, under: Object);
    }

    public MapLitterContainer AddMapLitter(
        int questId, int partIndex, string? tileFileBase, IMapData? mapData = null, float scaleDelay = -1) =>
        Add(WorldMapController.Inst!.AddMapLitterTile(questId, partIndex, tileFileBase, mapData, scaleDelay));

    public MapLitterContainer AddMapLitter(Vector3 position, string? filebase, int litterHashCode, float scaleDelay = -1)
    {
        var map = WorldMapController.Inst!;
        return Add(map.AddMapLitterTile(position with { Y = map.CalculateMapTileHeight(position) }, filebase, litterHashCode, scaleDelay));
    }

    public MapLitterContainer? FindMapLitter(int litterId) => LitterList.Find(litter => litter.LocatorId == litterId);

    public virtual void ClearMapLitter()
    {
        if (MapController is { } map)
        {
            map.ClearCharacterPin();
            foreach (var litter in LitterList) map.ClearMapLitter(litter);
        }
        LitterList.Clear();
    }

    MapLitterContainer Add(MapLitterContainer litter)
    {
        LitterList.Add(litter);
        return litter;
    }
}
