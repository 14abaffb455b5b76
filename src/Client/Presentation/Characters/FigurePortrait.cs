using System.Numerics;

namespace Ostrevan.Client;

/// <summary>The head of a figure as a picture, or all of its upper half. A camera of its own takes it, once, as soon as the figure has its
/// shape.</summary>
sealed class FigurePortrait : Component
{
    /// <summary>Marks what a small picture shows of a head whose hat is larger than its face. Its size is half that of the
    /// picture.</summary>
    const string FaceTag = "AnimFace";

    const int Layer = 21, HeadPixels = 256;
    const float Margin = 1.04f, Distance = 14, LeastHeight = 0.5f, BustOfHead = 1.5f;

    static readonly (int Width, int Height) bustPixels = (1024, 768);

    static readonly Color shade = new(0.34f, 0.34f, 0.48f);

    readonly SceneObject sitter;
    readonly Camera camera;
    readonly bool isBust;

    FigurePortrait(SceneObject sitter, Texture picture, bool isBust)
    {
        this.sitter = sitter;
        this.isBust = isBust;
        camera = new Camera { Target = picture, LayerMask = 1 << Layer, DrawsEveryFrame = false };
        _ = new PrivateStage(sitter, camera, shade);
    }

    public static Sprite Take(string name, Func<Template> findFigure, bool isBust = false)
    {
        var (width, height) = isBust ? bustPixels : (HeadPixels, HeadPixels);
        return TakenPictures.Take(name, width, height, picture => Take(picture, findFigure(), isBust));
    }

    static void Take(Texture picture, Template figure, bool isBust)
    {
        var sitter = new SceneObject("Sitter") { ActiveSelf = false };
        sitter.Add(new SceneObject("Lamp", new Transform { LocalAngles = new Vector3(30, 28, 0) }) { new Light { Intensity = 1.1f } });
        var portrait = new FigurePortrait(sitter, picture, isBust);
        // The place where the player is may go before everybody has their shape.
        Engine.Current.Scenes.Keep(sitter.Awaken());
        figure.Instantiate(sitter.Transform).Transform.LocalAngles = new Vector3(0, -12, 0);
        sitter.Transform.SetLayer(Layer);
        Engine.Current.Scenes.Keep(new SceneObject("Photographer") { portrait.camera, portrait }.Awaken());
    }

    protected override void OnStarted() => Engine.Tasks.Start(TakeAsync(), under: Object);

    protected override void OnDestroyed() => sitter.Destroy();

    IEnumerator<Wait> TakeAsync()
    {
        yield return Wait.While(() => Engine.Sculptor.IsBusy, mayLast: true);
        Aim();
        camera.RenderOnce();
        yield return Wait.NextFrame;
        Object.Destroy();
    }

    void Aim()
    {
        var head = sitter.Transform.GetChildWithTag(ClientConstants.AnimTagHead) ?? sitter.Transform;
        var parts = head.Object.GetComponentsInChildren<Renderer>(includeInactive: true);
        var box = parts.Aggregate(Bounds.None, (all, part) => all.Including(part.Bounds));
        var height = MathF.Max(MathF.Max(box.Size.X, box.Size.Y) * Margin, LeastHeight);
        var center = box.Center;
        if (isBust)
        {
            // The head keeps its place at the upper edge.
            center.Y -= (BustOfHead - 1) * height / 2;
            height *= BustOfHead;
        }
        else
        {
            HideAllBut(parts);
            if (head.GetChildWithTag(FaceTag) is { } face)
                (center, height) = (face.Position, 2 * Vector3.Distance(face.Position, face.ToWorldPoint(Vector3.UnitY)));
        }
        camera.FieldOfView = 2 * MathF.Atan(height / 2 / Distance) * 180 / MathF.PI;
        Transform.LocalPosition = center - new Vector3(0, 0, Distance);
    }

    void HideAllBut(List<Renderer> parts)
    {
        foreach (var part in sitter.GetComponentsInChildren<Renderer>(includeInactive: true)) part.Enabled = parts.Contains(part);
    }
}
