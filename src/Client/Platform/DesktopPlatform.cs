namespace Ostrevan.Client;

/// <summary>A desktop computer: no accounts, shop or achievements of its own, but a browser.</summary>
public sealed class DesktopPlatform : PlainPlatform
{
    public override void OpenUrl(string url) => Engine.Current.Host.OpenLink(url);
}
