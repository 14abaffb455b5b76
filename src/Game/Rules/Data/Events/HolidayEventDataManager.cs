namespace Ostrevan;

public class HolidayEventDataManager : DataManager<HolidayEventData>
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

    /// <summary>The news of all running events, of the one that ended last and of the next one.</summary>
    public static List<NewsData>? GetHolidayEventNewsData(long date) =>
        EventNews.Collect(
            Instance.AllData ?? [], date, holiday => (holiday.StartDate, holiday.EndDate),
            ConvertUpcomingHolidayEventToNewsData, ConvertHolidayEventToNewsData);

    public static NewsData? ConvertHolidayEventToNewsData(HolidayEventData? holidayEventData)
    {
        if (holidayEventData == null)
            return null;
        return new NewsData
        {
            Id = holidayEventData.Id * 10 + 1,
            StartDate = holidayEventData.StartDate,
            EndDate = holidayEventData.EndDate,
            Heading = "[NEWS_HOLIDAY_EVENT_HEADING]",
            HeadingParams = [holidayEventData.Title!],
            Description = "[NEWS_HOLIDAY_EVENT_DESCRIPTION]",
            TimerText = "[EVENT_ENDS_IN]",
            Priority = 5,
            EndPriority = 10,
            BackgroundAddress = GetHolidayBackground(holidayEventData),
            RequiredAccountFlags = HOLIDAY_NEWS_ACCOUNT_FLAGS,
            DisplayCharacterAddress = string.IsNullOrEmpty(holidayEventData.IconAddress)
                ? "CP/" + holidayEventData.CharacterFileBase
                : holidayEventData.IconAddress,
            ButtonText = "[SHOW_ME_HEADER]",
            RedirectType = NewsData.LinkType.Menu,
            RedirectLink = DeepLinkConstants.HolidayEvent(holidayEventData.Id),
        };
    }

    public static NewsData? ConvertUpcomingHolidayEventToNewsData(HolidayEventData? holidayEventData)
    {
        if (ConvertHolidayEventToNewsData(holidayEventData) is not { } news)
            return null;
        news.Id++;
        news.EndDate = news.StartDate;
        news.StartDate -= UPCOMING_HOLIDAY_EVENT_LOOK_AHEAD_SECONDS;
        news.Heading = "[NEWS_UPCOMING_HOLIDAY_EVENT_HEADING]";
        news.Description = "[NEWS_UPCOMING_HOLIDAY_EVENT_DESCRIPTION]";
        news.TimerText = "[EVENT_STARTS_IN]";
        news.ButtonText = "";
        news.RedirectLink = "";
        return news;
    }

    public static string GetHolidayBackground(HolidayEventData? holidayEventData)
    {
        if (holidayEventData == null)
            return AssetAddressConstants.DungeonBackground(0);
        return string.IsNullOrEmpty(holidayEventData.BackgroundAddress)
            ? HolidayBackgrounds.Choose(holidayEventData.Title ?? "", holidayEventData.Id)
            : holidayEventData.BackgroundAddress;
    }
}
