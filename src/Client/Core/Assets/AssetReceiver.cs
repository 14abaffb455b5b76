namespace Ostrevan.Client;

/// <summary>Takes the assets that a requestor asks for. Whoever shows one after the other keeps one receiver, and leaves no garbage.</summary>
/// <param name="onComplete">Gets the key and the asset; null when there is no such asset.</param>
public sealed class AssetReceiver<T> where T : EngineObject
{
    public AssetReceiver(IAssetRequestor requestor, Action<string, T?> onComplete)
    {
        (Requestor, OnComplete) = (requestor, onComplete);
        Take = key => ClientAssetManager.Inst?.Deliver(key, this);
    }

    internal IAssetRequestor Requestor { get; }
    internal Action<string, T?> OnComplete { get; }
    internal Action<string> Take { get; }
}
