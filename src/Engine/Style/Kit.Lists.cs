using System.Numerics;

namespace Tabletop;

public static partial class Kit
{
    const float BarWidth = 12, BarRoom = BarWidth + 8, FrameRoom = 12, RowHeight = 96;

    /// <summary>A list of any length, with a word for the time when there is nothing in it. It takes the room that others
    /// leave.</summary>
    public static ItemList<T> List<T>(string whenEmpty, Func<ItemRow<T>> createRow)
    {
        var view = List(whenEmpty: whenEmpty);
        view.Object.Growing();
        return view.Object.AddComponent(new ItemList<T>(view, createRow));
    }

    /// <summary>A recycled list that fills its place, clipped to it.</summary>
    /// <param name="whenEmpty">What stands there instead when the source has nothing to show.</param>
    public static ListView List(IListSource? source = null, bool horizontal = false, string whenEmpty = "")
    {
        var content = new RectTransform { Pivot = new Vector2(0, 1) };
        var list = new ListView
        {
            Content = content, Horizontal = horizontal, Vertical = !horizontal, Spacing = 8,
            Padding = horizontal ? new Padding(0, 0, 0, BarRoom) : default,
        };
        new SceneObject("List", new RectTransform())
        {
            new Image { Color = Color.Clear }, Window(horizontal), list, new SceneObject("Content", content),
            Bar(list, horizontal),
        };
        if (whenEmpty.Length > 0) list.Object.Add(list.WhenEmpty = EmptyNote(whenEmpty));
        if (source != null) list.Source = source;
        return list;
    }

    /// <summary>A plain scroll view round a column of anything.</summary>
    public static ScrollView Scroll(params SceneObject[] children)
    {
        var content = new RectTransform
        {
            AnchorMin = new Vector2(0, 1), AnchorMax = Vector2.One, Pivot = new Vector2(0, 1), SizeDelta = Vector2.Zero,
        };
        var scroll = new ScrollView { Content = content };
        new SceneObject("Scroll", new RectTransform())
        {
            new Image { Color = Color.Clear }, Window(horizontal: false), scroll,
            new SceneObject("Content",
                content) { new VerticalGroup { Spacing = 12 }, new ContentFitter { Height = FitMode.Preferred }, children },
            Bar(scroll, horizontal: false),
        };
        return scroll;
    }

    /// <summary>The bar of a column stands in the margin beside it, so that rows are as wide as what is above them. At the other side the
    /// margin has room for the frame that shows where keys are.</summary>
    static ClipMask Window(bool horizontal) => new() { Padding = horizontal ? default : new Padding(-FrameRoom, -BarRoom, 0, 0) };

    /// <summary>A thin bar along the far edge.</summary>
    static SceneObject Bar(ScrollView view, bool horizontal)
    {
        var place = new RectTransform
        {
            SizeDelta = horizontal ? new Vector2(0, BarWidth) : new Vector2(BarWidth, 0), Pivot = new Vector2(1, 0),
        };
        place.AnchorMin = horizontal ? Vector2.Zero : Vector2.UnitX;
        place.AnchorMax = horizontal ? Vector2.UnitX : Vector2.One;
        place.AnchoredPosition = new Vector2(horizontal ? 0 : BarRoom, 0);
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
    public static SceneObject ListRow(ListCell cell, params SceneObject[] parts) => new("Row",
        new RectTransform { SizeDelta = new Vector2(0, RowHeight) })
    {
        Quiet(Sliced("row")), cell, RowGroup(), parts,
    };

    /// <summary>The same for a row that can be pressed.</summary>
    public static SceneObject ListRow(ListCell cell, Action onPress, params SceneObject[] parts)
    {
        var button = NewButton();
        button.Clicked = onPress;
        var row = Control("Row", "row", button, content: null);
        ((RectTransform)row.Transform).SizeDelta = new Vector2(0, RowHeight);
        row.Add(cell);
        row.Add(RowGroup());
        foreach (var part in parts) row.Add(part);
        return row;
    }

    static HorizontalGroup RowGroup() =>
        new() { FillsAcross = false, Padding = new Padding(18, 6), Spacing = 18, ChildAlignment = Anchor.MiddleLeft };

    static SceneObject EmptyNote(string text)
    {
        var note = Stretched(Words(text, FontSizes.Body, Palette.Quiet, alignment: Anchor.MiddleCenter), 60).Object;
        note.SetActive(false);
        return note;
    }
}
