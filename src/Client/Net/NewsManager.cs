using System.Diagnostics.CodeAnalysis;

namespace Ostrevan.Client;

/// <summary>What the operators have to tell: news to look up, and announcements that come up by themselves.</summary>
public static partial class NewsManager
{
    const long Week = 7 * 24 * 60 * 60;
    const int DungeonBackgrounds = 14;

    static List<NewsData>? runningNewsData;
    static NewsData? noNewsData;

    /// <summary>When the announcements must be asked for again: the last of them has ended then. -1 for never.</summary>
    static long interstitialNextLoadTime = -1;

    /// <summary>The news, followed by the announcements.</summary>
    public static List<NewsData> GetAllNewsData() => runningNewsData ??= [];

    public static NewsData? GetNewsData(int newsId) => runningNewsData?.Find(news => news.Id == newsId);
    public static NewsData? GetNewsDataFromIndex(int index) => runningNewsData?.ElementAtOrDefault(index);
    public static int GetNewsDataCount() => runningNewsData?.Count ?? 0;

    /// <summary>A text that cannot be read leaves the news as they were: the next reply brings others.</summary>
    public static void LoadNewsDataFromJson(string json, long nextNewsUpdate)
    {
        if (Read<NewsData>(json) is { } news) runningNewsData = news.Count > 0 ? news : [CreateAndGetNoNewsData(nextNewsUpdate)];
        else runningNewsData?.RemoveAll(entry => entry is InterstitialData);
    }

    /// <summary>Called after the news, which it adds to.</summary>
    public static void LoadInterstitialDataFromJson(string json)
    {
        interstitialNextLoadTime = -1;
        if (Read<InterstitialData>(json) is not { Count: > 0 } announcements) return;
        interstitialNextLoadTime = announcements.Select(entry => entry.EndDate).Where(end => end > 0).DefaultIfEmpty(-1).Max();
        GetAllNewsData().AddRange(announcements);
    }

    /// <summary>Stands there when there is nothing to tell.</summary>
    public static NewsData CreateAndGetNoNewsData(long nextNewsUpdate) => noNewsData ??= new NewsData
    {
        Heading = "[NO_NEWS_HEADING]", Description = "[NO_NEWS_DESCRIPTION]", ButtonText = "[NO_NEWS_BUTTON]", TimerText = "[ENDS_IN_N]",
        DisplayCharacterAddress = "CP/Seneschal",
        BackgroundAddress = AssetAddressConstants.DungeonBackground(Random.Shared.Next(1, DungeonBackgrounds + 1)),
        EndDate = nextNewsUpdate >= 1 ? nextNewsUpdate : PlatformHelperFunctions.GetCurrentEpochTime() + Week,
    };

    public static bool NewsUpdateRequired(Member? member)
    {
        if (member == null || runningNewsData == null || member.NewsNew) return true;
        var now = member.GetDate();
        return interstitialNextLoadTime >= 1 && interstitialNextLoadTime < now || now >= member.NewsChecksum;
    }

    /// <summary>The next time somebody asks, the news are old.</summary>
    public static void ResetInterstitialNextLoadTime() => interstitialNextLoadTime = 1;

    public static void SortNews(long currentDate) => SortNews(currentDate, runningNewsData);

    public static void SortNews(long currentDate, List<NewsData>? newsData) => newsData?.Sort((one, other) =>
        (one.GetPriority(currentDate), one.Priority, one.Id).CompareTo((other.GetPriority(currentDate), other.Priority, other.Id)));

    /// <summary>Finds the announcement that has waited longest for the player.</summary>
    public static bool MemberHasQueuedInterstitial([NotNullWhen(true)] Member? member, out int interstitialId)
    {
        var next = member?.InterstitialQueued?.Where(queued => queued.EndDate <= member.GetDate() && queued.EndDate < int.MaxValue)
            .MinBy(queued => queued.EndDate);
        interstitialId = next?.InterstitialId ?? -1;
        return next != null;
    }

    static List<T>? Read<T>(string json) where T : NewsData
    {
        try
        {
            return JsonUtility.DeserializeObject<List<T?>>(json)?.OfType<T>().ToList();
        }
        catch (Newtonsoft.Json.JsonException exception)
        {
            Debug.LogWarning("The news cannot be read: " + exception.Message);
            return null;
        }
    }
}
