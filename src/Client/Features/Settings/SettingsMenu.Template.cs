namespace Ostrevan.Client;

public sealed partial class SettingsMenu
{
    const float FooterButtonWidth = 280;
    const int PlaceOfHero = 0;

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
        var player = PlayerLabels.CreateForCard(footerButton.Button!);
        menu = new SettingsMenu
        {
            SystemBarMode = bar, HeaderLabel = Kit.Text("", FontSizes.Heading, Palette.Ink, bold: true), PlayerLabels = player,
            FooterButton = footerButton,
        };
        var screen = SpeakerPanel.Build(menu, menu.place, menu.hero, [menu.HeaderLabel.Object, .. player.Names], Kit.TabbedPages(
            menu, player.Object,
            ("[SETTINGS_GENERAL_HEADER]", Page(new SettingsMenuTabPanelGeneral())),
            ("[SETTINGS_DISPLAY_HEADER]", Page(new SettingsMenuTabPanelDisplay())),
            ("[SETTINGS_CONTROLLER_HEADER]", Page(new SettingsMenuTabPanelInput())),
            ("[SETTINGS_ACCOUNT_HEADER]", account),
            ("[SETTINGS_NOTIFICATION_HEADER]", Page(new SettingsMenuTabPanelNotification()))));
        menu.place.SetImageAddress(AssetAddressUtility.DungeonBackground(PlaceOfHero));
        return screen;
    }

    static VyrnTabPanel Page(SettingsMenuTabPanel panel) => Kit.Page(panel, panel.Rows.Object.Growing());
}
