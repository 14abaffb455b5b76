using System.Numerics;

namespace Tabletop;

/// <summary>The part of a rectangle that a clock hand has passed, from the top.</summary>
static class RadialFill
{
    const int PieceCount = 32;

    public static void Draw(Painter painter, Texture? texture, Rect rect, float amount, bool backwards, Color color)
    {
        Span<Vector2> corners = stackalloc Vector2[4];
        Span<Vector2> points = stackalloc Vector2[4];
        var pieces = (int)MathF.Ceiling(amount * PieceCount);
        for (var i = 0; i < pieces; i++)
        {
            var from = i / (float)PieceCount;
            var to = MathF.Min((i + 1) / (float)PieceCount, amount);
            Set(0, new Vector2(0.5f), rect, corners, points);
            Set(1, Edge(from, backwards), rect, corners, points);
            Set(2, Edge((from + to) / 2, backwards), rect, corners, points);
            Set(3, Edge(to, backwards), rect, corners, points);
            painter.Quad(texture, corners, points, color, color);
        }
    }

    static void Set(int i, Vector2 share, Rect rect, Span<Vector2> corners, Span<Vector2> points)
    {
        corners[i] = rect.Min + rect.Size * share;
        points[i] = share with { Y = 1 - share.Y };
    }

    /// <summary>Where the hand meets the edge of the unit square.</summary>
    static Vector2 Edge(float turn, bool backwards)
    {
        var angle = turn * 2 * MathF.PI;
        var hand = new Vector2(backwards ? -MathF.Sin(angle) : MathF.Sin(angle), MathF.Cos(angle));
        return new Vector2(0.5f) + hand * 0.5f / MathF.Max(MathF.Abs(hand.X), MathF.Abs(hand.Y));
    }
}
