namespace Ostrevan;

/// <summary>What the player did for the kingdom in one week. Reward flags: one bit for each tier collected.</summary>
public sealed class MemberWeeklyDataResource : WrappedResource
{
    /// <summary>The start of the week.</summary>
    public long Date => GetLong("Date", 0);

    public int Crests => GetInt("Crests");
    public int Ingots => GetInt("Ingot");
    public int BazaarPurchases => GetInt("BazaarPurchases");
    public int KingdomRewardFlags => GetInt("KingdomRewardFlags");
    public int IngotsRewardFlags => GetInt("IngotRewardFlags");

    public override void OnAdd(WrappedResource? parentResource) => Member!.WeeklyDatas.Add(this);

    public override void OnRemove(WrappedResource? parentResource) => Member!.WeeklyDatas.Remove(this);
}
