using System.Runtime.InteropServices;
using SkiaSharp;

namespace Ostrevan.Desktop.Drawing;

static unsafe class Screenshot
{
    /// <summary>The frame that was drawn last.</summary>
    public static SKBitmap Take(int width, int height)
    {
        var pixels = Gl.ReadScreenPixels(width, height);
        var picture = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Opaque));
        new ReadOnlySpan<byte>(pixels, width * height * 4).CopyTo(new Span<byte>((void*)picture.GetPixels(), width * height * 4));
        NativeMemory.Free(pixels);
        return picture;
    }
}
