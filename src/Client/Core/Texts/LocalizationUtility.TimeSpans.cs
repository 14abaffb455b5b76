namespace Ostrevan.Client;

// How long something lasts.
public static partial class LocalizationUtility
{
    public static string GetTimeSpan(long seconds, string codeFormat = "", int daysRequiredForDayDisplay = 1) =>
        GetTimeSpan(TimeSpan.FromSeconds(seconds), codeFormat, daysRequiredForDayDisplay);

    public static string GetTimeSpan(TimeSpan span, string codeFormat = "", int daysRequiredForDayDisplay = 1) =>
        GetTimeSpan(span, out _, codeFormat, daysRequiredForDayDisplay);

    /// <param name="nextUpdateTime">Seconds until the text can change.</param>
    public static string GetTimeSpan(TimeSpan span, out float nextUpdateTime, string codeFormat = "", int daysRequiredForDayDisplay = 1)
    {
        if (span.Days >= daysRequiredForDayDisplay)
        {
            nextUpdateTime = span.Minutes * 60;
            var unit = span.Hours >= 1 ? "DAY_HR" : span.Days > 1 ? "DAYS" : "DAY";
            return Text(unit, span.Days, span.Hours);
        }
        if (span.TotalHours >= 1)
        {
            nextUpdateTime = span.Seconds;
            return Text(span.Minutes > 0 ? "HR_MIN" : "HR", (int)span.TotalHours, $"{span.Minutes:00}");
        }
        nextUpdateTime = span.Milliseconds / 1000f;
        if (span.Minutes >= 1) return Text("MIN_SEC", span.Minutes, $"{span.Seconds:00}");
        if (span.Seconds >= 0) return Text("SEC", span.Seconds);
        nextUpdateTime = float.MinValue;
        return "";

        string Text(string unit, params object[] args) =>
            LocalizationManager.GetText((codeFormat == "" ? "[N_{0}]" : codeFormat).Replace("{0}", unit), args);
    }
}
