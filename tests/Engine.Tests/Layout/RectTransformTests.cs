using System.Numerics;

namespace Tabletop.Tests.Layout;

public sealed class RectTransformTests : IDisposable
{
    readonly Bench bench = new();
    readonly RectTransform parent = new() { SizeDelta = new(400, 200) };
    readonly RectTransform child = new();

    public RectTransformTests() => new SceneObject("parent", parent) { new SceneObject("child", child) }.Awaken();

    public void Dispose() => bench.Dispose();

    [Fact]
    public void AnchorsAndOffsetsGiveSizeAndPlace()
    {
        child.Stretch(10, 20, 30, 40);
        Assert.Equal(new Rect(-180, -70, 360, 140), child.Rect);
        Assert.Equal(new Vector3(-10, -10, 0), child.LocalPosition);
        parent.SizeDelta = new(500, 200);
        Assert.Equal(460, child.Width);
    }

    [Fact]
    public void WritingAnchorsOrPivotKeepsSizeDeltaAndAnchoredPosition()
    {
        (child.SizeDelta, child.AnchoredPosition) = (new(100, 50), new(7, 0));
        (child.AnchorMin, child.AnchorMax) = (new(0, 0), new(0.5f, 0));
        Assert.Equal(new Vector2(300, 50), child.Size);
        child.Pivot = new(0, 0);
        Assert.Equal(new Vector3(-193, -100, 0), child.LocalPosition);
    }

    [Fact]
    public void APositionWrittenDirectlyMapsBackToTheAnchoredOne()
    {
        child.AnchorMin = Vector2.One;
        child.AnchorMax = Vector2.One;
        child.LocalPosition = new(0, 0, -3);
        Assert.Equal(new Vector2(-200, -100), child.AnchoredPosition);
        Assert.Equal(new Vector3(0, 0, -3), child.Position);
    }

    [Fact]
    public void NewSizesAreToldAtOnceAlsoFarBelow()
    {
        var heard = new List<float>();
        child.Stretch();
        child.Object.AddComponent(new SizeListener(heard));
        parent.SetSize(0, 600);
        parent.AnchoredPosition = new(5, 5);
        Assert.Equal([600], heard);
    }

    [Fact]
    public void ANewParentBringsANewSize()
    {
        var heard = new List<float>();
        child.Stretch();
        child.Object.AddComponent(new SizeListener(heard));
        child.SetParent(SceneObject.Create("Wide", transform: new RectTransform { SizeDelta = new(900, 100) }).Transform,
            keepWorldPlacement: false);
        Assert.Equal([900], heard);
    }

    sealed class SizeListener(List<float> heard) : Component
    {
        protected internal override void OnRectangleChanged() => heard.Add(Rectangle!.Width);
    }
}
