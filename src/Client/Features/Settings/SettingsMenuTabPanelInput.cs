using static Ostrevan.Client.UserPreferences;

namespace Ostrevan.Client;

/// <summary>For those who hold a gamepad, which they feel at once.</summary>
public sealed class SettingsMenuTabPanelInput() : SettingsMenuTabPanel(SettingsMenu.TabType.Controller)
{
    const float PreviewSeconds = 0.75f, LeastStep = 0.05f;

    static readonly string[] inversions = ["[INVERT_NONE]", "[INVERT_VERTICAL]", "[INVERT_HORIZONTAL]", "[INVERT_BOTH]"];

    readonly SettingsToggleEntry scheme = SettingsToggleEntry.Create(["[CONTROL_SCHEME_DEFAULT]", "[CONTROL_SCHEME_SWAPPED]"]);

    /// <summary>Of use only while the left stick moves the pointer.</summary>
    SceneObject[] leftStickRows = [];

    static ControllerManager? Input => ControllerManager.Inst;

    public override void BeginInit(VyrnMenu parent, VyrnMenu.MenuData? menuData, bool initComplete)
    {
        leftStickRows =
        [
            Invert("[SETTINGS_INVERT_LEFT]", Settings.ControllerLeftStickInvertedValue, isLeftStick: true),
            Switch("[SETTINGS_SNAPPING]", "[SETTINGS_SNAPPING_HELP]", Settings.ControllerJoystickSnappingEnabled,
                isOn => Settings.ControllerJoystickSnappingEnabled = isOn),
        ];
        var vibrationStrength = Range("[SETTINGS_VIBRATION_STRENGTH]", "", Settings.ControllerVibrationIntensityValue,
            PreviewVibration, value => Settings.ControllerVibrationIntensityValue = value);
        Rows.Content!.Object.Add(
        [
            SettingsRow.Create("[SETTINGS_BUTTONS]", "", Kit.Button("[SHOW_ME_HEADER]", ShowButtons)),
            SettingsRow.Create("[SETTINGS_CONTROL_SCHEME]", "[SETTINGS_CONTROL_SCHEME_HELP]", scheme),
            Range("[SETTINGS_POINTER_SPEED]", "", Settings.ControllerSensitivityValue,
                value => Input?.SetControllerSensitivity(value), value => Settings.ControllerSensitivityValue = value),
            Range("[SETTINGS_DPAD_SPEED]", "", Settings.ControllerDPadSpeedValue,
                value => Input?.SetControllerDPadSpeed(value), value => Settings.ControllerDPadSpeedValue = value),
            Range("[SETTINGS_SCROLL_SPEED]", "", Settings.ControllerRightClickScrollSpeedValue,
                value => Input?.SetControllerRightStickScrollSpeed(value), value => Settings.ControllerRightClickScrollSpeedValue = value),
            Switch("[SETTINGS_VIBRATION]", "", Settings.ControllerVibrationEnabled, isOn => Settings.ControllerVibrationEnabled = isOn,
                vibrationStrength),
            vibrationStrength,
            Switch("[SETTINGS_CURSOR_HELP]", "[SETTINGS_CURSOR_HELP_HELP]", Settings.ControllerOverrideCursorPositionsEnabled,
                isOn => Settings.ControllerOverrideCursorPositionsEnabled = isOn),
            .. leftStickRows,
            Invert("[SETTINGS_INVERT_RIGHT]", Settings.ControllerRightStickInvertedValue, isLeftStick: false),
        ]);
        base.BeginInit(parent, menuData, initComplete);
    }

    /// <summary>Where the buttons are explained, the player can change the scheme, too.</summary>
    public override void OnEnter()
    {
        scheme.SetOnOptionChanged(SetControlScheme, Settings.ControllerControlSchemeValue);
        ShowLeftStickRows();
        base.OnEnter();
    }

    public override void Activate()
    {
        ParentSettingsMenu?.SetFooterButtonCallback(null);
        base.Activate();
    }

    static SettingsRow Invert(string name, int inverted, bool isLeftStick)
    {
        var choice = SettingsToggleEntry.Create(inversions);
        choice.SetOnOptionChanged(axes => Input?.SetInvertAnalogStick(axes, isLeftStick), inverted);
        return SettingsRow.Create(name, "", choice);
    }

    void ShowButtons() => ParentSettingsMenu!.Owner!.BeginPushChildMenu(AssetAddressConstants.Menu_ControllerLayout);

    void SetControlScheme(int scheme)
    {
        Input?.SetControlScheme(scheme);
        Settings.ControllerControlSchemeValue = scheme;
        ShowLeftStickRows();
    }

    void ShowLeftStickRows()
    {
        var isSwapped = Settings.ControllerControlSchemeValue == (int)ControllerManager.ControllerControlSchemes.SwapLStickDPad;
        foreach (var row in leftStickRows) row.SetActive(!isSwapped);
    }

    /// <summary>It is felt as strongly as it is stored.</summary>
    static void PreviewVibration(float strength)
    {
        if (strength == 0 || MathF.Abs(strength - Settings.ControllerVibrationIntensityValue) >= LeastStep)
            Settings.ControllerVibrationIntensityValue = strength;
        Input?.VibrateController(1, PreviewSeconds);
    }
}
