namespace Ostrevan.Client;

/// <summary>The base of the rows of all lists.</summary>
public abstract class VyrnScrollListCellView : ListCell, IAssetRequestor
{
    public SceneObject CachedSceneObject => Object;
    public Transform CachedTransform => Transform;
    public RectTransform? CachedRectTransform => Rectangle;

    string IAssetRequestor.name => Object.Name;
    int IAssetRequestor.GetInstanceID() => InstanceId;
    EngineObject IAssetRequestor.MyObject => this;

    protected override void OnDestroyed() => ClientAssetManager.ReleaseAssets(this);
}
