namespace Ostrevan;

public static partial class Requests
{
    // The account itself: its address, its way to another machine, its end. Platforms that have users of their own name theirs.

    public static readonly Request<bool, string> GetSupportId = new("Generic_GetSupportId");
    public static readonly Request<(PlatformType Platform, string UserId), bool> UnlinkPlatform = new("Generic_UnlinkConsoleId");
    public static readonly Request<ValueTuple, Optional<MemberRegistrationInfo>> GetRegistration = new("Generic_MemberGetRegistrationInfo");
    public static readonly Request<(string Email, string Password, int Language), Optional<MemberRegistrationInfo>> Register =
        new("Generic_MemberRegister");
    public static readonly Request<(string Email, string Password, int Language), Optional<MemberRegistrationInfo>> ChangeEmail =
        new("Generic_MemberEmailChange");
    public static readonly Request<string, Optional<MemberRegistrationInfo>> UnlinkEmail = new("Generic_MemberEmailUnlink");
    public static readonly Request<(string Password, string NewPassword), Optional<MemberRegistrationInfo>> ChangePassword =
        new("Generic_MemberPasswordChange");
    public static readonly Request<string, ValueTuple> ResetPassword = new("Generic_MemberPasswordReset");
    public static readonly Request<(string Email, string Password, PlatformType Platform,
        string UserId), Optional<RestoreInfo>> FindAccount = new("Generic_MemberRestoreInfo");
    public static readonly Request<(long MemberId, string Password, PlatformType Platform,
        string UserId), Optional<RestoreInfo>> FindCloudAccount = new("Generic_MemberRestoreInfoCloudSave");
    /// <summary>Whose login a machine keeps, and the address that opens that account elsewhere. A login that opens nothing has no name.
    /// </summary>
    public static readonly Request<(long MemberId, string Token), (string NameCode, string Email)> GetStoredAccount =
        new("Generic_GetStoredAccount");
    public static readonly Request<(string Email, string Password, PlatformType Platform,
        string UserId), Optional<LoginResult>> RestoreAccount = new("Generic_MemberRestore");
    public static readonly Request<(long CloudId, string Token, PlatformType Platform,
        string UserId), Optional<LoginResult>> RestoreCloudAccount = new("Generic_MemberRestoreCloudSave");
    public static readonly Request<ValueTuple, ChangeSet> DeleteAccount = new("Generic_MemberDeleteAccountRequested");
    public static readonly Request<ValueTuple, ChangeSet> KeepAccount = new("Generic_MemberDeleteAccountCancelled");

    // How players are shown and want to play, what they have learned, and what is new.

    public static readonly Request<(Tutorials.StepId Step, int Tutorial, bool IsInitial, bool IsMandatory), ChangeSet> CompleteTutorial =
        new("Generic_TutorialComplete");
    public static readonly Request<int, ChangeSet> ConsumeRateUsTrigger = new("Generic_ConsumeRateUsTrigger");
    public static readonly Request<ValueTuple, ChangeSet> NeverAskForRating = new("Generic_NeverShowRateUsConversation");
    public static readonly Request<(string Trigger, int Rating), ValueTuple> TellRating = new("Anchor_AnalyticsRateUsSelected");
    public static readonly Request<(string Trigger, int Rating), ValueTuple> TellRatingInStore = new("Anchor_AnalyticsRateUsStore");
    public static readonly Request<string, ChangeSet> RenameMember = new("Generic_ChangeMemberName");
    public static readonly Request<int, ChangeSet> ChangePortraitFrame = new("Generic_ChangePortraitFrame");
    public static readonly Request<(long Hero, int Skin), ChangeSet> ChangeHeroSkin = new("Generic_ChangeHeroSkin");
    public static readonly Request<(string[] Names, int[] States), ChangeSet> SetPushNotifications = new("Generic_PushSetFlags");
    public static readonly Request<(bool All, bool Mail, bool DailyOffer, bool SpecialOffer, bool Tourneys, bool Events,
        bool Kingdom), ChangeSet> SetPushNotificationsOfDevice =
            new("Generic_PushSetFlags");
    public static readonly Request<GameplayType, ChangeSet> SetPreferredGameplayType = new("Generic_SetPreferredGameplayType");
    public static readonly Request<(PhobiaType Phobia, int Level), ChangeSet> ChangePhobiaSetting = new("Generic_ChangePhobiaSetting");
    public static readonly Request<PhobiaTypeFlag, ChangeSet> RememberPhobia = new("Generic_SetPhobiaFirstEncounterFlag");
    public static readonly Request<(string Settings, PlatformType Platform, string Version), ValueTuple> TellSettings =
        new("Generic_SettingsChanged");
    public static readonly Request<(string Source, string Action, int Notification, bool HasLaunched,
        string Name), ValueTuple> TellNotificationOpened = new("Generic_NotificationOpened");

    /// <summary>Both the news and the announcements come as JSON.</summary>
    public static readonly Request<int, (ChangeSet Changes, string News, string Announcements)> GetNews = new("Generic_GetNewsData");
    public static readonly Request<int, ChangeSet> SeeAnnouncement = new("Generic_SeenInstitial");
}
