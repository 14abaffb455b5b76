namespace Ostrevan.Client;

/// <summary>Who was given which assets. Every grant is one hold of the catalogue, given back once.</summary>
sealed class AssetGrants(AssetCatalog catalog)
{
    // Kept by the requestor itself and not by its id, which is gone by the time some of them let go.
    readonly Dictionary<IAssetRequestor, List<EngineObject>> byRequestor = new(ReferenceEqualityComparer.Instance);
    readonly Dictionary<EngineObject, int> counts = [];
    readonly Dictionary<SceneObject, (Template Template, IAssetRequestor Requestor)> instances = [];
    readonly List<IAssetRequestor> goneRequestors = [];
    readonly List<SceneObject> goneInstances = [];

    /// <summary>How many different assets are held.</summary>
    public int AssetCount => counts.Count;

    public void Add(EngineObject asset, IAssetRequestor requestor)
    {
        if (!byRequestor.TryGetValue(requestor, out var assets)) byRequestor[requestor] = assets = [];
        assets.Add(asset);
        counts[asset] = counts.GetValueOrDefault(asset) + 1;
    }

    /// <summary>A copy of a template, which holds the template until it is released.</summary>
    public void AddInstance(SceneObject instance, Template template, IAssetRequestor requestor)
    {
        instances[instance] = (template, requestor);
        Add(instance, requestor);
    }

    /// <summary>Gives one grant back. False when there is none: what others hold stays theirs. A requestor without any keeps its list
    /// for the next.</summary>
    public bool Release(EngineObject asset, IAssetRequestor requestor)
    {
        if (!byRequestor.TryGetValue(requestor, out var assets) || !assets.Remove(asset)) return false;
        Forget(asset);
        return true;
    }

    public bool ReleaseAll(IAssetRequestor requestor)
    {
        if (!byRequestor.Remove(requestor, out var assets)) return false;
        foreach (var asset in assets) Forget(asset);
        return assets.Count > 0;
    }

    /// <summary>Takes back what those still hold who have gone without a word, and forgets copies that others have destroyed.</summary>
    public void ReleaseAbandoned()
    {
        foreach (var requestor in byRequestor.Keys)
            if (!requestor.IsValid()) goneRequestors.Add(requestor);
        foreach (var requestor in goneRequestors) ReleaseAll(requestor);
        goneRequestors.Clear();

        foreach (var instance in instances.Keys)
            if (!instance.Exists()) goneInstances.Add(instance);
        foreach (var instance in goneInstances) Release(instance, instances[instance].Requestor);
        goneInstances.Clear();
    }

    void Forget(EngineObject asset)
    {
        if (--counts[asset] == 0) counts.Remove(asset);
        if (asset is not SceneObject instance)
        {
            catalog.Release(asset);
            return;
        }
        instance.Destroy();
        if (instances.Remove(instance, out var origin)) catalog.Release(origin.Template);
    }
}
