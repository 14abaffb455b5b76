using System.Diagnostics.CodeAnalysis;
using System.Text;

namespace Ostrevan;

public static partial class HelperExtensions
{
    static readonly (int Value, string Symbol)[] RomanSymbols =
    [
        (1000, "M"), (900, "CM"), (500, "D"), (400, "CD"), (100, "C"), (90, "XC"),
        (50, "L"), (40, "XL"), (10, "X"), (9, "IX"), (5, "V"), (4, "IV"), (1, "I"),
    ];

    /// <summary>Empty for 0.</summary>
    public static string ToRoman(this int value)
    {
        if (value is < 0 or > 3999) return "Value must be between 1 and 3999";
        var numeral = new StringBuilder();
        foreach (var (symbolValue, symbol) in RomanSymbols)
        {
            for (; value >= symbolValue; value -= symbolValue) numeral.Append(symbol);
        }
        return numeral.ToString();
    }

    public static bool ContainsCaseInsenitive(
        this string text, string value,
        StringComparison stringComparison = StringComparison.CurrentCultureIgnoreCase) =>
        text.Contains(value, stringComparison);

    /// <param name="n">Counts from 1.</param>
    public static int NthIndexOf(this string text, char value, int n)
    {
        if (n < 1) return -1;
        var index = text.IndexOf(value);
        for (; n > 1 && index >= 0; n--) index = text.IndexOf(value, index + 1);
        return index;
    }

    [return: NotNullIfNotNull(nameof(pByteArray))]
    public static byte[]? StripByteOrderMark(this byte[]? pByteArray) =>
        pByteArray is [0xEF, 0xBB, 0xBF, _, ..] ? pByteArray[3..] : pByteArray;
}
