using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Takes a picture of some who have met somewhere in Ostrevan, once they have their shape.</summary>
sealed class PlacePicture : Component
{
    const int Layer = 22, Height = 480;
    const float HalfWidth = 3.2f, UprightWidth = 0.78f, Distance = 9.5f;

    readonly SceneObject stage;
    readonly Camera camera;

    PlacePicture(SceneObject stage, Place place, Texture picture, float halfHeight)
    {
        this.stage = stage;
        camera = new Camera
        {
            Target = picture, LayerMask = 1 << Layer, DrawsEveryFrame = false,
            FieldOfView = 2 * MathF.Atan(halfHeight / Distance) * 180 / MathF.PI,
            Background = place.Night, BackgroundTop = place.NightTop,
        };
        _ = new PrivateStage(stage, camera, place.Shade, place.Mist);
    }

    /// <summary>In an upright picture they stand closer.</summary>
    /// <param name="aspect">Width by height.</param>
    public static Sprite Take(string name, Place place, IEnumerable<Actor> cast, float aspect)
    {
        var closeness = aspect < 1 ? UprightWidth : 1;
        return Take(name, place, cast.Select(actor => actor with { X = actor.X * closeness }), aspect, HalfWidth * closeness);
    }

    /// <param name="cast">Asked for anew whenever the picture is taken.</param>
    /// <param name="halfWidth">How much of the place is seen on either side.</param>
    public static Sprite Take(string name, Place place, IEnumerable<Actor> cast, float aspect, float halfWidth) =>
        TakenPictures.Take(name, (int)(Height * MathF.Max(aspect, 1)), (int)(Height / MathF.Min(aspect, 1)), picture =>
            Take(picture, place, cast, halfWidth / aspect));

    static void Take(Texture picture, Place place, IEnumerable<Actor> cast, float halfHeight)
    {
        var set = place.BuildSet();
        set.SetActive(false);
        var taker = new PlacePicture(set, place, picture, halfHeight);
        // The place where the player is may go before everybody has their shape.
        Engine.Scenes.Keep(set.Awaken());
        foreach (var actor in cast)
            if (Engine.Figures.Find("Figures/" + actor.Figure)?.Instantiate(set.Transform).Transform is { } figure)
                (figure.LocalPosition, figure.LocalAngles) = (new Vector3(actor.X, 0, actor.Z), new Vector3(0, actor.Turn, 0));
        set.Transform.SetLayer(Layer);
        var tripod = new Transform { LocalPosition = new Vector3(0, 3, -Distance), LocalAngles = new Vector3(6, 0, 0) };
        Engine.Scenes.Keep(new SceneObject("Photographer", tripod) { taker.camera, taker }.Awaken());
    }

    protected override void OnStarted() => Engine.Tasks.Start(TakeAsync(), under: Object);

    protected override void OnDestroyed() => stage.Destroy();

    IEnumerator<Wait> TakeAsync()
    {
        yield return Wait.While(() => Engine.Sculptor.IsBusy, mayLast: true);
        camera.RenderOnce();
        yield return Wait.NextFrame;
        Object.Destroy();
    }

    /// <param name="Turn">Degrees; without one they face the camera.</param>
    public readonly record struct Actor(string Figure, float X, float Z = 0, float Turn = 0);
}
