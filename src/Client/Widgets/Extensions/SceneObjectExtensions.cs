namespace Ostrevan.Client;

/// <summary>Components by way of a slot that remembers them. A slot with a destroyed component counts as empty.</summary>
public static class SceneObjectExtensions
{
    public static void SetActive(this IEnumerable<SceneObject?>? sceneObjects, bool active)
    {
        foreach (var sceneObject in sceneObjects ?? [])
            if (sceneObject.Exists()) sceneObject.SetActive(active);
    }
}
