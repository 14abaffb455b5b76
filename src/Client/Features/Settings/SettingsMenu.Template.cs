namespace Ostrevan.Client;

public sealed partial class SettingsMenu
{
    const float FooterButtonWidth = 280;

    [Template(AssetAddressConstants.Menu_Settings)]
    static SceneObject Build() => Build(SystemBarModeType.Full, Page(new SettingsMenuTabPanelAccount()));

    /// <summary>A fight has no system bar, and nobody gives up an account in the middle of one.</summary>
    [Template(AssetAddressConstants.Menu_Settings_Battle)]
    static SceneObject BuildForBattle() => Build(SystemBarModeType.None, account: null);

    static SceneObject Build(SystemBarModeType bar, VyrnTabPanel? account)
    {
        SettingsMenu menu = null!;
        var footerButton = TWButton.On(Kit.Button("", () => menu.onFooterButton?.Invoke()));
        footerButton.Object.Sized(width: FooterButtonWidth);
        var player = PlayerLabels.Create(footerButton.Button);
        menu = new SettingsMenu { SystemBarMode = bar, HeaderLabel = Kit.Heading(""), PlayerLabels = player, FooterButton = footerButton };
        return Kit.TabbedScreen(
            menu.HeaderLabel, menu, player.Object,
            ("[SETTINGS_GENERAL_HEADER]", Page(new SettingsMenuTabPanelGeneral())),
            ("[SETTINGS_DISPLAY_HEADER]", Page(new SettingsMenuTabPanelDisplay())),
            ("[SETTINGS_CONTROLLER_HEADER]", Page(new SettingsMenuTabPanelInput())),
            ("[SETTINGS_ACCOUNT_HEADER]", account),
            ("[SETTINGS_NOTIFICATION_HEADER]", Page(new SettingsMenuTabPanelNotification())));
    }

    static VyrnTabPanel Page(SettingsMenuTabPanel panel) => Kit.Page(panel, panel.Rows.Object.Growing());
}
