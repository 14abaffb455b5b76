namespace Ostrevan;

/// <summary>The seasons, in the order of their start dates.</summary>
public class SeasonDataManager : DataManager<SeasonData>
{
    public const int INVALID_ID = -1;
    public const int ENABLE_KINGDOM_SEASON_LEADERBOARDS_FROM_SEASON_ID = 1;

    static SeasonData[] Seasons => Instance.AllData ?? [];

    public static void Add(string? dataJson, string dataHash) => Instance.AddData(dataJson, dataHash);

    /// <param name="mostRecentSeasonId">The last season that has started, 0 before the first.</param>
    public static SeasonData? GetActiveSeason(long date, out int mostRecentSeasonId)
    {
        mostRecentSeasonId = 0;
        foreach (var season in Seasons.TakeWhile(season => season.StartDate <= date))
        {
            mostRecentSeasonId = season.Id;
            if (date < season.EndDate)
                return season;
        }
        return null;
    }

    public static SeasonData? GetActiveSeason(long date) => GetActiveSeason(date, out _);

    public static SeasonData? GetActiveSeasonOrLast(long date) =>
        GetActiveSeason(date, out var mostRecentSeasonId) ?? Get(mostRecentSeasonId);

    public static int GetActiveSeasonId(long date) => GetActiveSeason(date)?.Id ?? INVALID_ID;

    public static SeasonData? GetNextSeason(long date) =>
        Array.Find(Seasons, season => season.EndDate >= date && season.StartDate >= date);

    /// <summary>The last season that has ended.</summary>
    public static SeasonData? GetPreviousSeason(long date) =>
        Array.FindLast(Seasons, season => season.EndDate <= date);

    public static SeasonData[] GetAllPreviousSeasons(long date) =>
        Array.FindAll(Seasons, season => season.StartDate < date);

    public static readonly long SEASON_UPCOMING_LOOK_BACK_SECONDS = TimeUtility.SECONDS_IN_WEEK;
    public static readonly long SEASON_NEWS_SHOW_TIME_SECONDS = TimeUtility.SECONDS_IN_WEEK;
    public static readonly int[] SEASON_NEWS_ACCOUNT_FLAGS = [(int)AccountFlag.SeasonsUnlocked];

    /// <summary>The backgrounds that announce a season, in turn by its id.</summary>
    public static readonly int[] SEASON_ENVIRONMENT_BACKGROUND_IDS = [2, 24, 3, 5, 8, 9, 10, 11, 13, 14, 17, 25, 16];

    /// <summary>The news of the running and the coming season, then of the one that ended last.</summary>
    public static List<NewsData>? GetSeasonNewsData(long date)
    {
        var seasons = Inst?.AllData ?? [];
        List<NewsData>? news = null;
        foreach (var season in seasons.Where(season => season.EndDate >= date).Take(2))
            ConvertSeasonDataToNewsData(season, ref news);
        var lastEnded = seasons.Where(season => season.EndDate < date).MaxBy(season => season.EndDate);
        return ConvertSeasonDataToNewsData(lastEnded, ref news);
    }

    /// <summary>Appends the news of one season.</summary>
    public static List<NewsData>? ConvertSeasonDataToNewsData(SeasonData? seasonData, ref List<NewsData>? newsData)
    {
        if (seasonData != null)
            new SeasonNews(seasonData, newsData ??= []).AddAll();
        return newsData;
    }
}
