/*
 * Checks cameras from the outside: the mapping between world, viewport, screen and interface
 * points, the choice of render target, and what ends up in the drawn picture. Place and Box put
 * awakened objects into the engine that the bench runs, without being handed it. A test then
 * advances frames and reads bench.Engine.Picture.Worlds, which holds the pictures of the last
 * frame. Near is shared with other test classes through a static using.
 */
using System.Numerics;

namespace Tabletop.Tests.World;

public sealed class CameraTests : IDisposable
{
    readonly Bench bench = new();

    public void Dispose() => bench.Dispose();

    /// <summary>
    /// The change runs after the defaults are set and before the camera awakens, so it can replace
    /// the 800 by 400 target, even with null.
    /// </summary>
    static Camera Place(Vector3 place, Vector3 angles, Action<Camera>? change = null)
    {
        var camera = new Camera { FieldOfView = 60, Target = new Texture(800, 400) };
        change?.Invoke(camera);
        new SceneObject("Camera", new Transform { LocalPosition = place, LocalAngles = angles }) { camera }.Awaken();
        return camera;
    }

    /// <summary>
    /// A surface left at its default value is replaced by plain white, so a test names one only
    /// when shading or transparency matters.
    /// </summary>
    static MeshRenderer Box(float z, int layer = 0, Surface surface = default)
    {
        var renderer = new MeshRenderer
        {
            Mesh = Shapes.Box("Box", Vector3.One, 0.1f), Surface = surface == default ? new Surface(Color.White) : surface,
        };
        new SceneObject("Box", new Transform { LocalPosition = new Vector3(0, 0, z) }) { Layer = layer }.With(renderer).Awaken();
        return renderer;
    }

    [Fact]
    public void PointsLeadToThePictureAndBack()
    {
        var camera = Place(new Vector3(1, 2, 3), new Vector3(10, 90, 0));
        // A turn of 90 about Y makes +X the forward direction; the pitch of 10 leaves cos 10 =
        // 0.985 of it.
        Assert.True(camera.Transform.Forward.X > 0.98f);

        var ahead = camera.Transform.Position + camera.Transform.Forward * 5;
        Near(new Vector3(0.5f, 0.5f, 5), camera.WorldToViewport(ahead));
        // The field of view is vertical: at depth 5 the picture is 2 * 5 * tan 30 = 5.77 high, so
        // one unit up gives 0.5 + 1 / 5.77 = 0.67. It is twice as wide, so one unit to the right
        // gives only 0.587.
        Assert.True(camera.WorldToViewport(ahead + camera.Transform.Up).Y > 0.6f);
        Assert.True(camera.WorldToViewport(ahead + camera.Transform.Right).X > 0.58f);

        var ray = camera.ViewportToRay(new Vector2(0.2f, 0.9f));
        // The third coordinate of a viewport point is the depth along the camera's forward axis,
        // not the distance along the ray, so the 7 units are projected onto that axis.
        var depth = 7 * Vector3.Dot(ray.Direction, camera.Transform.Forward);
        Near(new Vector3(0.2f, 0.9f, depth), camera.WorldToViewport(ray.At(7)));
        Near(new Vector3(160, 360, depth), camera.WorldToScreen(ray.At(7)));
    }

    [Fact]
    public void WithoutATargetScreenPointsAreCanvasUnitsOfThePartThatTheCameraFills()
    {
        bench.Engine.Screen.Resize(1280, 720);
        var camera = Place(Vector3.Zero, Vector3.Zero, camera => (camera.Target, camera.Viewport) = (null, new Rect(0.5f, 0, 0.5f, 1)));
        // The canvas is 1920 by 1080 although the window is 1280 by 720. The right half starts at
        // 960 and is 960 wide, which puts its middle at 960 + 480 = 1440.
        Near(new Vector3(1440, 540, 4), camera.WorldToScreen(new Vector3(0, 0, 4)));
        Assert.Equal(new Vector2(960, 1080), camera.PixelSize);
    }

    /// <summary>The canvas measures the same in both windows.</summary>
    [Fact]
    public void APictureOfACameraStaysSharpInALargerWindow()
    {
        bench.Engine.Screen.Resize(1280, 720);
        var camera = Place(Vector3.Zero, Vector3.Zero);
        var picture = new RectTransform { SizeDelta = new Vector2(300, 150) };
        new SceneObject("Picture", picture) { new RawImage(), new CameraPicture { Camera = camera } }.Awaken();
        bench.Frames();
        // The picture replaces the camera's own target with one in real pixels: 300 * 1280 / 1920
        // = 200. In the window of 3840 the factor is 2, hence 600.
        Assert.Equal((200, 100), (camera.Target!.Width, camera.Target.Height));
        bench.Engine.Screen.Resize(3840, 2160);
        bench.Frames();
        Assert.Equal((600, 300), (camera.Target.Width, camera.Target.Height));
        // A resize makes a new size necessary, and the image must show the very texture that the
        // camera now draws to.
        Assert.Same(camera.Target, picture.Object.GetComponent<RawImage>()!.Texture);
    }

    [Fact]
    public void ACameraThatHasLostItsPictureDoesNotFillTheWindow()
    {
        var first = Place(Vector3.Zero, Vector3.Zero);
        var view = new CameraPicture { Camera = first };
        new SceneObject("Picture", new RectTransform { SizeDelta = new Vector2(300, 150) }) { new RawImage(), view }.Awaken();
        bench.Frames();
        first.Enabled = false;
        // The pending request matters: the disabled camera would still draw once, and after the
        // picture drops it, a null target would mean the whole window.
        first.RenderOnce();
        view.Camera = Place(Vector3.Zero, Vector3.Zero);
        bench.Frames();
        Assert.DoesNotContain(bench.Engine.Picture.Worlds, static world => world.Target == null);
    }

    [Fact]
    public void ACameraThatIsOffCanBeAskedForOnePicture()
    {
        var camera = Place(Vector3.Zero, Vector3.Zero);
        camera.Enabled = false;
        bench.Frames();
        Assert.Empty(bench.Engine.Picture.Worlds);
        // The request holds for one frame and leaves the camera disabled, so the frame after it is
        // empty again.
        camera.RenderOnce();
        bench.Frames();
        Assert.Single(bench.Engine.Picture.Worlds);
        bench.Frames();
        Assert.Empty(bench.Engine.Picture.Worlds);
    }

    [Fact]
    public void ACameraSeesItsLayersSolidThingsFirstAndThenSeeThroughOnesFromAfar()
    {
        Place(Vector3.Zero, Vector3.Zero, camera => camera.LayerMask = RenderLayers.GetMask("Default", "WorldMap", "Nowhere"));
        var near = Box(5, surface: new Surface(Color.White.WithAlpha(0.5f)));
        var far = Box(20, surface: new Surface(Color.White, Shading.Glow));
        var solid = Box(30, layer: RenderLayers.WorldMap);
        Box(10, layer: RenderLayers.Interface3D);
        bench.Frames();
        // The solid box comes first though it is the farthest. Glow counts as see-through, so the
        // one at 20 precedes the half transparent one at 5; the box on Interface3D is outside the
        // mask.
        Assert.Equal([solid.Mesh, far.Mesh, near.Mesh], bench.Engine.Picture.Worlds[0].Meshes.Select(drawing => drawing.Mesh));
    }

    [Fact]
    public void FogCanBeSwappedForOneCamera()
    {
        var atmosphere = bench.Engine.World.Atmosphere;
        atmosphere.FogStart = 10;
        atmosphere.FogEnd = 50;
        var clear = Place(Vector3.Zero, Vector3.Zero);
        // The atmosphere is shared, so the first camera must restore the fog when it ends, before
        // the second one reads it. A picture without fog reports float.MaxValue as its end.
        clear.BeganDrawing += () => atmosphere.HasFog = false;
        clear.EndedDrawing += () => atmosphere.HasFog = true;
        Place(Vector3.Zero, Vector3.Zero);
        bench.Frames();
        Assert.Equal([float.MaxValue, 50], bench.Engine.Picture.Worlds.Select(picture => picture.FogEnd));
    }

    [Fact]
    public void ThePlaceOfAFigureInAPictureLeadsToTheInterfaceAndBack()
    {
        var camera = Place(new Vector3(0, 0, -10), Vector3.Zero);
        var picture = new RectTransform
        {
            SizeDelta = new Vector2(800, 400), Pivot = Vector2.Zero, AnchorMin = Vector2.Zero, AnchorMax = Vector2.Zero,
            AnchoredPosition = new Vector2(100, 50),
        };
        new SceneObject("Canvas", new RectTransform()) { new Canvas(), new SceneObject("Picture", picture) }.Awaken();

        var seen = camera.WorldToInterface(picture, new Vector3(1, 0.5f, 0));
        Assert.True(seen.X > 500 && seen.Y > 250);
        var ray = camera.InterfaceToRay(picture, new Vector2(seen.X, seen.Y));
        // The ray is followed to where its X is 1; Y and Z must then agree by themselves. The
        // point lies off the axis so that the direction has an X to divide by.
        Near(new Vector3(1, 0.5f, 0), ray.At((1 - ray.Origin.X) / ray.Direction.X), 0.01f);
        // The world origin is in the middle of the view and so in the middle of the picture: 100 +
        // 800 / 2 = 500 and 50 + 400 / 2 = 250.
        Near(new Vector3(500, 250, 0), camera.WorldToInterface(picture, Vector3.Zero), 0.01f);
    }

    /// <summary>
    /// Compares by distance, so the tolerance covers the three axes together and not each one
    /// separately.
    /// </summary>
    internal static void Near(Vector3 expected, Vector3 actual, float tolerance = 0.001f) =>
        Assert.True(Vector3.Distance(expected, actual) <= tolerance, $"{actual} instead of {expected}");
}
