using System.Numerics;

namespace Ostrevan.Client.Tools.Gallery;

/// <summary>Everybody who stands on the table, a few at a time.</summary>
sealed class CastPage : Component
{
    const int PerPage = 4;
    const float Distance = 3.1f;

    readonly SceneObject stage = new("Stage");
    readonly List<SceneObject> shown = [];
    readonly Label[] names = [.. Enumerable.Range(0, PerPage).Select(_ => Kit.Text("", bold: true, alignment: Anchor.MiddleCenter))];
    string[] cast = [];
    StageView view = null!;
    int first;

    public static SceneObject Build()
    {
        var page = new CastPage { view = new StageView { RaycastTarget = false } };
        var labels = Kit.Row(0, [.. page.names.Select(name => name.Object.Sized(height: 36, flexible: 1))]);
        labels.GetComponent<HorizontalGroup>()!.FillsLine = true;
        return new SceneObject("Cast", new RectTransform())
        {
            page, new VerticalGroup { Spacing = 14 },
            new SceneObject("View", new RectTransform()) { page.view }.Growing(),
            labels,
            Kit.Row(16, Kit.IconButton("SA_MenuIcons[back]", () => page.Turn(-PerPage)), Kit.IconButton("SA_MenuIcons[next]", () => page.Turn(PerPage))),
        };
    }

    protected override void OnCreated()
    {
        cast = [.. Engine.Content.List("Figures", ".json").Select(file => file[..^5]).Where(file => !file.EndsWith("Moves", StringComparison.Ordinal) && !file.EndsWith("Talk", StringComparison.Ordinal))];
        stage.Add(new SceneObject("Lamp", new Transform { LocalAngles = new Vector3(42, 28, 0) }) { new Light() });
        stage.Add(new SceneObject("Table") { new MeshRenderer { Mesh = Shapes.Lathe("Table", [new(14, -0.4f), new(14.2f, -0.1f), new(14, 0), new(0, 0)]), Surface = new Surface(Color.Parse("4a3630")) } });
        var camera = new Camera { FieldOfView = 24, Background = Palette.Night, BackgroundTop = Palette.NightTop };
        stage.Add(new SceneObject("Camera", new Transform { LocalPosition = new Vector3(0, 3.2f, -14.5f), LocalAngles = new Vector3(6.5f, 0, 0) }) { camera });
        stage.Awaken();
        view.Camera = camera;
        Turn(0);
    }

    protected override void OnDestroyed() => stage.Destroy();

    void Turn(int by)
    {
        first = (first + by + cast.Length) % Math.Max(1, cast.Length);
        shown.ForEach(figure => figure.Destroy());
        shown.Clear();
        for (var i = 0; i < PerPage && i < cast.Length; i++) Show(cast[(first + i) % cast.Length], i);
    }

    void Show(string address, int place)
    {
        names[place].Text = address[(address.IndexOf('/') + 1)..];
        if (Engine.Figures.Find(address)?.Instantiate() is not { } figure) return;
        figure.Transform.SetParent(stage.Transform, keepWorldPlacement: false);
        figure.Transform.LocalPosition = new Vector3((place - (PerPage - 1) / 2f) * Distance, 0, 0);
        figure.AddComponent(new Animator { Controller = Engine.Assets.Hold<AnimatorController>("AC_Battle_Heroes") }).SetTrigger("Play Entry");
        shown.Add(figure);
    }
}

/// <summary>Shows what a camera sees, at the size at which it is seen.</summary>
public sealed class StageView : Graphic
{
    Camera? camera;
    Texture? picture;

    public Camera? Camera
    {
        get => camera;
        set
        {
            camera = value;
            Fit();
        }
    }

    protected override void OnRectangleChanged() => Fit();
    protected override void OnDestroyed() => picture?.Dispose();

    protected override void Draw(Painter painter)
    {
        if (picture != null) painter.Quad(picture, Rectangle!.Rect, new Rect(0, 0, 1, 1), Color * Tint);
    }

    void Fit()
    {
        if (camera == null || Rectangle == null) return;
        var size = Rectangle.Size * Engine.Screen.PixelsPerUnit;
        var (width, height) = (Math.Max(1, (int)size.X), Math.Max(1, (int)size.Y));
        if (picture?.Width == width && picture.Height == height) return;
        picture?.Dispose();
        camera.Target = picture = new Texture(width, height);
    }
}
