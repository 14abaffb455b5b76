namespace Ostrevan.Client;

/// <summary>A record of the content that everybody shares. It loads what it names, and gives that back at the latest when nobody
/// holds the record any more.</summary>
public abstract class DataAsset : EngineObject, IAssetRequestor, IDisposable
{
    int pendingParts;
    bool hasBegun;

    public string Name { get; internal set; } = "";
    public bool IsLoading => pendingParts > 0;
    public bool IsLoaded => hasBegun && !IsLoading;

    /// <summary>Everything that the record names, in the order in which it is loaded.</summary>
    public virtual IEnumerable<AssetReference> Parts => [];

    string IAssetRequestor.name => Name;
    EngineObject IAssetRequestor.MyObject => this;

    /// <summary>Ends when all parts and their own parts are there, or have failed. No task when there is nothing to wait for.</summary>
    public virtual TaskHandle LoadAssetsAsync()
    {
        if (!hasBegun)
        {
            hasBegun = true;
            foreach (var part in Parts)
                if (part.IsValidKey) Load(part);
        }
        return IsLoading ? Engine.Current.Tasks.Start(MecUtility.WaitUntilFalse(() => IsLoading && this.Exists())) : default;
    }

    public virtual void ReleaseAssets()
    {
        if (IsLoading)
        {
            Debug.LogError($"Failed to release '<color=yellow>{Name}</color>' effect assets due to it still loading");
            return;
        }
        hasBegun = false;
        foreach (var part in Parts) part.Asset = null;
        ClientAssetManager.ReleaseAssets(this);
    }

    void IDisposable.Dispose() => ClientAssetManager.ReleaseAssets(this);

    void Load(AssetReference part)
    {
        pendingParts++;
        part.BeginLoad(this, asset =>
        {
            if (asset is Template template && template.Prototype.GetComponent<PoolableObject>() != null)
                ObjectPoolController.Preload(template);
            MecUtility.DoActionWhenDone((asset as DataAsset)?.LoadAssetsAsync(), () => pendingParts--);
        });
    }
}
