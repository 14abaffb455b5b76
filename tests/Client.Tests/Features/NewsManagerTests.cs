using Ostrevan.Client.Tests.Core;
using Ostrevan.Server.Samples;
using static Ostrevan.LocalizationCodesUtility;

namespace Ostrevan.Client.Tests.Features;

public sealed class NewsManagerTests(ServerContentFixture fixture)
{
    readonly Member member = SampleAccounts.CreateMember(fixture.Content);

    static int[] Ids => [.. NewsManager.GetAllNewsData().Select(news => news.Id)];

    static void Load(string news, string announcements)
    {
        NewsManager.LoadNewsDataFromJson(news, nextNewsUpdate: 0);
        NewsManager.LoadInterstitialDataFromJson(announcements);
    }

    [Fact]
    public void RepliesTakeThePlaceOfOlderOnes()
    {
        Load("""[{"Id": 3}, null, {"Id": 4}]""", """[{"Id": 10}]""");
        Assert.Equal([3, 4, 10], Ids);
        // What cannot be read leaves the news as they are, and adds no announcement twice.
        Load("no news", """[{"Id": 10}, {"Id": 11}]""");
        Assert.Equal([3, 4, 10, 11], Ids);
        Load("[]", "null");
        Assert.Equal("[NO_NEWS_HEADING]", Assert.Single(NewsManager.GetAllNewsData()).Heading);
    }

    [Theory]
    [InlineData("""[{"Id": 1, "EndDate": 0}]""", false)]
    [InlineData("""[{"Id": 1, "EndDate": 100}, {"Id": 2, "EndDate": 50}]""", true)]
    public void NewsAreAskedForAgainWhenTheLastAnnouncementHasEnded(string announcements, bool isRequired)
    {
        member.ApplyChangeSet(ChangeSet.Of(0, new ChangeIntSet("NewsNew", 0), new ChangeLongSet("NewsChecksum", member.GetDate() + 1000)));
        Load("[]", announcements);
        Assert.Equal(isRequired, NewsManager.NewsUpdateRequired(member));
        NewsManager.ResetInterstitialNextLoadTime();
        Assert.True(NewsManager.NewsUpdateRequired(member));
    }

    [Fact]
    public void TheMoreImportantNewsComeFirst()
    {
        Load("""[{"Id": 9, "Priority": 2}, {"Id": 8, "Priority": 2}, {"Id": 7, "Priority": 3}, {"Id": 6, "Priority": 1}]""", "[]");
        NewsManager.SortNews(member.GetDate());
        Assert.Equal([6, 8, 9, 7], Ids);
    }

    /// <summary>As the season's own screen does.</summary>
    [Theory]
    [InlineData(LanguageType.English, ", chapter II", "Chapter II ")]
    [InlineData(LanguageType.Japanese, "、第2章", "シーズンの第2章が")]
    public void ANewChapterIsNumberedAsItsReadersDo(LanguageType language, string headingEnd, string descriptionStart)
    {
        List<NewsData>? news = null;
        SeasonDataManager.ConvertSeasonDataToNewsData(SeasonDataManager.Get(1), ref news);
        using var texts = new TextBench().Load(language);
        var item = news!.FindAll(item => item.Heading == "[NEWS_SEASON_CHAPTER_HEADING]")[1];
        Assert.EndsWith(headingEnd, item.GetLocalizedHeading());
        Assert.StartsWith(descriptionStart, item.GetLocalizedDescription());
    }

    /// <summary>The announcement has a second text below the first, for whoever has a token for the jar and for whoever has none.</summary>
    [Fact]
    public void AFullJarIsAnnouncedWithoutSayingAnythingTwice()
    {
        List<NewsData>? news = null;
        SeasonDataManager.ConvertSeasonDataToNewsData(SeasonDataManager.Get(1), ref news);
        using var texts = new TextBench().Load();
        var announcements = news!.FindAll(item => item.IsInterstitial);
        Assert.Equal(2, announcements.Count);
        Assert.All(announcements, item => Assert.All(
            item.GetLocalizedInterstitialSecondaryDescription().TrimEnd('.').Split(". "),
            sentence => Assert.DoesNotContain(sentence, item.GetLocalizedDescription(), StringComparison.OrdinalIgnoreCase)));
    }
}
