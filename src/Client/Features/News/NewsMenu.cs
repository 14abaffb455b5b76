namespace Ostrevan.Client;

/// <summary>All that is new. One piece is told in full; the others wait below.</summary>
public sealed partial class NewsMenu : VyrnMenu, IReusableMenu
{
    const int ItemsInSight = 3;

    public required ItemList<NewsData> UserNews { get; init; }
    public required NewsDisplayPanel MainDisplayPanel { get; init; }
    public int CurrentNewsDataIndex { get; private set; }

    public override void LoadData(MenuData? menuData)
    {
        var opening = (menuData as EntryData)?.Id ?? -1;
        if (NewsManager.NewsUpdateRequired(NetMember)) Ask((ClientRoom room) => room.Do_GetNewsData(), _ => ShowNews(opening), CloseMenu);
        else ShowNews(opening);
    }

    public bool TryReuse(MenuData data)
    {
        if (data is not EntryData { Id: var id }) return false;
        DisplayNewsItem(FindIndex(id));
        return true;
    }

    /// <summary>The menu opens with its pictures. What the server tells may begin later, or have ended since.</summary>
    void ShowNews(int opening)
    {
        if (!this.Exists()) return;
        var date = NetMember?.GetDate() ?? Utc.GetDate();
        var news = NewsManager.GetAllNewsData().FindAll(
            item => item.IsActive(date) && (NetMember is not { } member || item.AreMemberRequirementsMet(member, date)));
        NewsManager.SortNews(date, news);
        UserNews.Items = news;
        var first = UserNews.View.StartIndex = FindIndex(opening);
        DisplayNewsItem(first);
        MecUtility.DoActionWhenFalse(this, () => MainDisplayPanel.IsLoading, OnDataLoaded, mayLast: true);
    }

    int FindIndex(int newsId) => Math.Max(0, UserNews.Items.ToList().FindIndex(item => item.Id == newsId));

    public void DisplayNewsItem(int index)
    {
        CurrentNewsDataIndex = index;
        MainDisplayPanel.SetOption(
            UserNews.Items.ElementAtOrDefault(index) ?? NewsManager.CreateAndGetNoNewsData(-1), NetMember, isInterstitial: false);
        UserNews.View.RefreshActiveCells();
        UserNews.View.BringIntoView(index);
    }

    public override bool OnControllerEvent(string message, object? data)
    {
        var step = message switch { ControllerEvent_BumperLeft => -1, ControllerEvent_BumperRight => 1, _ => 0 };
        if (step == 0 || InputBlocked) return base.OnControllerEvent(message, data);
        IncrementNewsItem(step);
        return true;
    }

    /// <summary>After the last comes the first.</summary>
    void IncrementNewsItem(int direction)
    {
        var count = UserNews.Items.Count;
        if (count > 0) DisplayNewsItem((CurrentNewsDataIndex + direction + count) % count);
        UserNews.View.JumpTo(Math.Max(0, Math.Min(CurrentNewsDataIndex - 1, count - ItemsInSight)), viewShare: 0, cellShare: 0);
    }

    /// <param name="openingNewsId">-1 for none.</param>
    public sealed class InitData(int openingNewsId) : EntryData(openingNewsId)
    {
        public int OpeningNewsId => Id;
    }
}
