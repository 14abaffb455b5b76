namespace Ostrevan;

public partial class SeasonDataManager
{
    public static readonly long SEASON_UPCOMING_LOOK_BACK_SECONDS = 604800;
    public static readonly long SEASON_NEWS_SHOW_TIME_SECONDS = 604800;
    public static readonly int[] SEASON_NEWS_ACCOUNT_FLAGS = [(int)AccountFlag.SeasonsUnlocked];

    /// <summary>The backgrounds that announce a season, in turn by its id.</summary>
    public static readonly int[] SEASON_ENVIRONMENT_BACKGROUND_IDS =
        [2, 24, 3, 5, 8, 9, 10, 11, 13, 14, 17, 25, 16];

    public static List<NewsData>? GetSeasonNewsData(long date) => throw new NotImplementedException();

    /// <summary>Appends the news of one season.</summary>
    public static List<NewsData>? ConvertSeasonDataToNewsData(SeasonData? seasonData, ref List<NewsData>? newsData) =>
        throw new NotImplementedException();
}
