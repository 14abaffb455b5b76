using static Ostrevan.Client.SystemUtility;

namespace Ostrevan.Client;

/// <summary>What a new player may want before anything else: the sound, and the whole screen. It needs no account and no server.</summary>
public sealed class QuickSettingsMenu : VyrnMenu
{
    public required SettingsToggleEntry FullScreenSwitch { get; init; }

    [Template(AssetAddressConstants.Menu_QuickSettings)]
    static SceneObject Build()
    {
        var fullScreen = SettingsToggleEntry.CreateSwitch(Engine.Current.Host.IsFullScreen, SetFullScreen);
        return Kit.Popup("[SETTINGS_HEADER]", new QuickSettingsMenu { FullScreenSwitch = fullScreen },
            [.. SettingsMenuTabPanelGeneral.CreateVolumeRows(), SettingsRow.Create("[FULLSCREEN_HEADER]", "", fullScreen)]);
    }

    public override void OnPop()
    {
        foreach (var slider in Object.GetComponentsInChildren<SettingsSliderEntry>(includeInactive: true)) slider.Store();
        base.OnPop();
    }

    static void SetFullScreen(bool isOn) =>
        new SettingsUtility.SettingsChangerUtility { FullScreenMode = isOn ? FullScreen : Windowed }.ApplyChanges(out _, out _);
}
