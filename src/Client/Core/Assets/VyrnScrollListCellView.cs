namespace Ostrevan.Client;

/// <summary>The base of the rows of all lists.</summary>
public abstract class VyrnScrollListCellView : ListCell, IAssetRequestor
{
    string IAssetRequestor.name => Object.Name;
    EngineObject IAssetRequestor.MyObject => this;

    protected override void OnDestroyed() => ClientAssetManager.ReleaseAssets(this);
}
