namespace Ostrevan.Client;

public sealed class PurchasableKingdomBazaarDeal : PurchasableDeal
{
    public PurchasableKingdomBazaarDeal(int dealId, int dealIndex, bool isVip, Kingdom kingdom)
        : base(dealId, dealIndex, isVip) => Kingdom = kingdom;
    public PurchasableKingdomBazaarDeal(DailyDealResource dealResource, Kingdom kingdom) : base(dealResource) => Kingdom = kingdom;

    public Kingdom Kingdom { get; }
    public override bool CanPurchaseMultipleAtOnce() => true;
    public override int GetMaxStock() => Kingdom.BazaarMaxStock;

    /// <summary>The stalls open anew when the kingdom's day has turned, a little after everybody else's.</summary>
    public override long GetNextResetDate(Member member, long currentDate) => GameVariables.GetNextDailyReset(Kingdom.LastResetDate);

    public override int GetAvailableStock(Member member) => Math.Max(0, GetMaxStock() - GetPurchases(member));
    protected override bool IsSoldOut(Member member) => GetPurchases(member) >= GetMaxStock();

    int GetPurchases(Member member) => member.GetKingdomBazaarDealPurchaseCount(DealIndex, IsVIP);
}
