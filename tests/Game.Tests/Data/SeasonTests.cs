namespace Ostrevan.Game.Tests.Data;

[Collection(GameServicesCollection.Name)]
public sealed class SeasonTests : IDisposable
{
    readonly IDisposable[] tables =
    [
        new OwnTable<BattleData>(new BattleDataManager(), """
            [{ "Id": 400000 }, { "Id": 400001, "BattleType": "Dungeon" }, { "Id": 400002 }, { "Id": 400003 }]
            """),
        new OwnTable<ChapterQuestData>(new StoryQuestDataManager(), """
            [
              { "Id": 700000, "NextChapterId": 700001 },
              { "Id": 700001, "NextChapterId": 700002, "ChapterIndex": 14,
                "Parts": [{ "Steps": [400000, 400001] }] },
              { "Id": 700002, "NextChapterId": 700003, "ChapterIndex": 15, "Parts": [{ "Steps": [400002] }] },
              { "Id": 700003, "ChapterIndex": 16, "Parts": [{ "Steps": [400003] }] }
            ]
            """),
        new OwnTable<SeasonData>(new SeasonDataManager(), """
            [
              { "Id": 0, "StartDate": 1000000, "EndDate": 2000000 },
              { "Id": 1, "StartDate": 3000000, "EndDate": 6000000, "FileBase": "Winter", "SeasonVersion": 2,
                "ChapterQuestUnlockDates": [
                  { "Date": 3000000, "Data": 700001 }, { "Date": 4000000, "Data": 700002 },
                  { "Date": 4000000, "Data": 700003 }
                ],
                "DifficultyUnlockDates": [{ "Date": 3500000, "Data": 1 }, { "Date": 5900000, "Data": 2 }] },
              { "Id": 2, "StartDate": 6000000, "EndDate": 9000000, "FileBase": "Summer" },
              { "Id": 3, "StartDate": 9000000, "EndDate": 9900000 }
            ]
            """),
    ];

    static SeasonData Winter => DataManager<SeasonData>.Get(1)!;

    public void Dispose()
    {
        foreach (var table in tables) table.Dispose();
    }

    /// <summary>The running season, else the last one; the next and the previous one.</summary>
    [Theory]
    [InlineData(999999, -1, 0, 0, -1)]
    [InlineData(1000000, 0, 0, 0, -1)]
    [InlineData(1999999, 0, 0, 1, -1)]
    [InlineData(2000000, -1, 0, 1, 0)]
    [InlineData(6000000, 2, 2, 2, 1)]
    [InlineData(9900001, -1, 3, -1, 3)]
    public void SeasonsFollowTheCalendar(long date, int active, int activeOrLast, int next, int previous) =>
        Assert.Equal(
            (active, activeOrLast, next, previous),
            (
                SeasonDataManager.GetActiveSeasonId(date),
                SeasonDataManager.GetActiveSeasonOrLast(date)!.Id,
                SeasonDataManager.GetNextSeason(date)?.Id ?? -1,
                SeasonDataManager.GetPreviousSeason(date)?.Id ?? -1));

    /// <summary>At the very second at which a chapter opens it can be played, but does not count yet.</summary>
    [Theory]
    [InlineData(3999999, false, 0)]
    [InlineData(4000000, true, 0)]
    [InlineData(4000001, true, 2)]
    public void ChaptersOpenAtTheirDates(long date, bool isUnlocked, int highest)
    {
        Assert.Equal(isUnlocked, Winter.IsQuestUnlocked(700002, date));
        Assert.Equal(highest, Winter.GetHighestChapterIndexUnlocked(date));
        var error = Assert.Throws<KeyNotFoundException>(() => Winter.IsQuestUnlocked(700009, date));
        Assert.Equal("Quest Id 700009 not found in the ChapterQuestUnlockDates of Season Id 1", error.Message);
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(1, 2)]
    [InlineData(2, null)]
    public void DifficultiesOpenOneAfterTheOther(int difficulty, int? next)
    {
        Assert.Equal(next, Winter.GetNextDifficultyUnlock(difficulty)?.Data);
        Assert.Equal(difficulty < 2, Winter.IsDifficultyUnlocked(difficulty, 3500000));
    }

    [Theory]
    [InlineData(3000000, 1, 400000)]
    [InlineData(4000000, 1, 400002)]
    [InlineData(4000000, 5, 400003)]
    public void SkirmishesComeFromOpenChapters(long date, int rand, int battleId) =>
        Assert.Equal(battleId, Winter.GetBattleSkirmishId(date, rand));

    [Fact]
    public void TheDungeonIsTheNearestBelowTheChosenChapter()
    {
        Assert.Equal(400001, Winter.GetBattleDungeonId(3000000, 5));
        var error = Assert.Throws<InvalidOperationException>(() => Winter.GetBattleDungeonId(2999999, 5));
        Assert.Equal("Could not get Dungeon Battle Id for Season 1. Date: 2999999", error.Message);
        Assert.Equal("[QUEST_700001_DUNGEON_NAME]", StoryQuestDataManager.GetBattleNameFromBattleId(400001));
        Assert.Equal([700001], StoryQuestDataManager.GetStoryDungeons().Select(chapter => chapter.Id));
    }

    [Fact]
    public void ASeasonAnnouncesWhatOpensInIt()
    {
        List<NewsData>? news = null;
        SeasonDataManager.ConvertSeasonDataToNewsData(Winter, ref news);

        Assert.Equal(
        [
            "100 2395200-3000000 [NEWS_SEASON_UPCOMING_HEADING] [SEASON_WINTER_NAME] [SEASON_STARTS_IN_N]",
            "101 3000000-4000000 [NEWS_SEASON_HEADING] [SEASON_WINTER_NAME] [NEW_CONTENT_IN_N]",
            "102 3000000-4000000 [NEWS_SEASON_CHAPTER_HEADING] [SEASON_WINTER_NAME] XIV [NEW_CONTENT_IN_N]",
            "103 4000000-4604800 [NEWS_SEASON_CHAPTER_HEADING] [SEASON_WINTER_NAME] XV ",
            "104 4000000-4604800 [NEWS_SEASON_CHAPTER_HEADING] [SEASON_WINTER_NAME] XVI ",
            "105 3500000-5900000 [NEWS_SEASON_DIFFICULTY_01_HEADING] [SEASON_WINTER_NAME] "
                + "[STORY_DIFFICULTY_01_MODE_HEADER] [NEW_CONTENT_IN_N]",
            "106 5900000-6000000 [NEWS_SEASON_DIFFICULTY_02_HEADING] [SEASON_WINTER_NAME] "
                + "[STORY_DIFFICULTY_02_MODE_HEADER] ",
            "107 5395200-6000000 [NEWS_SEASON_ENDING_HEADING] [SEASON_WINTER_NAME] [SEASON_ENDS_IN_N]",
            "108 3000000-6000000 [NEWS_SEASON_BANK_FULL_HEADING] [SEASON_WINTER_NAME] [SEASON_ENDS_IN_N]",
            "109 3000000-6000000 [NEWS_SEASON_BANK_FULL_HEADING] [SEASON_WINTER_NAME] [SEASON_ENDS_IN_N]",
        ], news!.Select(item => $"{item.Id} {item.StartDate}-{item.EndDate} {item.Heading} "
            + $"{string.Join(' ', item.HeadingParams!)} {item.TimerText}"));
        Assert.All(news!, item => Assert.Equal([23], item.RequiredAccountFlags));
        Assert.All(news!, item => Assert.StartsWith(DeepLinkConstants.Season, item.RedirectLink, StringComparison.Ordinal));
        Assert.Equal(["BankMailPass1", "BankMailFree1"], news![^2..].Select(item => item.UniqueIdentifier));
    }

    [Fact]
    public void NewsOfTwoSeasonsComeBeforeThoseOfTheLast()
    {
        var news = SeasonDataManager.GetSeasonNewsData(2000001)!;

        Assert.Equal(
            ["[SEASON_WINTER_NAME]", "[SEASON_SUMMER_NAME]", "[SEASON__NAME]"],
            news.Select(item => item.HeadingParams![0]).Distinct());
        Assert.Equal(99999991, news.First(item => item.Id > 1000).Id);
        // The next one is announced while Winter is still running.
        var soon = news.First(item => item.Id == 200);
        Assert.Equal(("[NEWS_SEASON_UPCOMING_HEADING]", 5395200, 6000000), (soon.Heading, soon.StartDate, soon.EndDate));
    }
}
