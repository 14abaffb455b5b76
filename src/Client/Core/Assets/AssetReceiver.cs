namespace Ostrevan.Client;

/// <summary>Takes the assets that a requestor asks for. Whoever shows one after the other keeps one receiver, and leaves no
/// garbage.</summary>
/// <param name="onComplete">Gets the key and the asset; null when there is no such asset.</param>
public sealed class AssetReceiver<T>(IAssetRequestor requestor, Action<string, T?> onComplete) where T : EngineObject
{
    Action<string>? take;

    internal IAssetRequestor Requestor => requestor;
    internal Action<string, T?> OnComplete => onComplete;
    internal Action<string> Take => take ??= key => ClientAssetManager.Inst?.Deliver(key, this);
}
