namespace Ostrevan.Server.Accounts;

/// <summary>What the operators have to tell, and what the seasons and events tell by themselves.</summary>
sealed class Announcements(ServerContent content, Member member)
{
    readonly long now = member.GetDate();

    /// <summary>The news, and apart from them what comes up by itself; both as JSON.</summary>
    public (string News, string Interstitials) Tell()
    {
        var kinds = FindAll().Where(item => item.EndDate > now).ToLookup(item => item.IsInterstitial);
        return (JsonUtility.SerializeObject(kinds[false]), JsonUtility.SerializeObject(kinds[true]));
    }

    /// <summary>It does not come up again.</summary>
    public IEnumerable<ResourceChange> See(int id)
    {
        var item = FindAll().FirstOrDefault(item => item.IsInterstitial && item.Id == id);
        if (member.InterstitialQueued.Find(queued => queued.InterstitialId == id) is { } due)
            yield return new ChangeObjectRemove(due.Type, due.ResourceId);
        if (item != null && !member.InterstitialViewed.Exists(viewed => viewed.InterstitialId == id))
            yield return InterstitialViewedResource.Create(id, item.EndDate);
    }

    /// <summary>The ids of those that only a certain occasion brings up.</summary>
    public Dictionary<string, int> FindByIdentifier(params string[] identifiers) =>
        FindAll().Where(item => item.IsInterstitial && identifiers.Contains(item.UniqueIdentifier))
            .ToDictionary(item => item.UniqueIdentifier!, item => item.Id);

    /// <summary>At home the player finds what is new, each announcement once, and nothing that is over. Seasons call for their
    /// own.</summary>
    public IEnumerable<ResourceChange> Arrive(Arrival arrival)
    {
        if (arrival.IsNewDay && FindAll().Any(item => !item.IsInterstitial && item.StartDate > arrival.LastDay && IsFor(item)))
            yield return new ChangeIntSet("NewsNew", 1);
        var active = Array.FindAll(Read("Interstitials"), IsFor);
        foreach (var queued in member.InterstitialQueued.Where(queued => !Array.Exists(active, item => item.Id == queued.InterstitialId)))
            yield return new ChangeObjectRemove(queued.Type, queued.ResourceId);
        var known = member.InterstitialQueued.Concat(member.InterstitialViewed).Select(record => record.InterstitialId).ToHashSet();
        foreach (var item in active.Where(item => !known.Contains(item.Id)))
            yield return InterstitialViewedResource.Create(item.Id, now, isQueueType: true);
    }

    IEnumerable<NewsData> FindAll() =>
    [
        .. Read("News"), .. Read("Interstitials"), .. SeasonDataManager.GetSeasonNewsData(now) ?? [], .. FindEvents(),
    ];

    IEnumerable<NewsData> FindEvents() =>
    [
        .. HolidayEventDataManager.GetHolidayEventNewsData(now) ?? [],
        .. EventIdDataManager.GetArchiveEventNewsData(now) ?? [],
    ];

    bool IsFor(NewsData item) => item.IsActive(now) && item.AreMemberRequirementsMet(member, now);

    NewsData[] Read(string file) => content.ReadTable<NewsData[]>($"Server/{file}.json");
}
