namespace Ostrevan.Client;

/// <summary>Takes away what an earlier effect has left with its owner.</summary>
public sealed class SORemoveEffectByIdData : SOEffectData
{
    public enum RemoveType { StopEffects = 0, Pooled = 1, Disable = 2, Destroy = 3 }

    public RemoveType RemovalBehaviour { get; set; }

    /// <summary>What it was kept under.</summary>
    public string ReferenceId { get; set; } = "";
    public float Delay { get; set; }

    public override void ApplyEffect(VyrnBehaviour owner, string eventName, int contextHash)
    {
        if (ReferenceId == "") return;
        var id = GetReferenceHash(ReferenceId);
        List<SceneObject> kept = [.. (owner as IEffectsKeeper)?.GetKeptObjects<SceneObject>(id) ?? []];
        if ((owner as IEffectKeeper)?.GetKeptObject<SceneObject>(id) is { } single) kept.Insert(0, single);
        if (kept.Count > 0) MecUtility.DoActionAfterDelay(Delay, () => kept.ForEach(effect => Remove(owner, effect, contextHash)));
    }

    void Remove(VyrnBehaviour owner, SceneObject effect, int contextHash)
    {
        (owner as IActiveEffect)?.UnregisterEffect(effect, contextHash);
        if (!effect.Exists()) return;
        switch (RemovalBehaviour)
        {
            case RemoveType.StopEffects: effect.GetComponent<EffectObject>()?.StopAndThenReturnToPool(); break;
            case RemoveType.Pooled: ReturnPooledPrefab(effect); break;
            case RemoveType.Disable: effect.SetActive(false); break;
            case RemoveType.Destroy: effect.Destroy(); break;
        }
    }
}
