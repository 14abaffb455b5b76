using System.Globalization;

namespace Ostrevan.Client;

// What is still to be fetched, and fetching it. The catalogue's content lies on the device, so nothing of it ever is.
public sealed partial class ClientAssetManager
{
    public void BeginGetDownloadSize(string key, Action<long> callback)
    {
        if (TryGetStoredName(key, out _)) callback(0);
        else engine.Tasks.Start(NextFrameAsync(() => callback(0)));
    }

    public void BeginGetDownloadSize(IReadOnlyList<string> labels, Action<long> callback) =>
        engine.Tasks.Start(NextFrameAsync(() => callback(0)));

    /// <summary>Null for a file that the manifest lists: those are fetched when they are wanted.</summary>
    public AssetOperation? DownloadDependenciesAsync(string key, Action? onComplete = null)
    {
        if (!TryGetStoredName(key, out _)) return DownloadDependenciesAsync([key], onComplete);
        onComplete?.Invoke();
        return null;
    }

    public AssetOperation DownloadDependenciesAsync(IReadOnlyList<string> keys, Action? onComplete = null)
    {
        var operation = new AssetOperation();
        engine.Tasks.Start(NextFrameAsync(() =>
        {
            operation.IsDone = true;
            onComplete?.Invoke();
        }));
        return operation;
    }

    /// <summary>Tells how many bytes <see cref="DownloadBinary"/> would fetch. The cell keeps its value when nobody knows.</summary>
    public IEnumerator<Wait> GetBinaryDownloadSize(string key, LongRef sizeRef)
    {
        if (!TryGetStoredName(key, out var storedName)) yield break;
        Debug.Log($"Checking if {key} exists");
        StorageManager.Inst.DoesAssetExistAndMatchHash(LocalNameOf(key), storedName, out _, out var matches);
        if (matches)
        {
            sizeRef.value = 0;
            yield break;
        }
        using var request = web.Head(new Uri(ClientServerManager.DATA_SERVER_ASSETS_URL + storedName));
        yield return Wait.Until(() => request.HasEnded, mayLast: true);
        if (request.Error != null)
        {
            Debug.LogWarning($"Nobody tells the size of {storedName}: {request.Error}");
            yield break;
        }
        var length = request.AnswerHeaders.GetValueOrDefault("Content-Length", "0");
        if (long.TryParse(length, NumberStyles.None, CultureInfo.InvariantCulture, out var size)) sizeRef.value = size;
        else Debug.LogError($"Format Exception when attempting to get size of {storedName} on server");
    }

    /// <summary>Ends when the file lies on the device, under the last part of its key.</summary>
    public IEnumerator<Wait> DownloadBinary(string key, FloatRef? progressRef = null, bool forceOverwrite = false)
    {
        if (!TryGetStoredName(key, out var storedName)) yield break;
        var localName = LocalNameOf(key);
        StorageManager.Inst.DoesAssetExistAndMatchHash(localName, storedName, out _, out var matches);
        if (matches && !forceOverwrite)
        {
            yield return Wait.NextFrame;
            yield break;
        }
        StorageManager.Inst.DeleteAsset(localName);
        Debug.Log($"Downloading {key}...");
        yield return Wait.For(downloads.Add(new DownloadRequest(
            ClientServerManager.DATA_SERVER_ASSETS_URL + storedName, _ => Debug.Log($"{key} saved to disk!"))
        {
            OnError = _ => Debug.Log($"{key} download failed!"),
            FailedErrorCode = ClientConstants.ERROR_DOWNLOAD_ASSET_BINARY,
            ProgressRef = progressRef,
            FilePath = StorageManager.Inst.GetFullAssetPath(localName),
        }));
    }

    static string LocalNameOf(string key) => key[(key.LastIndexOf('/') + 1)..];
}
