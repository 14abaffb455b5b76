namespace Ostrevan;

/// <summary>Timed events in groups, each in the order of the start dates.</summary>
public partial class EventIdDataManager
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
}
