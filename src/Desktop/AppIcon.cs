using SkiaSharp;

namespace Ostrevan.Desktop;

/// <summary>The sign by which players find the game among their programs and windows.</summary>
static class AppIcon
{
    public static Sprite Read(Content content) => (Sprite)new SpriteSource(content).Create("SA_Title[icon]");

    public static SKBitmap Paint(Sprite sign, int size)
    {
        var texture = sign.GetTexture(size / sign.Size.X)!;
        var info = new SKImageInfo(texture.Width, texture.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var painted = SKImage.FromPixelCopy(info, texture.Pixels!);
        var picture = new SKBitmap(info.WithAlphaType(SKAlphaType.Unpremul));
        painted.ReadPixels(picture.Info, picture.GetPixels());
        return picture;
    }
}
