namespace Ostrevan;

/// <summary>An interstitial that the player has seen or that waits to be shown: the resource type tells.</summary>
public sealed class InterstitialViewedResource : WrappedResource
{
    const string Viewed = "InterstitialsViewed";
    const string Queued = "InterstitialsQueued";

    public int InterstitialId => GetInt("InterstitialId");
    public long EndDate => GetLong("EndDate", 0);

    List<InterstitialViewedResource> Records =>
        Type == Queued ? Member!.InterstitialQueued : Member!.InterstitialViewed;

    public static ChangeObjectAdd Create(int interstitialId, long endDate, bool isQueueType = false) =>
        new(isQueueType ? Queued : Viewed,
            [new ChangeIntSet("InterstitialId", interstitialId), new ChangeLongSet("EndDate", endDate)]);

    public override void OnAdd(WrappedResource? parentResource) => Records.Add(this);

    public override void OnRemove(WrappedResource? parentResource) => Records.Remove(this);
}
