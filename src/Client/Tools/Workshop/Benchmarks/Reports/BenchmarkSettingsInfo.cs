using static Ostrevan.Client.UserPreferences;

namespace Ostrevan.Client;

/// <summary>How the picture was drawn. What this game draws in one way only is told too, for comparison with other builds.</summary>
public sealed class BenchmarkSettingsInfo
{
    const string LightMode = "PerPixel";

    static Engine Engine => Engine.Current;

    public string QualitySettings = SystemUtility.GetCurrentQualityName();
    public int ResolutionWidth = (int)Engine.Screen.PixelSize.X;
    public int ResolutionHeight = (int)Engine.Screen.PixelSize.Y;
    public float DPI = Engine.Screen.DotsPerInch;
    public float Brightness = 1;
    public int ScreenMode = SystemUtility.CurrentFullScreenMode;
    public int VSYNCMode;
    public string AnisotropicFiltering = "Disable";
    public float FixedDPIFactor = 1;
    public int TextureHalfingAmount = Settings.TextureMaxMipLevel;
    public bool HDR;
    public bool SRPBatcher;
    public string MainLightRenderMode = LightMode;
    public int MainLightShadowRes = SystemUtility.HasRealShadows ? 512 << (Settings.GraphicsQualityIndex - 2) : 0;
    public string AddLightRenderMode = LightMode;
    public int AddLightShadowRes;
    public int AntiAliasing = SystemUtility.SampleCount;
}
