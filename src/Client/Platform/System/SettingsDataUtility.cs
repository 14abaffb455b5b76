using Newtonsoft.Json;
using Ostrevan.Utility;
using static Ostrevan.Client.UserPreferences;

namespace Ostrevan.Client;

public static class SettingsDataUtility
{
    /// <summary>What the player has set when this is made, for the server to learn how the game is played.</summary>
    public sealed record SetingsAnalyticsData
    {
        public string FullScreenMode { get; init; }
        public float? DPadSpeed { get; init; } = Settings.ControllerDPadSpeedValue;
        public float? MusicVolume { get; init; } = Settings.MusicValue;
        public int? PuzzleHints { get; init; } = Settings.PuzzleHintsEnabled ? 1 : 0;
        public int? Quality { get; init; }
        public string ResolutionScale { get; init; }
        public float? Sensitivity { get; init; } = Settings.ControllerSensitivityValue;
        public float? SoundEffectsVolume { get; init; } = Settings.SFXValue;
        /// <summary>0 without a limit.</summary>
        public int? TargetFramerate { get; init; }
        public string TextLanguage { get; init; } = Settings.SelectedLanguage.ToString();
        public int? ResolutionWidth { get; init; }
        public int? ResolutionHeight { get; init; }
        public int? CursorAssistance { get; init; } = Settings.ControllerOverrideCursorPositionsEnabled ? 1 : 0;
        public string ControllerScheme { get; init; } = Settings.ControllerControlSchemeValue != 0 ? "alternative" : "default";
        public bool? ControllerVibration { get; init; } = Settings.ControllerVibrationEnabled;
        public float? ControllerVibrationIntensity { get; init; }
        public int? ControllerLeftStickInverted { get; init; } = Settings.ControllerLeftStickInvertedValue;
        public int? ControllerRightStickInverted { get; init; } = Settings.ControllerRightStickInvertedValue;
        public float? ControllerRightStickScrollSpeed { get; init; } = Settings.ControllerRightClickScrollSpeedValue;
        public int? MSAA { get; init; } = Settings.MsaaIndex == 0 ? 0 : 1 << Settings.MsaaIndex;
        public int? RefreshRate { get; init; } = SystemUtility.CurrentMonitor?.RefreshRate;
        public bool? ShadowsEnabled { get; init; }
        public bool? SustainedPerformanceMode { get; init; }
        public bool? LowQualityScenesEnabled { get; init; }
        public float? BattleSpeed { get; init; } = UserPreferences.PuzzleGame.PuzzleGameResolutionSpeed;

        public SetingsAnalyticsData()
        {
            var display = SettingsUtility.SettingsChangerUtility.GetCurrentSettings();
            FullScreenMode = display.FullScreenMode == SystemUtility.Windowed ? "Windowed" : "Borderless";
            Quality = display.QualityLevel;
            (ResolutionWidth, ResolutionHeight) = (display.NewResolution?.Width, display.NewResolution?.Height);
            ResolutionScale = display.ResolutionScaleMode switch
            {
                EResolutionScaleMode.Native => "1.0",
                EResolutionScaleMode.Half => "0.5",
                EResolutionScaleMode.Low => "0.33",
                _ => "Dynamic",
            };
            TargetFramerate = display.FrameRateState switch
            {
                SystemUtility.FrameRateState.FPS_30 => 30,
                SystemUtility.FrameRateState.FPS_60 => 60,
                SystemUtility.FrameRateState.FPS_120 => 120,
                _ => 0,
            };
            ShadowsEnabled = display.ShadowsEnabled;
            SustainedPerformanceMode = display.SustainedPerformanceModeEnabled;
            LowQualityScenesEnabled = display.LowQualityScenesEnabled;
        }

        public bool ObjectMatches(SetingsAnalyticsData? other) => Equals(other);
        public string ConvertToJson() => JsonUtility.SerializeObject(this);

        /// <summary>Null for what is no such text.</summary>
        public static SetingsAnalyticsData? ConvertJsonToDataObject(string json)
        {
            try
            {
                return JsonUtility.DeserializeObject<SetingsAnalyticsData>(json);
            }
            catch (JsonException)
            {
                return null;
            }
        }
    }
}
