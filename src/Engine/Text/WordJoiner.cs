using System.Text;

namespace Tabletop;

/// <summary>Tells the text library where readers would not break a line. It breaks the scripts of East Asia anywhere.</summary>
static class WordJoiner
{
    const char Joiner = '\u2060', Opening = '\u200B', HeldBlank = '\u00A0', NarrowBlank = '\u202F', OpeningQuote = '«';
    /// <summary>French has a blank before them, and no line begins with one.</summary>
    const string Followers = ":;!?»%";
    /// <summary>They stay with the word before them.</summary>
    const string Marks = Followers + ".,)…";
    const int FirstOfEast = 0x1100;
    /// <summary>A single letter on the last line looks like a mistake.</summary>
    const int LettersAtEnd = 4;

    /// <summary>Days, hours, minutes and seconds, as French and Russian shorten them behind a blank.</summary>
    static readonly string[] unitsOfTime = ["j", "h", "min", "s", "д", "ч", "мин", "с"];

    /// <summary>Korean has blanks between its words, and breaks only there.</summary>
    /// <param name="before">The letter that the text follows on its line.</param>
    public static string Join(string text, char before)
    {
        text = OpenPath(HoldMarks(text, before));
        if (!text.Any(static letter => letter >= FirstOfEast)) return text;
        var joined = new StringBuilder(text.Length * 2);
        var end = text.Length > 2 * LettersAtEnd ? text.Length - LettersAtEnd : text.Length;
        for (var i = 0; i < text.Length; i++)
        {
            if (i > 0 && (IsKorean(text[i - 1], text[i]) || i > end && IsEastern(text[i - 1]) && IsEastern(text[i]))) joined.Append(Joiner);
            joined.Append(text[i]);
        }
        return joined.ToString();
    }

    /// <summary>Whether a line that ends with the one letter, and the next line with the other, have torn a word or a number, or its mark
    /// from it.</summary>
    public static bool IsTorn(int letter, int next) =>
        IsInWord(letter) && IsInWord(next) || IsInNumber(letter) && IsInNumber(next)
            || (IsInWord(letter) || IsInNumber(letter)) && Marks.Contains((char)next);

    static bool IsInWord(int letter) =>
        letter is Joiner or '\'' or '’' || letter < FirstOfEast && Rune.IsLetter(new Rune(letter)) || IsHangul(letter);

    /// <summary>On Windows a path would break behind its drive and nowhere else.</summary>
    static string OpenPath(string text) =>
        text.Contains(@":\", StringComparison.Ordinal) ? text.Replace(@"\", $@"{Joiner}\{Opening}", StringComparison.Ordinal) : text;

    static string HoldMarks(string text, char before)
    {
        if (!text.Contains(' ')) return text;
        return string.Create(text.Length, (text, before), static (held, given) =>
        {
            var (text, before) = given;
            for (var i = 0; i < text.Length; i++)
            {
                held[i] = text[i] == ' ' && IsHeld(before, text.AsSpan(i + 1)) ? HeldBlank : text[i];
                before = text[i];
            }
        });
    }

    static bool IsHeld(char before, ReadOnlySpan<char> rest)
    {
        var next = rest.IsEmpty ? '\n' : rest[0];
        return Followers.Contains(next) || before == OpeningQuote || IsCounted(before, next)
            || char.IsDigit(before) && BeginsWithUnit(rest);
    }

    static bool BeginsWithUnit(ReadOnlySpan<char> text)
    {
        foreach (var unit in unitsOfTime)
            if (text.StartsWith(unit, StringComparison.Ordinal) && !GoesOn(text[unit.Length..])) return true;
        return false;
    }

    /// <summary>The word does, as in "s'ouvre".</summary>
    static bool GoesOn(ReadOnlySpan<char> rest) => !rest.IsEmpty && (char.IsLetter(rest[0]) || rest[0] == '\'');

    /// <summary>French has a blank within a large number, Chinese between a number and what it counts, and every language between a
    /// picture and its number.</summary>
    static bool IsCounted(char before, char next) =>
        char.IsDigit(next) ? char.IsDigit(before) || before == HeldBlank : char.IsDigit(before) && next is >= '\u2e80' and < '\ua000';

    static bool IsKorean(char one, char next) =>
        (IsHangul(one) || IsHangul(next)) && char.IsLetterOrDigit(one) && char.IsLetterOrDigit(next);

    /// <summary>Some languages have a blank between thousands.</summary>
    static bool IsInNumber(int letter) => letter is '.' or ',' or HeldBlank or NarrowBlank or (>= '0' and <= '9');

    static bool IsHangul(int letter) => letter is >= 0xac00 and <= 0xd7a3;
    static bool IsEastern(char letter) => letter >= FirstOfEast && !char.IsSurrogate(letter);
}
