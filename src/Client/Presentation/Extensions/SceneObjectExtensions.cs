namespace Ostrevan.Client;

/// <summary>Components by way of a slot that remembers them. A slot with a destroyed component counts as empty.</summary>
public static class SceneObjectExtensions
{
    public static T? SafeGetComponent<T>(this SceneObject? sceneObject) where T : class =>
        sceneObject.Exists() ? sceneObject.GetComponent<T>() : null;

    public static T? GetComponent<T>(this SceneObject? sceneObject, ref T? slot) where T : Component
    {
        if (!slot.Exists() && sceneObject.Exists()) slot = sceneObject.GetComponent<T>();
        return slot;
    }

    public static T? GetCachedComponent<T>(this Component component, ref T? slot) where T : Component =>
        component.Object.GetComponent(ref slot);

    public static T? GetOrAddComponent<T>(this SceneObject? sceneObject, ref T? slot) where T : Component, new()
    {
        if (!slot.Exists() && sceneObject.Exists()) slot = sceneObject.GetOrAddComponent<T>();
        return slot;
    }

    public static T? GetCachedOrAddComponent<T>(this Component component, ref T? slot) where T : Component, new() =>
        component.Object.GetOrAddComponent(ref slot);

    public static void SetActive(this IEnumerable<SceneObject?>? sceneObjects, bool active)
    {
        foreach (var sceneObject in sceneObjects ?? [])
            if (sceneObject.Exists()) sceneObject.SetActive(active);
    }
}
