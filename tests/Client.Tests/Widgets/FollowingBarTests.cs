/*
 * Checks that a bar on the interface follows a figure seen by a camera, and that it keeps its
 * place when it is moved to another parent. The picture stands for the area the camera's view
 * fills, and each frame of the engine places the bar anew.
 */
using System.Numerics;
using Tabletop;

namespace Ostrevan.Client.Tests.Widgets;

public sealed class FollowingBarTests
{
    [Fact]
    public void ABarFollowsItsFigureAndStaysWhereItWasSeenWhileALessonLiftsItOut()
    {
        var engine = new Engine();
        // The bounds are those of the parent, which is why a change of parent could move the bar.
        var bar = new AttachUIToRenderTextureWorldPoint { KeepWithinParentBounds = true };
        var side = new RectTransform { SizeDelta = new Vector2(400, 100) };
        var overlay = new RectTransform().Stretch();
        var picture = new RectTransform().Stretch();
        new SceneObject("Canvas", new RectTransform())
        {
            new Canvas(), new SceneObject("Picture", picture), new SceneObject("Overlay", overlay),
            new SceneObject("Side", side) { new SceneObject("Bar", new RectTransform { SizeDelta = new Vector2(50, 20) }) { bar } },
        }.Awaken();
        var eye = new Camera();
        var figure = new Transform { LocalPosition = new Vector3(0, -3, 10) };
        new SceneObject("Eye") { eye }.Awaken();
        new SceneObject("Figure", figure).Awaken();

        bar.Initialise(eye, picture, figure, default);
        engine.Frame(0.1f);
        var place = bar.Transform.Position;
        // A step to the right in the world must show as a larger X on the canvas.
        figure.LocalPosition = new Vector3(1, -3, 10);
        engine.Frame(0.1f);
        Assert.True(bar.Transform.Position.X > place.X);

        place = bar.Transform.Position;
        // The overlay is larger than the side panel; the bar must neither jump nor drift in the
        // next frame.
        bar.Transform.SetParent(overlay);
        engine.Frame(0.1f);
        Assert.Equal(place.Y, bar.Transform.Position.Y, 0.01f);
        Assert.Equal(place.X, bar.Transform.Position.X, 0.01f);
    }
}
