namespace Ostrevan;

/// <summary>The kingdom's crests of one week.</summary>
public sealed class KingdomWeeklyDataResource : WrappedResource
{
    /// <summary>The start of the week.</summary>
    public long Date => GetLong("Date", 0);

    public int Crests => GetInt("Crests");

    /// <summary>So many of its rewards were given.</summary>
    public int RewardedTiers => GetInt("Tier");

    public override void OnAdd(WrappedResource? parentResource) => Kingdom!.WeeklyDatas.Add(this);

    public override void OnRemove(WrappedResource? parentResource) => Kingdom!.WeeklyDatas.Remove(this);
}
