/*
 * Checks how pointer events on an interface picture reach objects in the world that the picture
 * shows. The constructor builds an eye camera, two gems with colliders and a canvas whose picture
 * carries the handler. A Player then presses and moves at screen points, and the gems write what
 * they hear into the shared diary. Tests of clicks read it through Diary, which also empties it,
 * while tests of hovering look at the raw list.
 */
using System.Numerics;

namespace Tabletop.Tests.World;

public sealed class WorldInputTests : IDisposable
{
    readonly Bench bench = new();
    readonly Player player;
    readonly List<string> diary = [];
    readonly InputHandler3DUI handler = new();

    /// <summary>Two gems side by side, seen by an upright camera on a picture that fills the screen: left at x 480, right at
    /// 1440.</summary>
    public WorldInputTests()
    {
        player = new Player(bench);
        // The camera bears the tag that the handler names. Its half height of 4.5 units makes 1080
        // / 9 = 120 screen units per world unit, so X -4 lies at 960 - 480 = 480.
        new SceneObject("Eye", new Transform { LocalPosition = new Vector3(0, 0, -10) }) { Tag = InputHandler3DUI.CameraTag }
            .With(new Camera { OrthographicSize = 4.5f, Target = new Texture(1600, 900) }).Awaken();
        foreach (var (name, x) in ((string, float)[])[("left", -4), ("right", 4)])
            new SceneObject(name, new Transform { LocalPosition = new Vector3(x, 0, 0) }) { Layer = RenderLayers.Colliders3D }
                .With(new BoxCollider { Size = new Vector3(2) }, new Gem(name, diary)).Awaken();
        new SceneObject("Canvas", new RectTransform())
        {
            new Canvas(), new SceneObject("Picture", new RectTransform().Stretch()) { new RawImage(), handler },
        }.Awaken();
        // The canvas and camera get a frame before the first pointer event arrives.
        bench.Frames();
    }

    public void Dispose() => bench.Dispose();

    string Diary()
    {
        // Enter and exit lines are dropped and repeated lines are merged, so the result shows
        // which events came and in what order, but not how often.
        var text = string.Join(", ", diary.Where(line => !line.Contains("enter") && !line.Contains("exit")).Distinct());
        diary.Clear();
        return text;
    }

    [Fact]
    public void AClickReachesTheObjectThatIsSeenThere()
    {
        player.Click(480, 540);
        // The click is reported between down and up.
        Assert.Equal("left down, left click, left up", Diary());
        // The middle of the screen lies between the gems, which reach only 120 to either side of
        // their centres.
        player.Click(960, 540);
        Assert.Equal("", Diary());
    }

    [Fact]
    public void OnlyTheLeftButtonOfTheMouseReachesThem()
    {
        player.Press(480, 540, button: 1);
        player.MoveTo(600, 540);
        player.Release(480, 540, button: 1);
        player.Click(1440, 540);
        Assert.Equal("right down, right click, right up", Diary());
    }

    [Fact]
    public void LetGoOverAnotherObjectItIsNoClick()
    {
        player.Drag(480, 540, 1440, 540, steps: 2);
        // The gem that was pressed keeps receiving the drag, measured from the point of the press
        // and not from the last step: 480, then 960. Its up comes without a click, as the pointer
        // is over the other gem.
        Assert.Equal("left down, left dragged by 480, left dragged by 960, left up", Diary());
    }

    [Fact]
    public void OnePointerIsFollowedAtATime()
    {
        player.Press(480, 540, device: 0);
        player.Press(1440, 540, device: 1);
        player.Release(1440, 540, device: 1);
        player.Release(480, 540, device: 0);
        // While device 0 holds the left gem, the press and release of device 1 on the right one go
        // unheard.
        Assert.Equal("left down, left click, left up", Diary());
    }

    [Fact]
    public void AReleaseThatGotLostDoesNotDeafenTheBoard()
    {
        player.Press(480, 540);
        bench.Engine.Events.AcceptsMouse = false;
        player.Release(480, 540);
        bench.Engine.Events.AcceptsMouse = true;
        player.Press(1440, 540);
        // The release was not heard, so the left gem gets its up, without a click, before the
        // right one is pressed.
        Assert.Equal("left down, left up, right down", Diary());
    }

    [Fact]
    public void TheLastOneStaysHoveredUntilAnotherIsOrThePointerLeavesThePicture()
    {
        player.MoveTo(480, 540);
        player.MoveTo(960, 540);
        // Over the gap the left gem keeps its hover; its exit comes only with the enter of the
        // right one.
        Assert.Equal(["left enter"], diary);
        player.MoveTo(1440, 540);
        Assert.Equal(["left enter", "left exit", "right enter"], diary);
        Assert.Equal("right", ((Gem)handler.CachedHoveredObject!).Object.Name);
        // Refusing the mouse takes the pointer off the picture; the next frame then sends the exit
        // and clears the cached object.
        bench.Engine.Events.AcceptsMouse = false;
        bench.Frames();
        Assert.Equal("right exit", diary[^1]);
        Assert.Null(handler.CachedHoveredObject);
    }

    [Fact]
    public void ADestroyedObjectHearsNothingMore()
    {
        player.Press(480, 540);
        ((Gem)handler.CachedHoveredObject!).Object.Destroy();
        // Emptied after the destruction, so an up or exit sent to the destroyed gem later would
        // show in the final comparison.
        diary.Clear();
        player.Release(480, 540);
        player.MoveTo(1440, 540);
        Assert.Equal(["right enter"], diary);
    }

    [Fact]
    public void ItsPlaceOnTheScreenIsKnown()
    {
        // The picture is stretched over the canvas, so its upper corner is the canvas size.
        Assert.Equal(new Vector3(1920, 1080, 0), handler.GetRectScreenSpaceMax());
        Assert.Equal(480, handler.GetScreenPosition(bench.Engine.Scenes.Roots.First(root => root.Name == "left").Transform).X, 0.1f);
    }

    sealed class Gem(string name, List<string> diary) : Component, I3DInputReceiver
    {
        public void OnClickDown() => diary.Add($"{name} down");
        public void OnClick() => diary.Add($"{name} click");
        public void OnClickUp() => diary.Add($"{name} up");
        public void OnDrag(Vector2 dragVector, PointerData pointerEventData) => diary.Add($"{name} dragged by {MathF.Round(dragVector.X)}");
        public void OnEnter() => diary.Add($"{name} enter");
        public void OnExit() => diary.Add($"{name} exit");
    }
}
