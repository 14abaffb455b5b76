namespace Ostrevan.Client;

static class Sets
{
    /// <summary>Tells that a piece of scenery, and all that belongs to it, never moves.</summary>
    /// <param name="isPassing">Whether it will be taken away before the place is left.</param>
    public static SceneObject BelongsToSet(this SceneObject scenery, bool isPassing = false)
    {
        foreach (var part in scenery.GetComponentsInChildren<MeshRenderer>(includeInactive: true))
            (part.IsSet, part.IsPassing) = (true, isPassing);
        foreach (var light in scenery.GetComponentsInChildren<Light>(includeInactive: true)) light.IsSet = true;
        return scenery;
    }
}
