using System.Numerics;

namespace Ostrevan.Client;

/// <summary>The heroes, the chosen one, and what there is to say about that one. In an upright window the last stands below.</summary>
sealed class SelectHeroLayout : WindowLayout
{
    const float Margin = 24, MaxWidth = 2060;

    public required SceneObject List { get; init; }
    public required SceneObject Figure { get; init; }
    public required SceneObject Details { get; init; }

    protected override void Arrange()
    {
        var side = MathF.Max(Margin, (Engine.Screen.Width - MaxWidth) / 2);
        var (top, width) = (SystemBarLook.GetBottom(IsNarrow) + Margin / 2, Engine.Screen.Width - 2 * side);
        var height = Engine.Screen.Height - top - Margin;
        if (IsNarrow) ArrangeNarrow(side, top, width, height);
        else ArrangeWide(side, top, width, height);
    }

    void ArrangeWide(float side, float top, float width, float height)
    {
        const float list = 500, details = 620;
        List.Place(new Vector2(0, 1), side, -top, list, height);
        Details.Place(Vector2.One, -side, -top, details, height);
        Figure.Place(new Vector2(0, 1), side + list + Margin, -top, width - list - details - 2 * Margin, height);
    }

    void ArrangeNarrow(float side, float top, float width, float height)
    {
        const float details = 860;
        var above = height - details - Margin;
        List.Place(new Vector2(0, 1), side, -top, (width - Margin) / 2, above);
        Figure.Place(Vector2.One, -side, -top, (width - Margin) / 2, above);
        Details.Place(new Vector2(0.5f, 0), 0, Margin, width, details);
    }
}
