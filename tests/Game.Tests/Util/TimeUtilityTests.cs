using System.Globalization;

namespace Ostrevan.Game.Tests.Util;

public class TimeUtilityTests
{
    [Theory]
    [InlineData(90000, "[N_DAY_AGO]", 1)]
    [InlineData(255600, "[N_DAYS_AGO]", 2)]
    [InlineData(7200, "[N_HOURS_AGO]", 2)]
    [InlineData(119, "[N_MINUTE_AGO]", 1)]
    [InlineData(120, "[N_MINUTES_AGO]", 2)]
    [InlineData(1, "[N_SECOND_AGO]", 1)]
    [InlineData(0, "[N_SECONDS_AGO]", 0)]
    [InlineData(-90000, "[N_SECONDS_AGO]", 0)]
    public void TheLargestUnitIsCounted(long elapsed, string key, int units)
    {
        Assert.Equal(key, TimeUtility.GetTimeSincePeriodStringDynamic(1000000, 1000000 + elapsed, out var actual));
        Assert.Equal(units, actual);
    }

    [Fact]
    public void WithinADayTheClockTimeIsShown()
    {
        var local = new DateTime(2024, 1, 31, 11, 30, 0, DateTimeKind.Local);
        var period = new DateTimeOffset(local).ToUnixTimeSeconds();

        Assert.Equal("[N_DAY_AGO]", TimeUtility.GetTimeSincePeriodString(period, period + 90000, out var days));
        Assert.Equal(1, days);
        Assert.Equal(
            local.ToString("t", CultureInfo.CurrentCulture),
            TimeUtility.GetTimeSincePeriodString(period, period + 10800, out days));
        Assert.Equal(0, days);
        Assert.Equal(
            local.ToString("HH:mm", CultureInfo.CurrentCulture),
            TimeUtility.GetTimeSincePeriodString(period, period + 10800, out _, "fr-FR"));
        Assert.Matches("^오[전후] ", TimeUtility.GetTimeSincePeriodString(period, period + 10800, out _, "ko-KR"));
    }

    [Fact]
    public void LastNightIsToldInHours()
    {
        var evening = new DateTimeOffset(new DateTime(2024, 1, 31, 22, 30, 0, DateTimeKind.Local)).ToUnixTimeSeconds();
        Assert.Equal("[N_HOURS_AGO]", TimeUtility.GetTimeSincePeriodString(evening, evening + 36000, out var hours));
        Assert.Equal(10, hours);
    }

    [Theory]
    [InlineData(1, "2024-02-01")]
    [InlineData(-1, "2023-12-01")]
    [InlineData(11, "2024-12-01")]
    [InlineData(12, "2025-01-01")]
    public void MonthsAreCountedFromTheDate(int offset, string expected)
    {
        var endOfJanuary = Seconds("2024-02-01") - 1;
        Assert.Equal(Seconds(expected), TimeUtility.GetEpochTimeOfFirstDayOfTheMonth(endOfJanuary, offset));
    }

    [Theory]
    [InlineData(0, "2023-12-01")]
    [InlineData(-12, "2022-12-01")]
    [InlineData(12, "2024-12-01")]
    [InlineData(25, "2026-01-01")]
    public void OtherMonthsLeadIntoNeighbouringYears(int month, string expected) =>
        Assert.Equal(Seconds(expected), TimeUtility.GetEpochTimeOfFirstDayOfTheMonth(2024, month));

    static long Seconds(string day) =>
        DateTimeOffset.Parse(day, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal).ToUnixTimeSeconds();
}
