namespace Ostrevan;

/// <summary>The kingdom bazaar rewards that the player collected in one period of four weeks.</summary>
public sealed class MemberFourWeeklyDataResource : WrappedResource
{
    /// <summary>The start of the period.</summary>
    public long Date => GetLong("Date", 0);

    public int KingdomBazaarRewardFlags => GetInt("KingdomBazaarRewardFlags");

    public override void OnAdd(WrappedResource? parentResource) => Member!.FourWeeklyDatas.Add(this);

    public override void OnRemove(WrappedResource? parentResource) => Member!.FourWeeklyDatas.Remove(this);
}
