namespace Ostrevan.Client;

/// <summary>Stands in for a network of adverts: asks what the player would have done. One in five fails, as adverts do.</summary>
public sealed class SimulatedRewardedAds : RewardedAdsManager
{
    const int LastFailure = 20;

    protected override void Show(Action<ViewResult> onDone) => MessageDialog.ShowMessage(
        "Advert", "Simulated Ad View (with random error)", "Viewed", "Clicked",
        answer => onDone(ResultOf(answer, Random.Shared.Next(100))));

    /// <param name="draw">From 0 to 99.</param>
    internal static ViewResult ResultOf(MessageDialog.Result answer, int draw)
    {
        if (draw <= LastFailure) return ViewResult.Failed;
        return answer == MessageDialog.Result.Cancel ? ViewResult.Viewed : ViewResult.Clicked;
    }
}
