using System.Numerics;

namespace Tabletop;

/// <summary>Draws a painted text letter by letter, the last ones half seen.</summary>
static class TextReveal
{
    public static void Draw(
        Painter painter, Texture picture, Rect place, TextLayout layout, Vector2 corner, float shown, float fade, Color color)
    {
        var last = Math.Min((int)MathF.Ceiling(shown), layout.Length);
        for (var letter = 0; letter < last; letter++)
        {
            var (from, to) = (layout.GetCaret(letter), layout.GetCaret(letter + 1));
            if (to.Y != from.Y) continue;
            var strip = new Rect(corner.X + MathF.Min(from.X, to.X), corner.Y - from.Top, MathF.Abs(to.X - from.X), from.Height);
            var part = new Rect((strip.X - place.X) / place.Width, (place.Top - strip.Top) / place.Height,
                strip.Width / place.Width, strip.Height / place.Height);
            var alpha = Math.Clamp((shown - letter) / MathF.Max(fade, 0.001f), 0, 1);
            painter.Quad(picture, strip, part, color.WithAlpha(color.A * alpha));
        }
    }
}
