using System.Numerics;

namespace Tabletop;

public enum Orientation { Landscape, Portrait, Unknown }

/// <summary>The window as the interface sees it, in canvas units: 1080 units high on wide screens, so that an interface
/// drawn for 1920 × 1080 fits every window.</summary>
public sealed class Screen
{
    /// <summary>What a landscape canvas is drawn for; a portrait one is drawn for the same turned upright.</summary>
    public static readonly Vector2 Reference = new(1920, 1080);

    public event Action<int, int>? Changed;

    public Vector2 PixelSize { get; private set; } = Reference;
    /// <summary>Window pixels of one canvas unit.</summary>
    public float PixelsPerUnit { get; private set; } = 1;
    public int Width { get; private set; } = 1920;
    public int Height { get; private set; } = 1080;
    public float DotsPerInch { get; private set; } = 96;
    public Rect SafeArea => new(0, 0, Width, Height);
    public Orientation Orientation => Width < Height ? Orientation.Portrait : Orientation.Landscape;

    /// <summary>Called by the host when the window has a new size.</summary>
    public void Resize(int pixelWidth, int pixelHeight, float dotsPerInch = 96)
    {
        PixelSize = new Vector2(Math.Max(pixelWidth, 1), Math.Max(pixelHeight, 1));
        var reference = PixelSize.X < PixelSize.Y ? new Vector2(Reference.Y, Reference.X) : Reference;
        PixelsPerUnit = Math.Min(PixelSize.X / reference.X, PixelSize.Y / reference.Y);
        DotsPerInch = dotsPerInch / PixelsPerUnit;
        var width = (int)MathF.Round(PixelSize.X / PixelsPerUnit);
        var height = (int)MathF.Round(PixelSize.Y / PixelsPerUnit);
        if (width == Width && height == Height) return;
        Width = width;
        Height = height;
        Changed?.Invoke(width, height);
    }

    /// <summary>A window pixel (y down) as a canvas point (y up).</summary>
    public Vector2 FromPixel(Vector2 pixel) => new(pixel.X / PixelsPerUnit, Height - pixel.Y / PixelsPerUnit);
}
