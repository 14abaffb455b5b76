using static Ostrevan.Client.SaveDataManager;

namespace Ostrevan.Client;

public static partial class UserPreferences
{
    // Picture and display.
    public static partial class Settings
    {
        internal const int BestGraphics = 4;

        public static bool HasSetRecommendedQualitySettings
        {
            get => GetFlag("SetRecommendedQualitySettings-r2684", false);
            set => SetBool("SetRecommendedQualitySettings-r2684", value);
        }

        public static int TextureMaxMipLevel { get => GetInt("MaxMipLevel", 0); set => SetInt("MaxMipLevel", value); }

        public static bool HasPostProcessColorGrading => HasKey("PostProcessColorGradingEnabled");

        public static bool EnablePostProcessColorGrading
        {
            get => GetFlag("PostProcessColorGradingEnabled", true);
            set => SetBool("PostProcessColorGradingEnabled", value);
        }

        public static bool HasPostProcessBloom => HasKey("PostProcessBloomEnabled");

        public static bool EnablePostProcessBloom
        {
            get => GetFlag("PostProcessBloomEnabled", true);
            set => SetBool("PostProcessBloomEnabled", value);
        }

        public static bool UseHighQualityBloomFilter
        {
            get => GetFlag("HighQualityBloomFilter", true);
            set => SetBool("HighQualityBloomFilter", value);
        }

        public static int BloomIterations
        {
            get => GetInt("BloomIterations", 16);
            set => SetInt("BloomIterations", Math.Clamp(value, 0, 16));
        }

        public static bool HasPostProcessVignette => HasKey("PostProcessVignetteEnabled");

        public static bool EnablePostProcessVignette
        {
            get => GetFlag("PostProcessVignetteEnabled", true);
            set => SetBool("PostProcessVignetteEnabled", value);
        }

        /// <summary>From 0, the plainest, to 4.</summary>
        public static int GraphicsQualityIndex
        {
            get => Math.Clamp(GetInt("GraphicsQuality", BestGraphics), 0, BestGraphics);
            set
            {
                SetInt("GraphicsQuality", Math.Clamp(value, 0, BestGraphics));
                QualitySettingsManager.QualitySettingsChanged(GraphicsQualityIndex);
            }
        }

        /// <summary>How smooth edges are: twice as many samples with each step, from one. Who has not chosen gets what suits the quality.
        /// </summary>
        public static int MsaaIndex
        {
            get => Math.Clamp(GetInt("MsaaIndex", SystemUtility.GetUsualMsaaIndex(GraphicsQualityIndex)), 0, SystemUtility.MostMsaa);
            set => SetInt("MsaaIndex", value);
        }

        /// <summary>1 covers the screen, 3 is a window.</summary>
        public static int FullScreenMode
        {
            get => GetInt("FullScreenMode", Engine.Current.Host.IsFullScreen ? 1 : 3);
            set => SetInt("FullScreenMode", value);
        }

        /// <summary>Of the window; none before the first game has ended.</summary>
        public static WindowSize WindowSize
        {
            get => new(GetInt("WindowWidth"), GetInt("WindowHeight"));
            set
            {
                SetInt("WindowWidth", value.Width);
                SetInt("WindowHeight", value.Height);
            }
        }

        public static int Monitor { get => GetInt("Monitor", Engine.Current.Host.Monitor); set => SetInt("Monitor", value); }

        /// <summary>1 for 60 frames a second, 2 for 30.</summary>
        public static int TargetFps { get => GetInt("TargetFps", 2); set => SetInt("TargetFps", value); }

        public static bool VariableFrameRateEnabled
        {
            get => GetBool("VariableFramerateEnabled", TargetFps == 1);
            set => SetBool("VariableFramerateEnabled", value);
        }

        public static bool FestiveThemesEnabled
        {
            get => GetFlag("FestiveThemesEnabled", true);
            set => SetBool("FestiveThemesEnabled", value);
        }

        public static int ResolutionScaleMode { get => GetInt("ResolutionScaleMode", 0); set => SetInt("ResolutionScaleMode", value); }
        public static bool ShadowsEnabled { get => GetBool("ShadowsEnabled", true); set => SetBool("ShadowsEnabled", value); }

        public static bool SustainedPerformanceModeEnabled
        {
            get => GetBool("SustainedPerformanceModeEnabled", false);
            set => SetBool("SustainedPerformanceModeEnabled", value);
        }

        public static bool LowQualityScenesEnabled
        {
            get => GetBool("LowQualityScenesEnabled", false);
            set => SetBool("LowQualityScenesEnabled", value);
        }

        public static bool Conversation3dEnabled
        {
            get => GetBool("Conversation3dEnabled", true);
            set => SetBool("Conversation3dEnabled", value);
        }

        /// <summary>There is one map for now, whatever was chosen.</summary>
        public static int WorldMapMode { get => 0; set => SetInt("WorldMapMode", value); }
    }
}
