namespace Ostrevan;

public partial class HolidayEventDataManager : DataManager<HolidayEventData>
{
    public const string DataAddress = "GameData/HolidayEventData.json";
    public const int UPCOMING_HOLIDAY_EVENT_LOOK_AHEAD_SECONDS = 259200;
    public static readonly int[] HOLIDAY_NEWS_ACCOUNT_FLAGS = [(int)AccountFlag.LiveEventsUnlocked];

    public override int BASE_ID => AllData?.Length > 0 ? AllData[0].Id : 0;

    public static void Add(string? json, string dataHash) => Instance.AddData(json, dataHash);

    public static HolidayEventData[]? GetActiveHolidayEvents(long date) =>
        NoneIfEmpty((Instance.AllData ?? [])
            .Where(holiday => holiday.EndDate >= date)
            .TakeWhile(holiday => holiday.StartDate <= date));

    public static HolidayEventData? GetCurrentEvent(long date) =>
        Array.Find(Instance.AllData ?? [], holiday => holiday.StartDate < date && date < holiday.EndDate);

    public static HolidayEventData? GetNextEvent(long date) =>
        Array.Find(Instance.AllData ?? [], holiday => holiday.EndDate >= date && holiday.StartDate >= date);

    public static HolidayEventData[]? GetUpcomingHolidayEventData(long date, long lookAheadSeconds) =>
        NoneIfEmpty((Instance.AllData ?? []).Where(
            holiday => date <= holiday.StartDate && holiday.StartDate <= date + lookAheadSeconds));

    static HolidayEventData[]? NoneIfEmpty(IEnumerable<HolidayEventData> events) =>
        events.ToArray() is { Length: > 0 } found ? found : null;
}
