namespace Ostrevan;

public sealed partial class GameVariables
{
    public const string DEFAULT_CONNECTION_ISSUES_URL = AssetAddressConstants.Menu_Reading + "Connection";

    // Each is a page on the web or a screen of the game. An empty one has no button.

    public string HelpCenterGuideURL { get; private set; } = AssetAddressConstants.Menu_AdventurersGuide;
    public string HelpCenterAccountURL { get; private set; } = AssetAddressConstants.Menu_Reading + "Account";
    public string HelpCenterTechnicalURL { get; private set; } = AssetAddressConstants.Menu_Reading + "Technical";
    public string HelpCenterPurchasesURL { get; private set; } = AssetAddressConstants.Menu_Reading + "Purchases";
    public string HelpCenterMissingContentURL { get; private set; } = AssetAddressConstants.Menu_Reading + "Missing";
    public string HelpCenterBugReportURL { get; private set; } = "";
    public string HelpCenterFeedbackURL { get; private set; } = "";
    public string HelpCenterConnectionIssuesURL { get; private set; } = DEFAULT_CONNECTION_ISSUES_URL;
    public string HelpCenterCloudSaveURL { get; private set; } = AssetAddressConstants.Menu_Reading + "Account";
    public string HelpCenterAccountLinkingURL { get; private set; } = AssetAddressConstants.Menu_Reading + "Account";
    public bool HelpCenterShowFeedbackTab { get; private set; }
    public bool HelpCenterDefaultToFeedbackTab { get; private set; }

    /// <summary>By the key of the group's title. The file adds groups but cannot replace them all.</summary>
    public Dictionary<string, LinkButtonData[]> HelpCenterLinkGroups { get; } = new()
    {
        ["[COMMUNITY]"] = [new("support_guidelines", AssetAddressConstants.Menu_Reading + "Manners", "", false)],
    };

    /// <summary>By menu identifier.</summary>
    public Dictionary<string, string> HelpCenterGuideMenuLinks { get; private set; } = [];

    /// <summary>Where to read on after a lesson.</summary>
    public Dictionary<Tutorials.Id, string> HelpCenterLinksFromTutorialId { get; private set; } = new()
    {
        [Tutorials.Id.QuestPass] = AssetAddressConstants.Menu_Reading + "Purchases",
        [Tutorials.Id.VersusQuickBattle] = AssetAddressConstants.Menu_VersusTourneyHowToPlay,
        [Tutorials.Id.Inventory] = Explanation(Tutorials.Id.Gear),
        [Tutorials.Id.BasicSpells] = Explanation(Tutorials.Id.ElementalDamage),
        [Tutorials.Id.Gear] = Explanation(Tutorials.Id.Inventory),
        [Tutorials.Id.Adventure] = Explanation(Tutorials.Id.CombinedBattle),
        [Tutorials.Id.Seasons] = Explanation(Tutorials.Id.CombinedBattle),
        [Tutorials.Id.Hunts] = Explanation(Tutorials.Id.CombinedBattle),
        [Tutorials.Id.Challenges] = Explanation(Tutorials.Id.CombinedBattle),
        [Tutorials.Id.KingdomDefense] = AssetAddressConstants.Menu_Kingdom_Info,
    };

    static string Explanation(Tutorials.Id lesson) => $"{AssetAddressConstants.Menu_Base_HowToPlay}_{lesson}";

    public int ClientAssetManagerWarningPoolSize { get; private set; } = 768;
    public int PlayStationMaxCommunicationUpdatePrivilegeCheckCalls { get; private set; } = 1;
    public bool CollectableUpgradeMenuDefaultToHighest { get; private set; }
}
