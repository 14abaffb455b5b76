using System.Numerics;

namespace Tabletop;

public static partial class Kit
{
    const float BarWidth = 12;

    /// <summary>A recycled list that fills its place, clipped to it.</summary>
    public static ListView List(IListSource? source = null, bool horizontal = false)
    {
        var content = new RectTransform { Pivot = new Vector2(0, 1) };
        var list = new ListView { Content = content, Horizontal = horizontal, Vertical = !horizontal, Spacing = 8, Padding = BesideBar(horizontal) };
        new SceneObject("List", new RectTransform())
        {
            new Image { Color = Color.Clear }, new ClipMask(), list, new SceneObject("Content", content),
            Bar(list, horizontal),
        };
        if (source != null) list.Source = source;
        return list;
    }

    /// <summary>A plain scroll view round a column of anything.</summary>
    public static ScrollView Scroll(params SceneObject[] children)
    {
        var content = new RectTransform { AnchorMin = new Vector2(0, 1), AnchorMax = Vector2.One, Pivot = new Vector2(0, 1), SizeDelta = Vector2.Zero };
        var scroll = new ScrollView { Content = content };
        new SceneObject("Scroll", new RectTransform())
        {
            new Image { Color = Color.Clear }, new ClipMask(), scroll,
            new SceneObject("Content", content) { new VerticalGroup { Spacing = 12, Padding = BesideBar(horizontal: false) }, new ContentFitter { Height = FitMode.Preferred }, children },
            Bar(scroll, horizontal: false),
        };
        return scroll;
    }

    static Padding BesideBar(bool horizontal) => horizontal ? new Padding(0, 0, 0, BarWidth + 8) : new Padding(0, BarWidth + 8, 0, 0);

    /// <summary>A thin bar along the far edge.</summary>
    static SceneObject Bar(ScrollView view, bool horizontal)
    {
        var place = new RectTransform { SizeDelta = horizontal ? new Vector2(0, BarWidth) : new Vector2(BarWidth, 0), Pivot = new Vector2(1, 0) };
        (place.AnchorMin, place.AnchorMax) = (horizontal ? Vector2.Zero : Vector2.UnitX, horizontal ? Vector2.UnitX : Vector2.One);
        var handle = new RectTransform().Stretch();
        return new SceneObject("Bar", place)
        {
            new Scrollbar { View = view, Horizontal = horizontal, Handle = handle },
            new SceneObject("Track", new RectTransform().Stretch())
            {
                new Image { Sprite = Part("bar"), Mode = ImageMode.Sliced },
                new SceneObject("Handle", handle) { Quiet(Sliced("bar_brass")) },
            },
        };
    }

    /// <summary>Puts a list cell on a row with the given parts side by side.</summary>
    public static SceneObject ListRow(ListCell cell, params SceneObject[] parts) => new("Row", new RectTransform())
    {
        Quiet(Sliced("row")), cell,
        new HorizontalGroup { FillsAcross = false, Padding = new Padding(18, 6), Spacing = 18, ChildAlignment = Anchor.MiddleLeft },
        parts,
    };
}
