namespace Ostrevan.Client;

// Loading from the catalogue.
public sealed partial class ClientAssetManager
{
    /// <param name="onComplete">Gets null when there is no such asset, after the player has closed the error message. It is
    /// not called when the requestor has gone by then.</param>
    public void BeginLoadAsset<T>(string key, Action<T?> onComplete, IAssetRequestor requestor, long downloadSize = -1)
        where T : EngineObject => throw new NotImplementedException();

    public void BeginLoadAsset<T>(List<string> keys, Action<T>? onAssetLoaded, IAssetRequestor requestor, long downloadSize = -1,
        Action<IList<T>?>? onComplete = null, AssetMergeMode mergeMode = AssetMergeMode.Intersection)
        where T : EngineObject => throw new NotImplementedException();

    public void BeginLoadPrefab(string key, Action<Template?> onComplete, IAssetRequestor requestor) =>
        BeginLoadAsset(key, onComplete, requestor);

    public void BeginLoadPrefab(AssetReference reference, Action<Template?> onComplete, IAssetRequestor requestor) =>
        BeginLoadAssetReference(reference, onComplete, requestor);

    public void BeginLoadAssetReference<T>(AssetReference reference, Action<T?> onComplete, IAssetRequestor requestor)
        where T : EngineObject => throw new NotImplementedException();

    public void BeginInstantiatePrefab(string key, Action<SceneObject?> onComplete, IAssetRequestor requestor,
        Transform? parent = null) => throw new NotImplementedException();

    public SceneLoad BeginLoadScene(string key, Action<Scene?>? onComplete = null, SceneLoadMode loadMode = SceneLoadMode.Replace) =>
        throw new NotImplementedException();

    public TaskHandle BeginUnloadSceneInstance(Scene scene, Action? onComplete = null) => throw new NotImplementedException();
    public TaskHandle BeginUnloadScene(SceneLoad load, Action? onComplete = null) => throw new NotImplementedException();

    public bool DoesAssetExist<T>(string? key) => throw new NotImplementedException();
}
