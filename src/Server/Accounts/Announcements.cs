namespace Ostrevan.Server.Accounts;

/// <summary>What the operators and the seasons have to tell.</summary>
sealed class Announcements(ServerContent content, Member member)
{
    readonly long now = member.GetDate();

    /// <summary>The news, and apart from them what comes up by itself; both as JSON.</summary>
    public (string News, string Interstitials) Tell()
    {
        var kinds = FindAll().ToLookup(item => item.IsInterstitial);
        return (JsonUtility.SerializeObject(kinds[false]), JsonUtility.SerializeObject(kinds[true]));
    }

    /// <summary>It does not come up again.</summary>
    public IEnumerable<ResourceChange> See(int id)
    {
        var item = FindAll().FirstOrDefault(item => item.IsInterstitial && item.Id == id);
        if (member.InterstitialQueued.Find(queued => queued.InterstitialId == id) is { } due) yield return new ChangeObjectRemove(due.Type, due.ResourceId);
        if (item != null && !member.InterstitialViewed.Exists(viewed => viewed.InterstitialId == id)) yield return InterstitialViewedResource.Create(id, item.EndDate);
    }

    /// <summary>The ids of those that only a certain occasion brings up.</summary>
    public Dictionary<string, int> FindByIdentifier(params string[] identifiers) =>
        FindAll().Where(item => item.IsInterstitial && identifiers.Contains(item.UniqueIdentifier))
            .ToDictionary(item => item.UniqueIdentifier!, item => item.Id);

    IEnumerable<NewsData> FindAll() => [.. Read("News"), .. Read("Interstitials"), .. SeasonDataManager.GetSeasonNewsData(now) ?? []];

    NewsData[] Read(string file) => JsonUtility.DeserializeObject<NewsData[]>(content.Read($"Server/{file}.json"))!;
}
