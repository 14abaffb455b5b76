using static Ostrevan.Client.UserPreferences;

namespace Ostrevan.Client;

public static partial class SystemUtility
{
    const ulong NanosecondsPerSecondOfWaiting = 10_000_000, UsualNanoseconds = 10_000_000;

    static double nextCleanUpTime;

    /// <summary>Frees memory before something large is built. Does nothing while the last time is not long ago.</summary>
    /// <param name="useIncrementalGC">Works beside the running game instead of holding it up.</param>
    /// <param name="nextIncrementTimeAmount">Seconds until the next time; below 0 leaves it to the computer's memory.</param>
    public static TaskHandle CleanUpMemory(
        bool forceUpdate, bool useIncrementalGC = true, ulong incrementalNanoseconds = UsualNanoseconds,
        float nextIncrementTimeAmount = -1) =>
        Engine.Current.Tasks.StartSingle(
            CleanUpMemoryAsync(forceUpdate, useIncrementalGC ? incrementalNanoseconds : 0, nextIncrementTimeAmount),
            nameof(CleanUpMemory), SingleRule.Keep, TaskPhase.RealTime);

    public static float GetCleanUpIncrementAmount() => Device.Memory switch
    {
        > 8192 => 1200,
        > 4096 => 600,
        > 3072 => 300,
        > 2048 => 60,
        _ => 5,
    };

    static IEnumerator<Wait> CleanUpMemoryAsync(bool isForced, ulong nanoseconds, float secondsToNext)
    {
        var now = Engine.Current.Clock.RealTime;
        if (!isForced && now < nextCleanUpTime) yield break;
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: nanoseconds == 0);
        yield return Wait.Seconds(nanoseconds / NanosecondsPerSecondOfWaiting);
        nextCleanUpTime = now + (secondsToNext < 0 ? GetCleanUpIncrementAmount() : secondsToNext);
    }

    // What logins tell the server of the computer.

    const float TabletInches = 7;

    static DeviceInfo Device => Engine.Current.Host.Device;

    public static bool IsTablet() => GameServices.Platform.Type is PlatformType.Android or PlatformType.iOS && ScreenInches >= TabletInches;

    public static string GetAnalyticsDeviceDetails() =>
        $"GPU: {Device.Graphics} - VRAM {Device.GraphicsMemory}MB\nCPU: {Device.Processor}\nRAM: {Device.Memory}MB";

    public static string GetAnalyticsDeviceType() => GameServices.Platform.Type switch
    {
        PlatformType.Android or PlatformType.iOS => IsTablet() ? "TABLET" : "MOBILE_PHONE",
        PlatformType.PC => "PC",
        < PlatformType.Count => "CONSOLE",
        _ => "UNKNOWN",
    };

    public static string GetAnalyticsOperatingSystemFamily() => GameServices.Platform.Type switch
    {
        PlatformType.Android => Device.System.Split(' ')[0].ToUpperInvariant(),
        PlatformType.iOS => "IOS",
        PlatformType.PS4 => "PS4",
        PlatformType.XboxOne => "XBOXONE",
        PlatformType.Switch => "SWITCH",
        PlatformType.PC when OperatingSystem.IsWindows() => "WINDOWS",
        PlatformType.PC when OperatingSystem.IsMacOS() => "OSX",
        PlatformType.PC when OperatingSystem.IsLinux() => "LINUX",
        _ => "UNKNOWN",
    };

    // Fits the game to the computer that it runs on, and tells about it.

    internal const int FullScreen = 1, Windowed = 3;
    const int DesktopQualityLevel = 3, PlainQualityLevel = 0;

    /// <summary>In the order in which settings store them.</summary>
    public enum FrameRateState { Unlimited, FPS_60, FPS_30, FPS_120, Count }

    public enum AssetQualityType { Standard, High, UltraHigh, Count }

    static FrameRateState frameRate = FrameRateState.FPS_30;

    /// <summary>Many frames are drawn only while much moves.</summary>
    public static bool IsVariableFrameRateEnabled { get; set; }

    public static int CurrentFullScreenMode => Engine.Current.Host.IsFullScreen ? FullScreen : Windowed;

    /// <summary>Applies what the player has chosen, or on the first start what suits the computer.</summary>
    public static void InitGraphicsSettings()
    {
        InitOnFirstRunGraphicsSettings();
        Asset.QualityLevel = (int)DetermineAssetsQualityLevel();
        IsVariableFrameRateEnabled = Settings.VariableFrameRateEnabled;
        PlaceWindow();
        SetFrameRate(Settings.TargetFps is >= 0 and < (int)FrameRateState.Count and var state
            ? (FrameRateState)state : FrameRateState.FPS_30);
    }

    /// <summary>Whether the window has a size for this run only.</summary>
    public static bool IsWindowPlaced { get; set; }

    /// <summary>Where and as large as it was when the game ended, unless that monitor is gone.</summary>
    static void PlaceWindow()
    {
        if (IsWindowPlaced) return;
        var host = Engine.Current.Host;
        host.Monitor = Settings.Monitor;
        var room = CurrentMonitor?.Size ?? host.WindowSize;
        if (Settings.WindowSize is { Width: > 0, Height: > 0 } size && size.Width <= room.Width && size.Height <= room.Height)
            host.WindowSize = size;
        host.IsFullScreen = Settings.FullScreenMode == FullScreen;
    }

    public static void RememberWindow()
    {
        var host = Engine.Current.Host;
        // Windows gives a minimised one neither a size nor a place.
        if (IsWindowPlaced || host.WindowSize is not { Width: > 0, Height: > 0 } size) return;
        (Settings.WindowSize, Settings.Monitor) = (size, host.Monitor);
        Settings.FullScreenMode = CurrentFullScreenMode;
    }

    public static void InitOnFirstRunGraphicsSettings()
    {
        if (Settings.HasSetRecommendedQualitySettings) return;
        Settings.GraphicsQualityIndex = GetRecommendedGraphicsQualityLevel();
        Settings.TextureMaxMipLevel = 0;
        if (Settings.GraphicsQualityIndex > 2) Settings.TargetFps = (int)FrameRateState.FPS_60;
        // Few desktop computers have a battery to spare.
        Settings.VariableFrameRateEnabled = false;
        Settings.HasSetRecommendedQualitySettings = true;
    }

    /// <summary>Every graphics card of a desktop computer manages its one.</summary>
    public static int GetRecommendedGraphicsQualityLevel() => !Device.HasGraphicsCard ? PlainQualityLevel
        : PhoneChips.FindQuality(Device.Graphics, GameServices.Device.Model, Device.System, (int)Engine.Current.Screen.PixelSize.Y)
            ?? DesktopQualityLevel;

    public static AssetQualityType DetermineAssetsQualityLevel() => Engine.Current.Host.Device.Memory <= 2560
        ? AssetQualityType.Standard
        : ScreenInches switch { >= 10.5f => AssetQualityType.UltraHigh, >= 6 => AssetQualityType.High, _ => AssetQualityType.Standard };

    public static FrameRateState GetCurrentFrameRate() => frameRate;

    public static void SetFrameRate(FrameRateState state)
    {
        frameRate = state;
        Engine.Current.Application.FrameRate = state switch
        {
            FrameRateState.FPS_30 => 30,
            FrameRateState.FPS_60 => 60,
            FrameRateState.FPS_120 => 120,
            _ => -1,
        };
    }

    /// <summary>Where the window stands.</summary>
    public static MonitorInfo? CurrentMonitor => Engine.Current.Host.Monitors.ElementAtOrDefault(Engine.Current.Host.Monitor);

    public static bool DoesSupport120FPS => CurrentMonitor is { RefreshRate: > 119 };

    public static string GetFrameRateName(FrameRateState state) => state switch
    {
        FrameRateState.Unlimited => "[UNCAPPED_FPS]",
        FrameRateState.FPS_60 => "[60FPS]",
        FrameRateState.FPS_30 => "[30FPS]",
        FrameRateState.FPS_120 => "[120FPS]",
        _ => $"[{state}_FPS]",
    };

    /// <summary>Weak graphics cards do better without.</summary>
    public static bool HasRealShadows => Settings.ShadowsEnabled && Settings.GraphicsQualityIndex > 1;

    internal const int MostMsaa = 3;

    static int? borrowedMsaaIndex;

    /// <summary>The one in force, which need not be the player's while something is measured.</summary>
    public static int MsaaIndex
    {
        get => borrowedMsaaIndex ?? Settings.MsaaIndex;
        set => borrowedMsaaIndex = value == Settings.MsaaIndex ? null : value;
    }

    /// <summary>For each pixel: 1, 2, 4 or 8.</summary>
    public static int SampleCount => 1 << MsaaIndex;

    public static int GetUsualMsaaIndex(int quality) => Math.Clamp(quality - 1, 0, MostMsaa);

    static readonly string[] qualityNames = ["VeryLow", "Low", "Medium", "High", "VeryHigh"];

    public static int GetTotalGraphicsQualityLevels() => Settings.BestGraphics;

    public static float GetCurrentQualityPercent() => QualitySettingsManager.GetQualityPercent();

    /// <param name="localised">The key of what players read. Else a plain name; empty for a level that there is not.</param>
    public static string GetQualityName(int index, bool localised) =>
        localised ? GetQualityKey(index) : qualityNames.ElementAtOrDefault(index) ?? "";

    static string GetQualityKey(int index) => index switch
    {
        0 => "[VERY_LOW_HEADER]",
        1 => "[LOW_HEADER]",
        2 => "[MEDIUM_HEADER]",
        3 => "[HIGH_HEADER]",
        4 => "[VERY_HIGH_HEADER]",
        _ => $"[QUALITY_SETTINGS_{index}]",
    };

    public static string GetCurrentQualityName(bool localised = false) => GetQualityName(Settings.GraphicsQualityIndex, localised);

    /// <summary>From corner to corner.</summary>
    static float ScreenInches =>
        Engine.Current.Screen.PixelSize.Length() / Engine.Current.Screen.PixelsPerUnit / Engine.Current.Screen.DotsPerInch;

    public static bool CanShowQuitButton() => true;

    /// <summary>The frame goes on to its end; then everything is stored.</summary>
    public static void QuitApplicationImmediately()
    {
        Debug.Log("Calling QuitApplicationImmediately");
        Engine.Current.Host.Quit();
        Debug.Log("Finished calling QuitApplicationImmediately");
    }
}
