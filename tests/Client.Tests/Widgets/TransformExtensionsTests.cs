using System.Numerics;
using Tabletop;
using static Ostrevan.Client.TransformExtensions;

namespace Ostrevan.Client.Tests.Widgets;

public sealed class TransformExtensionsTests
{
    readonly Engine engine = new();

    [Fact]
    public void OfTwoThatMatchTheSearchTellsWhichComesFirst()
    {
        var inner = new SceneObject("Same") { Tag = "Same" };
        inner.Add(new Image());
        var outer = new SceneObject("Same") { Tag = "Same" };
        outer.Add(new Image());
        outer.Add(inner);
        var root = new SceneObject("Root") { outer }.Awaken().Transform;

        Assert.Same(inner, root.GetChildWithName("Same")!.Object);
        Assert.Same(outer, root.GetChildWithName<Image>("Same")!.Object);
        Assert.Same(outer, root.GetChildWithTag("Same")!.Object);
        Assert.Same(inner, root.GetChildWithTag<Image>("Same")!.Object);
        Assert.Equal([inner, outer], root.GetChildrenWithName("Same").Select(found => found.Object));
        Assert.Equal([outer, inner], root.GetChildrenWithTag("Same").Select(found => found.Object));
        Assert.Equal([inner, outer], root.GetChildren<Image>(recursive: true).Select(found => found.Object));
        Assert.Null(root.GetChildWithName("same"));
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(0.5f, 0.5f)]
    [InlineData(1, 0.25f)]
    public void APlaceIsMeasuredFromTheCentreWhateverThePivot(float x, float y)
    {
        var area = new RectTransform { Pivot = new(x, y), SizeDelta = new(80, 40) };
        new SceneObject("Area", area).Awaken();
        area.Position = new Vector3(300, 200, 0);

        var centre = area.GetWorldPositionFromRectTransform(RectEdge.CenterMiddle);
        Assert.Equal(Vector3.Zero, area.TransformWorldPositionToLocalSpace(new Vector3(centre, 0)));
        Assert.Equal(centre + new Vector2(40, 20), area.GetWorldPositionFromRectTransform(RectEdge.TopRight));
        Assert.Equal(new Vector2(300, 200), area.GetWorldPositionFromRectTransform(RectEdge.Pivot));
        Assert.Equal(new Rect(centre.X - 40, engine.Screen.Height - centre.Y - 20, 80, 40), area.GetGUIRect());
    }

    [Fact]
    public void AListMovesUntilItsTargetStandsInsideTheEdge()
    {
        var target = new RectTransform { SizeDelta = new(100, 20), AnchoredPosition = new(0, -140) };
        var content = new RectTransform { SizeDelta = new(100, 400) };
        var view = new ScrollView { Content = content };
        new SceneObject("View", new RectTransform { SizeDelta = new(100, 100) })
        {
            view, new SceneObject("Content", content) { new SceneObject("Target", target) },
        }.Awaken();
        ScrollListUtility.MoveScrollListToObject(view, target, RectEdge.BottomCenter);
        Assert.Equal(new Vector2(0, 115), content.AnchoredPosition);
    }

    [Fact]
    public void TheLowerLeftCornerTakesItsDistanceFromTheBottomFirst()
    {
        var area = new RectTransform();
        area.SetBottomLeft(5, 7);
        Assert.Equal(new Vector2(7, 5), area.OffsetMin);
        area.SetTopRight(20, 30);
        Assert.Equal((new Vector2(7, 5), new Vector2(30, 20)), (area.OffsetMin, area.OffsetMax));
    }

    [Fact]
    public void AMinimumFollowsThePreferredSizeWithTheHighestPriority()
    {
        var keeper = new LayoutElementPreferredMin { UsePreferredWidthAsMin = true };
        new SceneObject("Cell", new RectTransform())
        {
            new Wish(1, 300), new Wish(2, 50), new Wish(2, 70), new Wish(3, -1), keeper,
        }.Awaken();
        Assert.Equal((70f, -1f), (keeper.GetMinimum(0), keeper.GetMinimum(1)));
    }

    sealed class Wish(int priority, float width) : Component, ILayoutElement
    {
        public int LayoutPriority => priority;
        public float GetMinimum(int axis) => -1;
        public float GetPreferred(int axis) => width;
        public float GetFlexible(int axis) => -1;
    }
}
