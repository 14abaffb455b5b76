using static Ostrevan.Client.SystemUtility;

namespace Ostrevan.Client;

/// <summary>What a new player may want before anything else: the sound, the whole screen, and a
/// language to read. It needs no account and no server.</summary>
public sealed class QuickSettingsMenu : VyrnMenu
{
    public required SettingsToggleEntry FullScreenSwitch { get; init; }
    public required SceneObject Languages { get; init; }

    [Template(AssetAddressConstants.Menu_QuickSettings)]
    static SceneObject Build()
    {
        var fullScreen = SettingsToggleEntry.CreateSwitch(Engine.Current.Host.IsFullScreen, SetFullScreen);
        var languages = Kit.Column(0);
        return Kit.Popup("[SETTINGS_HEADER]", new QuickSettingsMenu { FullScreenSwitch = fullScreen, Languages = languages },
            [.. SettingsMenuTabPanelGeneral.CreateVolumeRows(), SettingsRow.Create("[FULLSCREEN_HEADER]", "", fullScreen), languages]);
    }

    public override void LoadData(MenuData? menuData)
    {
        Languages.Add([.. LanguageRow.Create()]);
        base.LoadData(menuData);
    }

    /// <summary>The system may have a button that fills the screen, and one that ends it.</summary>
    protected override void OnUpdate()
    {
        base.OnUpdate();
        var present = FullScreenSwitch.OptionToggles[Engine.Host.IsFullScreen ? 1 : 0];
        if (!present.IsOn) present.SetIsOnWithoutNotify(true);
    }

    public override void OnPop()
    {
        foreach (var slider in Object.GetComponentsInChildren<SettingsSliderEntry>(includeInactive: true)) slider.Store();
        base.OnPop();
    }

    static void SetFullScreen(bool isOn) =>
        new SettingsUtility.SettingsChangerUtility { FullScreenMode = isOn ? FullScreen : Windowed }.ApplyChanges(out _, out _);
}
