using System.Numerics;

namespace Tabletop;

/// <summary>Shows the trail beside it on the interface.</summary>
public sealed class TrailGraphic : Graphic
{
    Trail? trail;

    public TrailGraphic() => RaycastTarget = false;

    /// <summary>Its middle column is drawn across the band, for soft edges.</summary>
    public Sprite? Sprite { get; set; }
    public bool Glows { get; set; }

    protected internal override void Draw(Painter painter)
    {
        trail ??= Object.GetComponent<Trail>();
        if (trail is not { PointCount: > 1 }) return;
        var texture = Sprite.IfExists()?.GetTexture(1);
        Span<Vector2> corners = stackalloc Vector2[4];
        ReadOnlySpan<Vector2> points = [new(0.5f, 1), new(0.5f, 0), new(0.5f, 0), new(0.5f, 1)];
        var (place, width, color) = See(0);
        var side = SideAt(0);
        for (var i = 1; i < trail.PointCount; i++)
        {
            var (nextPlace, nextWidth, nextColor) = See(i);
            var nextSide = SideAt(i);
            (corners[0], corners[1]) = (place - side * width, place + side * width);
            corners[2] = nextPlace + nextSide * nextWidth;
            corners[3] = nextPlace - nextSide * nextWidth;
            painter.Quad(texture, corners, points, color, color, Glows);
            place = nextPlace;
            width = nextWidth;
            color = nextColor;
            side = nextSide;
        }
    }

    (Vector2 Place, float HalfWidth, Color Color) See(int index)
    {
        var seen = trail!.See(index);
        var local = Transform.ToLocal(seen.Place);
        return (new Vector2(local.X, local.Y), seen.HalfWidth, seen.Color * Color * Tint);
    }

    Vector2 SideAt(int index)
    {
        var way = See(Math.Min(index + 1, trail!.PointCount - 1)).Place - See(Math.Max(index - 1, 0)).Place;
        return way.LengthSquared() < 1e-9f ? Vector2.Zero : Vector2.Normalize(new Vector2(-way.Y, way.X));
    }
}
