namespace Ostrevan.Client;

// One place goes before the next one comes; what arrives too late goes at once.
public sealed partial class MenuEnvironmentController
{
    /// <summary>Counts the places that have been left; what was begun before is too late.</summary>
    int numLeft;

    void LoadSceneInternal(string sceneName, Action<Scene?>? onComplete, bool autoFadeInOnLoaded, int audioEnvironmentId)
    {
        if (sceneName == CurrentSceneName && IsLoadingScene)
        {
            if (onComplete == null) return;
            throw new InvalidOperationException(
                $"{sceneName} is already loading! onComplete will not get called. Try using RegisterOnCurrentLoadedSceneActivatedEvent instead.");
        }
        if (sceneName == CurrentSceneName && LoadedScene != null)
        {
            ActivateCurrentLoadedSceneInternal(onComplete);
            return;
        }
        UnloadCurrentLoadedSceneInternal();
        if (sceneName == "") return;
        (CurrentSceneName, PendingSceneName, IsLoadingScene) = (sceneName, sceneName, true);
        sceneLoadHandle = Engine.Tasks.StartSingle(
            LoadSceneInternalAsync(sceneName, onComplete, autoFadeInOnLoaded, audioEnvironmentId, numLeft), sceneLoadHandle, SingleRule.Wait,
            under: Object);
    }

    IEnumerator<Wait> LoadSceneInternalAsync(
        string sceneName, Action<Scene?>? onComplete, bool autoFadeInOnLoaded, int audioEnvironmentId, int begun)
    {
        var size = -1L;
        ClientAssetManager.Inst.BeginGetDownloadSize(sceneName, answer => size = answer);
        while (size < 0) yield return Wait.NextFrame;
        if (size > 0)
        {
            FadeOut_3dOnly(-1);
            var isThere = false;
            ClientAssetManager.Inst.DownloadDependenciesAsync(sceneName, () => isThere = true);
            while (!isThere) yield return Wait.NextFrame;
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
        (PendingSceneName, IsLoadingScene) = (sceneName, true);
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
}
