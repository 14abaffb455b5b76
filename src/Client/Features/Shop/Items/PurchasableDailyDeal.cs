namespace Ostrevan.Client;

public sealed class PurchasableDailyDeal : PurchasableDeal
{
    public PurchasableDailyDeal(int dealId, int dealIndex, bool isVip) : base(dealId, dealIndex, isVip) { }
    public PurchasableDailyDeal(DailyDealResource dealResource) : base(dealResource) { }

    public override ShopProductData.Restriction GetPurchaseRestriction() => ShopProductData.Restriction.Once;
    public override int GetMaxStock() => 1;

    /// <summary>New ones are given out at home, where each day begins.</summary>
    public override long GetNextResetDate(Member member, long currentDate) => GameVariables.GetNextDailyReset(member.LastResetDate);

    public override int GetAvailableStock(Member member) => IsSoldOut(member) ? 0 : GetMaxStock();
    protected override bool IsSoldOut(Member member) => member.IsDailyDealPurchased(DealIndex, IsVIP);
}
