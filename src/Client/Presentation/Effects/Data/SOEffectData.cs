namespace Ostrevan.Client;

/// <summary>A node of an effect: it does one thing, or has other nodes do theirs.</summary>
public abstract class SOEffectData : DataAsset
{
    static readonly List<EffectObject> EffectObjectQueryList = [];

    /// <param name="eventName">The event for which the effect was found.</param>
    /// <param name="contextHash">Whether a spell or an animation plays it.</param>
    public abstract void ApplyEffect(VyrnBehaviour owner, string eventName, int contextHash);

    /// <summary>Holds for this run only.</summary>
    public static int GetReferenceHash(string referenceId) => referenceId.GetHashCode(StringComparison.Ordinal);

    /// <param name="parent">Without one the copy stays where its pool has put it, and does not begin.</param>
    /// <param name="makeChild">Moves with the parent from now on, and does not only begin there.</param>
    public static SceneObject? SpawnPooledPrefab(
        VyrnBehaviour owner, Transform? parent, Template? template, bool makeChild, int contextHash)
    {
        if (!template.Exists()) return null;
        var instance = ObjectPoolController.Instantiate(template);
        (owner as IActiveEffect)?.RegisterEffect(instance, contextHash);
        if (ClientConstants.ShowEditorLog_SpawnEffects)
            Debug.Log($"Spawning effect '{template.Name}' to '{parent?.Object.Name ?? "(null)"}' (Attached: {makeChild})");
        if (!parent.Exists()) return instance;
        if (makeChild) instance.Transform.SetParent(parent, keepWorldPlacement: false);
        else (instance.Transform.Position, instance.Transform.Rotation) = (parent.Position, parent.Rotation);
        instance.GetComponentsInChildren(EffectObjectQueryList);
        foreach (var effect in EffectObjectQueryList) effect.Play();
        EffectObjectQueryList.Clear();
        return instance;
    }

    public static void ReturnPooledPrefab(SceneObject? instance) => ObjectPoolController.Destroy(instance);
}
