namespace Ostrevan;

public partial class ShopProductData
{
    string? _switchCode;

    public string SwitchCode => _switchCode ??=
        string.IsNullOrEmpty(IAPSwitchConsumableCode) || string.IsNullOrEmpty(IAPSwitchItemCode)
            ? ""
            : $"{IAPSwitchConsumableCode}:{IAPSwitchItemCode}";

    /// <summary>Whether the running platform's store offers it.</summary>
    public bool IsValid =>
        CanPurchaseOnThisPlatform && (!IsIAP || GameServices.Platform.IsPurchasable(GetGooglePlayCode()));

    public bool CanPurchaseOnThisPlatform => CanPurchaseOnPlatform(GameServices.Platform.Type);

    public bool CanPurchaseWithCurrentPremiumSubscription =>
        CanPurchaseWithPremiumSubscription(GameServices.Platform.HasPremiumSubscription);

    /// <summary>The code that store purchases are matched by.</summary>
    public string GetProductCode() => GetGooglePlayCode();

    public string GetGooglePlayCode() => FirstCode(OverrideGooglePlayCode, IAPMobileCode);
    public string GetIOSCode() => FirstCode(OverrideAppleCode, IAPMobileCode);
    public string GetAmazonCode() => FirstCode(OverrideAmazonCode, IAPMobileCode);
    public string GetSamsungCode() => FirstCode(OverrideSamsungCode, IAPMobileCode);
    public string GetPlayStationCode() => FirstCode(IAPPlayStationCode);
    public string GetXboxCode() => FirstCode(IAPXboxCode);

    static string FirstCode(params string?[] codes) => Array.Find(codes, code => !string.IsNullOrEmpty(code)) ?? "None";

    public bool CanPurchaseOnPlatform(PlatformType platform) =>
        AvailablePlatforms is not { Length: > 0 } || AvailablePlatforms.Contains(platform);

    public bool CanPurchaseWithPremiumSubscription(bool hasSubscription) =>
        !RequiresPremiumSubscription || hasSubscription;
}
