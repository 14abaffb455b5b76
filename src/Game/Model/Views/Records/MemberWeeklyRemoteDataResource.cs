namespace Ostrevan;

/// <summary>The week's kingdom rewards that were collected for the player elsewhere.</summary>
public sealed class MemberWeeklyRemoteDataResource : WrappedResource
{
    /// <summary>The start of the week.</summary>
    public long Date => GetLong("Date", 0);

    public int KingdomRewardFlags => GetInt("KingdomRewardFlags");

    public override void OnAdd(WrappedResource? parentResource) => Member!.WeeklyRemoteDatas.Add(this);

    public override void OnRemove(WrappedResource? parentResource) => Member!.WeeklyRemoteDatas.Remove(this);
}
