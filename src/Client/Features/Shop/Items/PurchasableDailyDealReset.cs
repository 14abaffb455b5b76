namespace Ostrevan.Client;

/// <summary>Other deals for today.</summary>
public sealed class PurchasableDailyDealReset(int dailyDealRefreshCount) : PurchasableItem
{
    readonly ResourceChange[] cost = [GameVariables.GetDailyDealResetCost(dailyDealRefreshCount)];

    public override string Id => "DAILY_DEAL_RESET";
    public override string PurchaseEventMessage => MenuMessages.RedrawDailyDeals.Name;
    public override bool RequiresShopRebuildOnPurchase => true;
    public override ResourceChange[] GetResourceChanges(bool resetCachedValues = false) => cost;

    public override string GetTitleText(out bool titleIncludesAmount)
    {
        titleIncludesAmount = false;
        return "[REFRESH_DAILY_DEALS_HEADER]";
    }

    public override string GetDescriptionText() => "[REFRESH_DAILY_DEALS_DESC]";
}
