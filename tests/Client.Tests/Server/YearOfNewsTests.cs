namespace Ostrevan.Client.Tests.Server;

/// <summary>What seasons, holidays and the archive tell while a year goes by.</summary>
public sealed class YearOfNewsTests
{
    static readonly Func<long, List<NewsData>?>[] sources =
    [
        SeasonDataManager.GetSeasonNewsData, HolidayEventDataManager.GetHolidayEventNewsData, EventIdDataManager.GetArchiveEventNewsData,
    ];

    [Fact]
    public void AllThatIsAnnouncedCanBeReadAndHasSomebodyWhoTellsIt()
    {
        var begin = Utc.GetDate();
        var days = Enumerable.Range(0, 365).Select(day => begin + day * 86400L).ToArray();
        var told = from day in days
                   from source in sources
                   from item in source(day) ?? []
                   select (item, IsRead: item.IsActive(day) && item.DisplayCharacterAddress != null);
        // Also what a season would tell if there were no others.
        var written = SeasonDataManager.Inst!.AllData!.SelectMany(WriteAlone).Select(item => (item, IsRead: false));
        var unread = from entry in told.Concat(written)
                     where entry.item.StartDate >= begin && entry.item.StartDate <= days[^1]
                     group entry.IsRead by (entry.item.StartDate, entry.item.Heading) into times
                     where !times.Contains(true)
                     select times.Key;
        Assert.Equal([], unread);
    }

    static List<NewsData> WriteAlone(SeasonData? season)
    {
        List<NewsData>? news = null;
        return SeasonDataManager.ConvertSeasonDataToNewsData(season, ref news)!;
    }
}
