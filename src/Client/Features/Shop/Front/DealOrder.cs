namespace Ostrevan.Client;

/// <summary>The order of the deals on the counter. What is bought moves none of them, or a press would meet another one.</summary>
sealed class DealOrder
{
    (long Record, int Deal)[] order = [];

    /// <summary>New deals are laid out anew: first what the player can have now, and things that heroes carry before what they are made
    /// of.</summary>
    public IEnumerable<DailyDealResource> Sort(Member member)
    {
        if (!order.ToHashSet().SetEquals(member.DailyDeals.Select(KeyOf))) order = [.. LayOut(member).Select(KeyOf)];
        return member.DailyDeals.OrderBy(deal => Array.IndexOf(order, KeyOf(deal)));
    }

    static IEnumerable<DailyDealResource> LayOut(Member member)
    {
        var now = member.GetDate();
        return member.DailyDeals.OrderBy(deal => new PurchasableDailyDeal(deal).IsPurchaseRestricted(member, now))
            .ThenByDescending(deal => member.EvaluateChanges(deal.GetResourceChanges().GetResourceCostChanges(), now))
            .ThenBy(deal => deal.GetCollectableType() == CollectableType.None);
    }

    /// <summary>Another deal may take the record of the one before.</summary>
    static (long Record, int Deal) KeyOf(DailyDealResource deal) => (deal.ResourceId, deal.DealId);
}
