/*
 * Checks the dates at which archived seasons and holiday events open, run and end, and the news
 * built from them. Seasons and holidays come from small tables, while each archive test loads its
 * own dates through EventIdDataManager.AddArchive. That works on the static instance, so the
 * constructor takes the present manager out and puts an empty one in, and Dispose turns this
 * round. The dates are mostly chosen on a boundary and one second beside it, since the methods
 * differ in whether a start or an end still counts.
 */
namespace Ostrevan.Game.Tests.Data;

[Collection(GameServicesCollection.Name)]
public sealed class EventCalendarTests : IDisposable
{
    /// <summary>
    /// Three days in seconds, 3 * 86400: how long before its start an event is announced.
    /// </summary>
    const int Ahead = 259200;

    readonly IDisposable[] tables =
    [
        new OwnTable<SeasonData>(new SeasonDataManager(), """
            [{ "Id": 0, "FileBase": "Winter", "SeasonVersion": 2 }, { "Id": 1, "FileBase": "Summer" }]
            """),
        new OwnTable<HolidayEventData>(new HolidayEventDataManager(), """
            [
              { "Id": 40, "StartDate": 1000, "EndDate": 2000, "Title": "Feast", "CharacterFileBase": "Cook" },
              { "Id": 41, "StartDate": 300000, "EndDate": 400000, "IconAddress": "Icon" }
            ]
            """),
    ];

    /// <summary>
    /// Must be read before the constructor runs Init on the other manager. It is null if no manager
    /// was in place, hence the conditional calls.
    /// </summary>
    readonly EventIdDataManager? others = EventIdDataManager.Inst;
    readonly EventIdDataManager archive = new();

    public EventCalendarTests()
    {
        // The present manager has to go first, because a table that is initialised while another
        // is the instance does not take its place.
        others?.Deinit();
        archive.Init();
    }

    public void Dispose()
    {
        // The own manager must leave before the former one can become the instance again.
        archive.Deinit();
        others?.Init();
        foreach (var table in tables) table.Dispose();
    }

    /// <summary>The open seasons, the latest of them and the one with the highest multiplier.</summary>
    [Theory]
    [InlineData(-1, "", null, null)]
    [InlineData(0, "5", null, 5)]
    [InlineData(1000, "5 1", 1, 1)]
    [InlineData(1500, "5 1 0", 0, 0)]
    [InlineData(2000, "5 0", 0, 0)]
    public void OldSeasonsOpenForATime(long date, string active, int? latest, int? best)
    {
        // A season is open from its start up to, but not including, its end: at 2000 season 1 is
        // closed. Season 5 has no row in SeasonData; while it alone is open there is no latest
        // season, yet it still has the best multiplier. At 1500 seasons 1 and 0 share the
        // multiplier 2, and the later start wins.
        EventIdDataManager.AddArchive("""
            [
              { "EventId": 5, "StartDate": 0, "EndDate": 9000, "AncientCoinMultiplier": 1 },
              { "EventId": 1, "StartDate": 1000, "EndDate": 2000, "AncientCoinMultiplier": 2 },
              { "EventId": 0, "StartDate": 1500, "EndDate": 3000, "AncientCoinMultiplier": 2 },
              { "EventId": 6, "StartDate": 260000, "EndDate": 270000 }
            ]
            """, "v1");

        Assert.Equal(active, string.Join(' ', EventIdDataManager.GetActiveArchiveSeasons(date).Select(e => e.EventId)));
        Assert.Equal(latest, EventIdDataManager.GetLatestActiveArchiveSeason(date)?.EventId);
        Assert.Equal(best, EventIdDataManager.GetLatestActiveArchiveSeasonWithHighestMultiplier(date)?.EventId);
    }

    /// <summary>
    /// Neither end of the three days counts: exactly 259200 seconds before the start is too early,
    /// and at the start itself the season is no longer upcoming.
    /// </summary>
    [Theory]
    [InlineData(1000 - Ahead, false)]
    [InlineData(1001 - Ahead, true)]
    [InlineData(999, true)]
    [InlineData(1000, false)]
    public void AnOpeningIsForeseenThreeDaysAhead(long date, bool expected)
    {
        EventIdDataManager.AddArchive("""[{ "EventId": 1, "StartDate": 1000, "EndDate": 2000 }]""", "v1");
        // Empty text is ignored and a lone line break throws, but both leave the first archive in
        // place for the check below.
        EventIdDataManager.AddArchive("", "v2");
        Assert.Throws<FormatException>(() => EventIdDataManager.AddArchive("\n", "v3"));
        Assert.Equal(expected, EventIdDataManager.GetUpcomingArchiveSeason(1, date) != null);
    }

    [Fact]
    public void TheArchiveIsInTheNews()
    {
        EventIdDataManager.AddArchive("""
            [
              { "EventId": 0, "StartDate": 1000, "EndDate": 2000, "FreeAccess": true },
              { "EventId": 1, "StartDate": 3000, "EndDate": 4000, "AncientCoinMultiplier": 1.5 },
              { "EventId": 0, "StartDate": 5000, "EndDate": 6000, "AncientCoinMultiplier": 3 },
              { "EventId": 0, "StartDate": 7000, "EndDate": 8000 }
            ]
            """, "v1");

        // The season version is written with one decimal, 2.0 for Winter and 0.0 for Summer, whose
        // row gives none. Id 1 occurs twice, so an id does not single out one item of this list.
        Assert.Equal(
        [
            "13 [NEWS_HEADER_UPCOMING_SEASON_ARCHIVE_BONUS] 0.0 [SEASON_SUMMER_NAME] 1.5",
            "12 [NEWS_HEADER_SEASON_ARCHIVE_BONUS] 1.5",
            "1 [NEWS_HEADER_SEASON_ARCHIVE_OPEN] 2.0 [SEASON_WINTER_NAME]",
            "2 [NEWS_HEADER_UPCOMING_SEASON_ARCHIVE_BONUS] 2.0 [SEASON_WINTER_NAME] 3",
            "1 [NEWS_HEADER_SEASON_ARCHIVE_BONUS] 3",
        ], EventIdDataManager.GetArchiveEventNewsData(4000)!.Select(
            news => $"{news.Id} {news.Heading} {string.Join(' ', news.DescriptionParams!)}"));
        var announcement = EventIdDataManager.GetArchiveEventNewsData(4000)![0];
        // An announcement ends at the moment the season opens.
        Assert.Equal((3000 - Ahead, 3000, 20), (
            announcement.StartDate, announcement.EndDate, announcement.RequiredLevel));
    }

    /// <summary>The running events count both ends, the current event none, the next event its start.</summary>
    [Theory]
    [InlineData(999, null, null, 40)]
    [InlineData(1000, 40, null, 40)]
    [InlineData(1001, 40, 40, 41)]
    [InlineData(2000, 40, null, 41)]
    [InlineData(2001, null, null, 41)]
    public void HolidaysHaveTheirDates(long date, int? running, int? current, int? next)
    {
        Assert.Equal(running, HolidayEventDataManager.GetActiveHolidayEvents(date)?.Single().Id);
        Assert.Equal(current, HolidayEventDataManager.GetCurrentEvent(date)?.Id);
        Assert.Equal(next, HolidayEventDataManager.GetNextEvent(date)?.Id);
        // With 0 as the second argument an event is upcoming only at its very start; one second
        // earlier, at 999, it is not.
        Assert.Equal(date == 1000, HolidayEventDataManager.GetUpcomingHolidayEventData(date, 0) != null);
    }

    /// <summary>
    /// The ids are ten times the event id plus 2 for the announcement and 1 for the event, such as
    /// 402 and 401. The picture comes from the character if there is one and from the icon
    /// otherwise. Event 40 is still listed at 2000, the last second it runs.
    /// </summary>
    [Fact]
    public void HolidaysAreInTheNews()
    {
        Assert.Equal(
        [
            (402, "[NEWS_UPCOMING_HOLIDAY_EVENT_HEADING]", "CP/Cook", 1000 - Ahead, 1000),
            (401, "[NEWS_HOLIDAY_EVENT_HEADING]", "CP/Cook", 1000, 2000),
            (412, "[NEWS_UPCOMING_HOLIDAY_EVENT_HEADING]", "Icon", 300000 - Ahead, 300000),
            (411, "[NEWS_HOLIDAY_EVENT_HEADING]", "Icon", 300000, 400000),
        ], HolidayEventDataManager.GetHolidayEventNewsData(2000)!.Select(
            news => (news.Id, news.Heading, news.DisplayCharacterAddress, news.StartDate, news.EndDate)));
    }

    /// <summary>
    /// The division by 86400 rounds towards zero, so day 0 also covers nearly a whole day before
    /// the start, and -1 begins only at a full day before it.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(86399, 0)]
    [InlineData(86400, 1)]
    [InlineData(-86399, 0)]
    [InlineData(-86400, -1)]
    public void TheDaysOfAHolidayAreCounted(long sinceStart, int day) =>
        Assert.Equal(day, new HolidayEventData { StartDate = 100000 }.GetCurrentDay(100000 + sinceStart));

    /// <summary>
    /// Id 3 occurs with and without a title and gets different pictures, so the title is looked at
    /// as well as the id.
    /// </summary>
    [Theory]
    [InlineData(3, "The golden Easter egg", "EnvironmentRender_13")]
    [InlineData(12, "[GOLDEN_WEEK]", "DungeonBackground_07")]
    [InlineData(9, "[BIRTHDAY]", "DungeonBackground_00")]
    [InlineData(49, "[HARVEST]", "DungeonBackground_25")]
    [InlineData(3, null, "DungeonBackground_04")]
    public void ThePictureFitsTheTitle(int id, string? title, string expected)
    {
        var holiday = new HolidayEventData { Id = id, Title = title };
        Assert.Equal(expected, HolidayEventDataManager.GetHolidayBackground(holiday));
        // A background of its own goes before whatever title and id would give.
        holiday.BackgroundAddress = "Own";
        Assert.Equal("Own", HolidayEventDataManager.GetHolidayBackground(holiday));
    }
}
