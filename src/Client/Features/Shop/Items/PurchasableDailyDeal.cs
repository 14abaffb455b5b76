namespace Ostrevan.Client;

public sealed class PurchasableDailyDeal : PurchasableDeal
{
    public PurchasableDailyDeal(int dealId, int dealIndex, bool isVip) : base(dealId, dealIndex, isVip) { }
    public PurchasableDailyDeal(DailyDealResource dealResource) : base(dealResource) { }

    public override ShopProductData.Restriction GetPurchaseRestriction() => ShopProductData.Restriction.Once;
    public override int GetMaxStock() => 1;
    public override int GetAvailableStock(Member member) => IsSoldOut(member) ? 0 : GetMaxStock();
    protected override bool IsSoldOut(Member member) => member.IsDailyDealPurchased(DealIndex, IsVIP);
}
