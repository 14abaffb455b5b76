namespace Ostrevan.Client;

// Giving assets back.
public sealed partial class ClientAssetManager
{
    /// <summary>Gives back one of the times that the requestor was given the asset.</summary>
    public static void ReleaseAsset(EngineObject? asset, IAssetRequestor requestor)
    {
        if (asset.Exists()) Inst?.grants.Release(asset, requestor);
    }

    public static void ReleaseAsset(AssetReference? reference, IAssetRequestor requestor) => ReleaseAsset(reference?.Asset, requestor);

    /// <summary>Removes a copy of a template from the scene. False when it was not made by this manager.</summary>
    public static bool ReleaseInstance(SceneObject? instance, IAssetRequestor requestor)
    {
        if (!instance.Exists()) return false;
        if (Inst?.grants.Release(instance, requestor) == true) return true;
        instance.Destroy();
        return false;
    }

    /// <summary>Gives everything back that the requestor still holds. False when that is nothing.</summary>
    public static bool ReleaseAssets(IAssetRequestor? requestor) => requestor != null && Inst?.grants.ReleaseAll(requestor) == true;
}
