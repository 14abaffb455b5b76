namespace Ostrevan.Client;

/// <summary>Puts a pooled effect where its owner stands. The owner can keep it for a later effect that takes it away.</summary>
public class SOSpawnEffectData : SOEffectData
{
    public bool ShouldKeepReference { get; set; }

    /// <summary>What it is kept under; the asset's own name when it is empty.</summary>
    public string ReferenceId { get; set; } = "";

    /// <summary>Moves with its place from then on.</summary>
    public bool SpawnAsChild { get; set; }
    public AssetReference<Template> Prefab { get; set; } = "";

    public override IEnumerable<AssetReference> Parts => [Prefab];

    public int GetReferenceHash() => GetReferenceHash(ReferenceId == "" ? Name : ReferenceId);

    public override void ApplyEffect(VyrnBehaviour owner, string eventName, int contextHash) =>
        SpawnAndKeep(owner, owner.Transform, contextHash);

    /// <param name="failure">Tells developers why nothing is seen, when there is no parent; put together only then.</param>
    protected SceneObject? SpawnAndKeep(VyrnBehaviour owner, Transform? parent, int contextHash, FormattableString? failure = null)
    {
        if (!parent.Exists())
        {
            if (ClientConstants.ShowEditorLog_SpawnEffects) Debug.Log(failure);
            return null;
        }
        var instance = SpawnPooledPrefab(owner, parent, Prefab.Asset, SpawnAsChild, contextHash);
        if (ShouldKeepReference && instance != null) (owner as IEffectKeeper)?.KeepObject(GetReferenceHash(), instance);
        return instance;
    }

    protected void SpawnAndKeep(VyrnBehaviour owner, IReadOnlyList<Transform?>? parents, int contextHash, FormattableString failure)
    {
        if (parents is not { Count: > 0 })
        {
            Debug.LogError(failure);
            return;
        }
        var instances = new List<SceneObject>();
        foreach (var parent in parents)
            if (parent.Exists() && SpawnPooledPrefab(owner, parent, Prefab.Asset, SpawnAsChild, contextHash) is { } instance)
                instances.Add(instance);
        Keep(owner, instances);
    }

    protected void Keep(VyrnBehaviour owner, List<SceneObject> instances)
    {
        if (ShouldKeepReference && instances.Count > 0) (owner as IEffectsKeeper)?.KeepObjects(GetReferenceHash(), instances);
    }
}
