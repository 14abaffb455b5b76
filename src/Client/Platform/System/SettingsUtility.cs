using static Ostrevan.Client.UserPreferences;

namespace Ostrevan.Client;

/// <summary>Applies what the player sets about the picture. Each answers whether it has changed something; null changes nothing.</summary>
public static class SettingsUtility
{
    static IHost Host => Engine.Current.Host;

    public static bool SetFullscreen(int? fullScreenMode, bool saveToUserPreferences, bool forceChanges = false) =>
        Change(fullScreenMode, SystemUtility.CurrentFullScreenMode, forceChanges, mode =>
        {
            Host.IsFullScreen = mode == SystemUtility.FullScreen;
            if (saveToUserPreferences) Settings.FullScreenMode = mode;
        });

    /// <summary>Some desktops leave a window where it is, unless it fills the screen.</summary>
    public static bool SetMonitor(int? monitor, bool saveToUserPreferences, bool forceChanges = false)
    {
        var before = Host.Monitor;
        return Change(monitor, before, forceChanges, number =>
        {
            Host.Monitor = number;
            if (saveToUserPreferences) Settings.Monitor = number;
        }) && (Host.IsFullScreen || Host.Monitor != before);
    }

    /// <summary>A window that fills the screen only notes its size for later.</summary>
    public static bool SetWindowSize(WindowSize? windowSize, bool saveToUserPreferences, bool forceChanges = false) =>
        Change(windowSize, Host.WindowSize, forceChanges, size =>
        {
            Host.WindowSize = size;
            if (saveToUserPreferences) Settings.WindowSize = size;
        }) && !Host.IsFullScreen;

    public static bool SetQualityLevel(int? level) => Set(level, value => Settings.GraphicsQualityIndex = value);

    public static bool SetTargetFrameRate(SystemUtility.FrameRateState? state, bool saveToUserPreferences, bool forceChanges = false)
    {
        if (state is not { } wanted || !forceChanges && wanted == SystemUtility.GetCurrentFrameRate()) return false;
        SystemUtility.SetFrameRate(wanted);
        if (saveToUserPreferences) Settings.TargetFps = (int)wanted;
        return true;
    }

    /// <summary>Compares with what is in force: what is stored may follow from the frame rate.</summary>
    public static bool SetVariableFramerateEnabled(bool? enabled, bool saveToUserPreferences, bool forceChanges = false)
    {
        if (enabled is not { } wanted || !forceChanges && wanted == SystemUtility.IsVariableFrameRateEnabled) return false;
        SystemUtility.IsVariableFrameRateEnabled = wanted;
        SystemUtility.SetFrameRate(SystemUtility.GetCurrentFrameRate());
        if (saveToUserPreferences) Settings.VariableFrameRateEnabled = wanted;
        return true;
    }

    public static bool SetMsaaSetting(int? index, bool saveToUserPreferences) => Set(index, value =>
    {
        if (saveToUserPreferences) Settings.MsaaIndex = value;
        SystemUtility.MsaaIndex = value;
    });

    /// <summary>Whether the world may be drawn with fewer pixels than the window has.</summary>
    public static bool SetUpscalingEnabled(bool? enabled, bool saveToUserPreferences, bool forceChanges = false) =>
        Change(enabled, IsUpscalingEnabled, forceChanges, isEnabled => SetResolutionScaleMode(
            isEnabled ? EResolutionScaleMode.Dynamic : EResolutionScaleMode.Native, saveToUserPreferences));

    static bool IsUpscalingEnabled => DynamicResolution.DRMode != EResolutionScaleMode.Native;

    public static bool SetFestiveThemes(bool? enabled, bool forceChanges = false) =>
        (forceChanges || enabled != Settings.FestiveThemesEnabled) && Set(enabled, value => Settings.FestiveThemesEnabled = value);

    public static bool SetResolutionScaleMode(EResolutionScaleMode? mode, bool saveToUserPreferences)
    {
        if (mode is not { } wanted) return false;
        if (saveToUserPreferences) Settings.ResolutionScaleMode = (int)wanted;
        DynamicResolution.DRMode = wanted;
        return true;
    }

    public static bool SetShadowsEnabled(bool? enabled) => Set(enabled, value => Settings.ShadowsEnabled = value);
    public static bool SetSustainedPerformanceMode(bool? enabled) =>
        Set(enabled, value => Settings.SustainedPerformanceModeEnabled = value);
    public static bool SetLowQualityScenesEnabled(bool? enabled) => Set(enabled, value => Settings.LowQualityScenesEnabled = value);
    public static bool SetConversation3dEnabled(bool? enabled) => Set(enabled, value => Settings.Conversation3dEnabled = value);

    static bool Change<T>(T? wanted, T present, bool forceChanges, Action<T> apply) where T : struct =>
        (forceChanges || !present.Equals(wanted)) && Set(wanted, apply);

    static bool Set<T>(T? wanted, Action<T> apply) where T : struct
    {
        if (wanted is not { } value) return false;
        apply(value);
        return true;
    }

    /// <summary>A whole set of them. What is null stays as it is.</summary>
    public sealed class SettingsChangerUtility
    {
        public WindowSize? NewResolution;
        public int? FullScreenMode;
        public int? QualityLevel;
        public SystemUtility.FrameRateState? FrameRateState;
        public bool? VariableFrameRateEnabled;

        /// <summary>0 for one sample a pixel, and twice as many with each step.</summary>
        public int? MsaaIndex;
        public bool? UpscalingEnabled;
        public bool? FestiveThemes;
        public EResolutionScaleMode? ResolutionScaleMode;
        public bool? ShadowsEnabled;
        public bool? SustainedPerformanceModeEnabled;
        public bool? LowQualityScenesEnabled;
        public bool? Conversation3dEnabled;
        public int? Monitor;

        public static SettingsChangerUtility GetCurrentSettings() => new()
        {
            NewResolution = Host.WindowSize, FullScreenMode = SystemUtility.CurrentFullScreenMode,
            QualityLevel = Settings.GraphicsQualityIndex,
            FrameRateState = SystemUtility.GetCurrentFrameRate(), VariableFrameRateEnabled = Settings.VariableFrameRateEnabled,
            MsaaIndex = SystemUtility.MsaaIndex, UpscalingEnabled = IsUpscalingEnabled,
            FestiveThemes = Settings.FestiveThemesEnabled, ResolutionScaleMode = DynamicResolution.DRMode,
            ShadowsEnabled = Settings.ShadowsEnabled, SustainedPerformanceModeEnabled = Settings.SustainedPerformanceModeEnabled,
            LowQualityScenesEnabled = Settings.LowQualityScenesEnabled, Conversation3dEnabled = Settings.Conversation3dEnabled,
        };

        /// <param name="shouldShowRevertMessage">The window has changed, which the player may not be able to undo.</param>
        public void ApplyChanges(
            out bool hasMadeChanges, out bool shouldShowRevertMessage, bool saveToUserPreferences = true, bool forceChanges = false)
        {
            shouldShowRevertMessage = SetMonitor(Monitor, saveToUserPreferences, forceChanges)
                | SetFullscreen(FullScreenMode, saveToUserPreferences, forceChanges)
                | SetWindowSize(NewResolution, saveToUserPreferences, forceChanges);
            hasMadeChanges = shouldShowRevertMessage
                | SetQualityLevel(QualityLevel)
                | SetTargetFrameRate(FrameRateState, saveToUserPreferences, forceChanges)
                | SetVariableFramerateEnabled(VariableFrameRateEnabled, saveToUserPreferences, forceChanges)
                | SetMsaaSetting(MsaaIndex, saveToUserPreferences)
                | SetUpscalingEnabled(UpscalingEnabled, saveToUserPreferences, forceChanges)
                | SetFestiveThemes(FestiveThemes, forceChanges)
                | SetResolutionScaleMode(ResolutionScaleMode, saveToUserPreferences)
                | SetShadowsEnabled(ShadowsEnabled)
                | SetSustainedPerformanceMode(SustainedPerformanceModeEnabled)
                | SetLowQualityScenesEnabled(LowQualityScenesEnabled)
                | SetConversation3dEnabled(Conversation3dEnabled);
        }
    }
}
