namespace Ostrevan.Client;

// Texts and other files, which are not counted.
public sealed partial class ClientAssetManager
{
    public void BeginLoadTextAsset(string key, Action<string> onComplete) => throw new NotImplementedException();
    public void BeginLoadFile(string key, Action<object?> onComplete) => throw new NotImplementedException();

    /// <summary>All texts that carry all the labels, by their addresses.</summary>
    public TaskHandle BeginLoadTextAssetsFromLabel(Action<Dictionary<string, string>> onComplete, params string[] labels) =>
        throw new NotImplementedException();

    public bool IsFileLoaded(string assetKey) => throw new NotImplementedException();
    public bool UnloadLoadedAsset(string? assetKey) => throw new NotImplementedException();
    public void UnloadTextAsset(string address) => UnloadLoadedAsset(address);
    public void UnloadAssets() => throw new NotImplementedException();

    /// <summary>The content version of a file that the manifest lists; empty for all others.</summary>
    public string GetAssetHashName(string? key) => throw new NotImplementedException();
}
