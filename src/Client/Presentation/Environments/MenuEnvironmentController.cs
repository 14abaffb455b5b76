using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Owns the one place that is loaded behind the menus at a time. It survives every change of scene.</summary>
public sealed class MenuEnvironmentController : VyrnBehaviour
{
    TaskHandle sceneLoadHandle;

    public static MenuEnvironmentController? Inst { get; private set; }

    /// <summary>The scene that was active before the place became it.</summary>
    public static string PreviousActiveScene { get; set; } = "";

    /// <summary>The place that is wanted, loaded or not; empty for none.</summary>
    public static string CurrentLoadedSceneName => Inst?.CurrentSceneName ?? "";

    public string CurrentSceneName { get; private set; } = "";
    /// <summary>Begun and not yet loaded.</summary>
    public string? PendingSceneName { get; private set; }
    public bool IsLoadingScene { get; private set; }
    public SceneLoad? SceneLoadOp { get; private set; }

    /// <summary>None also when every scene has been replaced since.</summary>
    Scene? LoadedScene => SceneLoadOp is { IsDone: true, Scene: { IsLoaded: true } scene } ? scene : null;

    /// <summary>Also while one menu, which has taken its place with it, gives way to the next. Behind what was in a chest nobody looks at
    /// the place.</summary>
    public static bool IsPlaceOnItsWay =>
        CurrentLoadedSceneName != "" && ReferenceHandle.Get<Camera>("BaseCamera") is not { Enabled: false }
        || MenuSystem.Get(MenuSystem.LayerType.Primary)?.Transitioning == true;

    public static bool GetIsLoadingScene() => Inst is { IsLoadingScene: true };
    public static bool IsSceneLoaded() => !GetIsLoadingScene();
    public static float SceneLoadedPercent() => Inst is { IsLoadingScene: true } loading ? loading.SceneLoadOp?.Progress ?? 0 : 1;

    public static bool HasPendingLoadScene(out string? sceneName) => !string.IsNullOrEmpty(sceneName = Inst?.PendingSceneName);

    public static void LoadScene(int environmentId, Action<Scene?>? onComplete = null, bool autoFadeInOnLoaded = true) =>
        LoadScene(AddressOf(environmentId), onComplete, autoFadeInOnLoaded, environmentId);

    /// <summary>Some places have a plainer version, for those who want it.</summary>
    internal static string AddressOf(int environmentId)
    {
        var place = AssetAddressUtility.EnvironmentScene(environmentId);
        var plain = place + "_LQ";
        return UserPreferences.Settings.LowQualityScenesEnabled && ClientAssetManager.Inst.DoesAssetExist<Scene>(plain) ? plain : place;
    }

    /// <param name="onComplete">Gets none when the place could not be loaded.</param>
    /// <param name="audioEnvironmentId">-1 leaves the sounds as they are.</param>
    public static void LoadScene(string sceneName, Action<Scene?>? onComplete, bool autoFadeInOnLoaded, int audioEnvironmentId)
    {
        if (!Inst.Exists()) new SceneObject("MenuEnvironmentController") { new MenuEnvironmentController() }.Awaken();
        Inst!.LoadSceneInternal(sceneName, onComplete, autoFadeInOnLoaded, audioEnvironmentId);
    }

    public static void ActivateCurrentLoadedScene() => Inst?.ActivateCurrentLoadedSceneInternal(null);
    public static void UnloadCurrentLoadedScene() => Inst?.UnloadCurrentLoadedSceneInternal();

    // Menus that stand in a place.

    /// <summary>The one that has entered last.</summary>
    static VyrnMenu? visitor;

    /// <summary>Shows the place behind a menu that enters, which is busy until it is there. Talks are held in it too.</summary>
    internal static void EnterWith(VyrnMenu menu, int environmentId)
    {
        visitor = menu;
        SetPlaceOfTalks(environmentId);
        var entry = menu.HoldEntry();
        LoadScene(environmentId);
        MecUtility.DoActionWhenFalse(GetIsLoadingScene, () =>
        {
            using (entry) SetFog(isSimple: true);
        });
    }

    /// <summary>The next menu enters before the last one has gone, and keeps its place.</summary>
    internal static void LeaveWith(VyrnMenu menu)
    {
        if (visitor != menu) return;
        visitor = null;
        SetPlaceOfTalks(-1);
    }

    static void SetPlaceOfTalks(int environmentId)
    {
        if (ConversationManager.Inst is { } talks) talks.CachedEnvironmentId = environmentId;
    }

    /// <summary>Behind a menu nobody misses drifting mist.</summary>
    internal static void SetFog(bool isSimple)
    {
        if (Inst?.LoadedScene is not { } place) return;
        foreach (var root in place.Roots)
            foreach (var fog in root.GetComponentsInChildren<FogQualitySelector>()) fog.ForceLowQuality = isSimple;
    }

    protected override void OnCreated()
    {
        if (!LivesOnAsOnlyOne(Inst)) return;
        Inst = this;
        AddTransientCamera();
    }

    protected override void OnDestroyed()
    {
        if (Inst == this)
        {
            UnloadCurrentLoadedSceneInternal();
            Inst = null;
            OnEnvironmentPreviewLoadedEvent = null;
            OnCurrentLoadedSceneActivatedEvent = null;
        }
        base.OnDestroyed();
    }

    // One place goes before the next one comes; what arrives too late goes at once.

    /// <summary>Counts the places that have been left; what was begun before is too late.</summary>
    int numLeft;

    void LoadSceneInternal(string sceneName, Action<Scene?>? onComplete, bool autoFadeInOnLoaded, int audioEnvironmentId)
    {
        if (sceneName == CurrentSceneName && IsLoadingScene)
        {
            if (onComplete == null) return;
            throw new InvalidOperationException(
                $"{sceneName} is already loading! onComplete will not get called. Try using "
                    + "RegisterOnCurrentLoadedSceneActivatedEvent instead.");
        }
        if (sceneName == CurrentSceneName && LoadedScene != null)
        {
            ActivateCurrentLoadedSceneInternal(onComplete);
            return;
        }
        UnloadCurrentLoadedSceneInternal();
        if (sceneName == "") return;
        CurrentSceneName = sceneName;
        PendingSceneName = sceneName;
        IsLoadingScene = true;
        sceneLoadHandle = Engine.Tasks.StartSingle(
            LoadSceneInternalAsync(sceneName, onComplete, autoFadeInOnLoaded, audioEnvironmentId, numLeft),
            sceneLoadHandle, SingleRule.Wait,
            under: Object);
    }

    IEnumerator<Wait> LoadSceneInternalAsync(
        string sceneName, Action<Scene?>? onComplete, bool autoFadeInOnLoaded, int audioEnvironmentId, int begun)
    {
        var size = -1L;
        ClientAssetManager.Inst.BeginGetDownloadSize(sceneName, answer => size = answer);
        yield return Wait.While(() => size < 0);
        if (size > 0)
        {
            FadeOut_3dOnly(-1);
            var isThere = false;
            ClientAssetManager.Inst.DownloadDependenciesAsync(sceneName, () => isThere = true);
            yield return Wait.Until(() => isThere);
        }
        if (begun != numLeft)
        {
            OnSceneLoaded(begun, null);
            onComplete?.Invoke(null);
            yield break;
        }
        SceneLoadOp = ClientAssetManager.Inst.BeginLoadScene(sceneName, scene =>
        {
            Fade3dOnlyTransition_Out?.InstantSkip();
            if (audioEnvironmentId != -1) AudioManager.SetAudioEnvironment(audioEnvironmentId);
            if (autoFadeInOnLoaded) FadeIn_3dOnly();
            OnSceneLoaded(begun, scene);
            onComplete?.Invoke(scene);
        }, SceneLoadMode.Add);
    }

    void OnSceneLoaded(int begun, Scene? scene)
    {
        if (begun != numLeft)
        {
            // Another place is on its way, or none is wanted any more.
            IsLoadingScene = CurrentSceneName != "";
            Debug.Log($"OnSceneLoaded failed - CurrentSceneName: {CurrentSceneName}");
            if (scene != null) ClientAssetManager.Inst.BeginUnloadSceneInstance(scene);
            return;
        }
        IsLoadingScene = false;
        if (scene == null)
        {
            OnCurrentLoadedSceneActivatedEvent?.Invoke(null);
            return;
        }
        PendingSceneName = null;
        Debug.Log($"OnSceneLoaded success - CurrentSceneName: {CurrentSceneName}");
        ActivateCurrentLoadedSceneInternal(null);
    }

    void ActivateCurrentLoadedSceneInternal(Action<Scene?>? onComplete)
    {
        if (CurrentSceneName == "" || IsLoadingScene) return;
        if (LoadedScene is not { } scene)
        {
            LoadAgain(CurrentSceneName, onComplete);
            return;
        }
        PreviousActiveScene = Engine.Scenes.Active.Name;
        Engine.Scenes.Active = scene;
        OnCurrentLoadedSceneActivatedEvent?.Invoke(scene.Name);
        onComplete?.Invoke(scene);
    }

    void LoadAgain(string sceneName, Action<Scene?>? onComplete)
    {
        var begun = numLeft;
        PendingSceneName = sceneName;
        IsLoadingScene = true;
        SceneLoadOp = ClientAssetManager.Inst.BeginLoadScene(sceneName, scene =>
        {
            OnSceneLoaded(begun, scene);
            onComplete?.Invoke(scene);
        }, SceneLoadMode.Add);
    }

    void UnloadCurrentLoadedSceneInternal()
    {
        Debug.Log($"UnloadCurrentLoadedScene - Inst.CurrentSceneName: {CurrentSceneName}");
        CurrentSceneName = "";
        numLeft++;
        if (SceneLoadOp is { } load) ClientAssetManager.Inst.BeginUnloadScene(load);
        SceneLoadOp = null;
        SetOutputCameraEnabled(false);
    }

    // Who waits for a place, and how it comes into view.

    const float TransientCameraSeconds = 3;

    static Action? OnEnvironmentPreviewLoadedEvent;
    static Action<string?>? OnCurrentLoadedSceneActivatedEvent;

    TaskHandle fade3DHandle, disableHandle;

    public SceneObject? EnvironmentPreview { get; private set; }
    public CameraBlender? EnvironmentCamera { get; private set; }
    public VirtualCamera? TransientCamera { get; private set; }

    // They live in the main scene and change with it.
    static MenuTransition? Fade3dOnlyTransition_Out => ReferenceHandle.Get<MenuTransition>("Fade3dOnly_Out");
    static MenuTransition? Fade3dOnlyTransition_In => ReferenceHandle.Get<MenuTransition>("Fade3dOnly_In");

    /// <summary>Called at once when there is one already.</summary>
    public static void RegisterOnEnvironmentPreviewLoadedEvent(Action callback)
    {
        OnEnvironmentPreviewLoadedEvent -= callback;
        OnEnvironmentPreviewLoadedEvent += callback;
        if (Inst?.EnvironmentPreview != null) callback();
    }

    public static void UnregisterOnEnvironmentPreviewLoadedEvent(Action callback) => OnEnvironmentPreviewLoadedEvent -= callback;

    /// <param name="callback">Gets the name of the place, or none when it could not be loaded. Called at once when there is one.</param>
    public static void RegisterOnCurrentLoadedSceneActivatedEvent(Action<string?> callback)
    {
        OnCurrentLoadedSceneActivatedEvent -= callback;
        OnCurrentLoadedSceneActivatedEvent += callback;
        if (Inst is { CurrentSceneName: not "", LoadedScene: { } scene }) callback(scene.Name);
    }

    public static void UnregisterOnCurrentLoadedSceneActivatedEvent(Action<string?> callback) =>
        OnCurrentLoadedSceneActivatedEvent -= callback;

    /// <summary>Puts the usual view of menus where the camera is.</summary>
    public static void TransferCameraLocation(VirtualCamera? virtualCamera)
    {
        if (Inst == null || !virtualCamera.Exists()) return;
        if (ReferenceHandle.Get(ClientConstants.VirtualCamera_DefaultMenu) is not { } view) return;
        view.Transform.Position = virtualCamera.Transform.Position;
        view.Transform.Rotation = virtualCamera.Transform.Rotation;
    }

    public static void SetOutputCameraEnabled(bool flag)
    {
        if (Inst?.EnvironmentCamera?.OutputCamera is { } camera) camera.Enabled = flag;
    }

    /// <summary>From where the world is seen now.</summary>
    public static void BeginCameraTransition()
    {
        if (GameManager.BaseCamera is { OutputCamera: { } camera } view)
            BeginCameraTransition(view.Transform.Rotation, view.Transform.Position, camera.FieldOfView);
    }

    public static void BeginCameraTransition(Quaternion orientation, Vector3 position, float fov) =>
        Inst?.PoseTransientCamera(orientation, position, fov);

    public static void EndCameraTransition()
    {
        if (Inst?.TransientCamera is not { } camera) return;
        camera.Enabled = false;
        Inst.disableHandle.Kill();
    }

    public static void FadeIn_3dOnly() => Fade3dOnlyTransition_In?.BeginTransition();

    /// <param name="safeguardTimeout">After so many seconds the view comes back even when nobody fades it in.</param>
    public static void FadeOut_3dOnly(float safeguardTimeout)
    {
        Fade3dOnlyTransition_Out?.BeginTransition();
        if (safeguardTimeout <= 0 || Inst == null) return;
        Inst.fade3DHandle.Kill();
        Inst.fade3DHandle = MecUtility.DoActionAfterDelay(Inst, safeguardTimeout, FadeIn_3dOnly);
    }

    public void OnEnvironmentPreviewLoaded(Template template)
    {
        EnvironmentPreview = template.Instantiate(Transform);
        EnvironmentCamera = EnvironmentPreview.GetComponentInChildren<CameraBlender>();
        OnEnvironmentPreviewLoadedEvent?.Invoke();
    }

    void AddTransientCamera()
    {
        TransientCamera = new VirtualCamera { Enabled = false };
        new SceneObject("TransientCamera") { TransientCamera }.Transform.SetParent(Transform, keepWorldPlacement: false);
    }

    void PoseTransientCamera(Quaternion orientation, Vector3 position, float fov)
    {
        if (TransientCamera is not { } camera) return;
        camera.Lens = camera.Lens with { FieldOfView = fov };
        camera.Transform.Position = position;
        camera.Transform.Rotation = orientation;
        disableHandle.Kill();
        disableHandle = MecUtility.DoActionAfterDelay(this, TransientCameraSeconds, () => camera.Enabled = false);
    }
}
