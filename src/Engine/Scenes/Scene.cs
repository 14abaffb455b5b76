namespace Tabletop;

/// <summary>A loaded scene and its root objects, in drawing order.</summary>
public sealed class Scene(string name)
{
    readonly List<SceneObject> roots = [];

    public string Name { get; set; } = name;
    public Items<SceneObject> Roots => new(roots);
    public bool IsLoaded { get; internal set; }

    /// <summary>Takes a dormant tree in and wakes it.</summary>
    public void Add(SceneObject root)
    {
        if (root.Scene != null) throw new InvalidOperationException($"'{root.Name}' is already in a scene.");
        roots.Add(root);
        root.EnterScene(this);
        root.RefreshActive();
    }

    /// <summary>Takes a root object over from another scene; from now on it dies with this one.</summary>
    public void Take(SceneObject root)
    {
        if (root.Parent != null) throw new InvalidOperationException($"'{root.Name}' has a parent; detach it first.");
        root.Scene?.Forget(root);
        roots.Add(root);
        root.EnterScene(this);
    }

    internal void TakeRoot(SceneObject root) => roots.Add(root);
    internal void Forget(SceneObject root) => roots.Remove(root);
    internal int IndexOf(SceneObject root) => roots.IndexOf(root);

    internal void MoveTo(SceneObject root, int index)
    {
        roots.Remove(root);
        roots.Insert(Math.Clamp(index, 0, roots.Count), root);
    }

    internal void DestroyAll()
    {
        foreach (var root in roots.ToArray()) root.Destroy();
        IsLoaded = false;
    }
}
