using static Ostrevan.Client.UserPreferences;

namespace Ostrevan.Client;

/// <summary>Fits the game to the computer that it runs on, and tells about it.</summary>
public static partial class SystemUtility
{
    const int DesktopQualityLevel = 3, FullScreen = 1;

    /// <summary>In the order in which settings store them.</summary>
    public enum FrameRateState { Unlimited, FPS_60, FPS_30, FPS_120, Count }

    public enum AssetQualityType { Standard, High, UltraHigh, Count }

    static FrameRateState frameRate = FrameRateState.FPS_30;

    public static bool IsVariableFrameRateEnabled { get; private set; }

    /// <summary>Applies what the player has chosen, or on the first start what suits the computer.</summary>
    public static void InitGraphicsSettings()
    {
        InitOnFirstRunGraphicsSettings();
        Asset.QualityLevel = (int)DetermineAssetsQualityLevel();
        IsVariableFrameRateEnabled = Settings.VariableFrameRateEnabled;
        Engine.Current.Host.IsFullScreen = Settings.FullScreenMode == FullScreen;
        SetFrameRate(Settings.TargetFps is >= 0 and < (int)FrameRateState.Count and var state ? (FrameRateState)state : FrameRateState.FPS_30);
    }

    public static void InitOnFirstRunGraphicsSettings()
    {
        if (Settings.HasSetRecommendedQualitySettings) return;
        Settings.GraphicsQualityIndex = GetRecommendedGraphicsQualityLevel();
        Settings.TextureMaxMipLevel = 0;
        if (Settings.GraphicsQualityIndex > 2) Settings.TargetFps = (int)FrameRateState.FPS_60;
        Settings.HasSetRecommendedQualitySettings = true;
    }

    /// <summary>Every desktop computer manages this one.</summary>
    public static int GetRecommendedGraphicsQualityLevel() => DesktopQualityLevel;

    public static AssetQualityType DetermineAssetsQualityLevel() => Engine.Current.Host.Device.Memory <= 2560
        ? AssetQualityType.Standard
        : ScreenInches switch { >= 10.5f => AssetQualityType.UltraHigh, >= 6 => AssetQualityType.High, _ => AssetQualityType.Standard };

    public static FrameRateState GetCurrentFrameRate() => frameRate;

    public static void SetFrameRate(FrameRateState state)
    {
        frameRate = state;
        Engine.Current.Application.FrameRate = state switch { FrameRateState.FPS_30 => 30, FrameRateState.FPS_60 => 60, _ => -1 };
    }

    public static string GetFrameRateName(FrameRateState state) => state switch
    {
        FrameRateState.Unlimited => "[UNCAPPED_FPS]",
        FrameRateState.FPS_60 => "[60FPS]",
        FrameRateState.FPS_30 => "[30FPS]",
        FrameRateState.FPS_120 => "[120FPS]",
        _ => $"[{state}_FPS]",
    };

    /// <summary>From corner to corner.</summary>
    static float ScreenInches => Engine.Current.Screen.PixelSize.Length() / Engine.Current.Screen.PixelsPerUnit / Engine.Current.Screen.DotsPerInch;
}
