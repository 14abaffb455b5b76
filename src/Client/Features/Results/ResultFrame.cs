using System.Numerics;

namespace Ostrevan.Client;

/// <summary>The place of a part of the results: beside the hero in a wide window, and below him in an upright one.</summary>
sealed class ResultFrame : WindowLayout
{
    const float Width = 900, Margin = 36, LeastScale = 0.6f;

    /// <summary>In a wide window.</summary>
    float middle = 0.69f;

    /// <summary>From the upper edge.</summary>
    public required float Top { get; init; }
    public required float TopOfNarrow { get; init; }

    /// <summary>Wood below the word that tells how the battle has ended, as high as what it holds.</summary>
    public static SceneObject Build(params SceneObject[] content)
    {
        var panel = Kit.Panel(content);
        panel.Add(new ResultFrame { Top = 330, TopOfNarrow = 940 });
        panel.Add(new ContentFitter { Height = FitMode.Preferred });
        return panel;
    }

    /// <summary>Where nobody has fought no hero stands beside them.</summary>
    public static void Centre(SceneObject screen)
    {
        foreach (var frame in screen.GetComponentsInChildren<ResultFrame>(includeInactive: true))
        {
            frame.middle = 0.5f;
            frame.Arrange();
        }
    }

    protected override void Arrange()
    {
        var place = Rectangle!;
        place.AnchorMin = place.AnchorMax = new Vector2(IsNarrow ? 0.5f : middle, 1);
        (place.Pivot, place.AnchoredPosition) = (new Vector2(0.5f, 1), new Vector2(0, IsNarrow ? -TopOfNarrow : -Top));
        place.SizeDelta = new Vector2(MathF.Min(Width, Engine.Screen.Width - 2 * Margin), place.SizeDelta.Y);
        Fit();
    }

    protected override void OnRectangleChanged() => Fit();

    /// <summary>After a rich battle everything is a little smaller: the way on has to stay in sight.</summary>
    void Fit()
    {
        var room = Engine.Screen.Height - (IsNarrow ? TopOfNarrow : Top) - Margin / 2;
        Rectangle!.LocalScale = new Vector3(Math.Clamp(room / MathF.Max(1, Rectangle.Height), LeastScale, 1));
    }
}
