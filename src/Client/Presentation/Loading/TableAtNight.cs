using System.Numerics;

namespace Ostrevan.Client;

/// <summary>The pieces on their table before play begins, as a picture. It is painted once for every size, so that nothing of
/// it takes time while the client loads.</summary>
sealed class TableAtNight : VyrnBehaviour
{
    const float Distance = 19, Height = 4.6f, LeastWidth = 7.4f, LeastHeight = 9.6f;
    const int Layer = 20;

    static readonly Color shade = new(0.20f, 0.24f, 0.42f);
    static readonly Vector3 flame = new(0.25f, 2.9f, 3.1f);

    static readonly (string Figure, Vector3 Place, float Turn)[] cast =
        [("Knight", new(-1.75f, 0, 0.2f), -14), ("Witch", new(1.9f, 0, 0.5f), 16), ("TollGoose", new(0.15f, 0, -1.3f), -20)];

    readonly SceneObject stage = new("Stage") { ActiveSelf = false };
    readonly List<SceneObject> pieces = [];
    readonly SceneObject tripod = new("Camera", new Transform { LocalPosition = new(0, Height, -Distance), LocalAngles = new(11, 0, 0) });
    readonly SceneObject lamplight = Lamplight.Build();

    public Camera Camera { get; } = new()
    {
        Background = Palette.Night, BackgroundTop = Palette.NightTop, LayerMask = 1 << Layer,
        LightMask = 1 << Layer, DrawsEveryFrame = false,
    };

    protected override void OnCreated()
    {
        SetTheTable();
        lamplight.Transform.SetParent(Transform, keepWorldPlacement: false);
        tripod.Add(Camera);
        _ = new PrivateStage(stage, Camera, shade);
        Engine.Scenes.Keep(stage.Awaken());
        Engine.Scenes.Keep(tripod.Awaken());
        Paint();
        if (Engine.Sculptor.IsBusy) Engine.Tasks.Start(PaintFiguresAsync(), under: Object);
    }

    protected override void OnRectangleChanged() => Paint();

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        stage.Destroy();
        tripod.Destroy();
    }

    void SetTheTable()
    {
        stage.Add(new SceneObject("Room", new Transform { LocalAngles = new(44, 30, 0) })
        {
            new Light { Shadows = ShadowKind.Soft, Intensity = 0.8f },
        });
        stage.Add(new SceneObject("Flame", new Transform { LocalPosition = flame with { Z = 1.2f } })
        {
            new Light { Color = new(1, 0.62f, 0.28f), Range = 12, Intensity = 1.3f, IsSet = true },
        });
        Place("Scenery/table", default)?.BelongsToSet();
        Place("Scenery/before_play", default)?.BelongsToSet();
        Place("Scenery/lamp", flame with { Y = 0 })?.BelongsToSet();
        foreach (var (way, turn) in new[] { (new Vector3(-1.5f, 1, -0.4f), 30), (new Vector3(1.3f, 0.4f, -0.6f), -40) })
            if (Place("Scenery/moth", flame + way) is { } moth) moth.Transform.LocalAngles = new Vector3(-65, turn, 0);
        foreach (var (figure, place, turn) in cast)
            if (Place("Figures/" + figure, place, turn) is { } piece) pieces.Add(piece);
        stage.SetLayerDown(Layer);
    }

    IEnumerator<Wait> PaintFiguresAsync()
    {
        yield return Wait.While(() => Engine.Sculptor.IsBusy, mayLast: true);
        Paint();
    }

    void Paint()
    {
        var size = Rectangle!.Size;
        if (size.X <= 0 || size.Y <= 0) return;
        var height = MathF.Max(LeastHeight, LeastWidth * size.Y / size.X);
        Camera.FieldOfView = 2 * MathF.Atan(height / 2 / Distance) * 180 / MathF.PI;
        lamplight.Transform.Position = Camera.WorldToInterface(Rectangle, flame);
        lamplight.Transform.LocalScale = new Vector3(size.Y / height);
        foreach (var piece in pieces) piece.SetActive(IsWhole(piece));
        Camera.RenderOnce();
    }

    /// <summary>Before that only what needs no clay would be seen, such as the witch's orb in the air.</summary>
    bool IsWhole(SceneObject piece) => !Engine.Sculptor.IsBusy
        || piece.GetComponentsInChildren<MeshRenderer>(includeInactive: true).All(static part => part.Mesh is { VertexCount: > 0 });

    SceneObject? Place(string address, Vector3 place, float turn = 0)
    {
        if (Engine.Figures.Find(address)?.Instantiate(stage.Transform) is not { } placed) return null;
        placed.Transform.LocalPosition = place;
        placed.Transform.LocalAngles = new(0, turn, 0);
        return placed;
    }
}
