namespace Ostrevan;

public sealed partial class GameVariables
{
    public const int WEEKS_IN_BATTLEPASS = 4;

    const int Day = TimeUtility.SECONDS_IN_DAY;
    const int Week = TimeUtility.SECONDS_IN_WEEK;
    const int BattlePassPeriod = WEEKS_IN_BATTLEPASS * Week;

    public uint DailyResetHour { get; private set; }

    /// <summary>Counted from Thursday, the first day of 1970: 5 is a Tuesday.</summary>
    public uint WeeklyResetDay { get; private set; } = 5;

    /// <summary>The days between two resets, by <see cref="LiveEventType"/>.</summary>
    public int[] LiveEventDays { get; private set; } = [.. LiveEventRules.Types.Select(type => LiveEventRules.Of[type].Days)];

    public static long GetLastDailyReset(long date) => date - SinceReset(date, TimeOfReset, Day);
    public static long GetNextDailyReset(long date) => GetLastDailyReset(date) + Day;
    public static long GetDurationToNextDailyReset(long date) => Day - SinceReset(date, TimeOfReset, Day);

    public static long GetLastWeeklyReset(long date, uint? resetDay = null) =>
        date - SinceReset(date, WeeklyOffset(resetDay), Week);

    public static long GetNextWeeklyReset(long date, uint? resetDay = null) =>
        GetLastWeeklyReset(date, resetDay) + Week;

    public static long GetDurationToNextWeeklyReset(long date, uint? resetDay = null) =>
        Week - SinceReset(date, WeeklyOffset(resetDay), Week);

    public static long GetLastLiveEventReset(long date, LiveEventType type) =>
        date - SinceReset(date, TimeOfReset, LiveEventPeriod(type));

    public static long GetNextLiveEventReset(long date, LiveEventType type) =>
        GetLastLiveEventReset(date, type) + LiveEventPeriod(type);

    public static long GetDurationToNextLiveEventReset(long date, LiveEventType type) =>
        GetNextLiveEventReset(date, type) - date;

    public static long GetLastBattlePassReset(long date) => date - SinceReset(date, WeeklyOffset(), BattlePassPeriod);

    public static long GetNextBattlePassReset(long date) => GetLastBattlePassReset(date) + BattlePassPeriod;

    public static long GetDurationToNextBattlePassReset(long date) =>
        BattlePassPeriod - SinceReset(date, WeeklyOffset(), BattlePassPeriod);

    public static int GetBattlePassDay(long date) => GetBattlePassDay(date, date);

    /// <summary>The day of the period that the pass started in: 1 to 28, or 0 before it.</summary>
    public static int GetBattlePassDay(long date, long passDate)
    {
        var sincePeriodStart = date - passDate + SinceReset(passDate, WeeklyOffset(), BattlePassPeriod);
        return (int)Math.Clamp(sincePeriodStart / Day + 1, 0, BattlePassPeriod / Day);
    }

    static uint TimeOfReset => Inst.DailyResetHour * TimeUtility.HOURS_TO_SECONDS;

    static long WeeklyOffset(uint? resetDay = null) => (long)((resetDay ?? Inst.WeeklyResetDay) * Day) + TimeOfReset;

    static int LiveEventPeriod(LiveEventType type) => Inst.LiveEventDays[(int)type] * Day;

    static long SinceReset(long date, long offset, int period) => (date - offset) % period;
}
