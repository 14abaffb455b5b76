using SkiaSharp;
using Topten.RichTextKit;

namespace Tabletop.Tests.Text;

public sealed class FontBookTests : IDisposable
{
    public void Dispose() => FontBook.Shared.SetFallbacks([]);

    /// <summary>A family that the system lacks costs nobody his letters, and headings stay bold in a font that stands in.</summary>
    [Theory]
    [InlineData("No such font")]
    [InlineData("No such font", "DejaVu Sans")]
    public void LettersThatTheGamesFontLacksAreFoundInTheirWeight(params string[] families)
    {
        FontBook.Shared.SetFallbacks(families);
        Assert.True(FontBook.Shared.CanShow("Aя한ب"));
        Assert.False(FontBook.Shared.CanShow("A\U0010FFFD"));
        var text = FindFace("ب", 400);
        var heading = FindFace("ب", 700);
        using var font = new SKFont(heading);
        Assert.True(font.ContainsGlyph('ب'));
        Assert.True(heading.FontWeight > text.FontWeight, $"{heading.FamilyName} {heading.FontWeight}, {text.FontWeight}");
    }

    static SKTypeface FindFace(string text, int weight)
    {
        var block = new TextBlock { FontMapper = FontBook.Shared };
        block.AddText(text, new Style { FontWeight = weight });
        return block.FontRuns[0].Typeface;
    }
}
