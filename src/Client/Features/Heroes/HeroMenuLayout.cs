using System.Numerics;

namespace Ostrevan.Client;

/// <summary>What there is to choose from, the hero, and what there is to say about him. In an upright window the last stands
/// below.</summary>
sealed class HeroMenuLayout : WindowLayout
{
    const float Margin = 24, MaxWidth = 2060;

    public required VyrnMenu Menu { get; init; }
    public required SceneObject List { get; init; }
    public required SceneObject Figure { get; init; }
    public required SceneObject Details { get; init; }
    public float ListWidth { get; init; } = 500;
    public float DetailsWidth { get; init; } = 620;
    public float DetailsHeight { get; init; } = 896;

    protected override void Arrange()
    {
        var side = MathF.Max(Margin, (Engine.Screen.Width - MaxWidth) / 2);
        var top = Menu.SystemBarMode == SystemBarModeType.None ? Margin : SystemBarLook.GetBottom(IsNarrow) + Margin / 2;
        var width = Engine.Screen.Width - 2 * side;
        var height = Engine.Screen.Height - top - Margin;
        if (IsNarrow) ArrangeNarrow(side, top, width, height);
        else ArrangeWide(side, top, width, height);
    }

    void ArrangeWide(float side, float top, float width, float height)
    {
        List.Place(new Vector2(0, 1), side, -top, ListWidth, height);
        Details.Place(Vector2.One, -side, -top, DetailsWidth, height);
        Figure.Place(new Vector2(0, 1), side + ListWidth + Margin, -top, width - ListWidth - DetailsWidth - 2 * Margin, height);
    }

    void ArrangeNarrow(float side, float top, float width, float height)
    {
        var list = MathF.Min(ListWidth, (width - Margin) / 2);
        var above = height - DetailsHeight - Margin;
        List.Place(new Vector2(0, 1), side, -top, list, above);
        Figure.Place(Vector2.One, -side, -top, width - list - Margin, above);
        Details.Place(new Vector2(0.5f, 0), 0, Margin, width, DetailsHeight);
    }
}
