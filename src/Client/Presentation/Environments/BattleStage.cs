using System.Numerics;

namespace Ostrevan.Client;

/// <summary>How a place is seen in battle: those who fight stand left and right, and the gems lie in a tray that leans between them.
/// When the gems are away, another camera comes closer.</summary>
public sealed class BattleStage : Component
{
    const int RestingPriority = 20;
    const float FacingInwards = 34;
    /// <summary>From the tray to the middle of a figure, where there is room for more.</summary>
    const float FarthestFromTray = 2.6f;
    const float ApartAboveTray = 2.05f;
    /// <summary>What a figure needs from its middle to the window's edge.</summary>
    const float HalfFigure = 1.35f;

    /// <summary>In an upright window the figures stand above the tray instead of beside it.</summary>
    static readonly View wide = new(new Vector3(0, 4, -17), 7, 26), narrow = new(new Vector3(0, 2.2f, -16.75f), 15.2f, 50);

    readonly VirtualCamera camera = new() { Priority = RestingPriority };
    /// <summary>For a tray that lies so near that the lamp over the stage does not reach it.</summary>
    readonly Light reading = new() { Color = new Color(1, 0.82f, 0.58f), Intensity = 2.6f, Range = 8 };
    readonly List<SceneObject> lamps = [];
    readonly RectTransform gems;
    readonly int columns;

    BattleStage(RectTransform gems, int columns) => (this.gems, this.columns) = (gems, columns);

    public Transform PlayerCharacterAnchor { get; } = new() { LocalAngles = new Vector3(0, -FacingInwards, 0) };
    public Transform EnemyCharacterAnchor { get; } = new() { LocalAngles = new Vector3(0, FacingInwards, 0) };

    public BattleCameraGroup HeroVictoryGroup { get; } = LookClosely(new Vector3(2.9f, 0.5f, -12), aside: 0.24f);
    public ImpulseSource CameraShake { get; } = new();

    static View Now => Engine.Current.Screen.Width > Engine.Current.Screen.Height ? wide : narrow;

    /// <param name="gems">Where the interface shows the gems; see <see cref="GemTray"/>.</param>
    public static BattleStage Build(RectTransform gems, int columns = 8, int rows = 8)
    {
        var stage = new BattleStage(gems, columns);
        var reading = new SceneObject("Reading", new Transform { LocalPosition = new Vector3(-1.2f, 1.5f, 1.5f) }) { stage.reading };
        _ = new SceneObject("BattleStage")
        {
            stage, stage.CameraShake,
            new SceneObject("View", new Transform()) { stage.camera, reading.BelongsToSet() },
            GemTray.Build(gems, stage.camera, columns, rows), new SceneObject("PlayerCharacterAnchor", stage.PlayerCharacterAnchor),
            new SceneObject("EnemyCharacterAnchor", stage.EnemyCharacterAnchor),
            stage.HeroVictoryGroup.Object,
        };
        return stage;
    }

    /// <param name="from">Where the camera stands, as seen from its target.</param>
    /// <param name="aside">Where in the picture the target is.</param>
    static BattleCameraGroup LookClosely(Vector3 from, float aside)
    {
        var camera = new VirtualCamera
        {
            Lens = new Lens(26), Body = new FollowBody { Offset = from }, Aim = new CameraAim { ScreenX = aside, ScreenY = 0.52f },
        };
        var group = new BattleCameraGroup { StandardModeCamera = camera, TargetGroup = new CapsuleCameraTargetGroup() };
        _ = new SceneObject("CameraGroup")
        {
            group, new SceneObject("Targets") { group.TargetGroup }, new SceneObject("Camera") { camera },
        };
        return group;
    }

    protected override void OnEnabled()
    {
        Engine.Scenes.Loaded += OnPlaceLoaded;
        PutLampsAway();
        // Gliding there, it would smear the tray over what is behind it.
        GameManager.BaseCamera?.Cut();
    }

    protected override void OnDisabled()
    {
        Engine.Scenes.Loaded -= OnPlaceLoaded;
        foreach (var lamp in lamps)
            if (lamp.Exists()) lamp.SetActive(true);
        lamps.Clear();
    }

    void OnPlaceLoaded(Scene place, SceneLoadMode mode) => PutLampsAway();

    /// <summary>Moths stand before the set, so they would fly across the gems.</summary>
    void PutLampsAway()
    {
        foreach (var lamp in Finding.FindAll<OilLamp>())
        {
            lamp.Object.SetActive(false);
            lamps.Add(lamp.Object);
        }
    }

    protected override void OnUpdate()
    {
        var view = Now;
        (camera.Transform.LocalPosition, camera.Transform.LocalAngles) = (view.Eye, new Vector3(view.Tilt, 0, 0));
        (camera.Lens, reading.Enabled) = (new Lens(view.Height), view == narrow);
        var apart = view == narrow ? ApartAboveTray : FindPlaceBesideTray(view);
        (PlayerCharacterAnchor.LocalPosition, EnemyCharacterAnchor.LocalPosition) = (new Vector3(-apart, 0, 0), new Vector3(apart, 0, 0));
    }

    /// <summary>In the middle between the tray and the window's edge.</summary>
    float FindPlaceBesideTray(in View view)
    {
        var unit = 2 * new Lens(view.Height).HalfSizeAt(-view.Eye.Z).Y / Engine.Screen.Height;
        var tray = gems.Rect.Width * (0.5f + GemTray.Rim / columns) * unit;
        var edge = Engine.Screen.Width / 2 * unit;
        return MathF.Min(MathF.Min((tray + edge) / 2, edge - HalfFigure), tray + FarthestFromTray);
    }

    /// <param name="Tilt">How far the eye looks down, in degrees.</param>
    /// <param name="Height">What it sees from top to bottom, in degrees.</param>
    readonly record struct View(Vector3 Eye, float Tilt, float Height);
}
