using System.Numerics;

namespace Ostrevan.Client.Tools.Gallery;

/// <summary>Everybody who stands on the table, a few at a time.</summary>
sealed class CastPage : Component
{
    const int Most = 4;
    const float Distance = 3.1f, TallestHalf = 2.6f, Ahead = 14.5f;

    readonly SceneObject stage = new("Stage");
    readonly Camera camera = new() { Background = Palette.Night, BackgroundTop = Palette.NightTop };
    readonly List<SceneObject> shown = [];
    readonly Label[] names = [.. Enumerable.Range(0, Most).Select(_ => Kit.Text("", bold: true, alignment: Anchor.MiddleCenter))];
    string[] cast = [];
    int first, count;

    public static SceneObject Build()
    {
        var page = new CastPage();
        page.BuildStage();
        return new SceneObject("Cast", new RectTransform())
        {
            new VerticalGroup { Spacing = 14 },
            new SceneObject("View",
                new RectTransform()) { new RawImage { RaycastTarget = false }, new CameraPicture { Camera = page.camera }, page }.Growing(),
            new SceneObject("Names", new RectTransform()) { page.names.Select(name => (SceneObject)name) }.Sized(height: 36),
            Kit.Row(16, Kit.IconButton("SA_MenuIcons[back]", () => page.Turn(-page.count)),
                Kit.IconButton("SA_MenuIcons[next]", () => page.Turn(page.count))),
        };
    }

    void BuildStage()
    {
        stage.Add(new SceneObject("Lamp", new Transform { LocalAngles = new Vector3(42, 28, 0) }) { new Light() });
        stage.Add(new SceneObject("Table")
        {
            new MeshRenderer
            {
                Mesh = Shapes.Lathe("Table", [new(14, -0.4f), new(14.2f, -0.1f), new(14, 0), new(0, 0)]),
                Surface = new Surface(Color.Parse("4a3630")),
            },
        });
        stage.Add(new SceneObject("Camera",
            new Transform { LocalPosition = new Vector3(0, 3.2f, -Ahead), LocalAngles = new Vector3(6.5f, 0, 0) }) { camera });
    }

    protected override void OnCreated()
    {
        stage.Awaken();
        cast = [.. Engine.Content.List("Figures", ".json").Select(file => file[..^5]).Where(IsFigure)];
        Fit();
    }

    protected override void OnRectangleChanged() => Fit();
    protected override void OnDestroyed() => stage.Destroy();

    static bool IsFigure(string file) =>
        !file.EndsWith("Moves", StringComparison.Ordinal) && !file.EndsWith("Talk", StringComparison.Ordinal);

    /// <summary>Takes as many as stand well side by side, and steps back until all are seen.</summary>
    void Fit()
    {
        var size = Rectangle!.Size;
        if (size.X <= 0 || size.Y <= 0) return;
        count = size.X > size.Y ? Most : Most / 2;
        var half = MathF.Max(TallestHalf, count * Distance * 0.53f * size.Y / size.X);
        camera.FieldOfView = 2 * MathF.Atan(half / Ahead) * 180 / MathF.PI;
        Turn(0);
    }

    void Turn(int by)
    {
        if (cast.Length == 0) return;
        first = (first + by + cast.Length) % cast.Length;
        shown.ForEach(figure => figure.Destroy());
        shown.Clear();
        for (var place = 0; place < Most; place++)
        {
            names[place].Object.SetActive(place < count);
            if (place < count) Show(cast[(first + place) % cast.Length], place);
        }
    }

    void Show(string address, int place)
    {
        var stand = new Vector3((place - (count - 1) / 2f) * Distance, 0, 0);
        Write(names[place], address[(address.IndexOf('/') + 1)..], stand);
        if (Engine.Figures.Find(address)?.Instantiate() is not { } figure) return;
        figure.Transform.SetParent(stage.Transform, keepWorldPlacement: false);
        figure.Transform.LocalPosition = stand;
        figure.AddComponent(new Animator { Controller = Engine.Assets.Hold<AnimatorController>("AC_Battle_Heroes") })
            .SetTrigger("Play Entry");
        shown.Add(figure);
    }

    /// <summary>Puts the name of a file, as words, below the figure.</summary>
    void Write(Label label, string name, Vector3 stand)
    {
        label.Text = string.Concat(name.Select((letter, at) => at > 0 && char.IsUpper(letter) ? $" {letter}" : $"{letter}"));
        var size = Rectangle!.Size;
        var half = MathF.Tan(camera.FieldOfView * MathF.PI / 360) * Ahead * size.X / size.Y;
        var (middle, width) = (0.5f + stand.X / half / 2, Distance / half / 4);
        label.Object.Within(new(middle - width, 0), new(middle + width, 1));
    }
}
