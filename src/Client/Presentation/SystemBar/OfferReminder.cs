namespace Ostrevan.Client;

/// <summary>Which offers deserve a badge: those that the player has not seen, and once more in their last hour.</summary>
/// <param name="WasShown">By itself, in a popup.</param>
/// <param name="StaysForSale">Also when the offer ends.</param>
public readonly record struct OfferReminder(long Start, long End, bool WasShown = false, bool StaysForSale = false)
{
    public const int OfferWarningDuration = 3600;

    long LastHour => End - OfferWarningDuration;

    /// <param name="seen">When the player last looked through the offers.</param>
    public bool NeedsNotification(long seen, long date) =>
        !WasShown && seen < Start || !StaysForSale && End - date < OfferWarningDuration && seen < LastHour;

    /// <summary>When the answer may be another one.</summary>
    public long NextUpdateTime(long date) => date < LastHour ? LastHour : End;

    public static OfferReminder Of(OfferResource offer) =>
        new(offer.StartDate, offer.EndDate, WasShown: offer.Priority >= 1 && offer.TotalDisplays != offer.DisplaysRemaining);

    public static OfferReminder Of(ShopProductResource offer) =>
        new(offer.OfferDisplayStartDate, offer.OfferDisplayEndDate, StaysForSale: true);

    public static OfferReminder Of(ShopProductData pack, Member member, long date) =>
        new(pack.GetLastPurchaseResetDate(member, date), pack.GetAvailableTillDate(member, date));

    /// <summary>Nobody is called to a vault that is not for sale.</summary>
    public static OfferReminder? OfVault(Member member) =>
        member.IsVaultForSale ? new(member.MerchantVault!.Timer!.StartDate, member.MerchantVault.Timer.EndDate) : null;

    /// <summary>Everything that is on offer to a player now.</summary>
    public static OfferReminder[] GetAll(Member member, long date)
    {
        ShopProductData?[] packs = [member.GetActiveStarterPack(date), member.GetActiveChapterPack(date)];
        return
        [
            .. member.GetActiveOffers(date, GameManager.Platform).Select(Of), .. member.GetActiveShopOffers(date).Select(Of),
            .. packs.OfType<ShopProductData>().Select(pack => Of(pack, member, date)),
            .. OfVault(member) is { } vault ? [vault] : Array.Empty<OfferReminder>(),
        ];
    }

    /// <summary>Seconds until somebody should look again; null when nothing is left to change.</summary>
    public static float? SecondsToNextUpdate(IEnumerable<OfferReminder> offers, long date)
    {
        long[] times = [.. offers.Select(offer => offer.NextUpdateTime(date)).Where(time => time > date)];
        if (times.Length == 0) return null;
        var wait = times.Min() - date;
        return (wait <= OfferWarningDuration ? wait : wait - OfferWarningDuration) + 1;
    }
}
