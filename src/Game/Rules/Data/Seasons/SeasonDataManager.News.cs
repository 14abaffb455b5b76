namespace Ostrevan;

public partial class SeasonDataManager
{
    public static readonly long SEASON_UPCOMING_LOOK_BACK_SECONDS = 604800;
    public static readonly long SEASON_NEWS_SHOW_TIME_SECONDS = 604800;
    public static readonly int[] SEASON_NEWS_ACCOUNT_FLAGS = [(int)AccountFlag.SeasonsUnlocked];

    /// <summary>The backgrounds that announce a season, in turn by its id.</summary>
    public static readonly int[] SEASON_ENVIRONMENT_BACKGROUND_IDS =
        [2, 24, 3, 5, 8, 9, 10, 11, 13, 14, 17, 25, 16];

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
