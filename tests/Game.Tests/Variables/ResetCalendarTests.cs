namespace Ostrevan.Game.Tests.Variables;

[Collection(GameServicesCollection.Name)]
public class ResetCalendarTests
{
    const long Hour = 3600;
    const long Day = 24 * Hour;

    [Theory]
    [InlineData(0, 34 * Hour, 24 * Hour, 14 * Hour)]
    [InlineData(0, 2 * Day, 2 * Day, Day)]
    [InlineData(9, 2 * Day + 8 * Hour, Day + 9 * Hour, Hour)]
    [InlineData(9, 2 * Day + 9 * Hour, 2 * Day + 9 * Hour, Day)]
    public void Daily(int resetHour, long date, long last, long toNext)
    {
        using var variables = new OwnVariables($$"""{ "DailyResetHour": {{resetHour}} }""");
        Assert.Equal((last, last + Day, toNext), (GameVariables.GetLastDailyReset(date),
            GameVariables.GetNextDailyReset(date), GameVariables.GetDurationToNextDailyReset(date)));
    }

    [Theory]
    [InlineData(null, 5 * Day, 5 * Day, 7 * Day)] // a Tuesday
    [InlineData(null, 12 * Day - 1, 5 * Day, 1)]
    [InlineData(0u, 12 * Day, 7 * Day, 2 * Day)] // the last Thursday
    public void Weekly(uint? resetDay, long date, long last, long toNext) =>
        Assert.Equal((last, last + 7 * Day, toNext), (GameVariables.GetLastWeeklyReset(date, resetDay),
            GameVariables.GetNextWeeklyReset(date, resetDay),
            GameVariables.GetDurationToNextWeeklyReset(date, resetDay)));

    [Theory]
    [InlineData(LiveEventType.Siege, 7 * Day, 7 * Day, Day)]
    [InlineData(LiveEventType.Dungeon, 8 * Day - 1, 6 * Day, Day + 1)]
    [InlineData(LiveEventType.KingdomRaid, 8 * Day - 1, 4 * Day, 1)]
    public void LiveEvents(LiveEventType type, long date, long last, long toNext) =>
        Assert.Equal((last, date + toNext, toNext), (GameVariables.GetLastLiveEventReset(date, type),
            GameVariables.GetNextLiveEventReset(date, type),
            GameVariables.GetDurationToNextLiveEventReset(date, type)));

    [Theory]
    [InlineData(432000, 432000, 28 * Day, 1)]
    [InlineData(432000 + 27 * Day, 432000, Day, 28)]
    [InlineData(432000 + 28 * Day, 432000 + 28 * Day, 28 * Day, 1)]
    public void BattlePass(long date, long last, long toNext, int day) =>
        Assert.Equal((last, last + 28 * Day, toNext, day), (GameVariables.GetLastBattlePassReset(date),
            GameVariables.GetNextBattlePassReset(date), GameVariables.GetDurationToNextBattlePassReset(date),
            GameVariables.GetBattlePassDay(date)));

    [Theory]
    [InlineData(40 * Day, 28)]
    [InlineData(3 * Day, 4)]
    [InlineData(-12 * Hour, 1)] // the division rounds towards zero
    [InlineData(-Day, 0)]
    public void DayOfAPass(long sincePass, int day)
    {
        const long passDate = 432000 + 280 * Day;
        Assert.Equal(day, GameVariables.GetBattlePassDay(passDate + sincePass, passDate));
    }
}
