/*
 * Drives the story map through posted device events and checks where the camera's target and its
 * distance end up. The constructor builds a bench with a member account, wakes the controllers,
 * instantiates the map and opens the story map menu on it. A test then notes Target or Distance,
 * posts events, runs frames so that they take effect, and compares. xUnit creates the class anew
 * for each test case, so the tests may leave keys and sticks held down at their end.
 */
using System.Numerics;
using Ostrevan.Client.Tests.Presentation;
using Ostrevan.Client.Tests.Presentation.Input;
using Ostrevan.Server.Samples;
using Tabletop;

namespace Ostrevan.Client.Tests.Features.WorldMap;

/// <summary>The story's map, moved as players do.</summary>
public sealed class MapInputTests : IDisposable
{
    readonly MenuBench bench;
    readonly SceneObject controllers;
    readonly WorldMapController map;

    public MapInputTests(ServerContentFixture fixture)
    {
        bench = new MenuBench(SampleAccounts.CreateMember(fixture.Content));
        controllers = new SceneObject("ControllerManager") { new ControllerManager() }.Awaken();
        map = bench.Engine.Assets.Hold<Template>(AssetAddressConstants.WorldMapController)!.Instantiate()
            .GetComponent<WorldMapController>()!;
        // The tests take their starting values right after this, so the frames must suffice for
        // the menu to open and the map to come to rest.
        bench.Primary.BeginPushChildMenu(RoomController.StoryMapMenu);
        bench.Frames(240);
    }

    public void Dispose()
    {
        // Takes things down in the reverse order of the constructor, so that the map and the
        // controllers go while the bench's engine still exists.
        map.Object.Destroy();
        controllers.Destroy();
        bench.Dispose();
    }

    /// <summary>
    /// Read from the active target at each use. Vector3 is a value, so a copy kept in a local stays
    /// at the old place while the map moves on.
    /// </summary>
    Vector3 Target => map.InputSettings.ActiveTarget!.Position;
    float Distance => map.InputSettings.ActiveFramingTransposer!.Distance;
    /// <summary>
    /// In pixels, as the pointer events take it: a screen of 1000 by 800 gives (500, 560).
    /// </summary>
    Vector2 Middle => bench.Engine.Screen.PixelSize * new Vector2(0.5f, 0.7f);

    /// <summary>
    /// Device -1 serves for the pointer, the wheel and the keyboard here; fingers count from 0, and
    /// the gamepad is 0. A posted event shows its effect only after frames have run.
    /// </summary>
    void Post(DeviceEventKind kind, Vector2 value = default, int code = 0, int device = -1) =>
        bench.Engine.Devices.Post(new DeviceEvent(kind, device, code, value));

    [Fact]
    public void TheGroundStaysUnderThePointerThatDragsIt()
    {
        var camera = map.CameraBrain!.OutputCamera!;
        var before = Target;
        // The spot of ground under the pointer, taken at the target's height before the drag
        // begins. Later the same spot is looked for under the pointer's new place.
        var held = map.MapInputReceiver!.GetScreenWorldPositionAtY(bench.Engine.Screen.FromPixel(Middle), Target.Y);
        Post(DeviceEventKind.PointerMove, Middle);
        bench.Frames(1);
        Post(DeviceEventKind.PointerDown, Middle);
        bench.Frames(2);
        var there = Middle + new Vector2(-120, 0);
        Post(DeviceEventKind.PointerMove, there);
        bench.Frames(30);
        Assert.True(map.MapInputReceiver.WasMoving);
        // The pointer went 120 pixels to the left, and the ground under it may differ from the
        // held spot by at most half a unit.
        Assert.InRange(Vector3.Distance(
            held, map.MapInputReceiver.GetScreenWorldPositionAtY(bench.Engine.Screen.FromPixel(there), Target.Y)), 0, 0.5f);
        Post(DeviceEventKind.PointerUp, there);
        bench.Frames(30);
        // Pulling the ground to the left brings what lies to the right into view, so the target's
        // X grows.
        Assert.True(Target.X > before.X + 5);
        Assert.Equal((false, false), (map.MapInputReceiver.IsTouchDragging, map.MapInputReceiver.WasMoving));
        Assert.True(camera.Enabled);
    }

    [Fact]
    public void AMapThatStillGlidesStopsUnderThePointerThatPressesIt()
    {
        var camera = map.CameraBrain!.OutputCamera!.Transform;
        Post(DeviceEventKind.PointerMove, Middle);
        // Starts a glide of 60 units to the left; after two frames it is still under way when the
        // press comes.
        map.BeginMoveCameraOverPosition(Target + new Vector3(-60, 0, 0));
        bench.Frames(2);
        var before = camera.Position;
        Post(DeviceEventKind.PointerDown, Middle);
        bench.Frames(3);
        // Compares the camera itself and not the target, since it is the visible movement that
        // must stop. A tenth of a unit is allowed for the frames after the press.
        Assert.InRange(Vector3.Distance(before, camera.Position), 0, 0.1f);
        Assert.False(map.MapInputReceiver!.WasMoving);
        Post(DeviceEventKind.PointerUp, Middle);
    }

    [Fact]
    public void WheelAndKeysBringItCloserAsFarAsItGoes()
    {
        Post(DeviceEventKind.PointerMove, Middle);
        bench.Frames(1);
        var before = Distance;
        Post(DeviceEventKind.Scroll, new Vector2(0, 1));
        bench.Frames(1);
        // One notch of the wheel takes exactly one CameraZoomSpeed off the distance.
        Assert.Equal(before - map.InputSettings.CameraZoomSpeed, Distance);
        Post(DeviceEventKind.KeyDown, code: (int)Key.PageDown);
        // PageDown raises the distance, and the key is never released, so the map runs into its
        // limit and must stop exactly there.
        bench.Frames(200);
        Assert.Equal(map.InputSettings.MaxCameraDistance, Distance);
    }

    [Theory]
    [InlineData(0.1f, 5)]
    [InlineData(0.02f, 25)]
    public void KeysTakeItAsFarAwayInSlowFramesAsInFastOnes(float seconds, int frames)
    {
        // Both cases last half a second, 5 × 0.1 and 25 × 0.02, and must add the same 35 to 50
        // units. A step counted per frame instead of per second would differ fivefold between
        // them.
        var before = Distance;
        Post(DeviceEventKind.KeyDown, code: (int)Key.PageDown);
        for (var i = 0; i < frames; i++) bench.Engine.Frame(seconds);
        Assert.InRange(Distance - before, 35, 50);
    }

    /// <summary>Also when the pointer rests beside the map.</summary>
    [Fact]
    public void AShortPressMovesItALittleAlsoAfterALongOne()
    {
        var button = ((StoryMapMenu)bench.Primary.CurrentMenu!).ContinueButton;
        Pointer.Post(bench.Engine, DeviceEventKind.PointerMove, Pointer.PlaceOf(button));
        Post(DeviceEventKind.KeyDown, code: (int)Key.PageDown);
        bench.Frames(4);
        Post(DeviceEventKind.KeyUp, code: (int)Key.PageDown);
        // The release needs a frame of its own, so that the next KeyDown counts as a new press.
        bench.Frames(1);
        var before = Distance;
        Post(DeviceEventKind.KeyDown, code: (int)Key.PageDown);
        bench.Frames(1);
        // The upper bound catches speed carried over from the long press, the lower one a press
        // that does nothing.
        Assert.InRange(Distance - before, 1, 4);
    }

    /// <summary>As the list of its buttons says.</summary>
    [Theory]
    [InlineData(GamepadButton.RightStick, true)]
    [InlineData(GamepadButton.LeftStick, false)]
    public void AStickThatIsPressedInBringsItCloserOrTakesItAway(GamepadButton stick, bool isCloser)
    {
        Post(DeviceEventKind.PointerMove, Middle);
        bench.Frames(1);
        var before = Distance;
        Post(DeviceEventKind.GamepadButtonDown, code: (int)stick, device: 0);
        bench.Frames(30);
        // Sign gives 0 for an unchanged distance, so a stick without effect fails in both cases.
        Assert.Equal(isCloser ? -1 : 1, MathF.Sign(Distance - before));
    }

    [Fact]
    public void TwoFingersBringItCloserAndAThirdCountsForNothing()
    {
        var before = Distance;
        var place = Target;
        // The two fingers start 100 pixels apart, 50 on either side of the middle.
        Post(DeviceEventKind.PointerDown, Middle - new Vector2(50, 0), device: 0);
        Post(DeviceEventKind.PointerDown, Middle + new Vector2(50, 0), device: 1);
        bench.Frames(2);
        Post(DeviceEventKind.PointerDown, Middle + new Vector2(0, 90), device: 2);
        bench.Frames(1);
        Assert.Equal((true, before), (map.MapInputReceiver!.IsPinchZooming, Distance));
        Post(DeviceEventKind.PointerMove, Middle + new Vector2(80, 0), device: 1);
        bench.Frames(1);
        // Finger 1 goes from 50 to 80 pixels off the middle, so the gap grows by 30 pixels. The
        // rate works on screen units, hence the conversion; subtracting two converted points
        // leaves the length alone.
        var spread = bench.Engine.Screen.FromPixel(new Vector2(80, 0)).X - bench.Engine.Screen.FromPixel(new Vector2(50, 0)).X;
        Assert.Equal(before - spread / map.MapInputReceiver.TouchZoomRates * map.InputSettings.CameraZoomSpeed, Distance, 0.01f);
        for (var finger = 0; finger < 3; finger++) Post(DeviceEventKind.PointerUp, Middle, device: finger);
        bench.Frames(30);
        // Lifting the fingers one after the other must not turn into a drag or a glide, so the
        // target is exactly where it was.
        Assert.Equal((false, place), (map.MapInputReceiver.WasMoving, Target));
    }

    [Theory]
    [InlineData(DeviceEventKind.KeyDown, (int)Key.A)]
    [InlineData(DeviceEventKind.GamepadAxis, (int)GamepadAxis.RightX)]
    public void KeysAndSticksMoveItButNeverBeyondItsEdge(DeviceEventKind kind, int code)
    {
        var before = Target;
        // The value (-1, 0) pushes the stick to the left; for a key it is the code that tells the
        // direction.
        Post(kind, new Vector2(-1, 0), code, device: kind == DeviceEventKind.KeyDown ? -1 : 0);
        // Slow frames lead on as far as fast ones.
        bench.Frames(3);
        Assert.InRange(Target.X, before.X - 21, before.X - 10);
        bench.Frames(600);
        Assert.True(Target.X > map.InputSettings.LeftRightBounds.X);
        // The target may keep within the bounds while the view reaches past them. This ray leaves
        // through the middle of the screen's left edge, and it meets the ground, Y = 0, at
        // -Origin.Y / Direction.Y: from a height of 50 with a slope of -0.5 that is 100 along the
        // ray.
        var seen = map.CameraBrain!.OutputCamera!.ViewportToRay(new Vector2(0, 0.5f));
        Assert.True(seen.At(-seen.Origin.Y / seen.Direction.Y).X >= map.InputSettings.LeftRightBounds.X);
    }

    /// <summary>What is typed or scrolled there is not meant for the map.</summary>
    [Theory]
    [InlineData(DeviceEventKind.KeyDown, (int)Key.A)]
    [InlineData(DeviceEventKind.KeyDown, (int)Key.Minus)]
    [InlineData(DeviceEventKind.GamepadAxis, (int)GamepadAxis.RightX)]
    public void ItStaysWhereItIsUnderAnotherMenu(DeviceEventKind kind, int code)
    {
        bench.Primary.CurrentMenu!.ButtonOpenInventoryGear();
        bench.Frames(120);
        Assert.IsAssignableFrom<InventoryMenu>(bench.Primary.CurrentMenu);
        // Taken only once the inventory is open, so that movement during the change of menus does
        // not count.
        var before = (Target, Distance);
        Post(kind, new Vector2(-1, 0), code, device: kind == DeviceEventKind.KeyDown ? -1 : 0);
        bench.Frames(30);
        Assert.Equal(before, (Target, Distance));
    }
}
