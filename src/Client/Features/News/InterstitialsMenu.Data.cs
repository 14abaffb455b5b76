namespace Ostrevan.Client;

public partial class InterstitialsMenu : VyrnMenu
{
    /// <param name="forceAddToInterstitialsViewed">Counts as seen also when it was not queued.</param>
    public sealed class InterstitialMenuData(int interstitialNewsId, bool forceAddToInterstitialsViewed = false) : MenuData
    {
        public int InterstitialNewsId { get; } = interstitialNewsId;
        public bool ForceAddToInterstitialsViewed { get; } = forceAddToInterstitialsViewed;
    }
}
