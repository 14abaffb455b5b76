using static Ostrevan.Client.ControllerIconMapper.ControllerButton;

namespace Ostrevan.Client;

public sealed partial class ControlsMenu
{
    [Template(AssetAddressConstants.Menu_ControllerLayout)]
    static SceneObject Build()
    {
        var scheme = SettingsToggleEntry.Create(["[CONTROL_SCHEME_DEFAULT]", "[CONTROL_SCHEME_SWAPPED]"]);
        var menu = new ControlsMenu { SystemBarMode = SystemBarModeType.None, LayoutToggles = scheme };
        var footer = Kit.Column(
            18, SettingsRow.Create("[SETTINGS_CONTROL_SCHEME]", "[SETTINGS_CONTROL_SCHEME_HELP]", scheme.WithGamepadButton()),
            Kit.Row(Kit.Button("[CONTROLS_MORE]", menu.ButtonOpenSettingsMenu)));
        footer.Add(new LayoutElement { FlexibleHeight = 0 });
        return Kit.TabbedScreen(
            "[CONTROLS_HEADER]", menu, footer,
            ("[CONTROLS_MENU]", ControlsMenuTabPanel.Create(
                TabType.Menu,
                (LeftStick, "[CONTROLS_POINT]"), (DPad, "[CONTROLS_JUMP]"), (Confirm, "[CONTROLS_PRESS]"), (Back, "[CONTROLS_BACK]"),
                (RightStick, "[CONTROLS_SCROLL]"), (LeftBumper, "[CONTROLS_PAGE_BEFORE]"), (RightBumper, "[CONTROLS_PAGE_NEXT]"),
                (Start, "[CONTROLS_PAUSE]"), (Select, "[CONTROLS_CHAT]"), (RightStick, "[CONTROLS_ZOOM]"))),
            ("[CONTROLS_BATTLE]", ControlsMenuTabPanel.Create(
                TabType.Battle,
                (LeftStick, "[CONTROLS_POINT]"), (DPad, "[CONTROLS_GEMS]"), (RightStick, "[CONTROLS_DRAG]"), (Confirm, "[CONTROLS_TAKE]"),
                (LeftTrigger, "[CONTROLS_SLOW]"), (RightTrigger, "[CONTROLS_FAST]"), (LeftBumper, "[CONTROLS_SPELL_BEFORE]"),
                (RightBumper, "[CONTROLS_SPELL_NEXT]"), (West, "[CONTROLS_CAST]"), (North, "[CONTROLS_EXPLAIN]"),
                (Back, "[CONTROLS_BACK]"), (Start, "[CONTROLS_PAUSE]"), (Select, "[CONTROLS_CHAT]"))));
    }
}
