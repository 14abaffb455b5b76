namespace Ostrevan.Client;

// What logins tell the server of the computer.
public static partial class SystemUtility
{
    const float TabletInches = 7;

    static DeviceInfo Device => Engine.Current.Host.Device;

    public static bool IsTablet() => GameManager.Platform is PlatformType.Android or PlatformType.iOS && ScreenInches >= TabletInches;

    public static string GetAnalyticsDeviceDetails() =>
        $"GPU: {Device.Graphics} - VRAM {Device.GraphicsMemory}MB\nCPU: {Device.Processor}\nRAM: {Device.Memory}MB";

    public static string GetAnalyticsDeviceType() => GameManager.Platform switch
    {
        PlatformType.Android or PlatformType.iOS => IsTablet() ? "TABLET" : "MOBILE_PHONE",
        PlatformType.PC => "PC",
        < PlatformType.Count => "CONSOLE",
        _ => "UNKNOWN",
    };

    public static string GetAnalyticsOperatingSystemFamily() =>
        OperatingSystem.IsWindows() ? "WINDOWS" : OperatingSystem.IsMacOS() ? "OSX" : OperatingSystem.IsLinux() ? "LINUX" : "UNKNOWN";
}
