namespace Ostrevan.Client;

public static partial class MenuMessages
{
    // The account: its name, its e-mail login, its way to another device, its end.

    public static readonly MenuMessage<(string Email, string Password, int Language)> RegisterAccount = new("RegisterAccount");
    public static readonly MenuMessage<string> UnregisterAccount = new("UnregisterAccount");
    public static readonly MenuMessage<(string Email, string Password, int Language)> ChangeEmail = new("ChangeEmail");
    public static readonly MenuMessage<(string Wanted, string Current)> ChangePassword = new("ChangePassword");
    public static readonly MenuMessage<string> ResetPassword = new("ResetPassword");
    public static readonly MenuMessage<(string Email, string Password)> FindAccount = new("GetMemberRestoreInfo");
    public static readonly MenuMessage<(long MemberId, string Password)> FindCloudAccount = new(FindAccount.Name);
    public static readonly MenuMessage<(string Email, string Password)> RestoreAccount = new("RestoreAccount");
    public static readonly MenuMessage<(long CloudId, string Token)> RestoreCloudAccount = new(RestoreAccount.Name);
    public static readonly MenuMessage GetRegistration = new("SyncAccountInfo");
    public static readonly MenuMessage DeleteAccount = new("DeleteAccountRequest");
    public static readonly MenuMessage KeepAccount = new("DeleteAccountCancel");
    public static readonly MenuMessage<string> RenameMember = new("ChangeMemberName");
    public static readonly MenuMessage<bool> GetSupportId = new("GetSupportId");
    public static readonly MenuMessage UnlinkPlatform = new("UnlinkConsoleId");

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

    public static readonly MenuMessage<GameplayType> SetPreferredGameplay = new("SetPreferredGameplay");
    public static readonly MenuMessage<(PhobiaType Phobia, int Level)> ChangePhobiaSetting = new("ChangePhobiaSetting");
    public static readonly MenuMessage<PhobiaTypeFlag> RememberPhobia = new("SetPhobiaFirstEncounterFlag");
    public static readonly MenuMessage<SettingsDataUtility.SetingsAnalyticsData> TellSettings = new("SettingsChangedAnalytics");
    public static readonly MenuMessage<(string[] Names, int[] States)> SetPushNotifications = new("UpdatePushNotesSettings");
    public static readonly MenuMessage<int> GetNewsOf = new("GetNewsData");
    public static readonly MenuMessage GetNews = new(GetNewsOf.Name);
    public static readonly MenuMessage<int> SeeAnnouncement = new("SeenInstitial");
    public static readonly MenuMessage AskForRating = new("ShowRateUsPopup");
    public static readonly MenuMessage NeverAskForRating = new("NeverShowRateUsPopup");
    public static readonly MenuMessage<int> ConsumeRateUsTrigger = new("ConsumeRateUsTrigger");
    public static readonly MenuMessage<(string Trigger, int Rating)> TellRating = new("AnalyticsUserRatingSelected");
    public static readonly MenuMessage<(string Trigger, int Rating)> TellRatingInStore = new("AnalyticsUserRatingStore");
}
