using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Owns the map of the world: a scene that comes when a menu wants to show it and goes when none does any more, its views, and
/// what stands on it.</summary>
public sealed partial class WorldMapController : VyrnBehaviour
{
    const float UnloadDelay = 1;
    /// <summary>For so long the place behind the menus still hides a map that has just come.</summary>
    internal const float BaseCameraDelay = 0.5f;
    const int CitadelEnvironment = 6;

    TaskHandle loadHandle, waitToUnloadHandle, baseCameraDisableHandle;

    public enum WorldMapCameras { None = -1, Primary, Secondary, Third, Story, Rewards, Hunt, Adventure, Count }

    /// <summary>Tells whether the map was there already.</summary>
    static event Action<bool>? OnWorldMapLoaded;

    public static WorldMapController? Inst { get; private set; }

    /// <summary>In whose name this controller's own template is held.</summary>
    static IAssetRequestor? PrefabRequestor => StructureController.Inst;

    public required MapInputSettings InputSettings { get; init; }
    /// <summary>What moves the view now.</summary>
    public InputHandlerMap? MapInputReceiver { get; private set; }
    public CameraBlender? CameraBrain { get; private set; }
    public VirtualCameraPriority?[] MapCameras { get; } = new VirtualCameraPriority?[(int)WorldMapCameras.Count];
    public VirtualCameraPriority? PrimaryCamera { get; private set; }
    public VirtualCameraPriority? SecondaryCamera { get; private set; }
    public VirtualCameraPriority? ThirdCamera { get; private set; }
    public VirtualCameraPriority? RewardsCamera { get; private set; }
    public VirtualCameraPriority? HuntsCamera { get; private set; }
    public VirtualCameraPriority? AdventureCamera { get; private set; }
    public VirtualCameraPriority? SeasonAdventureCamera { get; private set; }
    public Scene? EnvironmentScene { get; private set; }
    public bool LoadedEnvironment { get; private set; }
    public Template? PrefabAsset { get; private set; }

    public bool IsLoadingEnvironment => loadHandle.IsRunning;
    public bool IsWaitingToUnload => waitToUnloadHandle.IsRunning;
    /// <summary>It has just come, and the place behind the menus still hides it.</summary>
    public bool IsHidden => baseCameraDisableHandle.IsRunning;
    public bool IsCameraBlending => CameraBrain is { IsBlending: true };

    /// <summary>Whether a menu is switched on that shows the map.</summary>
    public static bool IsWanted =>
        OnWorldMapLoaded?.GetInvocationList().Any(listener => listener.Target is WorldMapMenu or WorldMapView) == true;

    public static bool IsShown => IsWanted && Inst is { LoadedEnvironment: true };

    /// <summary>Who has registered hears when the map is there.</summary>
    public static void LoadWorldMap()
    {
        if (Inst.Exists()) Inst.loadHandle = Engine.Tasks.StartSingle(
            Inst.LoadEnvironmentAsync(), Inst.loadHandle, SingleRule.Keep, under: Inst.Object);
        else if (PrefabRequestor is { } requestor) BeginLoadController(requestor);
    }

    /// <summary>Called at once when the map is there.</summary>
    public static void RegisterOnWorldMapLoadedEvent(Action<bool> callback)
    {
        OnWorldMapLoaded -= callback;
        OnWorldMapLoaded += callback;
        if (Inst is not { IsLoadingEnvironment: false, LoadedEnvironment: true }) return;
        AudioManager.SetGameState("WorldMap");
        callback(true);
    }

    /// <summary>The map's music goes on for as long as a menu shows the map.</summary>
    public static void UnregisterOnWorldMapLoadedEvent(Action<bool> callback)
    {
        OnWorldMapLoaded -= callback;
        if (!IsWanted) AudioManager.SetGameState("MainMenu");
    }

    /// <param name="instant">Without it the map stays for a moment, in case that the next menu shows it too.</param>
    public static void CleanUpWorldMap(bool keepBrain, bool instant = false)
    {
        if (!Inst.Exists()) return;
        if (!instant) Inst.DelayedCleanUp(keepBrain);
        else
        {
            Inst.CleanUpScene(keepBrain);
            Inst.waitToUnloadHandle.Kill();
        }
        SetCameraEnabled("BaseCamera", true);
    }

    public static void UnloadMapAndMenuEnvironmentForBattle() => CleanUpWorldMap(keepBrain: false, instant: true);

    public static string GetQuestLocatorName(int questId) => $"Quest {questId - QuestData.BASE_QUEST_ID} (QID - {questId})";
    public static string GetQuestPartLocatorName(int questId, int partIndex) => $"Part {partIndex + 1:00} - Quest {questId}";
    public static int GetQuestPartLocatorHash(int questId, int partIndex) => GetLocatorHash(GetQuestPartLocatorName(questId, partIndex));

    /// <summary>Only good for as long as the game runs.</summary>
    public static int GetLocatorHash(string locatorName) => locatorName.GetHashCode(StringComparison.Ordinal);

    /// <param name="keepBrain">The view stays known in any case.</param>
    public void CleanUpScene(bool keepBrain)
    {
        // It belongs to the menu that goes.
        InputSettings.FindCovered = static () => default;
        PrimaryCamera = null;
        SecondaryCamera = null;
        ThirdCamera = null;
        RewardsCamera = null;
        HuntsCamera = null;
        AdventureCamera = null;
        SeasonAdventureCamera = null;
        SetCameraEnabled("WorldMapCamera", false);
        if (EnvironmentScene is { IsLoaded: true } scene) ClientAssetManager.Inst.BeginUnloadSceneInstance(scene);
        EnvironmentScene = null;
        LoadedEnvironment = false;
        litter.Clear();
        baseCameraDisableHandle.Kill();
    }

    public void DelayedCleanUp(bool keepBrain, float waitTime = UnloadDelay)
    {
        baseCameraDisableHandle.Kill();
        waitToUnloadHandle.Kill();
        waitToUnloadHandle = MecUtility.DoActionAfterDelay(this, waitTime, () => CleanUpScene(keepBrain));
    }

    protected override void OnCreated()
    {
        if (Inst.Exists())
        {
            Object.Destroy(this);
            return;
        }
        Inst = this;
        StructureController.Restarting += UnloadMapAndMenuEnvironmentForBattle;
        DontDestroyOnLoad();
    }

    protected override void OnDestroyed()
    {
        if (Inst == this)
        {
            CleanUpScene(keepBrain: false);
            Inst = null;
            StructureController.Restarting -= UnloadMapAndMenuEnvironmentForBattle;
            if (PrefabRequestor is { } requestor) ClientAssetManager.ReleaseAsset(PrefabAsset, requestor);
        }
        baseCameraDisableHandle.Kill();
        base.OnDestroyed();
    }

    static void BeginLoadController(IAssetRequestor requestor) =>
        ClientAssetManager.Inst.BeginLoadPrefab(AssetAddressConstants.WorldMapController, template =>
        {
            // Several may have asked meanwhile.
            if (template == null) return;
            if (!Inst.Exists()) template.Instantiate().GetComponent<WorldMapController>()!.PrefabAsset = template;
            LoadWorldMap();
        }, requestor);

    static void SetCameraEnabled(string handle, bool value)
    {
        if (ReferenceHandle.Get<Camera>(handle) is { } camera) camera.Enabled = value;
    }

    // How the map comes.

    IEnumerator<Wait> LoadEnvironmentAsync()
    {
        waitToUnloadHandle.Kill();
        if (LoadedEnvironment) yield break;
        // A menu that goes meanwhile takes the map along, while another may still wait for it.
        do yield return Wait.For(SetUpAsync());
        while (!LoadedEnvironment && OnWorldMapLoaded != null);
        if (!LoadedEnvironment || OnWorldMapLoaded == null) yield break;
        AudioManager.SetGameState("WorldMap");
        OnWorldMapLoaded(false);
    }

    IEnumerator<Wait> SetUpAsync()
    {
        CleanUpScene(keepBrain: true);
        if (mapLitterPrefab == null) ClientAssetManager.Inst.BeginLoadPrefab(
            AssetAddressConstants.MapLitterContainer, template => mapLitterPrefab = template, this);
        while (EnvironmentScene == null || mapLitterPrefab == null)
        {
            // When it does not come, the player hears of it, and it is asked for again.
            if (EnvironmentScene == null) yield return Wait.For(LoadSceneAsync());
            else yield return Wait.NextFrame;
            if (OnWorldMapLoaded != null) continue;
            CleanUpScene(keepBrain: true);
            yield break;
        }
        LoadedEnvironment = true;
        yield return Wait.NextFrame;
        if (!LoadedEnvironment) yield break;
        FindCameras();
        markerParent = new SceneObject("Scene Map Litter Parent").Transform;
        EnvironmentScene.Add(markerParent.Object);
        yield return Wait.For(OpenOnPrimaryCameraAsync());
        if (MenuEnvironmentController.HasPendingLoadScene(out var pending)
            && pending == MenuEnvironmentController.AddressOf(CitadelEnvironment))
            yield return Wait.While(() => MenuEnvironmentController.HasPendingLoadScene(out _));
        if (!LoadedEnvironment) yield break;
        baseCameraDisableHandle.Kill();
        baseCameraDisableHandle = MecUtility.DoActionAfterDelay(this, BaseCameraDelay, () => SetCameraEnabled("BaseCamera", false));
        yield return Wait.NextFrame;
    }

    IEnumerator<Wait> LoadSceneAsync()
    {
        var isOver = false;
        ClientAssetManager.Inst.BeginLoadScene(
            AssetAddressConstants.EnvironmentScene_WorldMap, scene => (EnvironmentScene, isOver) = (scene, true), SceneLoadMode.Add);
        yield return Wait.Until(() => isOver);
    }

    void FindCameras()
    {
        CameraBrain = ReferenceHandle.Get<CameraBlender>("WorldMapCamera");
        SetCameraEnabled("WorldMapCamera", true);
        (PrimaryCamera, SecondaryCamera, ThirdCamera) = (Find("Primary"), Find("Secondary"), Find("Third"));
        (RewardsCamera, HuntsCamera, AdventureCamera, SeasonAdventureCamera) = (Find("Rewards"), Find("Hunts"), Find("Adventure"),
            Find("SeasonAdventure"));
        for (var camera = WorldMapCameras.Primary; camera < WorldMapCameras.Count; camera++)
            MapCameras[(int)camera] = Find(camera.ToString());
        InputSettings.SetCamera(CameraBrain?.GetComponent<Camera>());
        InputSettings.SetActiveCamera(PrimaryCamera?.VirtualCamera);
        InputSettings.SetActiveTarget(ReferenceHandle.GetObject("WorldMapCameraTarget")?.Transform);
        foreach (var level in (VirtualCameraPriority?[])[.. MapCameras, HuntsCamera, SeasonAdventureCamera])
            if (level?.GetComponent<MapCameraConfiner>() is { } confiner) confiner.MapSettings = InputSettings;

        static VirtualCameraPriority? Find(string level) => ReferenceHandle.Get<VirtualCameraPriority>("WorldMap" + level);
    }

    /// <summary>Without a glide from elsewhere.</summary>
    IEnumerator<Wait> OpenOnPrimaryCameraAsync()
    {
        if (PrimaryCamera is not { } primary || CameraBrain is not { } brain) yield break;
        primary.Object.SetActive(false);
        MenuEnvironmentController.EndCameraTransition();
        brain.Enabled = false;
        brain.Transform.Position = primary.Transform.Position;
        brain.Transform.Rotation = primary.Transform.Rotation;
        yield return Wait.NextFrame;
        if (!primary.Exists()) yield break;
        primary.Object.SetActive(true);
        brain.Enabled = true;
    }

    // What is seen of it.

    /// <summary>Glides to a view, which the player moves from then on.</summary>
    public void SetToLevel(VirtualCameraPriority? camera)
    {
        if (!camera.Exists()) return;
        camera.SetAsHighestPriority(CameraBrain);
        InputSettings.SetActiveCamera(camera.VirtualCamera);
    }

    public void SetToCamera(WorldMapCameras camera) => SetToLevel(MapCameras[(int)camera]);
    public void SetToPrimaryLevel() => SetToLevel(PrimaryCamera);
    public void SetToSecondaryLevel() => SetToLevel(SecondaryCamera);
    public void SetToThirdLevel() => SetToLevel(ThirdCamera);
    public void SetToRewardsLevel() => SetToLevel(RewardsCamera);
    public void SetToHuntsLevel() => SetToLevel(HuntsCamera);
    public void SetToAdventureLevel() => SetToLevel(AdventureCamera);
    public void SetToSeasonAdventureLevel() => SetToLevel(SeasonAdventureCamera);

    public void SetActiveMapInputReceiver(InputHandlerMap? inputReceiver)
    {
        MapInputReceiver = inputReceiver;
        inputReceiver?.SetInputSettings(InputSettings);
    }

    public void SetCanDragCamera(bool canDragTarget) => InputSettings.CanDragTarget = canDragTarget;

    /// <param name="canDragTarget">Whether the player may move the view afterwards.</param>
    /// <param name="setAnchorPosition">The player then gets no further than a little away from there.</param>
    public void BeginMoveCameraOverPosition(
        Vector3 location, bool canDragTarget = true, bool setAnchorPosition = true, bool instant = false)
    {
        if (MapInputReceiver.Exists()) MapInputReceiver.SetTargetPosition(location, canDragTarget, setAnchorPosition, instant);
        else if (InputSettings.ActiveTarget is { } target && target.Exists()) target.Position = location;
    }

    public void BeginMoveCameraOverPosition(IMapData mapData, bool canDragTarget = true, bool setAnchorPosition = true) =>
        BeginMoveCameraOverPosition(mapData.Location, canDragTarget, setAnchorPosition);

    /// <summary>False when there is no such place.</summary>
    public bool BeginMoveCameraOverLocator(string locatorName, bool canDragTarget = true, bool setAnchorPosition = true)
    {
        if (ReferenceHandle.GetObject(locatorName) is not { } locator) return false;
        BeginMoveCameraOverPosition(locator.Transform.Position, canDragTarget, setAnchorPosition);
        return true;
    }

    public void BeginMoveCameraOverLocator(int questId, int partIndex, bool canDragTarget = true, bool setAnchorPosition = true)
    {
        if (BeginMoveCameraOverLocator(GetQuestPartLocatorName(questId, partIndex), canDragTarget, setAnchorPosition)) return;
        BeginMoveCameraOverPosition(
            FindNearestPart(questId, partIndex) ?? throw new InvalidOperationException($"Invalid questId/PartIndex: {questId}/{partIndex}"),
            canDragTarget, setAnchorPosition);
    }

    /// <summary>An index beyond the last part stands for that one.</summary>
    internal static ChapterPartQuestData? FindNearestPart(int questId, int partIndex) =>
        DataManager<ChapterQuestData>.Get(questId)?.Parts is { Length: > 0 } parts
            ? parts[Math.Clamp(partIndex, 0, parts.Length - 1)] : null;

    public static TaskHandle SkipActiveCameraTransition() =>
        CameraBlendUtility.SkipActiveCameraTransition(GameManager.BaseCamera);
}
