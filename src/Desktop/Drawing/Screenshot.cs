using SkiaSharp;

namespace Ostrevan.Desktop.Drawing;

static unsafe class Screenshot
{
    /// <summary>The frame that was drawn last.</summary>
    public static SKBitmap Take(int width, int height)
    {
        var picture = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Opaque));
        var pixels = new uint[width * height];
        fixed (uint* start = pixels) Gl.ReadPixels(width, height, start);
        // The window's alpha means nothing.
        foreach (ref var pixel in pixels.AsSpan()) pixel |= 0xFF000000;
        for (var row = 0; row < height; row++)
            pixels.AsSpan(row * width, width).CopyTo(new Span<uint>((void*)picture.GetAddress(0, height - 1 - row), width));
        return picture;
    }
}
