namespace Tabletop;

/// <summary>Searches in the scene tree. All begin with the object itself.</summary>
public static class Finding
{
    public static T? GetComponentInParent<T>(this SceneObject from) where T : class
    {
        for (var at = from; at != null; at = at.Parent)
            if (at.GetComponent<T>() is { } found) return found;
        return null;
    }

    public static T? GetComponentInChildren<T>(this SceneObject from, bool includeInactive = false) where T : class
    {
        if (!includeInactive && !from.ActiveInHierarchy) return null;
        if (from.GetComponent<T>() is { } own) return own;
        foreach (var child in from.Transform.Children)
            if (child.Object.GetComponentInChildren<T>(includeInactive) is { } found) return found;
        return null;
    }

    public static List<T> GetComponentsInChildren<T>(this SceneObject from, bool includeInactive = false) where T : class
    {
        var found = new List<T>();
        from.GetComponentsInChildren(found, includeInactive);
        return found;
    }

    public static void GetComponentsInChildren<T>(this SceneObject from, List<T> into, bool includeInactive = false) where T : class
    {
        if (!includeInactive && !from.ActiveInHierarchy) return;
        foreach (var component in from.Components)
            if (component is T match && !component.IsDestroyed) into.Add(match);
        foreach (var child in from.Transform.Children) child.Object.GetComponentsInChildren(into, includeInactive);
    }

    /// <summary>All on active objects of all scenes, in scene and tree order.</summary>
    public static List<T> FindAll<T>() where T : class
    {
        var found = new List<T>();
        foreach (var root in Engine.Current.Scenes.Roots) root.GetComponentsInChildren(found);
        return found;
    }

    public static T? FindFirst<T>() where T : class
    {
        foreach (var root in Engine.Current.Scenes.Roots)
            if (root.GetComponentInChildren<T>() is { } found) return found;
        return null;
    }

    public static SceneObject? FindWithTag(string tag) => FindAllWithTag(tag).FirstOrDefault();

    public static IEnumerable<SceneObject> FindAllWithTag(string tag) =>
        Engine.Current.Scenes.Roots.SelectMany(root => root.ActiveTree()).Where(found => found.Tag == tag);

    static IEnumerable<SceneObject> ActiveTree(this SceneObject from)
    {
        if (!from.ActiveInHierarchy) yield break;
        yield return from;
        foreach (var child in from.Transform.Children)
            foreach (var below in child.Object.ActiveTree())
                yield return below;
    }
}
