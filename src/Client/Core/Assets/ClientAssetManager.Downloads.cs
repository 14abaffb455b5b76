namespace Ostrevan.Client;

// What is still to be fetched, and fetching it.
public sealed partial class ClientAssetManager
{
    public void BeginGetDownloadSize(string key, Action<long> callback) => throw new NotImplementedException();
    public void BeginGetDownloadSize(List<string> keys, Action<long> callback, AssetMergeMode mergeMode) => throw new NotImplementedException();
    public void BeginGetTotalDownloadSize(Action<long> callback) => throw new NotImplementedException();
    public AssetOperation? DownloadDependenciesAsync(string key, long downloadSize = 0, Action? onComplete = null) =>
        throw new NotImplementedException();
    public AssetOperation DownloadDependenciesAsync(List<string> keys, long downloadSize = 0, Action? onComplete = null,
        AssetMergeMode mergeMode = AssetMergeMode.Intersection) => throw new NotImplementedException();
    public IEnumerator<Wait> GetBinaryDownloadSize(string key, LongRef sizeRef) => throw new NotImplementedException();
    public IEnumerator<Wait> DownloadBinary(string key, FloatRef? progressRef = null, bool forceOverwrite = false) =>
        throw new NotImplementedException();
    public void CleanCache() { }
}
