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

    public static void AddArchive(string? json, string dataHash) => throw new NotImplementedException();

    public static EventIdData? GetActiveArchiveSeason(int eventId, long date) => throw new NotImplementedException();

    public static List<EventIdData> GetActiveArchiveSeasons(long date) => throw new NotImplementedException();

    public static EventIdData? GetLatestActiveArchiveSeason(long date) => throw new NotImplementedException();

    public static EventIdData? GetLatestActiveArchiveSeasonWithHighestMultiplier(long date) =>
        throw new NotImplementedException();

    public static EventIdData? GetUpcomingArchiveSeason(int eventId, long date) => throw new NotImplementedException();

    public static List<NewsData>? GetArchiveEventNewsData(long date) => throw new NotImplementedException();

    public static NewsData? ConvertArchiveEventToNewsData(EventIdData? eventData) =>
        throw new NotImplementedException();

    public static NewsData? ConvertUpcomingArchiveEventToNewsData(EventIdData? eventData) =>
        throw new NotImplementedException();
}
