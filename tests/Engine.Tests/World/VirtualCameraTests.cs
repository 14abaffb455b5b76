/*
 * Checks how a blender picks a virtual camera and moves the real output camera to it. The
 * constructor puts the output camera and the blender on one object, so they share a transform.
 * Place adds virtual cameras; priorities, layers and enabled states are then changed, and the next
 * frame makes the blender choose anew. Blends are linear and last one second, which is ten of the
 * bench's default frames, so places along the way can be worked out exactly.
 */
using System.Numerics;
using static Tabletop.Tests.World.CameraTests;

namespace Tabletop.Tests.World;

public sealed class VirtualCameraTests : IDisposable
{
    readonly Bench bench = new();
    readonly Camera output = new() { Target = new Texture(1600, 900) };
    readonly CameraBlender blender = new() { BlendSeconds = 1, BlendEase = Ease.Linear };

    public VirtualCameraTests() => new SceneObject("Output") { output, blender }.Awaken();

    public void Dispose() => bench.Dispose();

    /// <summary>
    /// X also sets the lens, 30 + x, so a blend shows in the field of view as well as in the
    /// position. The change runs before the camera awakens and thus before its first frame.
    /// </summary>
    static VirtualCamera Place(float x, int priority, int layer = 0, Action<VirtualCamera>? change = null)
    {
        var camera = new VirtualCamera { Priority = priority, Lens = new Lens(30 + x) };
        change?.Invoke(camera);
        new SceneObject($"At {x}", new Transform { LocalPosition = new Vector3(x, 0, 0) }) { Layer = layer }.With(camera).Awaken();
        return camera;
    }

    [Fact]
    public void TheHighestPriorityIsShownAtOnceAndANewOneIsBlendedTo()
    {
        var first = Place(0, 20);
        var second = Place(10, 0);
        bench.Frames();
        Assert.Equal((first, false, null), (blender.Shown, blender.IsBlending, blender.Incoming));

        second.Priority = first.Priority + 1;
        // The frame that notices the new priority starts the blend but does not advance it, so
        // five more frames reach the middle: X 5 and a field of view of 35.
        bench.Frames();
        Assert.Equal((second, true, second), (blender.Shown, blender.IsBlending, blender.Incoming));
        bench.Frames(5);
        Near(new Vector3(5, 0, 0), output.Transform.Position);
        Assert.Equal(35, output.FieldOfView, 0.01f);
        bench.Frames(5);
        Assert.Equal((false, null), (blender.IsBlending, blender.Incoming));
        Near(new Vector3(10, 0, 0), output.Transform.Position);
    }

    [Fact]
    public void ABlendThatIsBrokenOffGoesOnFromWhereItWas()
    {
        var home = Place(0, 1);
        var away = Place(10, 0);
        bench.Frames();
        away.Priority = 2;
        // One frame to start and five to move make 5 of the 10 units.
        bench.Frames(6);
        away.Priority = 0;
        bench.Frames();
        Assert.Equal(home, blender.Incoming);
        // The way back sets out from the mixed view at 5, not from the place of the camera it was
        // heading for, which would make the picture jump to 10.
        Near(new Vector3(5, 0, 0), output.Transform.Position);
        bench.Frames(10);
        Near(Vector3.Zero, output.Transform.Position);
    }

    [Fact]
    public void ABlenderThatWasOffForAFrameHasCutTheBlend()
    {
        Place(0, 1);
        var next = Place(10, 0);
        bench.Frames();
        next.Priority = 5;
        bench.Frames(2);
        blender.Enabled = false;
        // This moves the output camera too, as both sit on the same object.
        blender.Transform.Position = next.Transform.Position;
        bench.Frames();
        blender.Enabled = true;
        bench.Frames();
        // After the pause the blend is not resumed; the camera with the highest priority is shown
        // directly.
        Assert.False(blender.IsBlending);
        Near(new Vector3(10, 0, 0), output.Transform.Position);
    }

    [Fact]
    public void WhereANewPlaceOpensTheNextViewIsShownAtOnceAndLaterOnesAreBlendedToAgain()
    {
        Place(0, 1);
        bench.Frames();
        // The cut is asked for before the new camera exists and is used up by the next change of
        // view; the one after that blends as usual.
        blender.Cut();
        var opened = Place(10, 2);
        bench.Frames();
        Assert.Equal((opened, false), (blender.Shown, blender.IsBlending));
        Near(new Vector3(10, 0, 0), output.Transform.Position);
        Place(20, 3);
        bench.Frames();
        Assert.True(blender.IsBlending);
    }

    [Fact]
    public void ACameraThatTakesThePlaceOfAnotherDoesNotPassForIt()
    {
        Place(0, 1);
        bench.Frames();
        output.Object.Destroy();
        var next = new Camera();
        new SceneObject("Next") { next, new CameraBlender() }.Awaken();
        bench.Frames();
        // Both cameras began with a cut of their own, yet the values must differ, so that
        // comparing them reveals the change of camera.
        Assert.NotEqual(output.LastCut, next.LastCut);
    }

    [Fact]
    public void AmongEqualsTheNewestWinsAndOtherLayersPlayNoPart()
    {
        // The blender goes by the layer mask of the camera it drives. Both cameras of priority 99
        // drop out, one by its layer and one by being disabled, and of the two with 7 the later
        // one wins.
        output.LayerMask = 1;
        Place(0, 7);
        var newest = Place(1, 7);
        Place(2, 99, layer: RenderLayers.WorldMap);
        Place(3, 99, change: camera => camera.Enabled = false);
        bench.Frames();
        Assert.Equal(newest, blender.Shown);
    }

    [Theory]
    [InlineData(0.5f, 0.5f)]
    [InlineData(0.25f, 0.2f)]
    [InlineData(0.8f, 0.7f)]
    public void BodyAndAimBringATargetToItsPlaceInThePicture(float x, float y)
    {
        var target = SceneObject.Create("Target").Transform;
        target.Position = new Vector3(3, 1, 8);
        Place(0, 1, change: camera =>
        {
            camera.Follow = target;
            camera.Body = new FramingBody { Distance = 12, ScreenX = x, ScreenY = y };
        });
        bench.Frames();
        // ScreenY counts from the top and the viewport from the bottom, hence 1 - y: 0.2 becomes
        // 0.8. The body also keeps the distance, so the depth is 12.
        Near(new Vector3(x, 1 - y, 12), output.WorldToViewport(target.Position), 0.01f);

        Place(0, 2, change: camera => (camera.LookAt, camera.Aim) = (target, new CameraAim { ScreenX = x, ScreenY = y }));
        // Without a blend the second camera is shown in full after one frame.
        blender.BlendSeconds = 0;
        bench.Frames();
        var seen = output.WorldToViewport(target.Position);
        // Aiming only turns the camera, so the depth is left out of the comparison. A level right
        // axis shows that the turn brings no roll.
        Near(new Vector3(x, 1 - y, 0), seen with { Z = 0 }, 0.01f);
        Assert.Equal(0, output.Transform.Right.Y, 0.001f);
    }

    [Fact]
    public void DampingLetsTheCameraArriveLaterButNotAtItsFirstShowing()
    {
        var target = SceneObject.Create("Target").Transform;
        Place(50, 1, change: camera =>
            (camera.Follow, camera.Body) = (target, new FollowBody { Offset = new Vector3(0, 0, -5), Damping = 1 }));
        bench.Frames();
        // The first showing skips the damping: the camera was placed at X 50 and is at its offset
        // from the target at once.
        Near(new Vector3(0, 0, -5), output.Transform.Position);
        target.Position = new Vector3(10, 0, 0);
        bench.Frames();
        Assert.InRange(output.Transform.Position.X, 1, 9);
        bench.Frames(20);
        Assert.Equal(10, output.Transform.Position.X, 0.01f);
    }

    [Fact]
    public void AnExtensionCorrectsThePlaceAnewInEachFrame()
    {
        var camera = Place(1, 1);
        camera.Object.Add(new Pushed());
        bench.Frames(5);
        // The extension adds 2 in each of the five frames, yet the result is 2 and not 10, because
        // the state starts afresh each time. The camera's own transform stays free of the
        // correction.
        Near(new Vector3(1, 2, 0), output.Transform.Position);
        Near(new Vector3(1, 0, 0), camera.Transform.Position);
    }

    [Fact]
    public void ACameraThatInheritsItsPositionSetsOutFromTheShownOne()
    {
        var target = SceneObject.Create("Target").Transform;
        Place(100, 1);
        bench.Frames();
        var next = Place(0, 2, change: camera =>
            (camera.InheritsPosition, camera.Follow, camera.Body) = (true, target, new FollowBody { Offset = Vector3.Zero, Damping = 10 }));
        bench.Frames();
        // It was placed at 0 but sets out from the shown 100, and the strong damping lets it cover
        // less than 10 units towards the target in one frame.
        Assert.True(next.Transform.Position.X > 90);
    }

    [Fact]
    public void ABlowShakesTheCameraAndLeavesItWhereItWas()
    {
        Place(0, 1);
        var source = new ImpulseSource();
        new SceneObject("Blow") { source }.Awaken();
        bench.Frames();
        source.Emit(new Vector3(0, 5, 0));
        // The short step lands inside the shake; the ten default frames below outlast it, and no
        // offset may remain.
        bench.Frames(delta: 0.02f);
        Assert.NotEqual(0, output.Transform.Position.Y);
        bench.Frames(10);
        Near(Vector3.Zero, output.Transform.Position);
    }

    sealed class Pushed : Component, ICameraExtension
    {
        public void AfterBody(VirtualCamera camera, ref CameraState state, float delta) => state.Correction += new Vector3(0, 2, 0);
    }
}
