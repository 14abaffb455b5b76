namespace Ostrevan.Client;

/// <summary>All assets of the client come from here. Files that the server's manifest lists are fetched and kept on the
/// device; everything else comes from the engine's catalogue and is counted against whoever asked for it.</summary>
public sealed partial class ClientAssetManager : ITextAssets
{
    /// <summary>The one manager; null before the client has started.</summary>
    public static ClientAssetManager Inst { get; private set; } = null!;

    public Component? CoroutineBehaviour { get; private set; }
    public AssetManifest? OnlineAssetManifest { get; private set; }
    public bool Initialised { get; private set; }
    public TaskHandle InitCoroutine { get; private set; }
    public TaskHandle CleanUpCoroutine { get; private set; }

    public TaskHandle Init(Component corotouineBehaviour, string onlineAssetManifestFileName = "", bool forceInitAssetManager = false) =>
        throw new NotImplementedException();
    public TaskHandle InitAssetManager(string assetManifestFileName) => throw new NotImplementedException();
    public void SetCoroutineBehaviour(Component behaviour) => throw new NotImplementedException();
    public void Deinit() => throw new NotImplementedException();
}
