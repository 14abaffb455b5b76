namespace Ostrevan;

public sealed partial class GameVariables
{
    const string LicenseAgreement = AssetAddressConstants.Menu_Reading + "Agreement";

    /// <summary>The hosts that secure links may open before any variables are loaded.</summary>
    public static readonly string[] BUILD_IN_DEFAULT_DOMAIN_NAMES = ["www.ostrevan.example", "help.ostrevan.example"];

    public string[] ValidDomainURLs { get; private set; } = BUILD_IN_DEFAULT_DOMAIN_NAMES;
    public SettingsVariables Settings { get; private set; } = new();

    /// <summary>By the key of the heading.</summary>
    public Dictionary<string, LinkButtonData[]> SettingsMenuSupportLinkGroups { get; private set; } = new()
    {
        ["[GAME_INFORMATION]"] =
        [
            new("support_credits", "PF_Menu_Credits", "", false),
            new("support_licenses", "PF_Menu_Licenses", "", false),
        ],
        ["[MORE_INFO...]"] = [new("support_eula", LicenseAgreement, "", false)],
    };

    public long AccountDeletionLeewaySeconds { get; private set; } = TimeUtility.SECONDS_IN_WEEK;
    public bool AccountDeletionPartyLeaveAutoMethod { get; private set; } = true;

    public List<ConsentMessages?> FirstLoadConsentMessages { get; private set; } =
    [
        new(
            "[END_USER_LICENSE_AGREEMENT]", "[END_USER_LICENSE_AGREEMENT_FIRST_LOAD_MESSAGE]", LicenseAgreement,
            "[END_USER_LICENSE_AGREEMENT]", "[ACCEPT_HEADER]", [PlatformType.XboxOne, PlatformType.XboxSeries], false),
    ];

    /// <summary>Of the form that reaches the support. Without one nobody needs a support code.</summary>
    public string AccountSupportURL { get; private set; } = "";
    public string AccountSupportSupportIdFieldId { get; private set; } = "supportid";
    public string AccountSupportPlatformFieldId { get; private set; } = "platform";
    public string AccountSupportOnlineIdFieldId { get; private set; } = "platformid";
    public string AccountSupportHeroLevelFieldId { get; private set; } = "herolevel";

    public List<ConsentMessages>? GetConsentMessagesForPlatform(bool checkSavedAnswers) =>
        GetConsentMessagesForPlatform(GameServices.Platform.Type, checkSavedAnswers);

    /// <summary>The messages to show, or null when there is none.</summary>
    /// <param name="checkSavedAnswers">Leaves out what the player has agreed to before.</param>
    public List<ConsentMessages>? GetConsentMessagesForPlatform(PlatformType platform, bool checkSavedAnswers)
    {
        var messages = FirstLoadConsentMessages.OfType<ConsentMessages>()
            .Where(message => message.CanShowOnPlatform(platform))
            .Where(message => !checkSavedAnswers || !message.HasSaveDataKey() || !message.GetSaveDataResult())
            .ToList();
        return messages.Count > 0 ? messages : null;
    }

    public static string[] GetValidDomainURLs() => Inst?.ValidDomainURLs ?? BUILD_IN_DEFAULT_DOMAIN_NAMES;
}
