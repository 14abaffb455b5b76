using System.Globalization;
using System.Numerics;
using System.Xml;
using SkiaSharp;
using Svg.Skia;

namespace Tabletop;

/// <summary>Reads SVG files as sprites. On the root, "data-border" names the edges that do not stretch, and "data-outset" how
/// far the picture reaches beyond the rectangle that it fills.</summary>
public static class SvgPicture
{
    public static Sprite Read(string name, string svg)
    {
        var (border, outset) = ReadEdges(svg);
        var picture = new SKSvg().FromSvg(svg) ?? throw new FormatException("the file holds no picture");
        var bounds = picture.CullRect;
        if (bounds.Width <= 0 || bounds.Height <= 0) throw new FormatException("the picture has no size");
        return new Sprite(name, new Vector2(bounds.Width, bounds.Height), border, outset, (width, height) => Paint(picture, width, height));
    }

    /// <summary>Fails with line and column where the text is not well formed.</summary>
    static (Vector4 Border, float Outset) ReadEdges(string svg)
    {
        using var reader = XmlReader.Create(new StringReader(svg), new XmlReaderSettings { DtdProcessing = DtdProcessing.Ignore });
        reader.MoveToContent();
        var border = reader.GetAttribute("data-border");
        var outset = reader.GetAttribute("data-outset");
        while (reader.Read()) { }
        return (border == null ? Vector4.Zero : ParseBorder(border),
            outset == null ? 0 : float.Parse(outset, CultureInfo.InvariantCulture));
    }

    static Vector4 ParseBorder(string text)
    {
        var numbers = text.Split(' ', StringSplitOptions.RemoveEmptyEntries)
            .Select(number => float.Parse(number, CultureInfo.InvariantCulture)).ToArray();
        return numbers.Length switch
        {
            1 => new Vector4(numbers[0]),
            4 => new Vector4(numbers[0], numbers[1], numbers[2], numbers[3]),
            _ => throw new FormatException("data-border takes one number or four"),
        };
    }

    static byte[] Paint(SKPicture picture, int width, int height)
    {
        using var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(SKColors.Transparent);
        var bounds = picture.CullRect;
        canvas.Scale(width / bounds.Width, height / bounds.Height);
        canvas.Translate(-bounds.Left, -bounds.Top);
        canvas.DrawPicture(picture);
        canvas.Flush();
        return bitmap.Bytes;
    }
}
