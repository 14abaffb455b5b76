using System.Globalization;
using System.Text.RegularExpressions;

namespace Ostrevan.Client;

// Numbers, dates and the order of names as the player's language has them.
public sealed partial class LocalizationManager
{
    internal static CultureInfo NumberCulture => Inst?.Culture ?? CultureInfo.CurrentCulture;

    /// <summary>In which order names stand. The letters of East Asia have another one in each language.</summary>
    internal static StringComparer Alphabet => StringComparer.Create(NumberCulture, ignoreCase: false);

    public static string Localize(int i, bool showSign = false) => KnownText.In(NumberCulture, $"{(showSign && i >= 1 ? "+" : "")}{i:N0}");

    public static string Localize(long i) => i.ToString("N0", NumberCulture);

    /// <param name="formatChar">'#' drops trailing zeros, '0' keeps them.</param>
    public static string Localize(float f, char formatChar = '#', int decimalPlaces = 2) =>
        f.ToString(NumberFormat(formatChar, decimalPlaces), NumberCulture);

    public static string Localize(double f, char formatChar = '#', int decimalPlaces = 2) =>
        f.ToString(NumberFormat(formatChar, decimalPlaces), NumberCulture);

    /// <summary>The day and the shortened month, such as "Feb 21".</summary>
    public static string LocalizeDay(DateTime date) => Write(date, NumberCulture.DateTimeFormat.MonthDayPattern);

    /// <summary>The same with the year.</summary>
    public static string LocalizeDate(DateTime date) =>
        Write(date, NumberCulture.DateTimeFormat.LongDatePattern.Replace("dddd", "").Trim(' ', ','));

    /// <summary>No line ends between the day and its month.</summary>
    static string Write(DateTime date, string pattern) => date.ToString(
        DayAndMonth().Replace(pattern.Replace("MMMM", "MMM"), static part => part.Value.Replace(' ', '\u00a0')), NumberCulture);

    [GeneratedRegex("d.*M|M.*d")]
    private static partial Regex DayAndMonth();

    static string NumberFormat(char formatChar, int decimalPlaces) =>
        decimalPlaces < 1 ? "G" : "#,0." + new string(formatChar, decimalPlaces);
}
