using System.Numerics;

namespace Tabletop;

/// <summary>Draws a painted text letter by letter, the last ones half seen.</summary>
static class TextReveal
{
    public static void Draw(
        Painter painter, Texture picture, Rect place, TextLayout layout, Vector2 corner, float shown, float fade, Color color)
    {
        shown *= (float)layout.Length / layout.LetterCount;
        var last = Math.Min((int)MathF.Ceiling(shown), layout.Length);
        for (var letter = 0; letter < last; letter++)
        {
            var own = layout.GetPlace(letter);
            if (own.Width == 0) continue;
            var strip = new Rect(corner.X + own.X, corner.Y - own.Top, own.Width, own.Height);
            var part = new Rect((strip.X - place.X) / place.Width, (place.Top - strip.Top) / place.Height,
                strip.Width / place.Width, strip.Height / place.Height);
            var alpha = Math.Clamp((shown - letter) / MathF.Max(fade, 0.001f), 0, 1);
            painter.Quad(picture, strip, part, color.WithAlpha(color.A * alpha));
        }
    }
}
