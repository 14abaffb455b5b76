using System.Numerics;

namespace Ostrevan.Client.Tools;

/// <summary>Figures as whoever sculpts them wants to see them, one in a row: from the front and the back, in poses, and as a black
/// shape no taller than on a small screen.</summary>
public static class FigureSheet
{
    const float FieldOfView = 16, Height = 4.5f, Middle = 1.85f, Down = 7, Aside = -34;
    /// <summary>How many pixels are left of the height of a knight.</summary>
    const float ShapePixels = 40, KnightHeight = 3;

    static readonly (string State, float Moment)[] poses =
    [
        ("Idle", 0), ("Attack", 0.34f), ("Attack", 0.5f), ("Hit", 0.07f),
        ("Victory", 0.3f), ("Spell", 0.5f), ("SpellBuff", 0.5f), ("Block", 0.2f),
    ];

    /// <param name="names">Files of the folder Figures.</param>
    /// <exception cref="FormatException">There is no such figure.</exception>
    public static void Open(string[] names)
    {
        var engine = Engine.Current;
        new SceneObject("Lamp",
            new Transform { LocalAngles = new Vector3(40, 30, 0) }) { new Light { Shadows = ShadowKind.Soft } }.Awaken();
        for (var row = 0; row < names.Length; row++)
        {
            var figure = engine.Figures.Find("Figures/" + names[row]) ?? throw new FormatException($"There is no figure '{names[row]}'.");
            var room = new Rect(0, 1 - (row + 1f) / names.Length, 1, 1f / names.Length);
            AddView(figure, Within(room, new Rect(0, 0, 0.26f, 1)), -16, Height);
            AddView(figure, Within(room, new Rect(0.26f, 0, 0.26f, 1)), 164, Height);
            for (var i = 0; i < poses.Length; i++)
                AddView(figure, Within(room, new Rect(0.52f + i % 4 * 0.11f, i < 4 ? 0.5f : 0, 0.11f, 0.5f)), Aside, Height * 1.15f)
                    .Pose(poses[i].State, poses[i].Moment);
            var pixels = engine.Screen.PixelSize.Y * room.Height;
            AddView(figure, Within(room, new Rect(0.96f, 0, 0.04f, 1)), Aside, KnightHeight * pixels / ShapePixels).Blacken();
        }
    }

    static Rect Within(Rect room, Rect part) =>
        new(room.X + part.X * room.Width, room.Y + part.Y * room.Height, part.Width * room.Width, part.Height * room.Height);

    static View AddView(Template figure, Rect place, float turn, float height)
    {
        var view = new View(figure.Instantiate(),
            new Camera { Viewport = place, FieldOfView = FieldOfView, Background = Palette.Night, BackgroundTop = Palette.NightTop });
        view.Figure.Transform.LocalAngles = new Vector3(0, turn, 0);
        var distance = height / 2 / MathF.Tan(FieldOfView * MathF.PI / 360);
        var (sin, cos) = MathF.SinCos(Down * MathF.PI / 180);
        var eye = new Vector3(0, Middle + sin * distance, -cos * distance);
        new SceneObject("Camera", new Transform { LocalPosition = eye, LocalAngles = new Vector3(Down, 0, 0) }) { view.Camera }.Awaken();
        return view;
    }

    /// <summary>A figure that only its own camera sees.</summary>
    sealed class View
    {
        readonly MeshRenderer[] parts;

        public View(SceneObject figure, Camera camera)
        {
            (Figure, Camera) = (figure, camera);
            parts = [.. figure.GetComponentsInChildren<MeshRenderer>()];
            Show(false);
            camera.BeganDrawing += () => Show(true);
            camera.EndedDrawing += () => Show(false);
        }

        public SceneObject Figure { get; }
        public Camera Camera { get; }

        /// <param name="moment">Seconds from the beginning of the state.</param>
        public void Pose(string state, float moment)
        {
            var animator = Figure.AddComponent(
                new Animator { Controller = Engine.Current.Assets.Hold<AnimatorController>("AC_Battle_Heroes"), Speed = 0 });
            animator.SetBool(state, true);
            animator.Play(state);
            animator.Advance(moment);
        }

        public void Blacken()
        {
            (Camera.Background, Camera.BackgroundTop) = (Palette.Cream, null);
            foreach (var part in parts) part.Surface = new Surface(Color.Black, Shading.Plain);
        }

        void Show(bool isSeen)
        {
            foreach (var part in parts) part.Enabled = isSeen;
        }
    }
}
