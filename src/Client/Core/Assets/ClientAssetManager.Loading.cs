namespace Ostrevan.Client;

// Loading from the catalogue.
public sealed partial class ClientAssetManager
{
    /// <summary>Assets arrive on a later frame, in the order in which they were asked for.</summary>
    /// <param name="onComplete">Gets null when there is no such asset, after the player has closed the error message. It is
    /// not called when the requestor has gone by then.</param>
    public void BeginLoadAsset<T>(string key, Action<T?> onComplete, IAssetRequestor requestor) where T : EngineObject
    {
        ArgumentNullException.ThrowIfNull(onComplete);
        BeginLoadAsset(key, new AssetReceiver<T>(requestor, (_, asset) => onComplete(asset)));
    }

    /// <summary>The same for whoever loads one asset after the other.</summary>
    public void BeginLoadAsset<T>(string key, AssetReceiver<T> receiver) where T : EngineObject
    {
        if (TryGetStoredName(key, out var storedName)) BeginLoadListedAsset(key, storedName, receiver);
        else if (Initialised) engine.Assets.Await(key, receiver.Take);
        else engine.Tasks.Start(LoadWhenInitialisedAsync(key, receiver));
    }

    /// <param name="onAssetLoaded">For each asset as it arrives.</param>
    /// <param name="onComplete">Gets all that exist, in the order of the keys.</param>
    public void BeginLoadAssets<T>(IEnumerable<string> keys, Action<T>? onAssetLoaded, IAssetRequestor requestor,
        Action<IReadOnlyList<T>>? onComplete = null) where T : EngineObject
    {
        var loaded = new List<T>();
        var missing = 0;
        string[] wanted = [.. keys];
        if (wanted.Length == 0) onComplete?.Invoke(loaded);
        foreach (var key in wanted)
            BeginLoadAsset<T>(key, asset =>
            {
                if (asset == null) missing++;
                else loaded.Add(asset);
                if (asset != null) onAssetLoaded?.Invoke(asset);
                if (loaded.Count + missing == wanted.Length) onComplete?.Invoke(loaded);
            }, requestor);
    }

    public void BeginLoadPrefab(string key, Action<Template?> onComplete, IAssetRequestor requestor) =>
        BeginLoadAsset(key, onComplete, requestor);

    public void BeginLoadPrefab(AssetReference reference, Action<Template?> onComplete, IAssetRequestor requestor) =>
        BeginLoadAssetReference(reference, onComplete, requestor);

    public void BeginLoadAssetReference<T>(AssetReference reference, Action<T?> onComplete, IAssetRequestor requestor)
        where T : EngineObject =>
        engine.Assets.Await(reference.RuntimeKey, new AssetReceiver<T>(requestor, (_, asset) =>
        {
            reference.Asset = asset;
            onComplete(asset);
        }).Take);

    public void BeginInstantiatePrefab(string key, Action<SceneObject?> onComplete, IAssetRequestor requestor, Transform? parent = null)
    {
        ArgumentNullException.ThrowIfNull(onComplete);
        if (TryGetStoredName(key, out _))
            throw new ArgumentException(
                $"[BeginInstantiatePrefab] Is only valid for templates of scene objects, not for the file '{key}'.");
        Debug.LogFormat("Instantiating Addressable Asset: {0}", key);
        engine.Assets.Load<Template>(key, template =>
        {
            if (template != null && TryInstantiate(template, requestor, parent) is { } instance) onComplete(instance);
            else ShowError("[ERROR_INSTANTIATING_PREFAB]", key, () => onComplete(null));
        }, requestor.MyObject);
    }

    /// <summary>Whoever waits for a broken one would wait for ever.</summary>
    SceneObject? TryInstantiate(Template template, IAssetRequestor requestor, Transform? parent)
    {
        try
        {
            return Instantiate(template, requestor, parent);
        }
        catch (Exception exception)
        {
            Debug.LogException(exception);
            engine.Assets.Release(template);
            return null;
        }
    }

    SceneObject Instantiate(Template template, IAssetRequestor requestor, Transform? parent)
    {
        var instance = template.Instantiate(parent.IfExists());
        grants.AddInstance(instance, template, requestor);
        WarnOfLargePool();
        return instance;
    }

    public SceneLoad BeginLoadScene(string key, Action<Scene?>? onComplete = null, SceneLoadMode loadMode = SceneLoadMode.Replace)
    {
        var load = engine.Scenes.Load(key, loadMode);
        engine.Tasks.Start(FinishSceneAsync(load, onComplete));
        return load;
    }

    IEnumerator<Wait> FinishSceneAsync(SceneLoad load, Action<Scene?>? onComplete)
    {
        yield return Wait.Until(() => load.IsDone);
        if (load.Scene != null) onComplete?.Invoke(load.Scene);
        else ShowError("[ERROR_LOAD_ADDRESSABLE_SCENE]", load.Name, () => onComplete?.Invoke(null));
    }

    public void BeginUnloadSceneInstance(Scene scene, Action? onComplete = null)
    {
        if (scene.IsLoaded) engine.Scenes.Unload(scene);
        if (onComplete != null) engine.Tasks.Start(NextFrameAsync(onComplete));
    }

    /// <summary>A scene that is still on its way goes as soon as it has come.</summary>
    public TaskHandle BeginUnloadScene(SceneLoad load, Action? onComplete = null) => engine.Tasks.Start(UnloadAsync(load, onComplete));

    IEnumerator<Wait> UnloadAsync(SceneLoad load, Action? onComplete)
    {
        yield return Wait.Until(() => load.IsDone);
        if (load.Scene is { IsLoaded: true } scene) engine.Scenes.Unload(scene);
        yield return Wait.NextFrame;
        onComplete?.Invoke();
    }

    /// <param name="key">A scene is asked for with the type <see cref="Scene"/>.</param>
    public bool DoesAssetExist<T>(string? key) where T : class
    {
        if (string.IsNullOrEmpty(key)) return false;
        if (TryGetStoredName(key, out _)) return true;
        return typeof(T) == typeof(Scene) ? engine.Scenes.Exists(key) : engine.Assets.Exists(typeof(T), key);
    }

    IEnumerator<Wait> LoadWhenInitialisedAsync<T>(string key, AssetReceiver<T> receiver) where T : EngineObject
    {
        yield return Wait.Until(() => Initialised);
        engine.Assets.Await(key, receiver.Take);
    }

    /// <summary>Hands an asset of the catalogue to whoever waits for it.</summary>
    internal void Deliver<T>(string key, AssetReceiver<T> receiver) where T : EngineObject
    {
        if (receiver.Requestor.MyObject is { IsDestroyed: true }) return;
        var asset = engine.Assets.Hold<T>(key);
        if (asset != null) Grant(asset, receiver.Requestor);
        else if (typeof(T) == typeof(Sprite)) asset = (T)(EngineObject)SpriteSource.Placeholder;
        if (asset != null) receiver.OnComplete(key, asset);
        else ShowLoadError(key, receiver);
    }

    void ShowLoadError<T>(string key, AssetReceiver<T> receiver) where T : EngineObject =>
        ShowError("[ERROR_LOAD_ADDRESSABLE]", key, () => receiver.OnComplete(key, null));

    static IEnumerator<Wait> NextFrameAsync(Action action)
    {
        yield return Wait.NextFrame;
        action();
    }

    /// <param name="onClosed">Called however the message ends.</param>
    void ShowError(string messageKey, string subject, Action onClosed) =>
        engine.Tasks.Start(ShowErrorAsync(GameServices.Texts.GetText(messageKey, subject), onClosed));

    static IEnumerator<Wait> ShowErrorAsync(string message, Action onClosed)
    {
        yield return Wait.For(ErrorDialog.Show(message, "[ERROR]", "[OKAY]"));
        onClosed();
    }
}
