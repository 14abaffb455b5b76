using System.Globalization;
using System.Text;

namespace Ostrevan;

/// <summary>What players write for others to read.</summary>
public static class WrittenText
{
    /// <summary>Letters by their kind, of which nothing is seen.</summary>
    const string Blanks = "\u034f\u115f\u1160\u17b4\u17b5\u2800\u3164\uffa0";

    /// <summary>Without signs that nobody sees but that turn or hide what stands beside them.</summary>
    public static string TakeVisible(string text) => string.Concat(text.EnumerateRunes().Where(IsVisible));

    /// <summary>Whether all of it is seen, so that nobody passes for somebody else, or for nobody.</summary>
    public static bool IsName(string text)
    {
        var signs = text.EnumerateRunes().ToArray();
        return signs.All(IsVisible) && signs.Any(StandsAlone) && !signs.Where((sign, i) => IsJoiner(sign) && !Joins(signs, i)).Any();
    }

    static bool IsVisible(Rune sign) => Rune.GetUnicodeCategory(sign) switch
    {
        UnicodeCategory.Control or UnicodeCategory.LineSeparator or UnicodeCategory.ParagraphSeparator => false,
        UnicodeCategory.OtherNotAssigned or UnicodeCategory.PrivateUse => false,
        UnicodeCategory.Format => IsJoiner(sign),
        _ => sign != Rune.ReplacementChar && !(sign.IsBmp && Blanks.Contains((char)sign.Value)),
    };

    /// <summary>Some scripts and emojis need them.</summary>
    static bool IsJoiner(Rune sign) => sign.Value is 0x200c or 0x200d;

    static bool Joins(Rune[] signs, int at) =>
        at > 0 && at < signs.Length - 1 && !signs[at - 1].IsAscii && !signs[at + 1].IsAscii && !IsJoiner(signs[at - 1]);

    static bool StandsAlone(Rune sign) => Rune.IsLetterOrDigit(sign) || Rune.IsSymbol(sign) || Rune.IsPunctuation(sign);
}
