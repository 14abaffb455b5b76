namespace Ostrevan;

/// <summary>The places %1, %2 and so on in texts.</summary>
public static class Placeholders
{
    /// <summary>What stands in a value is no place: players write some of them. Nor does a folder such as C:\new begin a new
    /// line.</summary>
    public static string Fill(string text, IReadOnlyList<object?> values, IFormatProvider culture)
    {
        for (int end = text.Length, at; end > 0 && (at = text.LastIndexOf('%', end - 1)) >= 0; end = at)
        {
            var (number, length) = ReadNumber(text.AsSpan((at + 1)..end), values.Count);
            if (number > 0)
                text = KnownText.Of(
                    $"{text.AsSpan(0, at)}{Hold(Write(values[number - 1], culture))}{text.AsSpan(at + 1 + length)}");
        }
        return text;
    }

    /// <summary>Longer whole numbers are ids.</summary>
    static string Write(object? value, IFormatProvider culture) =>
        value is int count ? KnownText.In(culture, $"{count:N0}") : KnownText.In(culture, $"{value}");

    static string Hold(string value) => value.Replace("\\n", "\\\u2060n", StringComparison.Ordinal);

    /// <summary>The longest number for which there is a value: with ten of them %10 is the last one, with nine the first and a 0.</summary>
    static (int Number, int Length) ReadNumber(ReadOnlySpan<char> letters, int most)
    {
        var number = 0;
        var length = 0;
        while (length < letters.Length && char.IsAsciiDigit(letters[length]) && number * 10 + (letters[length] - '0') is > 0 and var next
            && next <= most) (number, length) = (next, length + 1);
        return (number, length);
    }
}
