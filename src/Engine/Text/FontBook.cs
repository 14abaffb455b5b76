using SkiaSharp;
using Topten.RichTextKit;

namespace Tabletop;

/// <summary>The fonts of the game's texts: the files in the folder "Fonts" beside the program, then the families named as
/// fallbacks, then whatever the system has for a letter.</summary>
public sealed class FontBook : FontMapper, ICharacterMatcher
{
    readonly Dictionary<(bool, bool), SKTypeface> faces = [];
    readonly Dictionary<(int, bool), SKTypeface?> letters = [];
    readonly Dictionary<bool, SKTypeface[]> fallbacks = [];
    string[] fallbackFamilies = [];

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
        fallbacks.Clear();
        fallbackFamilies = [.. families];
    }

    /// <summary>Whether the game's own font or any of the system has each of the letters.</summary>
    public bool CanShow(string text) => text.EnumerateRunes().All(letter =>
        Has(faces[(false, false)], letter.Value) || Find(letter.Value, isBold: false) != null);

    public override SKTypeface TypefaceFromStyle(IStyle style, bool ignoreFontVariants) =>
        faces[(style.FontWeight >= 600, style.FontItalic)];

    public SKTypeface? MatchCharacter(string familyName, int weight, int width, SKFontStyleSlant slant, string[] languages, int character)
    {
        // The game's own font is semi-bold where a text is not bold.
        return Find(character, weight > (int)SKFontStyleWeight.SemiBold);
    }

    SKTypeface? Find(int letter, bool isBold)
    {
        if (letters.TryGetValue((letter, isBold), out var known)) return known;
        var style = new SKFontStyle(
            isBold ? SKFontStyleWeight.Bold : SKFontStyleWeight.Medium, SKFontStyleWidth.Normal, SKFontStyleSlant.Upright);
        if (!fallbacks.TryGetValue(isBold, out var named))
            fallbacks[isBold] = named =
                [.. fallbackFamilies.Select(family => SKFontManager.Default.MatchFamily(family, style)).OfType<SKTypeface>()];
        return letters[(letter, isBold)] =
            Array.Find(named, face => Has(face, letter)) ?? SKFontManager.Default.MatchCharacter(null, style, null, letter);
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
