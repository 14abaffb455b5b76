using System.Numerics;

namespace Ostrevan.Client;

/// <summary>The carved tray in which the gems of a battle lie. It is part of the set and stands wherever the interface wants the gems
/// to be: each hollow, one unit wide, lies under one of them.</summary>
public sealed class GemTray : Component
{
    /// <summary>From the hollows to the outer edge.</summary>
    public const float Rim = 0.75f;
    const float Distance = 15.6f;

    static readonly Color felt = Color.Parse("241b20"), slat = Color.Parse("4c3020"), carved = Color.Parse("694328"),
        edge = Color.Parse("4a2e1e"),
        brass = Color.Parse("a97a2c");

    static readonly Vector2[] knob = [new(0.3f, 0), new(0.31f, 0.03f), new(0.24f, 0.07f), new(0.2f, 0.06f), new(0.17f, 0.12f),
        new(0.08f, 0.2f), new(0, 0.21f)];

    readonly RectTransform gems;
    readonly int rows;
    Rect wanted;
    bool isUpright = BattleStage.IsUpright;

    GemTray(RectTransform gems, VirtualCamera view, int rows) => (this.gems, View, this.rows) = (gems, view, rows);

    /// <summary>From where it is seen under the gems.</summary>
    public VirtualCamera View { get; set; }

    /// <param name="gems">What the hollows have to lie under, as seen from <paramref name="view"/>.</param>
    public static SceneObject Build(RectTransform gems, VirtualCamera view, int columns = 8, int rows = 8)
    {
        var half = new Vector2(columns, rows) / 2;
        var size = new Vector2(columns + 0.2f, rows + 0.2f);
        var tray = new SceneObject("GemTray")
        {
            new GemTray(gems, view, rows), Board(0, 0, 0.34f, size.X, size.Y, 0.16f, felt, Finish.Card),
        };
        for (var x = 1; x < columns; x++) tray.Add(Board(x - half.X, 0, 0.2f, 0.075f, rows, 0.16f, slat, Finish.Wood));
        for (var y = 1; y < rows; y++) tray.Add(Board(0, y - half.Y, 0.205f, columns, 0.075f, 0.16f, slat, Finish.Wood));
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            tray.Add(Board(side * (half.X + 0.05f), 0, 0.08f, 0.1f, size.Y, 0.42f, brass, Finish.Paint));
            tray.Add(Board(0, side * (half.Y + 0.05f), 0.08f, size.X, 0.1f, 0.42f, brass, Finish.Paint));
            tray.Add(Board(side * (half.X + 0.34f), 0, 0.02f, 0.5f, size.Y, 0.62f, carved, Finish.Carved));
            tray.Add(Board(0, side * (half.Y + 0.34f), 0.02f, size.X, 0.5f, 0.62f, carved, Finish.Carved));
            tray.Add(Board(side * (half.X + 0.66f), 0, 0.2f, 0.18f, size.Y + 1, 0.5f, edge, Finish.Wood));
            tray.Add(Board(0, side * (half.Y + 0.66f), 0.2f, size.X + 1.3f, 0.18f, 0.5f, edge, Finish.Wood));
            tray.Add(Corner(half, -1, side));
            tray.Add(Corner(half, 1, side));
        }
        return tray.BelongsToSet(isPassing: true);
    }

    protected override void OnLateUpdate()
    {
        // Seen from the camera, the interface is a plane before the eye.
        var screen = new Vector2(Engine.Screen.Width, Engine.Screen.Height);
        var unit = 2 * View.Lens.HalfSizeAt(1).Y / screen.Y;
        var low = gems.ToWorldPoint(new Vector3(gems.Rect.Min, 0));
        var high = gems.ToWorldPoint(new Vector3(gems.Rect.Max, 0));
        var place = Rect.FromCorners((new Vector2(low.X, low.Y) - screen / 2) * unit, (new Vector2(high.X, high.Y) - screen / 2) * unit);
        // Each step of it costs a photograph, so it waits until the gems and the eye have arrived. In a window that is turned, all is in a
        // new place.
        var isAtRest = place == wanted && GameManager.BaseCamera is not { IsBlending: true } || isUpright != BattleStage.IsUpright;
        wanted = place;
        isUpright = BattleStage.IsUpright;
        if (isAtRest) Follow(place);
    }

    /// <summary>As far away as it can be without sinking into the table.</summary>
    void Follow(Rect place)
    {
        var cell = place.Height / rows;
        var eye = View.Transform;
        var drop = -(eye.Up * (place.Y - Rim * cell) + eye.Forward).Y;
        var distance = drop > 0 ? MathF.Min(Distance, 0.97f * eye.Position.Y / drop) : Distance;
        Transform.LocalScale = new Vector3(cell * distance);
        Transform.Position = eye.Position + (eye.Right * place.Center.X + eye.Up * place.Center.Y + eye.Forward) * distance;
        Transform.Rotation = eye.Rotation;
    }

    static SceneObject Board(float x, float y, float z, float width, float height, float depth, Color color, Finish finish) =>
        new("Board", new Transform { LocalPosition = new Vector3(x, y, z) })
        {
            new MeshRenderer
            {
                Mesh = Shapes.Box("Board", new Vector3(width, height, depth), MathF.Min(depth, 0.5f) / 6),
                Surface = new Surface(color, Finish: finish),
            },
        };

    static SceneObject Corner(Vector2 half, float right, float up)
    {
        var corner = Board(right * (half.X + 0.36f), up * (half.Y + 0.36f), 0, 0.72f, 0.72f, 0.74f, carved, Finish.Wood);
        corner.Add(new SceneObject("Knob",
            new Transform { LocalPosition = new Vector3(0, 0, -0.36f), LocalAngles = new Vector3(-90, 0, 0) })
        {
            new MeshRenderer { Mesh = Shapes.Lathe("Knob", knob), Surface = new Surface(brass) },
        });
        return corner;
    }
}
