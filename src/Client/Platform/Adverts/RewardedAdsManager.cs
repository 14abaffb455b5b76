namespace Ostrevan.Client;

/// <summary>Shows an advert that the player is rewarded for.</summary>
public abstract class RewardedAdsManager
{
    public enum ViewResult { Viewed, Clicked, Failed, Skipped }

    public bool IsViewing { get; private set; }
    public bool RewardedAdReady => !IsViewing;

    /// <param name="resultAction">Called once, when the player is back. Nothing happens while another advert is shown.</param>
    public void ShowRewardedVideo(Action<ViewResult> resultAction)
    {
        if (IsViewing) return;
        IsViewing = true;
        Show(result =>
        {
            if (!IsViewing) return;
            IsViewing = false;
            resultAction(result);
        });
    }

    protected abstract void Show(Action<ViewResult> onDone);
}
