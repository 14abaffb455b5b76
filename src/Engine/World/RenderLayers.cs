namespace Tabletop;

/// <summary>The layers that cameras, lights and rays pick objects by. A mask has one bit for each.</summary>
public static class RenderLayers
{
    public const int Default = 0, Interface3D = 3, Colliders3D = 8, Environment = 9, WorldMap = 15;

    static readonly Dictionary<string, int> names = new()
    {
        ["Default"] = Default, ["Environment"] = Environment, ["WorldMap"] = WorldMap,
    };

    /// <summary>The number of a named layer, or −1.</summary>
    public static int Find(string name) => names.GetValueOrDefault(name, -1);

    /// <summary>A mask of all layers that exist among the named ones.</summary>
    public static int GetMask(params ReadOnlySpan<string> layers)
    {
        var mask = 0;
        foreach (var name in layers)
            if (Find(name) is >= 0 and var layer) mask |= 1 << layer;
        return mask;
    }

    /// <summary>Puts an object and everything below it on a layer.</summary>
    public static void SetLayerDown(this SceneObject sceneObject, int layer)
    {
        sceneObject.Layer = layer;
        foreach (var child in sceneObject.Transform.Children) child.Object.SetLayerDown(layer);
    }
}
