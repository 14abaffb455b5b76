using SkiaSharp;

namespace Ostrevan.Desktop;

/// <summary>Reads a picture and a text on another core, while the window opens. What does so for the first time takes a hundred times as
/// long, and would hold up the title screen.</summary>
static class WarmUp
{
    /// <returns>The window's icon.</returns>
    public static Task<SKBitmap> Begin(Content content)
    {
        StartWork.Run(static () =>
            new TextLayout(Markup.Parse("<b>Ostrevan</b>", new TextStyle(FontSizes.Body)), TextAlignment.Center, null, default));
        return StartWork.Run(() =>
        {
            using var sign = AppIcon.Read(content);
            return AppIcon.Paint(sign, 64);
        });
    }
}
