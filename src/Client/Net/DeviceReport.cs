namespace Ostrevan.Client;

/// <summary>What logins tell the server of the machine and its user. What the platform does not know is empty.</summary>
static class DeviceReport
{
    public static LoginDevice Describe(float secondsSinceStart) => new(
        GameServices.Platform.Type, Version, secondsSinceStart, UserManager.Inst?.GetUniqueUserID() ?? "",
        UserManager.Inst?.GetUserName() ?? "", "");

    public static string Version => ClientConstants.GameVersionToPlaces(ClientConstants.GameVersionPlaces);

    public static LocalizationCodesUtility.LanguageType Language =>
        LocalizationManager.Inst is { LocalizationLoaded: true } texts ? texts.Language : LocalizationManager.GetSupportedSystemLanguage();

    public static LoginDeviceDetails Details => new(
        0, 0, SystemUtility.GetAnalyticsDeviceDetails(), GameServices.Device.Model, TWJAppsFlyerUtility.GetAppsFlyerId(),
        SystemUtility.GetAnalyticsDeviceType(),
        SystemUtility.GetAnalyticsOperatingSystemFamily(), Engine.Current.Host.Device.System,
        LocalizationManager.GetLanguageSuffix(Language));
}
