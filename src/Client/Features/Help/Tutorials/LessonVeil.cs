using System.Numerics;

namespace Ostrevan.Client;

/// <summary>The dark behind a lesson. What stands in the world can't be lifted out of it, so a light falls there.</summary>
sealed class LessonVeil : Graphic
{
    static readonly Rect whole = new(0, 0, 1, 1);
    readonly Sprite rim = Kit.Sprite("SA_Common[spot]");

    /// <summary>What the lesson is about, if that is in the world.</summary>
    public ISeenInWorld? Lit { get; set; }

    protected override void Draw(Painter painter)
    {
        var all = Rectangle!.Rect;
        var color = Color * Tint;
        if (Lit == null)
        {
            painter.Quad(null, all, whole, color);
            return;
        }
        var corner = Rectangle.ToWorldPoint(new Vector3(all.Min, 0));
        var seen = Lit.SeenArea;
        var lit = new Rect(seen.X - corner.X + all.X, seen.Y - corner.Y + all.Y, seen.Width, seen.Height);
        painter.Quad(rim.GetTexture(1), lit, whole, color);
        Cover(all.Min, new(all.Right, lit.Y));
        Cover(new(all.X, lit.Top), new(all.Right, all.Top));
        Cover(new(all.X, lit.Y), new(lit.X, lit.Top));
        Cover(new(lit.Right, lit.Y), new(all.Right, lit.Top));

        void Cover(Vector2 min, Vector2 max)
        {
            if (max.X > min.X && max.Y > min.Y) painter.Quad(null, Rect.FromCorners(min, max), whole, color);
        }
    }
}
