namespace Ostrevan.Client;

// Giving assets back.
public sealed partial class ClientAssetManager
{
    public static void ReleaseAsset(EngineObject? asset, IAssetRequestor requestor) => throw new NotImplementedException();
    public static void ReleaseAsset(AssetReference? reference, IAssetRequestor requestor) => ReleaseAsset(reference?.Asset, requestor);
    public void ReleaseAssetInstance(EngineObject? asset, IAssetRequestor requestor) => throw new NotImplementedException();
    public static bool ReleaseInstance(SceneObject? instance, IAssetRequestor requestor) => throw new NotImplementedException();

    /// <summary>Gives everything back that the requestor still holds.</summary>
    public static bool ReleaseAssets(IAssetRequestor? requestor)
    {
        if (Inst == null) return false;
        throw new NotImplementedException();
    }
}
