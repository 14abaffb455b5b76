using Ostrevan.Adventure;

namespace Ostrevan.Client;

/// <summary>All assets of the client come from here. Files that the server's manifest lists are fetched and kept on the
/// device; everything else comes from the engine's catalogue and is counted against whoever asked for it.</summary>
public sealed partial class ClientAssetManager : ITextAssets, IContentSource
{
    const int BUILT_IN_WARNING_POOL_SIZE = 512;

    readonly Engine engine = Engine.Current;
    readonly WebClient web;
    readonly TextAssetSource texts;
    readonly AssetGrants grants;
    readonly DownloadQueue downloads;
    int? warningPoolSize;

    public ClientAssetManager() : this(Engine.Current.Web)
    {
    }

    internal ClientAssetManager(WebClient web)
    {
        this.web = web;
        downloads = new DownloadQueue(engine, web);
        texts = new TextAssetSource(engine.Content);
        engine.Assets.Provide<TextAsset>(texts);
        grants = new AssetGrants(engine.Assets);
    }

    /// <summary>The one manager; null before the client has started.</summary>
    public static ClientAssetManager Inst { get; private set; } = null!;

    public Component? CoroutineBehaviour { get; private set; }
    public AssetManifest? OnlineAssetManifest { get; private set; }
    /// <summary>Whether single assets are handed out yet.</summary>
    public bool Initialised { get; private set; }
    public TaskHandle InitCoroutine { get; private set; }
    public TaskHandle CleanUpCoroutine { get; private set; }

    /// <summary>Makes this the one manager, unless there is one already.</summary>
    /// <param name="onlineAssetManifestFileName">Empty before the login has named it.</param>
    /// <param name="forceInitAssetManager">Opens the catalogue without a manifest.</param>
    public TaskHandle Init(Component corotouineBehaviour, string onlineAssetManifestFileName = "", bool forceInitAssetManager = false)
    {
        if (Inst != null) return InitCoroutine;
        Inst = this;
        SetCoroutineBehaviour(corotouineBehaviour);
        return onlineAssetManifestFileName != "" || forceInitAssetManager ? InitAssetManager(onlineAssetManifestFileName) : InitCoroutine;
    }

    /// <summary>Takes over the task that watches for abandoned assets; the old one ends with its own host.</summary>
    public void SetCoroutineBehaviour(Component behaviour)
    {
        CoroutineBehaviour = behaviour;
        CleanUpCoroutine = engine.Tasks.StartSingle(
            CleanUpAsync(), CleanUpCoroutine, SingleRule.Replace, TaskPhase.Slow, behaviour.Object);
    }

    public void Deinit()
    {
        if (Inst != this) return;
        Inst = null!;
        // It reads its files through this manager.
        DataManager<AdventureData>.Inst?.Deinit();
    }

    public TaskHandle InitAssetManager(string assetManifestFileName) =>
        InitCoroutine = engine.Tasks.StartSingle(InitAsync(assetManifestFileName), InitCoroutine, SingleRule.Keep);

    IEnumerator<Wait> InitAsync(string manifestFileName)
    {
        if (manifestFileName != "")
        {
            AssetManifest? manifest = null;
            BeginLoadManifest(manifestFileName, loaded => manifest = loaded);
            yield return Wait.While(() => manifest == null);
            OnlineAssetManifest = manifest;
        }
        Initialised = true;
    }

    IEnumerator<Wait> CleanUpAsync()
    {
        while (true)
        {
            yield return Wait.NextFrame;
            if (CoroutineBehaviour is { IsActiveAndEnabled: true }) grants.ReleaseAbandoned();
        }
    }

    void Grant(EngineObject asset, IAssetRequestor requestor)
    {
        grants.Add(asset, requestor);
        WarnOfLargePool();
    }

    void WarnOfLargePool()
    {
        warningPoolSize ??= GameVariables.Inst?.ClientAssetManagerWarningPoolSize is { } size
            ? size < 0 ? BUILT_IN_WARNING_POOL_SIZE : size
            : null;
        var limit = warningPoolSize ?? BUILT_IN_WARNING_POOL_SIZE;
        if (grants.AssetCount >= limit)
            Debug.LogErrorFormat("Our asset requestor pool quite large! Currently {0}/{1}", grants.AssetCount, limit);
    }
}
