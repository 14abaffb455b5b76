using Ostrevan.Adventure;

namespace Ostrevan.Client;

/// <summary>What a merchant sells at a stop of an adventure.</summary>
public sealed class PurchasableAdventureMerchantDeal(
    int dealIndex, NodeStepMerchant.Product data, long adventureProgressResourceId, int nodeId, int nodeStep,
    AdventureRoomInfo adventure, bool previewOnly)
    : PurchasableAdventureProduct(dealIndex, data, adventureProgressResourceId, adventure)
{
    public int NodeId => nodeId;
    public int StepIndex => nodeStep;

    /// <summary>The player is not there yet.</summary>
    public bool PreviewOnly => previewOnly;

    public override ShopProductData.RestrictedStatus IsPurchaseRestricted(
        Member member, long date, out long unlockDate, out int restrictedData)
    {
        if (!PreviewOnly) return base.IsPurchaseRestricted(member, date, out unlockDate, out restrictedData);
        unlockDate = -1;
        restrictedData = -1;
        return ShopProductData.RestrictedStatus.Unavaliable;
    }

    public override bool ShowNotificationIcon(Member member) => false;

    /// <summary>Nobody fills a cart again.</summary>
    public override long GetNextResetDate(Member member, long currentDate) => -1;

    protected override int[]? FindPurchases(Member member) =>
        FindRun(member) is { } run && run.TryGetNodeSaveData<AdventureNodeStepProgressResourceMerchant>(NodeId, StepIndex, out var merchant)
            ? merchant.PurchaseCount : null;
}
