namespace Ostrevan.Client;

/// <summary>An announcement that comes up by itself, once.</summary>
public partial class InterstitialsMenu : VyrnMenu
{
    public required NewsDisplayPanel MainDisplayPanel { get; init; }

    public override void LoadData(MenuData? menuData)
    {
        if (menuData is not InterstitialMenuData { InterstitialNewsId: >= 0 and var id } data)
        {
            MessageDialog.ShowMessage("[ERROR]", "[ERROR_NO_INTERSTITIAL_DATA_FOUND]", "[OKAY]");
            CloseMenu();
        }
        else if (NewsManager.GetNewsData(id) == null || NewsManager.NewsUpdateRequired(NetMember))
            Ask((ClientRoom room) => room.Do_GetNewsData(id), _ => ShowAnnouncement(data), CloseMenu);
        else ShowAnnouncement(data);
    }

    void ShowAnnouncement(InterstitialMenuData data)
    {
        if (!this.Exists()) return;
        if (NewsManager.GetNewsData(data.InterstitialNewsId) is not { } news)
        {
            CloseMenu();
            return;
        }
        MainDisplayPanel.SetOption(news, NetMember, isInterstitial: true);
        if (IsToBeMarked(data, NetMember!)) Ask((ClientRoom room) => room.Do_InterstitialSeen(news.Id));
        MecUtility.DoActionWhenFalse(this, () => MainDisplayPanel.IsLoading, OnDataLoaded, mayLast: true);
    }

    static bool IsToBeMarked(InterstitialMenuData data, Member member) =>
        member.InterstitialQueued.Exists(queued => queued.InterstitialId == data.InterstitialNewsId)
        || data.ForceAddToInterstitialsViewed && !member.InterstitialViewed.Exists(seen => seen.InterstitialId == data.InterstitialNewsId);

    /// <param name="forceAddToInterstitialsViewed">Counts as seen also when it was not queued.</param>
    public sealed class InterstitialMenuData(int interstitialNewsId, bool forceAddToInterstitialsViewed = false) : MenuData
    {
        public int InterstitialNewsId { get; } = interstitialNewsId;
        public bool ForceAddToInterstitialsViewed { get; } = forceAddToInterstitialsViewed;
    }
}
