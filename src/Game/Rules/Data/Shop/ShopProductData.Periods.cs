namespace Ostrevan;

/// <summary>The period that a product's stock and duration count for, by <see cref="Reset"/>.</summary>
public partial class ShopProductData
{
    const long SecondsPerDay = 86400;

    /// <summary>The start of the purchase period.</summary>
    public long GetLastPurchaseResetDate(Member? member, long date) => Reset switch
    {
        ResetValues.Daily => GameVariables.GetLastDailyReset(date),
        ResetValues.Weekly => GameVariables.GetLastWeeklyReset(date, ResetDay),
        ResetValues.CalendarMonth =>
            GameVariables.GetLastDailyReset(TimeUtility.GetEpochTimeOfFirstDayOfTheMonth(date, 0)),
        ResetValues.UnlockablePack => GetPurchase(member)?.PurchaseDate ?? -1,
        ResetValues.Days30 => GetRunningPurchase(member, date, 30) ?? GameVariables.GetLastDailyReset(date),
        ResetValues.Days28 => GetRunningPurchase(member, date, 28) ?? GameVariables.GetLastDailyReset(date),
        _ => 0,
    };

    /// <summary>The end of the purchase period, -1 for none.</summary>
    public long GetNextPurchaseResetDate(Member? member, long date) => Reset switch
    {
        ResetValues.Daily => GameVariables.GetNextDailyReset(date),
        ResetValues.Weekly => GameVariables.GetNextWeeklyReset(date, ResetDay),
        ResetValues.CalendarMonth => FirstResetFrom(TimeUtility.GetEpochTimeOfFirstDayOfNextMonth(date)),
        ResetValues.Days30 when GetRunningPurchase(member, date, 30) is { } purchaseDate =>
            GameVariables.GetLastDailyReset(purchaseDate + 30 * SecondsPerDay),
        ResetValues.Days28 when GetRunningPurchase(member, date, 28) is { } purchaseDate =>
            GameVariables.GetLastDailyReset(purchaseDate + 28 * SecondsPerDay),
        _ => -1,
    };

    /// <summary>The end of the days on which it is offered: -1 for no end, 0 for a pack that is still locked.</summary>
    public long GetAvailableTillDate(Member? member, long date)
    {
        if (Duration <= 0)
            return -1;
        var periodStart = GetLastPurchaseResetDate(member, date);
        var till = periodStart + Duration * SecondsPerDay;
        return Reset switch
        {
            ResetValues.UnlockablePack => periodStart < 0 ? 0 : FirstResetFrom(till),
            ResetValues.CalendarMonth or ResetValues.Weekly => till,
            _ => -1,
        };
    }

    /// <summary><see cref="Day"/> as the calendar of resets counts it, from 0 for Thursday.</summary>
    uint ResetDay => (uint)(((Day - 3) % 7 + 7) % 7);

    static long FirstResetFrom(long date) => GameVariables.GetNextDailyReset(date - 1);

    ShopProductResource? GetPurchase(Member? member) => member?.GetProductByGuid(Id!);

    /// <summary>When it was last bought, while the days since then are not over.</summary>
    long? GetRunningPurchase(Member? member, long date, int days) =>
        GetPurchase(member) is { } purchase && purchase.PurchaseDate + days * SecondsPerDay >= date
            ? purchase.PurchaseDate
            : null;
}
