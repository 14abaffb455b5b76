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
    const int LongestUnit = 3;
    /// <summary>Longer ones would leave half a line empty.</summary>
    const int LongestPhrase = 8;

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
        var isJapanese = text.Any(IsKana);
        var (phrase, next) = (0, 0);
        for (var i = 0; i < text.Length; i++)
        {
            if (isJapanese && i == next) (phrase, next) = (i, FindNextPhrase(text, i));
            if (i > 0 && (IsKorean(text[i - 1], text[i]) || i > end && IsEastern(text[i - 1]) && IsEastern(text[i])
                || i > phrase && i < next && next - phrase <= LongestPhrase)) joined.Append(Joiner);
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
                held[i] = text[i] == ' ' && (IsHeld(before, text.AsSpan(i + 1)) || IsWithinTime(text, i)) ? HeldBlank : text[i];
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

    /// <summary>As in "4h 59m" or "4 h 59 min". What is longer may need both lines of a narrow place.</summary>
    static bool IsWithinTime(string text, int blank)
    {
        if (blank + 1 == text.Length || !char.IsDigit(text[blank + 1])) return false;
        var unit = blank;
        while (unit > 0 && char.IsLetter(text[unit - 1])) unit--;
        if (blank - unit is 0 or > LongestUnit) return false;
        var number = text.AsSpan(0, unit);
        if (number.EndsWith(" ") && BeginsWithUnit(text.AsSpan(unit))) number = number[..^1];
        return !number.IsEmpty && char.IsDigit(number[^1]);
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

    /// <summary>Japanese has no blanks. A phrase ends in hiragana, and the next mostly begins with other letters.</summary>
    static int FindNextPhrase(string text, int start)
    {
        var next = start + 1;
        while (next < text.Length && IsInPhrase(text[next - 1], text[next])) next++;
        return next;
    }

    static bool IsInPhrase(char one, char next)
    {
        if (IsHiragana(next)) return one != 'を' && (IsKana(one) || IsHan(one));
        return IsKana(next) ? IsKana(one) && !IsHiragana(one) : IsHan(one) && IsHan(next);
    }

    static bool IsKorean(char one, char next) =>
        (IsHangul(one) || IsHangul(next)) && char.IsLetterOrDigit(one) && char.IsLetterOrDigit(next);

    /// <summary>Some languages have a blank between thousands.</summary>
    static bool IsInNumber(int letter) => letter is '.' or ',' or HeldBlank or NarrowBlank or (>= '0' and <= '9');

    static bool IsHiragana(char letter) => letter is >= '\u3041' and <= '\u309f';
    static bool IsKana(char letter) => letter is >= '\u3041' and <= '\u30ff' and not '・';
    static bool IsHan(char letter) => letter is '々' or >= '\u4e00' and <= '\u9fff';
    static bool IsHangul(int letter) => letter is >= 0xac00 and <= 0xd7a3;
    static bool IsEastern(char letter) => letter >= FirstOfEast && !char.IsSurrogate(letter);
}
