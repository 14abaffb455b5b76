using System.Numerics;

namespace Ostrevan.Client;

/// <summary>The head of a figure as a picture. A camera of its own takes it, once, as soon as the figure has its shape.</summary>
sealed class FigurePortrait : Component
{
    const int Layer = 21, Pixels = 256;
    const float Margin = 1.04f, Distance = 14, LeastHeight = 0.5f;

    static readonly Color shade = new(0.34f, 0.34f, 0.48f);

    readonly SceneObject sitter;
    readonly Camera camera;

    FigurePortrait(SceneObject sitter, Texture picture)
    {
        this.sitter = sitter;
        camera = new Camera { Target = picture, LayerMask = 1 << Layer, DrawsEveryFrame = false };
        _ = new PrivateStage(sitter, camera, shade);
    }

    public static Sprite Take(string name, Template figure)
    {
        var picture = new Texture(Pixels, Pixels);
        var sitter = new SceneObject("Sitter") { ActiveSelf = false };
        sitter.Add(new SceneObject("Lamp", new Transform { LocalAngles = new Vector3(30, 28, 0) }) { new Light { Intensity = 1.1f } });
        var portrait = new FigurePortrait(sitter, picture);
        sitter.Awaken();
        figure.Instantiate(sitter.Transform).Transform.LocalAngles = new Vector3(0, -12, 0);
        sitter.Transform.SetLayer(Layer);
        new SceneObject("Photographer") { portrait.camera, portrait }.Awaken();
        return new Sprite(name, picture);
    }

    protected override void OnStarted() => Engine.Tasks.Start(TakeAsync(), under: Object);

    protected override void OnDestroyed() => sitter.Destroy();

    IEnumerator<Wait> TakeAsync()
    {
        yield return Wait.While(() => Engine.Sculptor.IsBusy);
        Aim();
        camera.RenderOnce();
        yield return Wait.NextFrame;
        Object.Destroy();
    }

    /// <summary>Only the head sits for the picture, with all that it wears.</summary>
    void Aim()
    {
        var head = sitter.Transform.GetChildWithTag("AnimHead") ?? sitter.Transform;
        var parts = head.Object.GetComponentsInChildren<Renderer>(includeInactive: true);
        foreach (var part in sitter.GetComponentsInChildren<Renderer>(includeInactive: true)) part.Enabled = parts.Contains(part);
        var box = parts.Aggregate(Bounds.None, (all, part) => all.Including(part.Bounds));
        var height = MathF.Max(MathF.Max(box.Size.X, box.Size.Y) * Margin, LeastHeight);
        camera.FieldOfView = 2 * MathF.Atan(height / 2 / Distance) * 180 / MathF.PI;
        Transform.LocalPosition = box.Center - new Vector3(0, 0, Distance);
    }
}
