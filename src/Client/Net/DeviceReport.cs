namespace Ostrevan.Client;

/// <summary>What logins tell the server of the machine and its user. What the platform does not know is empty.</summary>
static class DeviceReport
{
    public static void PackDeviceData(this Blob blob, float secondsSinceStart, bool includeDetailedInfo, bool includeLanguage)
    {
        blob.Pack((int)GameServices.Platform.Type);
        blob.Pack(Version);
        blob.Pack(secondsSinceStart);
        blob.Pack("");
        blob.Pack("");
        blob.Pack("");
        if (includeLanguage) blob.Pack((int)Language);
        if (includeDetailedInfo) PackDetails(blob);
    }

    public static string Version => typeof(Client).Assembly.GetName().Version?.ToString(3) ?? "";

    static LocalizationCodesUtility.LanguageType Language =>
        LocalizationManager.Inst is { LocalizationLoaded: true } texts ? texts.Language : LocalizationManager.GetSupportedSystemLanguage();

    static void PackDetails(Blob blob)
    {
        var device = Engine.Current.Host.Device;
        blob.Pack(0);
        blob.Pack(0);
        blob.Pack(SystemUtility.GetAnalyticsDeviceDetails());
        blob.Pack(GameServices.Device.Model);
        blob.Pack("");
        blob.Pack(SystemUtility.GetAnalyticsDeviceType());
        blob.Pack(SystemUtility.GetAnalyticsOperatingSystemFamily());
        blob.Pack(device.System);
        blob.Pack(LocalizationManager.GetLanguageSuffix(Language));
    }
}
