namespace Ostrevan.Client;

// How the player is shown and wants to play, what the player has learned, and what is new.
public abstract partial class ClientRoom
{
    public SyncInfo<List<ResourceChange>> Do_MarkTutorialComplete(
        Tutorials.StepId completedStepId, int completeTutorialId, bool initial, bool mandatory)
    {
        var memberId = Client.Member!.MemberId;
        LearnedLessons.Remember(memberId, completeTutorialId);
        return Request(Requests.CompleteTutorial, (completedStepId, completeTutorialId, initial, mandatory), answer =>
        {
            LearnedLessons.Confirm(memberId, completeTutorialId);
            return Apply(answer);
        });
    }

    public SyncInfo<List<ResourceChange>> Do_MarkTutorialComplete(int completeTutorialId) =>
        Do_MarkTutorialComplete(Tutorials.StepId.Invalid, completeTutorialId, initial: false, mandatory: false);

    public SyncInfo<List<ResourceChange>> Do_ConsumeRateUstrigger(int triggerIndex) => Change(Requests.ConsumeRateUsTrigger, triggerIndex);

    public SyncInfo<List<ResourceChange>> Do_SetNeverShowRateUsConversation() => Change(Requests.NeverAskForRating);

    public void Do_AnalyticsSendRateUsSelected(string ratingTrigger, int rating) => Tell(Requests.TellRating, (ratingTrigger, rating));

    public void Do_AnalyticsSendRateUsStore(string ratingTrigger, int rating) => Tell(Requests.TellRatingInStore, (ratingTrigger, rating));

    public SyncInfo<List<ResourceChange>> Do_ChangeMemberName(string inputName) => Change(Requests.RenameMember, inputName);

    public SyncInfo<List<ResourceChange>> Do_ChangePortraitFrame(int frameIndex) => Change(Requests.ChangePortraitFrame, frameIndex);

    public SyncInfo<List<ResourceChange>> Do_ChangeHeroSkin(long heroResourceId, int skinId) =>
        Change(Requests.ChangeHeroSkin, (heroResourceId, skinId));

    public SyncInfo<List<ResourceChange>> Do_PushSetFlags(string[] pushNotificationBase, int[] pushNotificationStates) =>
        Change(Requests.SetPushNotifications, (pushNotificationBase, pushNotificationStates));

    public SyncInfo<List<ResourceChange>> Do_PushSetFlags(
        bool device_Enable, bool device_Enable_InGameMail, bool device_Enable_DailyOffer, bool device_Enable_SpecialOffer,
        bool device_Enable_Tourneys, bool device_Enable_Events, bool device_Enable_Kingdom) =>
        Change(Requests.SetPushNotificationsOfDevice, (
            device_Enable, device_Enable_InGameMail, device_Enable_DailyOffer, device_Enable_SpecialOffer,
            device_Enable_Tourneys, device_Enable_Events, device_Enable_Kingdom));

    public SyncInfo<List<ResourceChange>> Do_SetPreferredGameplayType(GameplayType preferredGameplayType) =>
        Change(Requests.SetPreferredGameplayType, preferredGameplayType);

    public SyncInfo<List<ResourceChange>> Do_Generic_ChangePhobiaSetting(PhobiaType phobiaType, int level) =>
        Request(Requests.ChangePhobiaSetting, (phobiaType, level), answer =>
        {
            var changes = Apply(answer);
            MemberUtility.UpdateLocalPhobiaSettingsCache(Client.Member!);
            return changes;
        });

    public SyncInfo<List<ResourceChange>> Do_SetPhobiaFirstEncounterFlag(PhobiaTypeFlag flag) => Change(Requests.RememberPhobia, flag);

    public void Do_SendSettingsChangedEvent(string settingsAnalyticsData) =>
        Tell(Requests.TellSettings, (settingsAnalyticsData, Platform, DeviceReport.Version));

    public void Do_SendNotificationOpenedEvent(int notificationId, bool notificationLaunch, string notificationName) =>
        Tell(Requests.TellNotificationOpened, ("server", "OPEN", notificationId, notificationLaunch, notificationName));

    /// <summary>The result is the news and the announcements, both as JSON.</summary>
    public SyncInfo<(string News, string Announcements)> Do_GetNewsData(int interstitialId = -1) =>
        Request(Requests.GetNews, interstitialId, answer =>
        {
            Client.Apply(answer.Changes);
            NewsManager.LoadNewsDataFromJson(answer.News, Client.Member!.NewsChecksum);
            NewsManager.LoadInterstitialDataFromJson(answer.Announcements);
            return (answer.News, answer.Announcements);
        });

    public SyncInfo<List<ResourceChange>> Do_InterstitialSeen(int interstitialId) => Change(Requests.SeeAnnouncement, interstitialId);

    protected override void Do_PushTokenUpload_Callback(EditableSyncInfo syncInfo, Blob result)
    {
        if (Client.Member != null) Client.ApplyChanges(result);
    }
}
