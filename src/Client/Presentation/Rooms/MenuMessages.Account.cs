namespace Ostrevan.Client;

public static partial class MenuMessages
{
    // The account: its name, its e-mail login, its way to another device, its end.

    public static readonly MenuMessage ShowAccountDetails = new("ShowAccountDetailsMenu");
    public static readonly MenuMessage ShowAccountSupport = new("ShowAccountSupportMenu");
    public static readonly MenuMessage ShowChangeMemberName = new("ShowChangeMemberNameMenu");
    public static readonly MenuMessage ShowRegisterAccount = new("ShowRegisterAccountMenu");
    public static readonly MenuMessage ShowUnregisterAccount = new("ShowUnregisterAccountMenu");
    public static readonly MenuMessage ShowDeletedAccount = new("ShowAccountDeleteRequestedMenu");
    public static readonly MenuMessage ShowRestoreAccount = new("ShowRestoreAccountMenu");
    public static readonly MenuMessage<(long CloudId, string Token)> ShowRestoreCloudAccount = new(ShowRestoreAccount.Name);

    /// <summary>True at the title.</summary>
    public static readonly MenuMessage<bool> ShowAccountTemplates = new("ShowAccountTemplateMenu");

    /// <summary>For the screen where its next game is chosen.</summary>
    public static readonly MenuMessage LeavePlayground = new("LeavePlayground");

    // How the player wants to play, what is new, and what the player thinks of the game.

    public static readonly MenuMessage<SettingsDataUtility.SetingsAnalyticsData> TellSettings = new("SettingsChangedAnalytics");
    public static readonly MenuMessage<(string[] Names, int[] States)> SetPushNotifications = new("UpdatePushNotesSettings");
    public static readonly MenuMessage AskForRating = new("ShowRateUsPopup");
    public static readonly MenuMessage NeverAskForRating = new("NeverShowRateUsPopup");
    public static readonly MenuMessage<int> ConsumeRateUsTrigger = new("ConsumeRateUsTrigger");
    public static readonly MenuMessage<(string Trigger, int Rating)> TellRating = new("AnalyticsUserRatingSelected");
    public static readonly MenuMessage<(string Trigger, int Rating)> TellRatingInStore = new("AnalyticsUserRatingStore");
}
