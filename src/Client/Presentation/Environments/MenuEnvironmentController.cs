namespace Ostrevan.Client;

/// <summary>Owns the one place that is loaded behind the menus at a time. It survives every change of scene.</summary>
public sealed partial class MenuEnvironmentController : VyrnBehaviour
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

    public static bool GetIsLoadingScene() => Inst is { IsLoadingScene: true };
    public static bool IsSceneLoaded() => !GetIsLoadingScene();
    public static float SceneLoadedPercent() => Inst is { IsLoadingScene: true } loading ? loading.SceneLoadOp?.Progress ?? 0 : 1;

    public static bool HasPendingLoadScene(out string? sceneName) => !string.IsNullOrEmpty(sceneName = Inst?.PendingSceneName);

    public static void LoadScene(int environmentId, Action<Scene?>? onComplete = null, bool autoFadeInOnLoaded = true) =>
        LoadScene(AssetAddressUtility.EnvironmentScene(environmentId), onComplete, autoFadeInOnLoaded, environmentId);

    /// <param name="onComplete">Gets none when the place could not be loaded.</param>
    /// <param name="audioEnvironmentId">-1 leaves the sounds as they are.</param>
    public static void LoadScene(string sceneName, Action<Scene?>? onComplete, bool autoFadeInOnLoaded, int audioEnvironmentId)
    {
        if (!Inst.Exists()) new SceneObject("MenuEnvironmentController") { new MenuEnvironmentController() }.Awaken();
        Inst!.LoadSceneInternal(sceneName, onComplete, autoFadeInOnLoaded, audioEnvironmentId);
    }

    public static void ActivateCurrentLoadedScene() => Inst?.ActivateCurrentLoadedSceneInternal(null);
    public static void UnloadCurrentLoadedScene() => Inst?.UnloadCurrentLoadedSceneInternal();

    /// <summary>Shows the place behind a menu that enters, which is busy until it is there.</summary>
    internal static void EnterWith(VyrnMenu menu, int environmentId)
    {
        menu.EnterBusyRef++;
        LoadScene(environmentId);
        MecUtility.DoActionWhenFalse(GetIsLoadingScene, menu.RemoveEnterBusyRef);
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
            (OnEnvironmentPreviewLoadedEvent, OnCurrentLoadedSceneActivatedEvent) = (null, null);
        }
        base.OnDestroyed();
    }
}
