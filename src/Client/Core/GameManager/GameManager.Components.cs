namespace Ostrevan.Client;

// Components that are asked for again and again. A key holds one component only.
public sealed partial class GameManager
{
    static readonly Dictionary<int, Component> cachedComponents = [];

    public static T? GetCachedComponent<T>(SceneObject? go) where T : Component =>
        go.Exists() ? GetCachedComponent<T>(go, go.InstanceId) : null;

    /// <summary>Null, too, when the key already holds a component of another kind.</summary>
    public static T? GetCachedComponent<T>(SceneObject? go, int key) where T : Component
    {
        if (!go.Exists()) return null;
        if (cachedComponents.TryGetValue(key, out var known) && known.Exists()) return known as T;
        var component = go.GetComponent<T>();
        if (component != null) cachedComponents[key] = component;
        return component;
    }

    public static void RemoveCachedComponent(SceneObject? go)
    {
        if (go != null) RemoveCachedComponent(go.InstanceId);
    }

    public static void RemoveCachedComponent(int key) => cachedComponents.Remove(key);
}
