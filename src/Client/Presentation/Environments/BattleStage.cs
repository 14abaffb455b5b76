using System.Numerics;

namespace Ostrevan.Client;

/// <summary>How a place is seen in battle: those who fight stand left and right, and the gems lie in a tray that leans between them.
/// Beside somebody huge there is a second such view, with more room. When the gems are away, other cameras come closer.</summary>
public sealed class BattleStage : Component
{
    const int RestingPriority = 20;
    const float FacingInwards = 34;
    /// <summary>From the tray to the middle of a figure, where there is room for more.</summary>
    const float FarthestFromTray = 2.6f;
    const float ApartAboveTray = 2.05f;
    /// <summary>What a figure needs from its middle to the window's edge.</summary>
    const float HalfFigure = 1.35f;
    /// <summary>The share of a huge figure that is behind its back: in front it holds a weapon.</summary>
    const float BehindBack = 0.47f;
    const float HugeFiguresBehind = 1.4f;

    /// <summary>There the tray lies so near that a blow would throw it from under the gems.</summary>
    const float ShakeOfUprightWindows = 0.3f;

    /// <summary>Seconds from one shot to the next while the battle waits for it.</summary>
    public const float QuickGlide = 0.45f;

    /// <summary>The same on the way back to the gems: the tray, which can be painted only then, comes with them.</summary>
    public const float GlideToBoard = 0.35f;

    /// <summary>Degrees; wide windows have room enough, narrow ones would make everybody small.</summary>
    const float LeastEpicHeight = 28, MostEpicHeight = 38, EpicNarrowHeight = 57;

    /// <summary>In an upright window the figures stand above the tray instead of beside it.</summary>
    static readonly View wide = new(new Vector3(0, 4, -17), 7, 26), narrow = new(new Vector3(0, 2.2f, -16.75f), 15.2f, 50);

    /// <summary>For a tray that lies so near that the lamp over the stage does not reach it.</summary>
    readonly Light reading = new() { Color = new Color(1, 0.82f, 0.58f), Intensity = 2.6f, Range = 8 };
    readonly List<SceneObject> lamps = [];
    readonly RectTransform gems;
    readonly int columns;
    readonly SceneObject tray;
    float usualGlide;
    bool wasUpright = IsUpright;

    BattleStage(RectTransform gems, int columns, int rows)
    {
        this.gems = gems;
        this.columns = columns;
        tray = GemTray.Build(gems, LandscapeBoardCamera, columns, rows);
    }

    public Transform PlayerDefaultCharacterAnchor { get; } = new() { LocalAngles = new Vector3(0, -FacingInwards, 0) };
    public Transform EnemyDefaultCharacterAnchor { get; } = new() { LocalAngles = new Vector3(0, FacingInwards, 0) };
    public Transform PlayerEpicBattleCharacterAnchor { get; } = new() { LocalAngles = new Vector3(0, -FacingInwards, 0) };
    public Transform EnemyEpicBattleCharacterAnchor { get; } = new() { LocalAngles = new Vector3(0, FacingInwards, 0) };
    public Transform PlayerCharacterAnchor => IsEpic ? PlayerEpicBattleCharacterAnchor : PlayerDefaultCharacterAnchor;
    public Transform EnemyCharacterAnchor => IsEpic ? EnemyEpicBattleCharacterAnchor : EnemyDefaultCharacterAnchor;

    // While a move can be made nothing moves, so the cameras of the board and of the heroes see the same.

    public VirtualCamera LandscapeBoardCamera { get; } = new();
    public VirtualCamera LandscapeHeroCamera { get; } = new() { Priority = RestingPriority };
    public VirtualCamera LandscapeEpicBattleBoardCamera { get; } = new();
    public VirtualCamera LandscapeEpicBattleHeroCamera { get; } = new();

    /// <summary>Both fighters, and closer the enemy who falls, or comes.</summary>
    public BattleCameraGroup EnemyDefeatedGroup { get; } = new()
    {
        StandardModeCamera = LookFrom(new Vector3(1.2f, 0.7f, -13), new Vector2(0.36f, 0.5f)),
        EpicModeCamera = LookFrom(new Vector3(1.2f, 0.9f, -15), new Vector2(0.36f, 0.5f)), TargetGroup = new CapsuleCameraTargetGroup(),
    };

    /// <summary>Only the enemy, when after it there will be more or less room.</summary>
    public VirtualCamera LandscapeEnemyDefeatedCamera { get; } = LookFrom(new Vector3(-2.4f, 0.6f, -11), new Vector2(0.5f, 0.5f));
    public VirtualCamera LandscapeEpicEnemyDefeatedCamera { get; } = LookFrom(new Vector3(-2.4f, 0.8f, -13), new Vector2(0.5f, 0.5f));

    public VirtualCamera HeroVictoryCamera { get; } = LookFrom(new Vector3(2.9f, 0.5f, -12), new Vector2(0.24f, 0.52f));
    public VirtualCamera EnemyVictoryCamera { get; } = LookFrom(new Vector3(1, 0.5f, -12), new Vector2(0.24f, 0.565f));
    public ImpulseSource CameraShake { get; } = new();

    /// <summary>Whether somebody huge fights.</summary>
    public bool IsEpic
    {
        get;
        set
        {
            field = value;
            (LandscapeHeroCamera.Priority, LandscapeEpicBattleHeroCamera.Priority) = value ? (0, RestingPriority) : (RestingPriority, 0);
            tray.GetComponent<GemTray>()!.View = value ? LandscapeEpicBattleBoardCamera : LandscapeBoardCamera;
        }
    }

    /// <summary>From side to side.</summary>
    public float WidthOfHuge { get; set; } = 3;

    public static bool IsUpright => Engine.Current.Screen.Width <= Engine.Current.Screen.Height;

    /// <param name="gems">Where the interface shows the gems; see <see cref="GemTray"/>.</param>
    public static BattleStage Build(RectTransform gems, int columns = 8, int rows = 8)
    {
        var stage = new BattleStage(gems, columns, rows);
        var reading = new SceneObject("Reading", new Transform { LocalPosition = new Vector3(-1.2f, 1.5f, 1.5f) }) { stage.reading };
        _ = new SceneObject("BattleStage")
        {
            stage, stage.CameraShake, stage.tray,
            new SceneObject("View") { stage.LandscapeBoardCamera, stage.LandscapeHeroCamera, reading.BelongsToSet() },
            new SceneObject("EpicView") { stage.LandscapeEpicBattleBoardCamera, stage.LandscapeEpicBattleHeroCamera },
            new SceneObject("PlayerCharacterAnchor", stage.PlayerDefaultCharacterAnchor),
            new SceneObject("EnemyCharacterAnchor", stage.EnemyDefaultCharacterAnchor),
            new SceneObject("PlayerEpicBattleCharacterAnchor", stage.PlayerEpicBattleCharacterAnchor),
            new SceneObject("EnemyEpicBattleCharacterAnchor", stage.EnemyEpicBattleCharacterAnchor),
            new SceneObject("EnemyDefeated")
            {
                stage.EnemyDefeatedGroup, new SceneObject("Targets") { stage.EnemyDefeatedGroup.TargetGroup! },
                new SceneObject("Camera") { stage.EnemyDefeatedGroup.StandardModeCamera! },
                new SceneObject("EpicCamera") { stage.EnemyDefeatedGroup.EpicModeCamera! },
            },
            new SceneObject("EnemyDefeatedCamera") { stage.LandscapeEnemyDefeatedCamera },
            new SceneObject("EpicEnemyDefeatedCamera") { stage.LandscapeEpicEnemyDefeatedCamera },
            new SceneObject("HeroVictoryCamera") { stage.HeroVictoryCamera },
            new SceneObject("EnemyVictoryCamera") { stage.EnemyVictoryCamera },
        };
        return stage;
    }

    /// <param name="from">Where the camera stands, as seen from its target.</param>
    /// <param name="place">Where in the picture the target is.</param>
    static VirtualCamera LookFrom(Vector3 from, Vector2 place) => new()
    {
        Lens = new Lens(wide.Height), Body = new FollowBody { Offset = from }, Aim = new CameraAim { ScreenX = place.X, ScreenY = place.Y },
    };

    public void ShowTray(bool isShown) => tray.SetActive(isShown);

    /// <param name="seconds">Without them as slowly as elsewhere.</param>
    public void GlideWithin(float? seconds)
    {
        if (GameManager.BaseCamera is { } view) view.BlendSeconds = seconds ?? usualGlide;
    }

    protected override void OnEnabled()
    {
        Engine.Scenes.Loaded += OnPlaceLoaded;
        PutLampsAway();
        // Gliding there, it would smear the tray over what is behind it.
        GameManager.BaseCamera?.Cut();
        usualGlide = GameManager.BaseCamera?.BlendSeconds ?? 0;
    }

    protected override void OnDisabled()
    {
        Engine.Scenes.Loaded -= OnPlaceLoaded;
        GlideWithin(null);
        // The next menu may stand in the same place, where the tray would be seen for a moment.
        GameManager.BaseCamera?.Cut();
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
        // Nobody glides there from a view that belongs to the other shape.
        if (wasUpright != IsUpright) GameManager.BaseCamera?.Cut();
        wasUpright = IsUpright;
        (reading.Enabled, CameraShake.Strength) = (IsUpright, IsUpright ? ShakeOfUprightWindows : 1);
        // They make room for results beside the winner. In an upright window, which this may have become, the results lie below.
        HeroVictoryCamera.Enabled = EnemyVictoryCamera.Enabled = !IsUpright;
        var view = IsUpright ? narrow : wide;
        Look(view, LandscapeBoardCamera, LandscapeHeroCamera);
        Place(IsUpright ? ApartAboveTray : FindPlaceBesideTray(view), 0, PlayerDefaultCharacterAnchor, EnemyDefaultCharacterAnchor);

        view = IsUpright ? narrow with { Height = EpicNarrowHeight } : wide with { Height = FindEpicHeight() };
        Look(view, LandscapeEpicBattleBoardCamera, LandscapeEpicBattleHeroCamera);
        Place(IsUpright ? ApartAboveTray : FindPlaceOfHuge(view), IsUpright ? 0 : HugeFiguresBehind,
            PlayerEpicBattleCharacterAnchor, EnemyEpicBattleCharacterAnchor);
    }

    static void Look(in View view, VirtualCamera board, VirtualCamera heroes)
    {
        board.Transform.LocalPosition = view.Eye;
        board.Transform.LocalAngles = new Vector3(view.Tilt, 0, 0);
        board.Lens = heroes.Lens = new Lens(view.Height);
    }

    static void Place(float apart, float behind, Transform player, Transform enemy) =>
        (player.LocalPosition, enemy.LocalPosition) = (new Vector3(-apart, 0, behind), new Vector3(apart, 0, behind));

    /// <summary>So much that somebody huge finds room between the tray and the window's edge.</summary>
    float FindEpicHeight()
    {
        var room = MathF.Max(1, Engine.Screen.Width / 2 - TrayWidth);
        var half = WidthOfHuge / room * Engine.Screen.Height / 2;
        return Math.Clamp(MathF.Atan(half / (HugeFiguresBehind - wide.Eye.Z)) * 360 / MathF.PI, LeastEpicHeight, MostEpicHeight);
    }

    /// <summary>In pixels, from its middle.</summary>
    float TrayWidth => gems.Rect.Width * (0.5f + GemTray.Rim / columns);

    /// <summary>In the middle between the tray and the window's edge.</summary>
    float FindPlaceBesideTray(in View view)
    {
        var (tray, edge) = Measure(view, behind: 0);
        return MathF.Min(MathF.Min((tray + edge) / 2, edge - HalfFigure), tray + FarthestFromTray);
    }

    float FindPlaceOfHuge(in View view)
    {
        var (tray, edge) = Measure(view, HugeFiguresBehind);
        return MathF.Min(edge - BehindBack * WidthOfHuge, tray + FarthestFromTray);
    }

    /// <summary>How far from the middle both are seen where the figures stand.</summary>
    (float Tray, float Edge) Measure(in View view, float behind)
    {
        var unit = 2 * new Lens(view.Height).HalfSizeAt(behind - view.Eye.Z).Y / Engine.Screen.Height;
        return (TrayWidth * unit, Engine.Screen.Width / 2 * unit);
    }

    /// <param name="Tilt">How far the eye looks down, in degrees.</param>
    /// <param name="Height">What it sees from top to bottom, in degrees.</param>
    readonly record struct View(Vector3 Eye, float Tilt, float Height);
}
