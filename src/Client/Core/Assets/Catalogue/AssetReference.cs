namespace Ostrevan.Client;

/// <summary>An asset that a template or a data asset names, and loads only when it is wanted; a template where nothing else is said.
/// </summary>
public class AssetReference(string runtimeKey = "")
{
    public string RuntimeKey { get; } = runtimeKey;
    public virtual bool IsValidKey => RuntimeKey.Length > 0;

    /// <summary>Null until it has been loaded.</summary>
    public EngineObject? Asset { get; internal set; }

    internal virtual void BeginLoad(IAssetRequestor requestor, Action<EngineObject?> onComplete) =>
        ClientAssetManager.Inst.BeginLoadPrefab(this, onComplete, requestor);

    public static implicit operator AssetReference(string runtimeKey) => new(runtimeKey);
}
