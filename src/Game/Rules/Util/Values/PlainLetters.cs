using System.Globalization;
using System.Runtime.CompilerServices;

namespace Ostrevan;

/// <summary>Puts a text together without garbage, in the same letters on every device.</summary>
[InterpolatedStringHandler]
public ref struct PlainLetters(int literalLength, int formattedCount)
{
    DefaultInterpolatedStringHandler letters = new(literalLength, formattedCount, CultureInfo.InvariantCulture);

    public readonly ReadOnlySpan<char> Text => letters.Text;

    public void AppendLiteral(string text) => letters.AppendLiteral(text);
    public void AppendFormatted(string? text) => letters.AppendFormatted(text);
    public void AppendFormatted(ReadOnlySpan<char> text) => letters.AppendFormatted(text);
    public void AppendFormatted<T>(T value, string? format = null) => letters.AppendFormatted(value, format);

    /// <summary>When its text is no longer needed.</summary>
    public void Clear() => letters.Clear();
}
