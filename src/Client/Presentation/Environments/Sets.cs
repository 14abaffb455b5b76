namespace Ostrevan.Client;

static class Sets
{
    /// <summary>Tells that a piece of scenery, and all that belongs to it, never moves.</summary>
    public static SceneObject BelongsToSet(this SceneObject scenery)
    {
        foreach (var part in scenery.GetComponentsInChildren<MeshRenderer>(includeInactive: true)) part.IsSet = true;
        foreach (var light in scenery.GetComponentsInChildren<Light>(includeInactive: true)) light.IsSet = true;
        return scenery;
    }
}
