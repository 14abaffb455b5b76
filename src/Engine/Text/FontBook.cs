using SkiaSharp;
using Topten.RichTextKit;

namespace Tabletop;

/// <summary>The fonts of the game's texts: the files in the folder "Fonts" beside the program, then the families named as
/// fallbacks, then whatever the system has for a letter.</summary>
public sealed class FontBook : FontMapper, ICharacterMatcher
{
    readonly Dictionary<(bool, bool), SKTypeface> faces = [];
    readonly Dictionary<(int, bool), SKTypeface?> letters = [];
    List<SKTypeface> fallbacks = [];

    FontBook(string folder)
    {
        foreach (var (bold, italic, name) in new[]
                 {
                     (false, false, "OpenSans-SemiBold"), (true, false, "OpenSans-ExtraBold"),
                     (false, true, "OpenSans-SemiBoldItalic"), (true, true, "OpenSans-ExtraBoldItalic"),
                 })
            faces[(bold, italic)] = Load(Path.Combine(folder, name + ".ttf")) ?? SKTypeface.Default;
    }

    /// <summary>One book serves all texts of the process, as letters are matched without knowing whose text they stand in.</summary>
    public static FontBook Shared { get; } = Open();

    /// <summary>Families to look in first for letters that the game's own font lacks, for example when the language changes.</summary>
    public void SetFallbacks(IEnumerable<string> families)
    {
        letters.Clear();
        fallbacks = [.. families.Select(SKFontManager.Default.MatchFamily).OfType<SKTypeface>()];
    }

    public override SKTypeface TypefaceFromStyle(IStyle style, bool ignoreFontVariants) =>
        faces[(style.FontWeight >= 600, style.FontItalic)];

    public SKTypeface? MatchCharacter(string familyName, int weight, int width, SKFontStyleSlant slant, string[] languages, int character)
    {
        if (letters.TryGetValue((character, weight >= 600), out var known)) return known;
        var found = fallbacks.Find(face => Has(face, character)) ?? SKFontManager.Default.MatchCharacter(
            null, new SKFontStyle(weight, width, slant), languages, character);
        return letters[(character, weight >= 600)] = found;
    }

    static bool Has(SKTypeface face, int character)
    {
        using var font = new SKFont(face);
        return font.ContainsGlyph(character);
    }

    static FontBook Open()
    {
        var book = new FontBook(Path.Combine(AppContext.BaseDirectory, "Fonts"));
        FontFallback.CharacterMatcher = book;
        return book;
    }

    static SKTypeface? Load(string file)
    {
        if (File.Exists(file) && SKTypeface.FromFile(file) is { } face) return face;
        Log.Warning($"The font {Path.GetFileName(file)} is missing or broken; the system's own stands in.");
        return null;
    }
}
