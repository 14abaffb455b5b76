namespace Reltor;

/// <summary>Points in time as counts from 1970-01-01T00:00:00Z.</summary>
public static class Utc
{
    const long Minute = 60;
    const long Hour = 60 * Minute;
    const long Day = 24 * Hour;
    const long Month = 30 * Day;

    /// <summary>Where the time comes from; tests bring their own.</summary>
    public static TimeProvider Clock { get; set; } = TimeProvider.System;

    public static long GetDate() => GetDate(Clock.GetUtcNow().UtcDateTime);

    public static long GetDate(DateTime dateTime) => SinceEpoch(dateTime).Ticks / TimeSpan.TicksPerSecond;

    public static long GetDateMs() => SinceEpoch(Clock.GetUtcNow().UtcDateTime).Ticks / TimeSpan.TicksPerMillisecond;

    public static DateTime ConvertToDateTime(long date) => DateTime.UnixEpoch.AddSeconds(date);

    /// <summary>English words for the distance between two dates: "5 minutes ago", "in a day".</summary>
    public static string RelativeTime(long date, long otherDate)
    {
        var seconds = date - otherDate;
        return seconds < 0 ? "in " + Distance(-seconds) : Distance(seconds) + " ago";
    }

    static TimeSpan SinceEpoch(DateTime dateTime) => dateTime.ToUniversalTime() - DateTime.UnixEpoch;

    static string Distance(long seconds) => seconds switch
    {
        < Minute => "seconds",
        < 2 * Minute => "a minute",
        < 90 * Minute => $"{seconds / Minute} minutes",
        < 2 * Hour => "an hour",
        < 30 * Hour => $"{seconds / Hour} hours",
        < 2 * Day => "a day",
        < 40 * Day => $"{seconds / Day} days",
        < 2 * Month => "a month",
        _ => $"{seconds / Month} months",
    };
}
