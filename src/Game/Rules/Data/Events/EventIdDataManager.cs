using System.Globalization;

namespace Ostrevan;

/// <summary>Timed events in groups, each in the order of the start dates.</summary>
public class EventIdDataManager
{
    public const string ARCHIVE_GROUP = "Archive";
    public const int UPCOMING_ARCHIVE_EVENT_LOOK_AHEAD_SECONDS = 259200;
    public static readonly int[] ARCHIVE_NEWS_ACCOUNT_FLAGS = [(int)AccountFlag.SeasonsUnlocked];

    public static EventIdDataManager? Inst { get; private set; }

    public readonly Dictionary<string, EventIdData[]> SortedData = [];
    public readonly Dictionary<string, string> SortedDataHash = [];
    readonly object LockObject = new();

    public virtual void Init() => Inst ??= this;

    public virtual void Deinit()
    {
        if (Inst == this)
            Inst = null;
    }

    public static void AddArchive(string? json, string dataHash)
    {
        var instance = Instance;
        if (string.IsNullOrEmpty(json))
            return;
        lock (instance.LockObject)
        {
            instance.SortedData[ARCHIVE_GROUP] = JsonUtility.DeserializeObject<EventIdData[]>(json)
                ?? throw new FormatException("The file of EventIdData holds no events.");
            instance.SortedDataHash[ARCHIVE_GROUP] = dataHash;
        }
    }

    public static EventIdData? GetActiveArchiveSeason(int eventId, long date) =>
        Active(date).FirstOrDefault(season => season.EventId == eventId);

    public static List<EventIdData> GetActiveArchiveSeasons(long date) => [.. Active(date)];

    public static EventIdData? GetLatestActiveArchiveSeason(long date) =>
        Active(date).LastOrDefault(season => season.StartDate > 0);

    /// <summary>Of equal multipliers, the later start counts.</summary>
    public static EventIdData? GetLatestActiveArchiveSeasonWithHighestMultiplier(long date) =>
        Active(date).MaxBy(season => (season.AncientCoinMultiplier, season.StartDate));

    public static EventIdData? GetUpcomingArchiveSeason(int eventId, long date) =>
        Array.Find(Archive, season =>
            season.EventId == eventId
            && date < season.StartDate
            && season.StartDate < date + UPCOMING_ARCHIVE_EVENT_LOOK_AHEAD_SECONDS);

    static EventIdDataManager Instance =>
        Inst ?? throw new InvalidOperationException("The table of timed events has not been created yet.");

    static EventIdData[] Archive => Instance.SortedData[ARCHIVE_GROUP];

    static IEnumerable<EventIdData> Active(long date) =>
        Archive.TakeWhile(season => season.StartDate <= date).Where(season => date < season.EndDate);

    /// <summary>The news of all running seasons, of the one that ended last and of the next one.</summary>
    public static List<NewsData>? GetArchiveEventNewsData(long date) =>
        EventNews.Collect(
            Archive, date, season => (season.StartDate, season.EndDate),
            ConvertUpcomingArchiveEventToNewsData, ConvertArchiveEventToNewsData);

    public static NewsData? ConvertArchiveEventToNewsData(EventIdData? eventData)
    {
        if (eventData == null)
            return null;
        var season = GetSeason(eventData);
        var news = new NewsData
        {
            Id = eventData.EventId * 11 + 1,
            StartDate = eventData.StartDate,
            EndDate = eventData.EndDate,
            Heading = "",
            Description = "",
            TimerText = "",
            Priority = 5,
            EndPriority = 10,
            BackgroundAddress = AssetAddressConstants.SeasonBackground(season.FileBase!),
            DisplayCharacterAddress = AssetAddressConstants.SeasonHost,
            RequiredAccountFlags = ARCHIVE_NEWS_ACCOUNT_FLAGS,
            RequiredLevel = GameVariables.Inst.Features.GetAccountFlagLevelUnlock(AccountFlag.SeasonsUnlocked),
            ButtonText = "[TO_ARCHIVE_HEADER]",
            RedirectType = NewsData.LinkType.Menu,
            RedirectLink = DeepLinkConstants.ArchiveLanding,
        };
        if (eventData.FreeAccess)
            SetTexts(news, "SEASON_ARCHIVE_OPEN", "[ARCHIVE_CLOSES_IN]", season.SeasonVersionString, season.Name);
        else if (eventData.AncientCoinMultiplier > 1)
            SetTexts(news, "SEASON_ARCHIVE_BONUS", "[BONUS_ENDS_IN]", Multiplier(eventData));
        return news;
    }

    public static NewsData? ConvertUpcomingArchiveEventToNewsData(EventIdData? eventData)
    {
        if (eventData == null || ConvertArchiveEventToNewsData(eventData) is not { } news)
            return null;
        var season = GetSeason(eventData);
        news.Id++;
        news.StartDate = eventData.StartDate - UPCOMING_ARCHIVE_EVENT_LOOK_AHEAD_SECONDS;
        news.EndDate = eventData.StartDate;
        news.ButtonText = "[SHOW_ME_HEADER]";
        if (eventData.FreeAccess)
            SetTexts(
                news, "UPCOMING_SEASON_ARCHIVE_OPEN", "[ARCHIVE_OPENS_IN]", season.SeasonVersionString, season.Name);
        else if (eventData.AncientCoinMultiplier > 1)
            SetTexts(
                news, "UPCOMING_SEASON_ARCHIVE_BONUS", "[BONUS_STARTS_IN]", season.SeasonVersionString, season.Name,
                Multiplier(eventData));
        return news;
    }

    static SeasonData GetSeason(EventIdData eventData) =>
        DataManager<SeasonData>.Get(eventData.EventId)
        ?? throw new KeyNotFoundException($"There is no season {eventData.EventId}.");

    static string Multiplier(EventIdData eventData) =>
        eventData.AncientCoinMultiplier.ToString("0.#", CultureInfo.InvariantCulture);

    static void SetTexts(NewsData news, string textBase, string timer, params string[] descriptionParams)
    {
        news.Heading = $"[NEWS_HEADER_{textBase}]";
        news.Description = $"[NEWS_BODY_{textBase}]";
        news.TimerText = timer;
        news.DescriptionParams = descriptionParams;
    }
}
