using System.Numerics;

namespace Tabletop.Tests.Layout;

public sealed class LayoutGroupTests : IDisposable
{
    readonly Bench bench = new();

    public void Dispose() => bench.Dispose();

    static SceneObject Box(string name, float width = 0, float height = 0, float flexible = -1) => new(name, new RectTransform())
    {
        new LayoutElement { PreferredWidth = width, PreferredHeight = height, FlexibleWidth = flexible },
    };

    static SceneObject Row(float width, LineGroup group, params SceneObject[] children) =>
        new("row", new RectTransform { SizeDelta = new(width, 100) }) { group, children };

    static string Spans(SceneObject row) => string.Join(" ", row.Transform.Children.Select(child =>
    {
        var rectangle = (RectTransform)child;
        var left = rectangle.LocalPosition.X + rectangle.Rect.X + ((RectTransform)row.Transform).Width / 2;
        return FormattableString.Invariant($"{left:0.#}+{rectangle.Width:0.#}");
    }));

    [Fact]
    public void ARowSharesTheRoomThatIsLeftByFlexibleWeight()
    {
        var row = Row(300, new HorizontalGroup { Spacing = 10, Padding = new(5, 0) },
            Box("a", 50), Box("b", 20, flexible: 1), Box("c", 20, flexible: 3)).Awaken();
        Assert.Equal("5+50 65+65 140+155", Spans(row));
    }

    [Fact]
    public void SizesAreRightWhenAskedAlsoBelowAHiddenParent()
    {
        var row = Row(200, new HorizontalGroup { ChildAlignment = Anchor.MiddleCenter }, Box("a", 50), Box("b", 50));
        var hidden = new SceneObject("hidden", new RectTransform()) { row };
        hidden.SetActive(false);
        hidden.Awaken();
        Assert.Equal("50+50 100+50", Spans(row));
        row.Transform.GetChild(0).Object.GetComponent<LayoutElement>()!.PreferredWidth = 80;
        Assert.Equal("35+80 115+50", Spans(row));
        row.Transform.GetChild(0).Object.SetActive(false);
        Assert.Equal(75, row.Transform.GetChild(1).LocalPosition.X - 25 + 100);
    }

    [Fact]
    public void AGroupThatStretchesWithTheWindowSharesOutTheNewRoom()
    {
        var row = Row(0, new HorizontalGroup(), Box("a", flexible: 1), Box("b", flexible: 1));
        ((RectTransform)row.Transform).Stretch();
        new SceneObject("canvas",
            new RectTransform()) { new Canvas(), new SceneObject("frame", new RectTransform().Stretch()) { row } }.Awaken();
        bench.Engine.Screen.Resize(1920, 1080);
        Assert.Equal("0+960 960+960", Spans(row));
        bench.Engine.Screen.Resize(3000, 1080);
        Assert.Equal("0+1500 1500+1500", Spans(row));
    }

    [Fact]
    public void ASwitchedOffGroupLetsChildrenFlyAndTakesThemBack()
    {
        var row = Row(100, new HorizontalGroup(), Box("a", 50), Box("b", 50)).Awaken();
        var group = row.GetComponent<HorizontalGroup>()!;
        var child = (RectTransform)row.Transform.GetChild(1);
        var place = child.LocalPosition;
        group.Enabled = false;
        child.AnchoredPosition += new Vector2(300, 0);
        bench.Frames();
        Assert.Equal(place.X + 300, child.LocalPosition.X);
        group.Enabled = true;
        Assert.Equal(place, child.LocalPosition);
    }

    [Fact]
    public void NestedGroupsAndFittersSettleInOnePass()
    {
        var inner = new SceneObject("inner", new RectTransform()) { new VerticalGroup { Spacing = 4 }, Box("a", 70, 30), Box("b", 90, 20) };
        var outer = new SceneObject("outer", new RectTransform())
        {
            new HorizontalGroup { Padding = new(10) },
            new ContentFitter { Width = FitMode.Preferred, Height = FitMode.Preferred },
            inner, Box("c", 10, 10),
        }.Awaken();
        Assert.Equal(new Vector2(120, 74), ((RectTransform)outer.Transform).Size);
        Assert.Equal(new Vector2(90, 54), ((RectTransform)inner.Transform).Size);
    }

    [Fact]
    public void AGridWrapsAndAnAspectFitterCoversItsParent()
    {
        var grid = new SceneObject("grid", new RectTransform { SizeDelta = new(210, 10) })
        {
            new GridGroup { CellSize = new(50, 20), Spacing = new(10, 5) },
            new ContentFitter { Height = FitMode.Preferred },
            Enumerable.Range(0, 5).Select(i => Box($"{i}")),
        }.Awaken();
        Assert.Equal(45, ((RectTransform)grid.Transform).Height);

        var cover = new RectTransform();
        new SceneObject("parent", new RectTransform { SizeDelta = new(200, 100) })
        {
            new SceneObject("cover", cover) { new AspectFitter { Ratio = 1, Mode = AspectMode.EnvelopeParent } },
        }.Awaken();
        Assert.Equal(new Vector2(200, 200), cover.Size);
    }
}
