namespace Ostrevan;

/// <summary>The deals to choose from, and the choice for a day. The number and the order of the draws are fixed, so
/// that one seed gives the same deals everywhere.</summary>
public class DailyDealDataManager : DataManager<DailyDealData>
{
    public override int BASE_ID => 1000;

    public static void AddDailyDeals(string? json, string dataHash) => Instance.AddData(json, dataHash);

    /// <param name="isOfUse">Whether the member needs what the deal gives; without it every deal is.</param>
    public static List<ResourceChange> GeneratePlayerDeals(
        Member member, RNGoddess rng, bool resetRefreshCount, Predicate<DailyDealData>? isOfUse = null)
    {
        var variables = GameVariables.Inst;
        var level = Math.Max(1, member.GetHighestHeroLevel(false));
        var candidates = GetDeals(level, deal => deal.IsDailyDeal && isOfUse?.Invoke(deal) != false);
        var slots = GenerateDeals(
            candidates, rng, variables.DailyDealCount, variables.VIPDailyDealCount, forceGoldDeal: false);
        return
        [
            .. member.DailyDeals.Select(deal => new ChangeObjectRemove(deal.ResourceId)),
            .. slots.Select(slot => DailyDealResource.CreateResource(slot.Deal, slot.Index, slot.IsVip, null)),
            new ChangeIntSet("DailyDealPurchasedFlags", 0),
            resetRefreshCount
                ? new ChangeIntSet("DailyDealRefreshCount", 0)
                : new ChangeIntAdd("DailyDealRefreshCount", 1),
        ];
    }

    /// <summary>The new deals take the places of the old ones.</summary>
    /// <param name="forceGoldDeal">The first deal costs coins.</param>
    public static List<ResourceChange> GenerateKingdomDeals(
        Kingdom kingdom, int bazaarTier, RNGoddess rng, long resetDate, bool forceGoldDeal)
    {
        var variables = GameVariables.Inst;
        var candidates = GetDeals(
            variables.GetEquivalentLevelForBazaarTier(bazaarTier), deal => deal.IsBazaarDeal);
        var slots = GenerateDeals(
            candidates, rng, variables.KingdomBazaarDealCount, variables.KingdomBazaarVIPDealCount, forceGoldDeal);

        var oldDeals = kingdom.BazaarDeals.ToList();
        var changes = new List<ResourceChange>();
        foreach (var (deal, index, isVip) in slots)
        {
            var reused = oldDeals.Find(old => old.DealIndex == index && old.IsVIPDeal == isVip);
            if (reused != null) oldDeals.Remove(reused);
            changes.Add(DailyDealResource.CreateResource(deal, index, isVip, reused));
        }
        changes.Add(new ChangeIntSet("BazaarStockAmount", variables.BazaarDefaultStockAmount));
        changes.AddRange(oldDeals.Select(old => new ChangeObjectRemove(old.ResourceId)));
        return changes;
    }

    static DailyDealData[] GetDeals(int level, Func<DailyDealData, bool> isOffered) =>
    [
        .. (Instance.AllData ?? []).Where(deal => deal.MinLevel <= level && level < deal.MaxLevel && isOffered(deal)),
    ];

    static (DailyDealData Deal, int Index, bool IsVip)[] GenerateDeals(
        DailyDealData[] candidates, RNGoddess rng, int normalDealCount, int vipDealCount, bool forceGoldDeal)
    {
        List<DailyDealData?> normalDeals = [];
        if (normalDealCount > 0)
        {
            var available = candidates.Where(deal => deal.NormalSlot).ToList();

            // Without a deal for coins the first slot stays empty.
            if (forceGoldDeal) normalDeals.Add(available.FindAll(deal => deal.CurrencyType == "Coin").GetRandom(rng));
            available.RemoveAll(normalDeals.Contains);
            normalDeals.AddRange(GetRandomDeals(available, normalDealCount - normalDeals.Count, rng));
        }
        var vipDeals = GetRandomDeals(
            [.. candidates.Where(deal => deal.VIPSlot && !normalDeals.Contains(deal))], vipDealCount, rng);
        return [.. FillSlots(normalDeals, isVip: false), .. FillSlots(vipDeals, isVip: true)];
    }

    static IEnumerable<(DailyDealData Deal, int Index, bool IsVip)> FillSlots(
        IEnumerable<DailyDealData?> deals, bool isVip)
    {
        foreach (var (index, deal) in deals.Index())
        {
            if (deal is { Id: >= 0 }) yield return (deal, index, isVip);
        }
    }

    /// <summary>Draws once for each deal, even when none is left, and sorts by price.</summary>
    static List<DailyDealData> GetRandomDeals(List<DailyDealData> availableDeals, int dealCount, RNGoddess rng)
    {
        var total = 0f;
        foreach (var available in availableDeals) total += available.Weighting;

        var drawn = new List<DailyDealData>();
        for (var i = 0; i < dealCount; i++)
        {
            var deal = GetDealAt(rng.Range(0f, total), availableDeals);
            if (deal == null) continue;

            drawn.Add(deal);
            total -= deal.Weighting;
            availableDeals.Remove(deal);
        }
        return [.. drawn.OrderBy(deal => deal.GetCurrencySortValue()).ThenBy(deal => deal.CurrencyCost)];
    }

    /// <summary>The deal in whose share of the weights the value lies.</summary>
    static DailyDealData? GetDealAt(float value, List<DailyDealData> deals)
    {
        foreach (var deal in deals)
        {
            value -= deal.Weighting;
            if (value <= 0f) return deal;
        }
        return null;
    }
}
