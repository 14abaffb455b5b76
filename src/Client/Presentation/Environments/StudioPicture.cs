namespace Ostrevan.Client;

/// <summary>Something that nobody sees but a camera of its own, which takes one picture of it as soon as everything has its shape.</summary>
abstract class StudioPicture : Component
{
    const int Layer = 21;

    readonly List<Light> otherLights = [];
    (AmbientMode Mode, Color Shade, Color Mist, bool HasFog) airOutside;

    /// <param name="sitter">Brings its own light.</param>
    protected StudioPicture(SceneObject sitter, Texture picture)
    {
        (Sitter, Camera) = (sitter, new Camera { Target = picture, LayerMask = 1 << Layer, DrawsEveryFrame = false });
        Camera.BeganDrawing += ShowSitter;
        Camera.EndedDrawing += HideSitter;
    }

    protected SceneObject Sitter { get; }
    protected Camera Camera { get; }

    protected abstract void Aim();
    protected abstract void SetAir(Atmosphere air);

    protected void Begin()
    {
        Sitter.Transform.SetLayer(Layer);
        new SceneObject("Photographer") { Camera, this }.Awaken();
    }

    protected override void OnStarted() => Engine.Tasks.Start(TakeAsync(), under: Object);

    protected override void OnDestroyed() => Sitter.Destroy();

    IEnumerator<Wait> TakeAsync()
    {
        yield return Wait.While(() => Engine.Sculptor.IsBusy);
        Aim();
        Camera.RenderOnce();
        yield return Wait.NextFrame;
        Object.Destroy();
    }

    /// <summary>No other light falls there, whatever place is loaded.</summary>
    void ShowSitter()
    {
        var air = Engine.World.Atmosphere;
        airOutside = (air.AmbientMode, air.Ambient, air.Mist, air.HasFog);
        (air.AmbientMode, air.HasFog) = (AmbientMode.Flat, false);
        SetAir(air);
        otherLights.AddRange(Finding.FindAll<Light>().Where(light => light.IsActiveAndEnabled));
        foreach (var light in otherLights) light.Enabled = false;
        Sitter.SetActive(true);
    }

    void HideSitter()
    {
        Sitter.SetActive(false);
        var air = Engine.World.Atmosphere;
        (air.AmbientMode, air.Ambient, air.Mist, air.HasFog) = airOutside;
        foreach (var light in otherLights) light.Enabled = true;
        otherLights.Clear();
    }
}
