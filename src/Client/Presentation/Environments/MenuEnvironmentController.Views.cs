using System.Numerics;

namespace Ostrevan.Client;

// Who waits for a place, and how it comes into view.
public sealed partial class MenuEnvironmentController
{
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

    public static void UnregisterOnCurrentLoadedSceneActivatedEvent(Action<string?> callback) => OnCurrentLoadedSceneActivatedEvent -= callback;

    /// <summary>Puts the usual view of menus where the camera is.</summary>
    public static void TransferCameraLocation(VirtualCamera? virtualCamera)
    {
        if (Inst == null || !virtualCamera.Exists() || ReferenceHandle.Get("CM_Menu_Default") is not { } view) return;
        (view.Transform.Position, view.Transform.Rotation) = (virtualCamera.Transform.Position, virtualCamera.Transform.Rotation);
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
        (camera.Transform.Position, camera.Transform.Rotation) = (position, orientation);
        disableHandle.Kill();
        disableHandle = MecUtility.DoActionAfterDelay(this, TransientCameraSeconds, () => camera.Enabled = false);
    }
}
