using System.Globalization;

namespace Ostrevan;

public static class TimeUtility
{
    public const int WEEK_TO_DAYS = 7;
    public const int DAYS_TO_HOURS = 24;
    public const int HOURS_TO_MINUTES = 60;
    public const int MINUTES_TO_SECONDS = 60;
    public const int SECONDS_TO_MILLISECONDS = 1000;
    public const int MILLISECONDS_TO_TICKS = 10000;
    public const long SECONDS_TO_TICKS = 10000000;
    public const int HOURS_TO_SECONDS = HOURS_TO_MINUTES * MINUTES_TO_SECONDS;
    public const int SECONDS_IN_DAY = DAYS_TO_HOURS * HOURS_TO_SECONDS;
    public const int SECONDS_IN_WEEK = WEEK_TO_DAYS * SECONDS_IN_DAY;

    const int MonthsInYear = 12;

    static readonly (int Seconds, string One, string Many)[] Units =
    [
        (SECONDS_IN_DAY, "[N_DAY_AGO]", "[N_DAYS_AGO]"),
        (HOURS_TO_SECONDS, "[N_HOUR_AGO]", "[N_HOURS_AGO]"),
        (MINUTES_TO_SECONDS, "[N_MINUTE_AGO]", "[N_MINUTES_AGO]"),
        (1, "[N_SECOND_AGO]", "[N_SECONDS_AGO]"),
    ];

    /// <summary>The local clock time of a period that was today, else a key that tells how long ago it was.</summary>
    public static string GetTimeSincePeriodString(
        long periodDate, long currentDate, out int totalUnits, string? cultureLocalizationCode = null)
    {
        var period = Utc.ConvertToDateTime(periodDate).ToLocalTime();
        // Last night's time, read in the morning, would be still to come.
        if (period.Date < Utc.ConvertToDateTime(currentDate).ToLocalTime().Date)
            return GetTimeSincePeriodStringDynamic(periodDate, currentDate, out totalUnits);
        totalUnits = 0;
        var culture = string.IsNullOrEmpty(cultureLocalizationCode)
            ? CultureInfo.CurrentCulture : CultureInfo.CreateSpecificCulture(cultureLocalizationCode);
        return period.ToString("t", culture);
    }

    /// <summary>A key in the largest unit that has passed, and the count of that unit.</summary>
    public static string GetTimeSincePeriodStringDynamic(long periodDate, long currentDate, out int totalUnits)
    {
        var elapsed = currentDate - periodDate;
        foreach (var (seconds, one, many) in Units)
        {
            totalUnits = (int)(elapsed / seconds);
            if (totalUnits > 0) return totalUnits == 1 ? one : many;
        }
        totalUnits = 0;
        return "[N_SECONDS_AGO]";
    }

    public static long GetEpochTimeOfFirstDayOfTheMonth(long date, int monthOffset)
    {
        var day = Utc.ConvertToDateTime(date);
        return GetEpochTimeOfFirstDayOfTheMonth(day.Year, day.Month + monthOffset);
    }

    /// <param name="month">Counts from 1; any other month leads into a neighbouring year.</param>
    public static long GetEpochTimeOfFirstDayOfTheMonth(int year, int month)
    {
        var months = year * (long)MonthsInYear + month - 1;
        var firstDay = new DateTime((int)(months / MonthsInYear), (int)(months % MonthsInYear) + 1, 1);
        return Utc.GetDate(DateTime.SpecifyKind(firstDay, DateTimeKind.Utc));
    }

    public static long GetEpochTimeOfFirstDayOfNextMonth(long date) => GetEpochTimeOfFirstDayOfTheMonth(date, 1);

    public static long GetEpochTimeOfFirstDayOfThePreviousMonth(long date) =>
        GetEpochTimeOfFirstDayOfTheMonth(date, -1);
}
