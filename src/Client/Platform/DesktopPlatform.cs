namespace Ostrevan.Client;

/// <summary>A desktop computer: no accounts or achievements of its own, but a browser.</summary>
public sealed class DesktopPlatform : PlainPlatform
{
    public override bool IsPurchasable(string storeCode) => PlatformIndependent.IAPManager.Inst?.GetPurchasableItem(storeCode) is { Available: true };
    public override void OpenUrl(string url) => Engine.Current.Host.OpenLink(url);
}
