using static Ostrevan.ShopProductData;

namespace Ostrevan.Client;

/// <summary>A slot of the deals that change every day, of the player or of a kingdom's bazaar.</summary>
public abstract class PurchasableDeal : PurchasableItem
{
    ResourceChange[]? cachedResourceChanges;

    /// <summary>For a slot whose deal is only known by its definition.</summary>
    protected PurchasableDeal(int dealId, int dealIndex, bool isVip) =>
        (Data, DealIndex, IsVIP) = (DataManager<DailyDealData>.Get(dealId), dealIndex, isVip);

    protected PurchasableDeal(DailyDealResource dealResource) =>
        (DealResource, DealIndex, IsVIP) = (dealResource, dealResource.DealIndex, dealResource.IsVIPDeal);

    public DailyDealResource? DealResource { get; }
    public DailyDealData? Data { get; }
    public int DealIndex { get; }
    public bool IsVIP { get; }
    public override string Id => $"{DealResource?.DealId ?? Data!.Id}";
    /// <summary>The next day has deals of its own.</summary>
    public override string ResetText => "[OTHERS_IN_N]";
    public override PassRequirement PurchasePassRequirement => IsVIP ? PassRequirement.VIP : PassRequirement.None;

    public override string GetLocalisedName() =>
        LocalizationManager.GetText(IsVIP ? "[VIP_DAILY_DEAL_N]" : "[DAILY_DEAL_N]", (DealIndex + 1).ToNumeral());

    public override string GetSubtitleText() => GetLocalisedName();

    /// <summary>Only its kind is known before it is bought.</summary>
    bool IsSurprise => DealResource is { } deal && deal.GetCollectableType() != CollectableType.None;

    public override string GetDescriptionText()
    {
        if (IsSurprise) return "[DAILY_DEAL_PIECE_DESC]";
        GetMainRewardHashAndCount(out var hash, out var data, out _);
        return LocalizationCodesUtility.GetResourceDescription(hash, data);
    }

    public override string[]? GetDescriptionTextArgs() =>
        IsSurprise && SimpleListItem.Player is { } member
            ? [DealResource!.GetCollectableLevel(GameVariables.GetShopChestLevel(member)).Localize()] : null;

    public override ResourceChange[] GetResourceChanges(bool resetCachedValues = false)
    {
        if (cachedResourceChanges == null || resetCachedValues)
            cachedResourceChanges = DealResource?.GetResourceChanges() ?? Data!.GetResourceChanges();
        return cachedResourceChanges;
    }

    public override RestrictedStatus IsPurchaseRestricted(Member member, long date, out long unlockDate, out int restrictedData)
    {
        unlockDate = -1;
        restrictedData = -1;
        if (IsSoldOut(member)) return RestrictedStatus.OutOfStock;
        return IsVIP && !member.IsVIP ? RestrictedStatus.RequiresVIP : RestrictedStatus.None;
    }

    public override ShopColorScheme GetColorScheme() => IsVIP ? ShopColorScheme.Gold : ShopColorScheme.Blue;
    protected abstract bool IsSoldOut(Member member);
}
