using System.Numerics;

namespace Ostrevan.Client;

/// <summary>What all bars have in common: a strip of wood along the top of the screen.</summary>
static class SystemBarLook
{
    public const float ButtonSize = 60;
    const float Margin = 24, Top = 14, LineHeight = 96, SecondLineHeight = 56;

    /// <summary>How far the bar reaches down.</summary>
    public static float GetBottom(bool isNarrow) => Top + LineHeight + (isNarrow ? SecondLineHeight : 0);

    /// <param name="start">At the left end.</param>
    /// <param name="end">At the right end.</param>
    /// <param name="middle">It has the room that the others leave.</param>
    /// <param name="isShort">There is room for all of it in a narrow window, too. Otherwise the row gets a line of its own there.</param>
    public static SceneObject Build(
        SystemBarMenu menu, SceneObject start, SceneObject row, SceneObject end, SceneObject? middle = null, bool isShort = false)
    {
        var first = Line(20, Anchor.MiddleLeft, start, middle ?? Kit.Spacer(), row, end);
        var place = new RectTransform { AnchorMin = new Vector2(0, 1), AnchorMax = Vector2.One, Pivot = new Vector2(0.5f, 1) };
        (place.SizeDelta, place.AnchoredPosition) = (new Vector2(-2 * Margin, 0), new Vector2(0, -Top));
        var bar = new SceneObject("Bar", place)
        {
            new Image { Sprite = Kit.Sprite("SA_CommonComponents[panel]"), Mode = ImageMode.Sliced },
            new VerticalGroup { Padding = new Padding(22, 12), Spacing = 10 }, new ContentFitter { Height = FitMode.Preferred }, first,
        };
        if (!isShort)
        {
            var second = Line(0, Anchor.MiddleCenter);
            bar.Add(new SystemBarLayout { Row = row, First = first, Second = second });
            bar.Add(second);
        }
        return Kit.Menu(menu, bar);
    }

    public static SceneObject Line(float spacing, Anchor alignment, params SceneObject[] parts) => new("Line", new RectTransform())
    {
        new HorizontalGroup { FillsAcross = false, Spacing = spacing, ChildAlignment = alignment }, parts,
    };
}
