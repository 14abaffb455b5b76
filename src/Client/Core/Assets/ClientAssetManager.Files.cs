using System.Text;

namespace Ostrevan.Client;

// Texts and other files, which are not counted. What the manifest lists is kept on the device under its stored name.
public sealed partial class ClientAssetManager
{
    /// <summary>What has been read from files, by stored name.</summary>
    readonly Dictionary<string, object> loadedAssets = [];

    /// <summary>A text that lies on the device is delivered before the call returns, any other one later.</summary>
    /// <param name="onComplete">Gets an empty text when there is none, after the player has closed the error message.</param>
    public void BeginLoadTextAsset(string key, Action<string> onComplete)
    {
        ArgumentNullException.ThrowIfNull(onComplete);
        if (TryGetStoredName(key, out var storedName))
            BeginLoadListed(key, storedName, ClientConstants.ERROR_DOWNLOAD_ASSET_TEXT_ASSET, Encoding.UTF8.GetString, onComplete);
        else LoadOwnText(key, onComplete, () => ShowError("[ERROR_LOAD_TEXT_ASSET]", key, () => onComplete("")));
    }

    /// <summary>The bytes of a file.</summary>
    /// <param name="onComplete">Gets null when there is none, after the player has closed the error message.</param>
    public void BeginLoadFile(string key, Action<byte[]?> onComplete)
    {
        ArgumentNullException.ThrowIfNull(onComplete);
        if (TryGetStoredName(key, out var storedName))
            BeginLoadListed(key, storedName, ClientConstants.ERROR_DOWNLOAD_ASSET_LOAD_FILE, bytes => bytes, onComplete);
        else LoadOwnText(key, text => onComplete(Encoding.UTF8.GetBytes(text)),
            () => ShowError("[ERROR_LOAD_ADDRESSABLE]", key, () => onComplete(null)));
    }

    void LoadOwnText(string key, Action<string> onLoaded, Action onMissing) => engine.Assets.Load<TextAsset>(key, asset =>
    {
        if (asset == null)
        {
            onMissing();
            return;
        }
        engine.Assets.Release(asset);
        onLoaded(asset.Text);
    });

    /// <summary>All texts that carry all the labels, by their addresses.</summary>
    public TaskHandle BeginLoadTextAssetsFromLabel(Action<Dictionary<string, string>> onComplete, params string[] labels)
    {
        ArgumentNullException.ThrowIfNull(onComplete);
        if (labels is not { Length: > 0 }) throw new ArgumentException("[BeginLoadTextAssetsFromLabel] Label is required!");
        return engine.Tasks.Start(LoadLabelledAsync(onComplete, labels));
    }

    IEnumerator<Wait> LoadLabelledAsync(Action<Dictionary<string, string>> onComplete, string[] labels)
    {
        var found = new Dictionary<string, string>();
        foreach (var address in AddressesWith(labels))
        {
            string? text = null;
            BeginLoadTextAsset(address, loaded => text = loaded);
            yield return Wait.While(() => text == null);
            found[address] = text!;
        }
        onComplete(found);
    }

    /// <summary>In the order of the first label.</summary>
    List<string> AddressesWith(string[] labels) =>
        [.. labels.Select(AddressesWith).Aggregate((common, next) => common.Intersect(next))];

    IEnumerable<string> AddressesWith(string label) =>
        OnlineAssetManifest == null ? texts.AddressesWith(label) : OnlineAssetManifest.GetAssetAddressesFromLabel(label) ?? [];

    /// <param name="assetKey">The stored name of a file, not its address.</param>
    public bool IsFileLoaded(string assetKey) => loadedAssets.ContainsKey(assetKey);

    public bool UnloadLoadedAsset(string? assetKey)
    {
        if (string.IsNullOrEmpty(assetKey)) return false;
        return loadedAssets.Remove(assetKey) || (TryGetStoredName(assetKey, out var storedName) && loadedAssets.Remove(storedName));
    }

    void ITextAssets.UnloadTextAsset(string address) => UnloadLoadedAsset(address);

    public void UnloadAssets() => loadedAssets.Clear();

    /// <summary>For readers that can make nothing of a file: the next load fetches it anew.</summary>
    public void DeleteDamagedFile(string key)
    {
        UnloadLoadedAsset(key);
        if (TryGetStoredName(key, out var storedName)) StorageManager.Inst.DeleteAsset(storedName);
    }

    /// <summary>The content version of a file that the manifest lists; empty for all others.</summary>
    public string GetAssetHashName(string? key) => TryGetStoredName(key, out var storedName) ? storedName : "";

    bool TryGetStoredName(string? key, out string storedName)
    {
        storedName = "";
        if (key == null || OnlineAssetManifest == null || !OnlineAssetManifest.TryGetAssetName(key, out var name)) return false;
        storedName = name;
        return true;
    }

    void BeginLoadListedAsset<T>(string key, string storedName, AssetReceiver<T> receiver) where T : EngineObject =>
        BeginLoadListed<T>(key, storedName, ClientConstants.ERROR_DOWNLOAD_ASSET,
            bytes => JsonUtility.DeserializeObject<T>(Encoding.UTF8.GetString(bytes)) ?? throw new FormatException($"'{key}' is empty."),
            asset => receiver.OnComplete(key, asset));

    void BeginLoadManifest(string name, Action<AssetManifest> onComplete)
    {
        if (TryReadStored(name, ReadManifest) is { } stored) onComplete(stored);
        else Download(name, name, ClientConstants.ERROR_DOWNLOAD_REQUEST_MANIFEST, bytes =>
        {
            var manifest = ReadManifest(bytes);
            StorageManager.Inst.SaveAsset(name, bytes);
            CleanUpOldAssets(manifest, name);
            onComplete(manifest);
        });
    }

    static AssetManifest ReadManifest(byte[] bytes) =>
        JsonUtility.DeserializeObject<AssetManifest>(Encoding.UTF8.GetString(bytes)) ?? throw new FormatException("The manifest is empty.");

    /// <summary>Deletes what older manifests have left behind. Files with an extension belong to others.</summary>
    static void CleanUpOldAssets(AssetManifest manifest, string manifestFileName)
    {
        var listed = new HashSet<string>(manifest.Assets?.Values ?? Enumerable.Empty<string>()) { manifestFileName };
        foreach (var name in StorageManager.Inst.GetAssetNames())
            if (!Path.HasExtension(name) && !listed.Contains(name)) StorageManager.Inst.DeleteAsset(name);
    }

    void BeginLoadListed<T>(string key, string storedName, int failureCode, Func<byte[], T> read, Action<T> onComplete) where T : class
    {
        if (!loadedAssets.TryGetValue(storedName, out var loaded)) loaded = TryReadStored(storedName, read);
        if (loaded != null)
        {
            loadedAssets[storedName] = loaded;
            onComplete((T)loaded);
            return;
        }
        Download(key, storedName, failureCode, bytes =>
        {
            var downloaded = read(bytes);
            StorageManager.Inst.SaveAsset(storedName, bytes);
            loadedAssets[storedName] = downloaded;
            onComplete(downloaded);
        });
    }

    /// <summary>Null when the device does not have the file. One that cannot be read is deleted, so that it is fetched anew.</summary>
    static T? TryReadStored<T>(string storedName, Func<byte[], T> read) where T : class
    {
        StorageManager.Inst.LoadAsset(storedName, out byte[]? bytes);
        if (bytes == null) return null;
        try
        {
            return read(bytes);
        }
        catch (Exception exception)
        {
            Debug.LogError($"The stored file '{storedName}' is damaged and will be fetched again: {exception.Message}");
            StorageManager.Inst.DeleteAsset(storedName);
            return null;
        }
    }

    internal TaskHandle Download(DownloadRequest request) => downloads.Add(request);

    /// <summary>Comes back with the error message until the file has arrived.</summary>
    void Download(string key, string storedName, int failureCode, Action<byte[]> onArrived)
    {
        Debug.Log($"Downloading {key}...");
        downloads.Add(new DownloadRequest(ClientServerManager.DATA_SERVER_ASSETS_URL + storedName, answer =>
        {
            Debug.Log($"{key} downloaded!");
            onArrived(answer.Get("bytes") as byte[] ?? []);
        })
        {
            FailedErrorCode = failureCode,
            OnError = _ => Download(key, storedName, failureCode, onArrived),
        });
    }
}
