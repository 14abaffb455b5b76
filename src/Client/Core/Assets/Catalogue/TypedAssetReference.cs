namespace Ostrevan.Client;

/// <summary>Names an asset of one kind; a key that leads to none is not valid.</summary>
public sealed class AssetReference<T>(string runtimeKey = "") : AssetReference(runtimeKey) where T : EngineObject
{
    public override bool IsValidKey => base.IsValidKey && Engine.Current.Assets.Exists<T>(RuntimeKey);

    public new T? Asset => base.Asset.IfExists() as T;

    internal override void BeginLoad(IAssetRequestor requestor, Action<EngineObject?> onComplete) =>
        ClientAssetManager.Inst.BeginLoadAssetReference<T>(this, onComplete, requestor);

    public static implicit operator AssetReference<T>(string runtimeKey) => new(runtimeKey);
}
