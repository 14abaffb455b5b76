/*
 * Checks Utc against fixed numbers: a distance between two times put in words, and conversion
 * between DateTime and whole seconds since the Unix epoch.
 */
namespace Ostrevan.Game.Tests.Schema;

public class UtcTests
{
    /// <summary>
    /// Amounts are cut off, not rounded, so 5399 seconds are 89 minutes. Units change at 90
    /// minutes, 30 hours and 40 days, and 5184000 seconds (60 days) make 2 months. The first
    /// argument is the later time in "ago" cases; a negative distance gives "in".
    /// </summary>
    [Theory]
    [InlineData(0, "seconds ago")]
    [InlineData(59, "seconds ago")]
    [InlineData(60, "a minute ago")]
    [InlineData(300, "5 minutes ago")]
    [InlineData(5399, "89 minutes ago")]
    [InlineData(5400, "an hour ago")]
    [InlineData(7200, "2 hours ago")]
    [InlineData(107999, "29 hours ago")]
    [InlineData(108000, "a day ago")]
    [InlineData(172800, "2 days ago")]
    [InlineData(3455999, "39 days ago")]
    [InlineData(3456000, "a month ago")]
    [InlineData(5184000, "2 months ago")]
    [InlineData(-120, "in 2 minutes")]
    [InlineData(-108000, "in a day")]
    public void TellsADistanceInWords(long seconds, string words) =>
        Assert.Equal(words, Utc.RelativeTime(1_000_000_000 + seconds, 1_000_000_000));

    [Fact]
    public void CountsWholeSecondsTowardsTheEpoch()
    {
        // Fractions are dropped towards zero; rounding down would give -1 and -2 for the first
        // two.
        Assert.Equal(0, Utc.GetDate(DateTime.UnixEpoch.AddSeconds(-0.5)));
        Assert.Equal(-1, Utc.GetDate(DateTime.UnixEpoch.AddSeconds(-1.5)));
        Assert.Equal(1, Utc.GetDate(DateTime.UnixEpoch.AddSeconds(1.9)));
    }

    [Fact]
    public void TakesUnmarkedTimesAsLocal()
    {
        var utc = new DateTime(2024, 7, 1, 12, 0, 0, DateTimeKind.Utc);
        Assert.Equal(1719835200, Utc.GetDate(utc));
        Assert.Equal(1719835200, Utc.GetDate(utc.ToLocalTime()));
        // Same clock reading without its local mark.
        Assert.Equal(1719835200, Utc.GetDate(DateTime.SpecifyKind(utc.ToLocalTime(), DateTimeKind.Unspecified)));
        Assert.Equal((utc, DateTimeKind.Utc), (Utc.ConvertToDateTime(1719835200), Utc.ConvertToDateTime(0).Kind));
    }
}
