namespace Ostrevan.Client;

/// <summary>Points at a copy from a pool as long as it is in the use that it was in then: a copy that went back reads as none,
/// also when it has been handed out again.</summary>
public sealed class PoolableReference<T> where T : Component
{
    T? component;
    PoolableObject? copy;
    int usage;

    public PoolableReference(T? component = null) => Set(component);

    public void Reset() => Set(null);

    /// <param name="allowNonePoolable">Whether the component may also stand on an object of its own.</param>
    public void Set(T? target, bool allowNonePoolable = false)
    {
        component = target.IfExists();
        copy = component?.GetComponent<PoolableObject>();
        usage = copy?.GetUsageCount() ?? 0;
        if (component != null && copy == null && !allowNonePoolable) Debug.LogError("Object for PoolableReference must be poolable");
    }

    public T? Get()
    {
        if (copy is { } pooled && (!pooled.Exists() || pooled.IsFree || pooled.GetUsageCount() != usage)) Reset();
        return component.IfExists();
    }
}
