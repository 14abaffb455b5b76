namespace Ostrevan;

public partial class ShopProductData
{
    public bool IsPurchaseVIPRestricted(Member member) =>
        PurchasePassRequirement == PassRequirement.VIP && !member.IsVIP;

    public bool IsPurchaseSeasonPassRestricted(Member member, out RestrictedStatus status) =>
        throw new NotImplementedException();

    /// <summary>The start of the purchase period.</summary>
    public long GetLastPurchaseResetDate(Member? member, long date) => throw new NotImplementedException();

    /// <summary>The end of the purchase period, -1 for none.</summary>
    public long GetNextPurchaseResetDate(Member? member, long date) => throw new NotImplementedException();

    /// <summary>-1 for no end.</summary>
    public long GetAvailableTillDate(Member? member, long date) => throw new NotImplementedException();

    public RestrictedStatus IsPurchaseRestricted(Member member, long date) =>
        IsPurchaseRestricted(member, date, out _, out _);

    public RestrictedStatus IsPurchaseRestricted(
        Member member, long date, out long unlocksDate, out int remainingStock) =>
        throw new NotImplementedException();
}
