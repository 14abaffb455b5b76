namespace Tabletop;

/// <summary>Ambient light and fog, as the loaded scene sets them.</summary>
public sealed class Atmosphere
{
    public Color Ambient { get; set; } = new(0.20f, 0.24f, 0.42f);
    public Color FogColor { get; set; } = new(0.14f, 0.12f, 0.20f);
    public float FogStart { get; set; } = float.MaxValue;
    public float FogEnd { get; set; } = float.MaxValue;
}

/// <summary>Everything in the world that is seen or lets see, and the pictures that cameras take of it.</summary>
public sealed class WorldScene
{
    readonly List<WorldPicture> spare = [];
    readonly Engine engine;

    internal WorldScene(Engine engine)
    {
        this.engine = engine;
        engine.Steps.Add(FrameStep.Draw, Draw);
    }

    public Atmosphere Atmosphere { get; } = new();
    internal List<Camera> Cameras { get; } = [];
    internal List<Renderer> Renderers { get; } = [];
    internal List<Light> Lights { get; } = [];

    void Draw()
    {
        var pictures = engine.Picture.Worlds;
        spare.AddRange(pictures);
        pictures.Clear();
        Cameras.Sort(static (a, b) => a.Order != b.Order ? a.Order.CompareTo(b.Order) : a.InstanceId.CompareTo(b.InstanceId));
        foreach (var camera in Cameras)
        {
            if (!camera.DrawsEveryFrame && !camera.IsAsked) continue;
            camera.IsAsked = false;
            pictures.Add(Take(camera));
        }
    }

    WorldPicture Take(Camera camera)
    {
        var picture = spare.Count > 0 ? spare[^1] : new WorldPicture();
        if (spare.Count > 0) spare.RemoveAt(spare.Count - 1);
        picture.Meshes.Clear();
        picture.Lights.Clear();
        (picture.Ambient, picture.FogColor) = (Atmosphere.Ambient, Atmosphere.FogColor);
        (picture.FogStart, picture.FogEnd) = (Atmosphere.FogStart, Atmosphere.FogEnd);
        foreach (var light in Lights)
            if ((light.LayerMask & camera.LayerMask) != 0)
                picture.Lights.Add(new SunLight(light.Transform.Forward, light.Color, light.Intensity));
        camera.Describe(picture);
        foreach (var renderer in Renderers)
            if ((camera.LayerMask & 1 << renderer.Object.Layer) != 0) renderer.Draw(picture);
        return picture;
    }
}
