using System.Numerics;
using static Ostrevan.AssetAddressConstants;

namespace Ostrevan.Client;

/// <summary>Figures as whoever sculpts them wants to see them: from the front and the back, in poses, and as a black shape no taller than
/// on a small screen.</summary>
public static class FigureSheet
{
    /// <summary>Nothing else is on it, and no other light falls there.</summary>
    const int Layer = 22;
    const float FieldOfView = 16, Height = 4.5f, Middle = 1.85f, Down = 7, Aside = -34;
    /// <summary>How many pixels are left of the height of a knight.</summary>
    const float ShapePixels = 40, KnightHeight = 3;
    /// <summary>Rooms that are wider than this, by their height, have all in one row.</summary>
    const float WideRoom = 2;

    static readonly (string State, float Moment)[] poses =
    [
        ("Idle", 0), ("Attack", 0.34f), ("Attack", 0.5f), ("Hit", 0.07f),
        ("Victory", 0.3f), ("Spell", 0.5f), ("SpellBuff", 0.5f), ("Block", 0.2f),
    ];

    /// <param name="names">Files of the folder Figures.</param>
    /// <exception cref="FormatException">There is no such figure.</exception>
    public static void Open(string[] names) => Open(Array.ConvertAll(names, static name =>
        Engine.Current.Figures.Find("Figures/" + name) ?? throw new FormatException($"There is no figure '{name}'.")),
        new Rect(0, 0, 1, 1));

    /// <param name="place">The part of the window, 0 to 1. Each figure has a row of it.</param>
    /// <returns>What shows them, until it is destroyed.</returns>
    public static SceneObject Open(IReadOnlyList<Template> figures, Rect place)
    {
        var sheet = new SceneObject("Sheet")
        {
            new SceneObject("Lamp", new Transform { LocalAngles = new Vector3(40, 30, 0) })
            {
                new Light { Shadows = ShadowKind.Soft, LayerMask = 1 << Layer },
            },
        }.Awaken();
        for (var row = 0; row < figures.Count; row++)
            AddFigure(sheet, figures[row], Within(place, new Rect(0, 1 - (row + 1f) / figures.Count, 1, 1f / figures.Count)));
        sheet.SetLayerDown(Layer);
        return sheet;
    }

    static void AddFigure(SceneObject sheet, Template figure, Rect room)
    {
        var size = Engine.Current.Screen.PixelSize * room.Size;
        var isWide = size.X > WideRoom * size.Y;
        var (front, back, small, shape) = isWide
            ? (new Rect(0, 0, 0.26f, 1), new Rect(0.26f, 0, 0.26f, 1), new Rect(0.52f, 0, 0.44f, 1), new Rect(0.96f, 0, 0.04f, 1))
            : (new Rect(0, 0.5f, 0.46f, 0.5f), new Rect(0.46f, 0.5f, 0.46f, 0.5f), new Rect(0, 0, 1, 0.5f),
                new Rect(0.92f, 0.5f, 0.08f, 0.5f));
        AddView(sheet, figure, Within(room, front), -16, Height);
        AddView(sheet, figure, Within(room, back), 164, Height);
        for (var i = 0; i < poses.Length; i++)
        {
            var place = Within(Within(room, small), new Rect(i % 4 * 0.25f, i < 4 ? 0.5f : 0, 0.25f, 0.5f));
            AddView(sheet, figure, place, Aside, Height * 1.15f).Pose(poses[i].State, poses[i].Moment);
        }
        AddView(sheet, figure, Within(room, shape), Aside, KnightHeight * size.Y * shape.Height / ShapePixels).Blacken();
    }

    static Rect Within(Rect room, Rect part) =>
        new(room.X + part.X * room.Width, room.Y + part.Y * room.Height, part.Width * room.Width, part.Height * room.Height);

    static View AddView(SceneObject sheet, Template figure, Rect place, float turn, float height)
    {
        var camera = new Camera
        {
            Viewport = place, FieldOfView = FieldOfView, Background = Palette.Night, BackgroundTop = Palette.NightTop,
            LayerMask = 1 << Layer, LightMask = 1 << Layer, Order = 1,
        };
        var view = new View(figure.Instantiate(sheet.Transform), camera);
        view.Figure.Transform.LocalAngles = new Vector3(0, turn, 0);
        var distance = height / 2 / MathF.Tan(FieldOfView * MathF.PI / 360);
        var (sin, cos) = MathF.SinCos(Down * MathF.PI / 180);
        var eye = new Vector3(0, Middle + sin * distance, -cos * distance);
        sheet.Add(new SceneObject("Camera", new Transform { LocalPosition = eye, LocalAngles = new Vector3(Down, 0, 0) }) { camera });
        return view;
    }

    /// <summary>A figure that only its own camera sees.</summary>
    sealed class View
    {
        readonly Renderer[] parts;

        public View(SceneObject figure, Camera camera)
        {
            Figure = figure;
            Camera = camera;
            parts = [.. figure.GetComponentsInChildren<Renderer>()];
            Show(false);
            camera.BeganDrawing += () => Show(true);
            camera.EndedDrawing += () => Show(false);
        }

        public SceneObject Figure { get; }
        public Camera Camera { get; }

        /// <param name="moment">Seconds from the beginning of the state.</param>
        public void Pose(string state, float moment)
        {
            var animator = Figure.GetOrAddComponent<Animator>();
            animator.Controller = Engine.Current.Assets.Hold<AnimatorController>(AC_Battle_Hero);
            animator.Speed = 0;
            animator.SetBool(state, true);
            animator.Play(state);
            animator.Advance(moment);
        }

        public void Blacken()
        {
            Camera.Background = Palette.Cream;
            Camera.BackgroundTop = null;
            foreach (var part in parts.OfType<MeshRenderer>()) part.Surface = new Surface(Color.Black, Shading.Plain);
        }

        void Show(bool isSeen)
        {
            foreach (var part in parts) part.Enabled = isSeen;
        }
    }
}
