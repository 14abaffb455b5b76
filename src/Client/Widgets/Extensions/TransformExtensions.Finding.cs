namespace Ostrevan.Client;

/// <summary>Searches below a transform, by exact names and tags. When several match, the order differs: searches for an
/// object by name, for a component by tag and for all of a name or kind go through what lies below a child before the child
/// itself; the others take the child first.</summary>
public static partial class TransformExtensions
{
    public static Transform? GetChildWithName(this Transform transform, string name) =>
        DeepestFirst(transform).FirstOrDefault(child => child.Object.Name == name);

    public static T? GetChildWithName<T>(this Transform transform, string name) where T : class =>
        ChildFirst(transform).Where(child => child.Object.Name == name).Select(child => child.GetComponent<T>()).FirstOrDefault(found => found != null);

    public static Transform? GetChildWithTag(this Transform transform, string tag) =>
        ChildFirst(transform).FirstOrDefault(child => child.Object.Tag == tag);

    public static T? GetChildWithTag<T>(this Transform transform, string tag) where T : class =>
        GetChildrenWithTag<T>(transform, tag).FirstOrDefault();

    public static List<Transform> GetChildrenWithName(this Transform transform, string name) =>
        [.. DeepestFirst(transform).Where(child => child.Object.Name == name)];

    public static List<Transform> GetChildrenWithTag(this Transform transform, string tag) =>
        [.. ChildFirst(transform).Where(child => child.Object.Tag == tag)];

    public static List<T> GetChildrenWithName<T>(this Transform transform, string name) where T : class =>
        [.. DeepestFirst(transform).Where(child => child.Object.Name == name).Select(child => child.GetComponent<T>()).OfType<T>()];

    public static List<T> GetChildrenWithTag<T>(this Transform transform, string tag) where T : class =>
        [.. DeepestFirst(transform).Where(child => child.Object.Tag == tag).Select(child => child.GetComponent<T>()).OfType<T>()];

    public static List<T> GetChildren<T>(this Transform transform, bool recursive) where T : class =>
        [.. (recursive ? DeepestFirst(transform) : transform.Children).SelectMany(child => child.Object.Components.OfType<T>())];

    /// <summary>Inactive objects too.</summary>
    public static void SetLayer(this Transform transform, int layer)
    {
        transform.Object.Layer = layer;
        foreach (var child in transform.Children) child.SetLayer(layer);
    }

    static IEnumerable<Transform> ChildFirst(Transform transform)
    {
        foreach (var child in transform.Children)
        {
            yield return child;
            foreach (var below in ChildFirst(child)) yield return below;
        }
    }

    static IEnumerable<Transform> DeepestFirst(Transform transform)
    {
        foreach (var child in transform.Children)
        {
            foreach (var below in DeepestFirst(child)) yield return below;
            yield return child;
        }
    }
}
