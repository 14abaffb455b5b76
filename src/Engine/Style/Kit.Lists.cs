using System.Numerics;

namespace Tabletop;

public static partial class Kit
{
    /// <summary>A recycled list that fills its place, clipped to it.</summary>
    public static ListView List(IListSource? source = null, bool horizontal = false)
    {
        var content = new RectTransform { Pivot = new Vector2(0, 1) };
        var list = new ListView { Content = content, Horizontal = horizontal, Vertical = !horizontal, Spacing = 8 };
        new SceneObject("List", new RectTransform())
        {
            new Image { Color = Color.Clear }, new ClipMask(), list, new SceneObject("Content", content),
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
            new SceneObject("Content", content) { new VerticalGroup { Spacing = 12 }, new ContentFitter { Height = FitMode.Preferred }, children },
        };
        return scroll;
    }

    /// <summary>Puts a list cell on a row with the given parts side by side.</summary>
    public static SceneObject ListRow(ListCell cell, params SceneObject[] parts) => new("Row", new RectTransform())
    {
        Quiet(Sliced("row")), cell,
        new HorizontalGroup { FillsAcross = false, Padding = new Padding(18, 6), Spacing = 18, ChildAlignment = Anchor.MiddleLeft },
        parts,
    };
}
