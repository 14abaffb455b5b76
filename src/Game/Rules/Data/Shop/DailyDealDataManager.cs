namespace Ostrevan;

public class DailyDealDataManager : DataManager<DailyDealData>
{
    public override int BASE_ID => 1000;

    public static void AddDailyDeals(string? json, string dataHash) => Instance.AddData(json, dataHash);

    public static List<ResourceChange> GeneratePlayerDeals(Member member, RNGoddess rng, bool resetRefreshCount) =>
        throw new NotImplementedException();

    public static List<ResourceChange> GenerateKingdomDeals(
        Kingdom kingdom, int bazaarTier, RNGoddess rng, long resetDate, bool forceGoldDeal) =>
        throw new NotImplementedException();
}
