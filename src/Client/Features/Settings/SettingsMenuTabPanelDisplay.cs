using static Ostrevan.Client.SettingsUtility;
using static Ostrevan.Client.SystemUtility;
using static Ostrevan.Client.UserPreferences;

namespace Ostrevan.Client;

/// <summary>The window and the picture in it. The player chooses, then applies all at once, and can go back when the window is
/// lost.</summary>
public sealed class SettingsMenuTabPanelDisplay() : SettingsMenuTabPanel(SettingsMenu.TabType.Display)
{
    const float SecondsToAgree = 15;

    static readonly string[] offOn = ["[DISABLED_HEADER]", "[ENABLED_HEADER]"];
    static readonly WindowSize[] usualSizes =
        [new(720, 1280), new(1280, 720), new(1600, 900), new(1920, 1080), new(2560, 1440), new(3200, 1800)];

    /// <summary>Shows an option as the chosen one.</summary>
    readonly Dictionary<SettingsDataObject, Action<int>> showRows = [];

    SettingsDataObject? fullScreenRow, monitorRow, windowSizeRow;
    WindowSize[] windowSizes = [];
    (bool IsFullScreen, int Monitor, WindowSize Size) window;
    bool isAskingToKeep;

    public List<SettingsDataObject> CurrentDataObjects { get; } = [];

    static IHost Host => Engine.Host;
    static GameVariables.FeaturesVariables Features => GameVariables.Inst.Features;

    public override void BeginInit(VyrnMenu parent, VyrnMenu.MenuData? menuData, bool initComplete)
    {
        CurrentDataObjects.AddRange([.. CreateWindowRows(), .. CreatePictureRows()]);
        foreach (var row in CurrentDataObjects) Rows.Content!.Object.Add(CreateEntry(row));
        base.BeginInit(parent, menuData, initComplete);
    }

    public override void Activate()
    {
        base.Activate();
        ParentSettingsMenu?.SetFooterButtonCallback(() => Apply(canShowRevertOption: true), "[APPLY_HEADER]", HasChanges());
    }

    public override bool HasContent() => CurrentDataObjects.Count > 0;

    public override bool HasChanges() => CurrentDataObjects.Exists(row => row.HasChangedFromInitial);

    public override void Save(Action? then)
    {
        Apply(canShowRevertOption: false);
        base.Save(then);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Engine.Application.Quitting += OnQuitting;
    }

    protected override void OnDisabled()
    {
        Engine.Application.Quitting -= OnQuitting;
        base.OnDisabled();
    }

    /// <summary>Whoever can't see the window may close it. The next start would be no better.</summary>
    void OnQuitting()
    {
        if (!isAskingToKeep) return;
        KeepOrRevert(MessageDialog.Result.Back);
        SaveDataManager.Inst.SaveCoroutineImmediate();
    }

    /// <summary>The player can drag the window, too, and the system may have a button that fills the screen.</summary>
    protected override void OnUpdate()
    {
        // The answer may lead back to the window before.
        if (isAskingToKeep || window == PresentWindow) return;
        NoteWindow();
        fullScreenRow?.Follow(offOn, Host.IsFullScreen ? 1 : 0);
        monitorRow?.Follow(NameMonitors(), Host.Monitor);
        windowSizeRow?.Follow(NameWindowSizes(), Array.IndexOf(windowSizes, Host.WindowSize));
        foreach (var row in new[] { fullScreenRow, monitorRow, windowSizeRow })
            if (row != null) showRows[row](row.CurrentOptionIndex);
        CheckApplyButtonActivated();
    }

    static (bool IsFullScreen, int Monitor, WindowSize Size) PresentWindow => (Host.IsFullScreen, Host.Monitor, Host.WindowSize);
    void NoteWindow() => (window, windowSizes) = (PresentWindow, FindWindowSizes());
    static string[] NameMonitors() => [.. Host.Monitors.Select((monitor, i) => $"{i + 1}: {monitor.Name}")];
    string[] NameWindowSizes() => [.. windowSizes.Select(size => $"{size.Width} × {size.Height}")];

    IEnumerable<SettingsDataObject> CreateWindowRows()
    {
        NoteWindow();
        yield return fullScreenRow = Switch(
            "[FULLSCREEN_HEADER]", "[FULLSCREEN_HELP]", Host.IsFullScreen, (changes, isOn) =>
                changes.FullScreenMode = isOn ? FullScreen : Windowed);
        if (Host.Monitors.Count > 1)
            yield return monitorRow = new(
                "[MONITOR_HEADER]", "", NameMonitors(), Host.Monitor, (changes, option) => changes.Monitor = option) { IsDropdown = true };
        if (windowSizes.Length > 1)
            yield return windowSizeRow = new(
                "[WINDOW_SIZE_HEADER]", "[WINDOW_SIZE_HELP]", NameWindowSizes(), Array.IndexOf(windowSizes, Host.WindowSize),
                (changes, option) => changes.NewResolution = windowSizes[option]) { IsDropdown = true };
    }

    /// <summary>The present one, and others that leave something of the monitor.</summary>
    static WindowSize[] FindWindowSizes()
    {
        var room = CurrentMonitor?.Size ?? default;
        var others = usualSizes.Where(size => size.Width < room.Width && size.Height < room.Height);
        return [.. others.Append(Host.WindowSize).Distinct().OrderBy(size => size.Width)];
    }

    IEnumerable<SettingsDataObject> CreatePictureRows()
    {
        var smoothness = new SettingsDataObject(
            "[MSAA_HEADER]", "[MSAA_HELP]", ["[MSAA_NONE]", "2 ×", "4 ×", "8 ×"], Settings.MsaaIndex, (changes, option) =>
                changes.MsaaIndex = option);
        yield return new(
            "[GRAPHICS_QUALITY_HEADER]", "",
            [.. Enumerable.Range(0, GetTotalGraphicsQualityLevels() + 1).Select(level => GetQualityName(level, localised: true))],
            Settings.GraphicsQualityIndex, (changes, option) =>
            {
                changes.QualityLevel = option;
                // As long as none is stored, it would follow the quality.
                if (showRows.ContainsKey(smoothness)) changes.MsaaIndex = smoothness.CurrentOptionIndex;
            })
        {
            GetWarning = level => level > GetRecommendedGraphicsQualityLevel() ? "[GRAPHICS_QUALITY_TOO_HIGH_WARNING]" : "",
            OnChosen = level =>
            {
                if (!showRows.TryGetValue(smoothness, out var show)) return;
                // Whoever has only looked around gets back what they had chosen.
                var isOld = level == Settings.GraphicsQualityIndex;
                show(smoothness.CurrentOptionIndex = isOld ? smoothness.InitialOptionIndex : GetUsualMsaaIndex(level));
            },
        };
        // A processor that draws in its place has better things to do.
        if (Host.Device.HasGraphicsCard) yield return smoothness;
        var rates = Enumerable.Range(0, (int)FrameRateState.Count).Select(rate => GetFrameRateName((FrameRateState)rate));
        yield return new(
            "[FPS_HEADER]", "[FPS_HELP]", [.. rates], Settings.TargetFps, (changes, option) =>
                changes.FrameRateState = (FrameRateState)option)
        {
            // What was chosen for a faster monitor is still in force.
            HideOptions = DoesSupport120FPS || Settings.TargetFps == (int)FrameRateState.FPS_120
                ? [(int)FrameRateState.Unlimited] : [(int)FrameRateState.Unlimited, (int)FrameRateState.FPS_120],
        };
        yield return Switch(
            "[VARIABLE_FRAMERATE_HEADER]", "[VARIABLE_FRAMERATE_HELP]", Settings.VariableFrameRateEnabled,
            (changes, isOn) => changes.VariableFrameRateEnabled = isOn);
        if (Features.ShowFestiveThemesSettingsOption)
            yield return Switch(
                "[FESTIVE_THEMES_ENABLED_HEADER]", "[FESTIVE_THEMES_HELP]", Settings.FestiveThemesEnabled,
                (changes, isOn) => changes.FestiveThemes = isOn);
        var least = DynamicResolution.IsHighDPI ? "[QUARTERRESOLUTION_HEADER]" : "[THIRDRESOLUTION_HEADER]";
        yield return new(
            "[RESOLUTION_SCALING_HEADER]", "[RESOLUTION_SCALE_HELP]",
            ["[DYNAMIC_HEADER]", "[FULLRESOLUTION_HEADER]", "[HALFRESOLUTION_HEADER]", least],
            Settings.ResolutionScaleMode, (changes, option) => changes.ResolutionScaleMode = (EResolutionScaleMode)option);
        yield return Switch(
            "[SHADOWS_ENABLED_HEADER]", "[SHADOWS_ENABLED_HELP]", Settings.ShadowsEnabled, (changes, isOn) =>
                changes.ShadowsEnabled = isOn);
        if (Features.ConversationsShowOptionInSettings)
            yield return Switch(
                "[3D_CONVERSATIONS_HEADER]", "[3D_CONVERSATIONS_HELP]", Settings.Conversation3dEnabled,
                (changes, isOn) => changes.Conversation3dEnabled = isOn);
    }

    static SettingsDataObject Switch(string name, string help, bool isOn, Action<SettingsChangerUtility, bool> apply) =>
        new(name, help, offOn, isOn ? 1 : 0, (changes, option) => apply(changes, option == 1));

    SettingsRow CreateEntry(SettingsDataObject data)
    {
        SettingsRow row = null!;
        SceneObject control;
        if (data.IsDropdown)
        {
            var list = Kit.Dropdown(data.Options, onChange: Choose);
            control = list;
            showRows[data] = option =>
            {
                list.SetOptions(data.Options);
                list.SetWithoutNotify(option);
            };
        }
        else
        {
            var choice = SettingsToggleEntry.Create(data.Options, data.HideOptions);
            control = choice;
            showRows[data] = option => choice.SetOnOptionChanged(Choose, option);
        }
        row = SettingsRow.Create(data.HeadingText, data.HelpText, control);
        showRows[data] += _ => row.Explain(data.AboutOption);
        showRows[data](data.CurrentOptionIndex);
        return row;

        void Choose(int option)
        {
            data.CurrentOptionIndex = option;
            data.OnChosen?.Invoke(option);
            row.Explain(data.AboutOption);
            CheckApplyButtonActivated();
        }
    }

    void CheckApplyButtonActivated() => ParentSettingsMenu?.SetFooterButtonInteractable(HasChanges());

    void Apply(bool canShowRevertOption)
    {
        if (!HasChanges()) return;
        var changes = new SettingsChangerUtility();
        foreach (var row in CurrentDataObjects) row.OnApplyChangesCalled(changes);
        changes.ApplyChanges(out _, out var shouldShowRevertMessage);
        isAskingToKeep = canShowRevertOption && shouldShowRevertMessage;
        if (isAskingToKeep)
            MessageDialog.ShowTimedMessage(
                "[WARNING_HEADER]", "[CHANGE_RESOLUTION_WARNING]", SecondsToAgree, "[NO_HEADER]", "[YES_HEADER]", KeepOrRevert);
        else Settle();
        CheckApplyButtonActivated();
        SettingsManager.NotifySettingsChanged(expensiveChanges: true);
    }

    /// <summary>Who can't see the question can't answer it either.</summary>
    void KeepOrRevert(MessageDialog.Result answer)
    {
        isAskingToKeep = false;
        if (answer != MessageDialog.Result.Accept)
        {
            foreach (var row in CurrentDataObjects) row.SwapCurrentAndInitialIndexes();
            Apply(canShowRevertOption: false);
            foreach (var (row, show) in showRows) show(row.CurrentOptionIndex);
        }
        Settle();
        CheckApplyButtonActivated();
    }

    void Settle()
    {
        foreach (var row in CurrentDataObjects) row.UpdateInitialIndexToCurrent();
        // Not every desktop does all that it is asked for.
        window = default;
    }
}
