using static Ostrevan.ShopProductData;

namespace Ostrevan.Client;

/// <summary>What a VIP gets for each day. Days that were missed are added up.</summary>
public sealed class PurchasableVIPDailyRewards(int currentVIPDay, int collectableDays, int currentVIPLevel) : PurchasableItem
{
    readonly ResourceChange[] rewards =
    [
        .. RewardUtility.GetConsolidatedResourceChanges(
            GameVariables.Inst.GetTotalVIPRewards(currentVIPDay, Math.Max(collectableDays, 1), currentVIPLevel)).OfType<ResourceChange>(),
    ];

    public override string Id => "VIP_DAILY_REWARDS";
    public override PassRequirement PurchasePassRequirement => PassRequirement.VIP;
    public override int RarityColorIndex => 2;
    public override string PortraitFileBase => "RedDragon";
    public override string BannerFileBase => "banner_freedailyoffer";
    public override bool RequiresShopRebuildOnPurchase => true;
    public override ResourceChange[] GetResourceChanges(bool resetCachedValues = false) => rewards;

    public override RestrictedStatus IsPurchaseRestricted(Member member, long date, out long unlockDate, out int restrictedData)
    {
        unlockDate = -1;
        restrictedData = -1;
        if (member.VIPCollectionDaysAvailable > 0) return RestrictedStatus.None;
        if (!member.IsVIP) return RestrictedStatus.RequiresVIP;
        unlockDate = GameVariables.GetNextDailyReset(date);
        return RestrictedStatus.OutOfStock;
    }

    public override bool IsVisible(Member member) => member.VIPLevel > 0;

    public override string GetTitleText(out bool titleIncludesAmount)
    {
        titleIncludesAmount = false;
        return "[VIP_REWARDS_HEADER]";
    }

    public override string GetSubtitleText() => "[VIP_REWARDS_DESC]";
    public override int GetMaxStock() => 1;
    public override int GetAvailableStock(Member member) => member.VIPCollectionDaysAvailable == 0 ? 0 : GetMaxStock();
    public override ShopColorScheme GetColorScheme() => ShopColorScheme.Gold;
}
