namespace Ostrevan.Client;

/// <summary>Reports installs, milestones and purchases. It begins when the player has logged in.</summary>
public static class TWJAppsFlyerUtility
{
    static IAttributionService? Service => PlatformManager.Inst?.Services.Attribution;

    public static bool HasStarted { get; private set; }

    public static string GetAppsFlyerId() => Service?.DeviceId ?? "";

    public static void StartSdk(Member member)
    {
        if (HasStarted || Service is not { } service) return;
        service.Start($"{member.MemberId}", UserManager.Inst?.GetUniqueUserID() ?? "", isKnown: member.Heroes.Count > 0);
        HasStarted = true;
    }

    public static void StopSdk()
    {
        if (HasStarted) Service?.Stop();
        HasStarted = false;
    }

    public static void SendEvent(TrackingEvents milestone) => Service?.SendEvent($"af_{milestone}", null);

    public static void SendRevenueEvent(double revenue, string currencyCode, string transactionId, int quantity) =>
        Service?.SendEvent("af_purchase", new Dictionary<string, object>
        {
            ["af_revenue"] = revenue, ["af_currency"] = currencyCode, ["af_quantity"] = quantity, ["transactionId"] = transactionId,
        });
}
