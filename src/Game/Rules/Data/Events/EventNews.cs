namespace Ostrevan;

/// <summary>Chooses the events that the news board tells about; the news themselves know when to show.</summary>
static class EventNews
{
    /// <param name="announce">Writes that an event is to come.</param>
    /// <param name="report">Writes that an event is running.</param>
    public static List<NewsData>? Collect<T>(
        T?[] events, long date, Func<T, (long Start, long End)> window, Func<T, NewsData?> announce,
        Func<T, NewsData?> report) where T : class
    {
        List<NewsData> news = [];
        T? lastEnded = null;
        T? next = null;
        foreach (var each in events.WithoutNullValues())
        {
            var (start, end) = window(each);
            if (end < date)
                lastEnded = lastEnded == null || end > window(lastEnded).End ? each : lastEnded;
            else if (start > date)
                next = next == null || end < window(next).Start ? each : next;
            else
                news.AddRange([announce(each)!, report(each)!]);
        }
        if (lastEnded != null)
            news.Add(report(lastEnded)!);
        if (next != null)
            news.AddRange([announce(next)!, report(next)!]);
        return news.Count > 0 ? news : null;
    }
}
