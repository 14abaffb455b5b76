using System.Numerics;

namespace Ostrevan.Client.Tools.Gallery;

/// <summary>A board between two figures that walk, strike, fall and dissolve.</summary>
sealed class TablePage : Component
{
    static readonly string[] gems = ["ice", "poison", "fire", "light", "dark", "skull"];

    readonly SceneObject stage = new("Stage");
    readonly List<Actor> actors = [];
    RawImage view = null!;
    Camera camera = null!;
    Texture? picture;

    public static SceneObject Build()
    {
        var page = new TablePage { view = new RawImage { RaycastTarget = false } };
        var actions = Kit.Row(14,
            Kit.Button("Walk", () => page.Tell(actor => actor.ToggleWalk())),
            Kit.Button("Fall", () => page.Tell(actor => actor.FallOrRise())),
            Kit.Button("Dissolve", () => page.Tell(actor => actor.ToggleDissolve())),
            Kit.CallToAction("Strike", page.Strike));
        return new SceneObject("Table", new RectTransform())
        {
            page, new Image { Color = Palette.Night },
            new SceneObject("View", new RectTransform().Stretch()) { page.view },
            Board(page).Placed(new Vector2(0.5f, 0.56f)),
            new SceneObject("Actions", new RectTransform { SizeDelta = new Vector2(0, 76) }) { new HorizontalGroup { Spacing = 14, FillsAcross = false, ChildAlignment = Anchor.MiddleCenter }, actions }
                .AtBottom(24),
        };
    }

    static SceneObject Board(TablePage page)
    {
        const int columns = 7, rows = 6, cell = 86;
        var board = Kit.Panel();
        board.Destroy(board.GetComponent<VerticalGroup>()!);
        board.Add(new GridGroup { CellSize = new Vector2(cell), Spacing = new Vector2(4), Columns = columns, Padding = new Padding(26), ChildAlignment = Anchor.MiddleCenter });
        for (var i = 0; i < columns * rows; i++) board.Add(Cell(page, gems[(i * 5 + i / columns * 2 + i % 4) % gems.Length]));
        ((RectTransform)board.Transform).SizeDelta = new Vector2(columns * (cell + 4) + 48, rows * (cell + 4) + 48);
        return board;
    }

    static SceneObject Cell(TablePage page, string gem)
    {
        var picture = Kit.Stretched(new Image { Sprite = Kit.Sprite($"SA_ElementTypes[{gem}]"), RaycastTarget = false }, 3);
        var button = new Button { Clicked = () => page.Take(picture) };
        return new SceneObject("Cell", new RectTransform()) { new Image { Sprite = Kit.Sprite("SA_CommonComponents[slot]") }, button, picture };
    }

    void Take(Image gem)
    {
        Engine.Tweens.Start(gem.Transform, Tweened.LocalScale, new Vector3(1.35f), Vector3.One, 0.5f, new TweenOptions(Ease.ElasticOut));
        Strike();
    }

    void Strike()
    {
        if (actors.Count < 2) return;
        actors[0].Animator.SetTrigger("Attack");
        Engine.Tasks.Start(Hit(), under: Object);
    }

    IEnumerator<Wait> Hit()
    {
        yield return Wait.Seconds(0.46f);
        actors[1].Animator.SetTrigger("Hit");
    }

    void Tell(Action<Actor> action) => actors.ForEach(action);

    protected override void OnCreated()
    {
        stage.Add(new SceneObject("Table") { new MeshRenderer { ThrowsShadow = false, Mesh = Shapes.Lathe("Table", [new(12, -0.4f), new(12.2f, -0.1f), new(12, 0), new(0, 0)]), Surface = new Surface(Color.Parse("4a3630")) } });
        var sun = new SceneObject("Lamp", new Transform { LocalAngles = new Vector3(42, 28, 0) }) { new Light { Shadows = ShadowKind.Soft } };
        camera = new Camera { FieldOfView = 26, Background = Palette.Night, BackgroundTop = Palette.NightTop };
        stage.Add(sun);
        stage.Add(new SceneObject("Camera", new Transform { LocalPosition = new Vector3(0, 3.1f, -13), LocalAngles = new Vector3(7, 0, 0) }) { camera });
        AddActor("Figures/Knight", -4.1f, 24);
        AddActor("Figures/BridgeOgre", 4.2f, -24);
        stage.Awaken();
        FitPicture();
    }

    void AddActor(string address, float x, float turn)
    {
        if (Engine.Figures.Find(address) is not { } template) return;
        var figure = template.Prototype.Source == null ? template.Instantiate() : template.Instantiate();
        figure.Transform.SetParent(stage.Transform, keepWorldPlacement: false);
        (figure.Transform.LocalPosition, figure.Transform.LocalAngles) = (new Vector3(x, 0, 0), new Vector3(0, turn, 0));
        var animator = figure.AddComponent(new Animator { Controller = Engine.Assets.Hold<AnimatorController>("AC_Battle_Heroes") });
        actors.Add(new Actor(figure, animator));
    }

    protected override void OnRectangleChanged()
    {
        if (camera != null) FitPicture();
    }

    void FitPicture()
    {
        var size = view.Rectangle!.Size * Engine.Screen.PixelsPerUnit;
        picture?.Dispose();
        view.Texture = camera.Target = picture = new Texture(Math.Max(1, (int)size.X), Math.Max(1, (int)size.Y));
        // A narrow picture needs a wider view to show both figures.
        camera.FieldOfView = Math.Clamp(26 * 1.9f / MathF.Max(size.X / size.Y, 0.01f), 26, 75);
    }

    protected override void OnDestroyed()
    {
        stage.Destroy();
        picture?.Dispose();
    }

    sealed class Actor(SceneObject figure, Animator animator)
    {
        bool walks, lies, isGone;

        public Animator Animator => animator;

        public void ToggleWalk() => animator.SetBool("Walking", walks = !walks);

        public void FallOrRise()
        {
            lies = !lies;
            animator.SetInteger("Health", lies ? 0 : 10);
            animator.SetTrigger(lies ? "Hit" : "Resurrect");
        }

        public void ToggleDissolve()
        {
            isGone = !isGone;
            var parts = figure.GetComponentsInChildren<Renderer>(includeInactive: true);
            Engine.Tweens.Start(figure, isGone ? 0 : 1, isGone ? 1 : 0, 1.2f, value => parts.ForEach(part => part.Dissolve = value), new TweenOptions(Ease.CubicInOut));
        }
    }
}

static class Placing
{
    public static SceneObject AtBottom(this SceneObject sceneObject, float margin)
    {
        var place = (RectTransform)sceneObject.Transform;
        (place.AnchorMin, place.AnchorMax, place.Pivot) = (Vector2.Zero, new Vector2(1, 0), new Vector2(0.5f, 0));
        place.AnchoredPosition = new Vector2(0, margin);
        return sceneObject;
    }
}
