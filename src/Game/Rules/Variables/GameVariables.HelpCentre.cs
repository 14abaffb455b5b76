namespace Ostrevan;

public sealed partial class GameVariables
{
    const string HelpSite = "https://help.ostrevan.example/";
    const string CommunitySite = "https://www.ostrevan.example/";

    public const string DEFAULT_CONNECTION_ISSUES_URL = HelpSite + "connection-issues";

    public string HelpCenterGuideURL { get; private set; } = HelpSite + "guide";
    public string HelpCenterAccountURL { get; private set; } = HelpSite + "account";
    public string HelpCenterTechnicalURL { get; private set; } = HelpSite + "technical";
    public string HelpCenterPurchasesURL { get; private set; } = HelpSite + "purchases";
    public string HelpCenterMissingContentURL { get; private set; } = HelpSite + "missing-content";
    public string HelpCenterBugReportURL { get; private set; } = CommunitySite + "community/bugs";
    public string HelpCenterFeedbackURL { get; private set; } = CommunitySite + "community/feedback";
    public string HelpCenterConnectionIssuesURL { get; private set; } = DEFAULT_CONNECTION_ISSUES_URL;
    public string HelpCenterCloudSaveURL { get; private set; } = HelpSite + "cloud-save";
    public string HelpCenterAccountLinkingURL { get; private set; } = HelpSite + "account-linking";
    public bool HelpCenterShowFeedbackTab { get; private set; }
    public bool HelpCenterDefaultToFeedbackTab { get; private set; }

    /// <summary>By the key of the group's title. The file adds groups but cannot replace them all.</summary>
    public Dictionary<string, LinkButtonData[]> HelpCenterLinkGroups { get; } = new()
    {
        ["[COMMUNITY]"] =
        [
            new("support_website", CommunitySite, "", false),
            new("support_guidelines", CommunitySite + "community/guidelines", "", true),
        ],
        ["[SOCIAL]"] =
        [
            new("link_facebook", CommunitySite + "social/facebook", "", false),
            new("link_twitter", CommunitySite + "social/twitter", "", false),
            new("link_twitch", CommunitySite + "social/twitch", "", false),
        ],
    };

    /// <summary>By menu identifier.</summary>
    public Dictionary<string, string> HelpCenterGuideMenuLinks { get; private set; } = [];

    public Dictionary<Tutorials.Id, string> HelpCenterLinksFromTutorialId { get; private set; } = new()
    {
        [Tutorials.Id.QuestPass] = HelpSite + "guide/quest-pass",
        [Tutorials.Id.VersusQuickBattle] = HelpSite + "guide/versus",
        [Tutorials.Id.Inventory] = HelpSite + "guide/inventory",
        [Tutorials.Id.BasicSpells] = HelpSite + "guide/spells",
        [Tutorials.Id.Gear] = HelpSite + "guide/gear",
        [Tutorials.Id.Adventure] = HelpSite + "guide/adventure",
        [Tutorials.Id.Seasons] = HelpSite + "guide/seasons",
        [Tutorials.Id.Hunts] = HelpSite + "guide/hunts",
        [Tutorials.Id.Challenges] = HelpSite + "guide/challenges",
        [Tutorials.Id.KingdomDefense] = HelpSite + "guide/kingdom-defense",
    };

    public int ClientAssetManagerWarningPoolSize { get; private set; } = 768;
    public int PlayStationMaxCommunicationUpdatePrivilegeCheckCalls { get; private set; } = 1;
    public bool CollectableUpgradeMenuDefaultToHighest { get; private set; }
}
