using System.Runtime.CompilerServices;

namespace Ostrevan;

/// <summary>Texts that are put together again and again, such as keys and addresses. Each is made once, and then found by its
/// letters.</summary>
public static class KnownText
{
    const int Most = 5000, Longest = 100;

    [ThreadStatic] static HashSet<string>? known;

    public static string Of(ref PlainLetters text)
    {
        var found = Of(text.Text);
        text.Clear();
        return found;
    }

    /// <summary>With numbers as players write them.</summary>
    public static string In(
        IFormatProvider culture, [InterpolatedStringHandlerArgument(nameof(culture))] ref DefaultInterpolatedStringHandler text)
    {
        var found = Of(text.Text);
        text.Clear();
        return found;
    }

    public static string Of(ReadOnlySpan<char> letters)
    {
        if (letters.Length > Longest) return letters.ToString();
        known ??= [];
        if (known.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(letters, out var found)) return found;
        if (known.Count == Most) known.Clear();
        known.Add(found = letters.ToString());
        return found;
    }

    public static string Lower(string text)
    {
        if (text.Length > Longest) return text.ToLowerInvariant();
        Span<char> letters = stackalloc char[text.Length];
        text.AsSpan().ToLowerInvariant(letters);
        return Of(letters);
    }

    public static string Upper(string text)
    {
        if (text.Length > Longest) return text.ToUpperInvariant();
        Span<char> letters = stackalloc char[text.Length];
        text.AsSpan().ToUpperInvariant(letters);
        return Of(letters);
    }
}
