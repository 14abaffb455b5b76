namespace Tabletop;

/// <summary>Everything in the world that is seen or lets see, and the pictures that cameras take of it.</summary>
public sealed class WorldScene
{
    readonly List<Camera> drawing = [];
    readonly List<Camera> asked = [];
    readonly List<WorldPicture> spare = [];
    readonly Engine engine;

    internal WorldScene(Engine engine)
    {
        this.engine = engine;
        Views = new CameraViews(engine);
        engine.Steps.Add(FrameStep.Draw, Draw);
    }

    public Atmosphere Atmosphere { get; } = new();
    /// <summary>Takes what cameras without a picture of their own would draw into the window.</summary>
    public Texture? WindowPicture { get; set; }
    /// <summary>Whether a camera draws into the window, or into what takes its place.</summary>
    public bool IsSeenInWindow => Cameras.Exists(static camera => camera.Target == null);
    internal CameraViews Views { get; }
    internal List<Camera> Cameras { get; } = [];
    internal List<Renderer> Renderers { get; } = [];
    internal List<Light> Lights { get; } = [];

    internal void Ask(Camera camera)
    {
        if (!asked.Contains(camera)) asked.Add(camera);
    }

    internal void Withdraw(Camera camera) => asked.Remove(camera);

    void Draw()
    {
        var pictures = engine.Picture.Worlds;
        spare.AddRange(pictures);
        pictures.Clear();
        ChooseCameras();
        foreach (var camera in drawing) pictures.Add(Take(camera));
    }

    void ChooseCameras()
    {
        drawing.Clear();
        foreach (var camera in Cameras)
            if (camera.DrawsEveryFrame && !asked.Contains(camera)) drawing.Add(camera);
        foreach (var camera in asked)
            if (camera.Exists()) drawing.Add(camera);
        asked.Clear();
        drawing.Sort(static (a, b) => a.Order != b.Order ? a.Order.CompareTo(b.Order) : a.InstanceId.CompareTo(b.InstanceId));
    }

    WorldPicture Take(Camera camera)
    {
        var picture = spare.Count > 0 ? spare[^1] : new WorldPicture();
        if (spare.Count > 0) spare.RemoveAt(spare.Count - 1);
        picture.Clear();
        picture.Shrink(camera.WorldScale);
        camera.Begin(picture);
        Atmosphere.Describe(picture);
        AddLights(picture, camera, lamps: false);
        AddLights(picture, camera, lamps: true);
        foreach (var renderer in Renderers)
            if ((camera.LayerMask & 1 << renderer.Object.Layer) != 0) renderer.DrawFor(picture);
        picture.Complete();
        camera.End();
        return picture;
    }

    /// <summary>The first sun sets the mood, so suns go first.</summary>
    void AddLights(WorldPicture picture, Camera camera, bool lamps)
    {
        foreach (var light in Lights)
        {
            if (light.Range > 0 != lamps || light.Intensity <= 0) continue;
            if ((light.LayerMask & camera.LayerMask) != 0 && (camera.LightMask & 1 << light.Object.Layer) != 0)
                picture.Lights.Add(light.Describe());
        }
    }
}
