using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class HelpCenterMenu
{
    static readonly Vector2 tileSize = new(520, 152);

    [Template(AssetAddressConstants.Menu_HelpCenter)]
    static SceneObject Build() => Build(SystemBarModeType.Full);

    /// <summary>A battle has no system bar.</summary>
    [Template(AssetAddressConstants.Menu_HelpCenter_Battle)]
    static SceneObject BuildForBattle() => Build(SystemBarModeType.None);

    static SceneObject Build(SystemBarModeType bar)
    {
        var menu = new HelpCenterMenu
        {
            SystemBarMode = bar, HeaderLabel = Kit.Text("", FontSizes.Heading, Palette.Ink, bold: true),
            PlayerLabels = PlayerLabels.Create(),
        };
        return SpeakerPanel.Build(
            menu, chapter: 1, "Guard", [menu.HeaderLabel, Kit.Text("[HELP_GREETING]", color: Palette.Ink)],
            Kit.TabbedPages(menu, menu.PlayerLabels.Object,
            HelpCenterMenuTabPanel.Create(
                TabType.Guide, _ =>
                    [Grid([Kit.Tile("SA_MenuIcons[book]", "[HOW_TO_HEADER]", "[HELP_SCREEN_ABOUT]", onClick: menu.ExplainScreen).Object])]),
            HelpCenterMenuTabPanel.Create(TabType.Support, variables =>
            [
                Tiles(
                    ("SA_MenuIcons[book]", "[GUIDE_HEADER]", "[ADVENTURERS_GUIDE_BATTLES_HELP]", variables.HelpCenterGuideURL),
                    ("SA_MenuIcons[way]", "[HELP_KEYS]", "[HELP_KEYS_ABOUT]", AssetAddressConstants.Menu_Reading + "Keys"),
                    ("SA_MenuIcons[shield]", "[HELP_ACCOUNT]", "[HELP_ACCOUNT_ABOUT]", variables.HelpCenterAccountURL),
                    ("SA_MenuIcons[gear]", "[HELP_TECHNICAL]", "[HELP_TECHNICAL_ABOUT]", variables.HelpCenterTechnicalURL),
                    ("SA_MenuIcons[lamp]", "[HELP_CONNECTION]", "[HELP_CONNECTION_ABOUT]", variables.HelpCenterConnectionIssuesURL),
                    ("SA_MenuIcons[coin]", "[HELP_PURCHASES]", "[HELP_PURCHASES_ABOUT]", variables.HelpCenterPurchasesURL),
                    ("SA_MenuIcons[chest]", "[HELP_MISSING]", "[HELP_MISSING_ABOUT]", variables.HelpCenterMissingContentURL)),
            ]),
            HelpCenterMenuTabPanel.Create(TabType.Feedback, variables =>
            [
                Tiles(
                    ("SA_MenuIcons[hammer]", "[REPORT_BUG]", "[REPORT_BUG_ABOUT]", variables.HelpCenterBugReportURL),
                    ("SA_MenuIcons[quill]", "[SEND_FEEDBACK]", "[SEND_FEEDBACK_ABOUT]", variables.HelpCenterFeedbackURL)),
            ]),
            HelpCenterMenuTabPanel.Create(
                TabType.Community, variables =>
                    CreateGroups(variables.HelpCenterLinkGroups.Where(group => group.Value is { Length: > 0 }))),
            HelpCenterMenuTabPanel.Create(TabType.Info, variables => CreateGroups(variables.SettingsMenuSupportLinkGroups))));
    }

    static IEnumerable<SceneObject> CreateGroups(IEnumerable<KeyValuePair<string, GameVariables.LinkButtonData[]>> groups) =>
        groups.Select(group => SettingsSupportLinkGroup.Create(group.Key, group.Value));

    static SceneObject Tiles(params (string Icon, string Name, string About, string Link)[] pages) => Grid(pages
        .Where(page => page.Link != "")
        .Select(page => Kit.Tile(page.Icon, page.Name, page.About, onClick: () => GameManager.OpenHelpCenterLink(page.Link)).Object));

    static SceneObject Grid(IEnumerable<SceneObject> tiles) => new("Pages", new RectTransform())
    {
        new GridGroup { CellSize = tileSize, Spacing = new Vector2(20), ChildAlignment = Anchor.UpperCenter }, tiles,
    };
}
