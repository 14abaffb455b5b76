namespace Ostrevan;

// The kingdom's bazaar: deals, recipes and what the members bought.
public partial class Kingdom
{
    public enum BazaarDealType { Honor, Food, Ore, Count }

    public List<DailyDealResource> BazaarDeals => KingdomResource.BazaarDeals;
    public int BazaarDealTier => KingdomResource.GetInt("BazaarDealTier");
    public int BazaarTotalDailyPurchases => KingdomResource.GetInt("BazaarTotalDailyPurchases");
    public int BazaarMaxStock => KingdomResource.GetInt("BazaarStockAmount");
    public int BazaarRewardTier => KingdomResource.GetInt("BazaarPurchaseRewardTier");
    public int BazaarPurchaseRewardPurchaseCount => KingdomResource.GetInt("BazaarPurchaseRewardPurchaseCount");
    public long BazaarPurchaseLastRewardedDate => KingdomResource.GetLong("BazaarPurchaseLastRewardDate", 0);

    public int GetBazaaarDealId(int dealIndex, bool isVIP) =>
        KingdomResource.GetInt(ResourceCache.BazaarDealResourceName(dealIndex, isVIP));

    public string GetBazaarRecipeName(BazaarDealType dealType) => GetBazaarRecipeName((int)dealType);

    public string GetBazaarRecipeName(int dealType) =>
        KingdomResource.GetString(ResourceCache.BazaarRecipeType(dealType));

    public int GetBazaarPurchaseTier(BazaarDealType dealType) => GetBazaarPurchaseTier((int)dealType);

    public int GetBazaarPurchaseTier(int dealType) =>
        KingdomResource.GetInt(ResourceCache.BazaarRecipeTierType(dealType));

    public int GetBazaarPurchaseCount(BazaarDealType dealType) => GetBazaarPurchaseCount((int)dealType);

    public int GetBazaarPurchaseCount(int dealType) =>
        KingdomResource.GetInt(ResourceCache.BazaarRecipePurchaseCountType(dealType));

    public string[] GetBazaarRecipeNames() => ForEachDealType(GetBazaarRecipeName);

    public int[] GetBazaarPurchaseTiers() => ForEachDealType(GetBazaarPurchaseTier);

    public int[] GetBazaarPurchaseCounts() => ForEachDealType(GetBazaarPurchaseCount);

    static T[] ForEachDealType<T>(Func<int, T> read) =>
        [.. Enumerable.Range(0, (int)BazaarDealType.Count).Select(read)];
}
