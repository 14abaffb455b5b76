namespace Ostrevan;

public static partial class HelperExtensions
{
    public static readonly DateTime UnixEpoch = DateTime.UnixEpoch;

    /// <summary>Counts from the start of year 1, not from 1970.</summary>
    public static long Milliseconds(this DateTime dateTime) => dateTime.Ticks / TimeSpan.TicksPerMillisecond;

    /// <summary>A date without a mark counts as local time.</summary>
    public static long ToUnixTime(this DateTime dateTime) =>
        (dateTime.ToUniversalTime() - UnixEpoch).Ticks / TimeSpan.TicksPerSecond;
}
