using System.Numerics;

namespace Ostrevan.Client;

/// <summary>How a place is seen in battle: those who fight stand left and right, and the gems lie in a tray that leans between them.
/// </summary>
public sealed class BattleStage : Component
{
    /// <summary>In an upright window the figures stand above the tray instead of beside it.</summary>
    static readonly View wide = new(new Vector3(0, 4, -17), 7, 26, 4.85f), narrow = new(new Vector3(0, 2.2f, -17), 16, 50, 2.05f);

    readonly VirtualCamera camera = new() { Priority = 100 };
    /// <summary>For a tray that lies so near that the lamp over the stage does not reach it.</summary>
    readonly Light reading = new() { Color = new Color(1, 0.82f, 0.58f), Intensity = 2.6f, Range = 8 };

    readonly List<SceneObject> lamps = [];

    /// <summary>From the middle to where each figure stands.</summary>
    public static float Apart => Now.Apart;

    static View Now => Engine.Current.Screen.Width > Engine.Current.Screen.Height ? wide : narrow;

    /// <param name="gems">Where the interface shows the gems; see <see cref="GemTray"/>.</param>
    public static SceneObject Build(RectTransform gems, int columns = 8, int rows = 8)
    {
        var stage = new BattleStage();
        var reading = new SceneObject("Reading", new Transform { LocalPosition = new Vector3(-1.2f, 1.5f, 1.5f) }) { stage.reading };
        return new SceneObject("BattleStage")
        {
            new SceneObject("View", new Transform()) { stage, stage.camera, reading.BelongsToSet() }, GemTray.Build(gems, stage.camera, columns, rows),
        };
    }

    protected override void OnEnabled()
    {
        Engine.Scenes.Loaded += OnPlaceLoaded;
        PutLampsAway();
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
        (Transform.LocalPosition, Transform.LocalAngles) = (view.Eye, new Vector3(view.Tilt, 0, 0));
        (camera.Lens, reading.Enabled) = (new Lens(view.Height), view == narrow);
    }

    /// <param name="Tilt">How far the eye looks down, in degrees.</param>
    /// <param name="Height">What it sees from top to bottom, in degrees.</param>
    readonly record struct View(Vector3 Eye, float Tilt, float Height, float Apart);
}
