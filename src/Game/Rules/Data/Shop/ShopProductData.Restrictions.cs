namespace Ostrevan;

public partial class ShopProductData
{
    public bool IsPurchaseVIPRestricted(Member member) =>
        PurchasePassRequirement == PassRequirement.VIP && !member.IsVIP;

    public bool IsPurchaseSeasonPassRestricted(Member member, out RestrictedStatus status)
    {
        status = RestrictedStatus.None;
        if (string.IsNullOrEmpty(SeasonFileBase))
            return false;
        var pass = member.GetSeasonProgressByFileBase(SeasonFileBase)?.SeasonPass?.BattlePassType;
        status = PurchasePassRequirement switch
        {
            PassRequirement.SeasonGold when !(pass >= BattlePassType.Premium) => RestrictedStatus.RequiresGoldPass,
            PassRequirement.SeasonPlatinum when !(pass >= BattlePassType.PremiumPlus) =>
                RestrictedStatus.RequiresPlatinumPass,
            _ => RestrictedStatus.None,
        };
        return status != RestrictedStatus.None;
    }

    public RestrictedStatus IsPurchaseRestricted(Member member, long date) =>
        IsPurchaseRestricted(member, date, out _, out _);

    /// <param name="unlocksDate">When it can be bought again, -1 where that is not foreseen.</param>
    public RestrictedStatus IsPurchaseRestricted(
        Member member, long date, out long unlocksDate, out int remainingStock)
    {
        unlocksDate = -1;
        remainingStock = Stock;
        var periodStart = GetLastPurchaseResetDate(member, date);
        if (!IsOfferedTo(member) || periodStart > date)
            return RestrictedStatus.Unavaliable;

        var availableTill = GetAvailableTillDate(member, date);
        if (availableTill >= 0 && availableTill < date)
        {
            unlocksDate = GetNextPurchaseResetDate(member, date);
            return RestrictedStatus.Unavaliable;
        }
        if (Stock > 0 && GetPurchase(member) is { } purchase && purchase.PurchaseDate >= periodStart)
        {
            remainingStock = Math.Max(0, Stock - purchase.PurchaseCount);
            if (remainingStock == 0)
            {
                unlocksDate = GetNextPurchaseResetDate(member, date);
                return RestrictedStatus.OutOfStock;
            }
        }
        if (IsPurchaseVIPRestricted(member))
            return RestrictedStatus.RequiresVIP;
        return IsPurchaseSeasonPassRestricted(member, out var passStatus) ? passStatus : RestrictedStatus.None;
    }

    public bool CanPurchaseMultipleAtOnce(IEnumerable<ResourceChange> productContents) =>
        Stock != 1 && !IsIAP && !productContents.Any(change =>
            change is ChangeObjectAdd or IResourceChangeWithChoice
            || change.GetResourceHash() == Constants.Resources.CrownSubscriptionDaysHash);

    bool IsOfferedTo(Member member) =>
        member.HighestHeroLevel >= MinimumLevel
        && (MaxLevel <= 0 || member.HighestHeroLevel <= MaxLevel)
        && (RequiredFlags == 0 || member.IsAccountFlagSet((AccountFlag)RequiredFlags));
}
