namespace Ostrevan;

/// <summary>The seasons, in the order of their start dates.</summary>
public partial class SeasonDataManager : DataManager<SeasonData>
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
}
