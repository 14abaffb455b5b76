namespace Ostrevan.Client;

// How the player is shown and wants to play, what the player has learned, and what is new.
public abstract partial class ClientRoom
{
    public const string SYNC_NAME_TUTORIAL_COMPLETE = "Generic_TutorialComplete";
    public const string SYNC_NAME_CONSUME_RATE_US_TRIGGER = "Generic_ConsumeRateUsTrigger";
    public const string SYNC_NAME_NEVER_SHOW_RATE_US_CONVERSATION = "Generic_NeverShowRateUsConversation";
    public const string SYNC_NAME_ANALYTICS_RATE_US_SELECTED = "Anchor_AnalyticsRateUsSelected";
    public const string SYNC_NAME_ANALYTICS_RATE_US_STORE = "Anchor_AnalyticsRateUsStore";
    public const string SYNC_NAME_CHANGE_MEMBER_NAME = "Generic_ChangeMemberName";
    public const string SYNC_NAME_CHANGE_PORTRAIT_FRAME = "Generic_ChangePortraitFrame";
    public const string SYNC_NAME_CHANGE_HERO_SKIN = "Generic_ChangeHeroSkin";
    public const string SYNC_NAME_PUSH_SET_FLAGS = "Generic_PushSetFlags";
    public const string SYNC_NAME_SET_PREFERRED_GAMEPLAY_TYPE = "Generic_SetPreferredGameplayType";
    public const string SYNC_NAME_CHANGE_PHOBIA_SETTING = "Generic_ChangePhobiaSetting";
    public const string SYNC_NAME_SET_PHOBIA_FIRST_ENCOUNTER_FLAG = "Generic_SetPhobiaFirstEncounterFlag";
    public const string SYNC_NAME_SETTINGS_CHANGED = "Generic_SettingsChanged";
    public const string SYNC_NAME_NOTIFICATION_OPENED = "Generic_NotificationOpened";
    public const string SYNC_NAME_GET_NEWS_DATA = "Generic_GetNewsData";
    public const string SYNC_NAME_SEEN_INTERSTITIAL = "Generic_SeenInstitial";

    public SyncInfo Do_MarkTutorialComplete(
        Tutorials.StepId completedStepId, int completeTutorialId, bool initial, bool mandatory) =>
        Request(
            SYNC_NAME_TUTORIAL_COMPLETE, Do_GenericChangeSet_Callback,
            (int)completedStepId, completeTutorialId, initial, mandatory);

    public SyncInfo Do_MarkTutorialComplete(int completeTutorialId) =>
        Do_MarkTutorialComplete(Tutorials.StepId.Invalid, completeTutorialId, false, false);

    public SyncInfo Do_ConsumeRateUstrigger(int triggerIndex) =>
        Request(SYNC_NAME_CONSUME_RATE_US_TRIGGER, Do_GenericChangeSet_Callback, triggerIndex);

    public SyncInfo Do_SetNeverShowRateUsConversation() =>
        Request(SYNC_NAME_NEVER_SHOW_RATE_US_CONVERSATION, Do_GenericChangeSet_Callback);

    public void Do_AnalyticsSendRateUsSelected(string ratingTrigger, int rating) =>
        Tell(SYNC_NAME_ANALYTICS_RATE_US_SELECTED, ratingTrigger, rating);

    public void Do_AnalyticsSendRateUsStore(string ratingTrigger, int rating) =>
        Tell(SYNC_NAME_ANALYTICS_RATE_US_STORE, ratingTrigger, rating);

    public SyncInfo Do_ChangeMemberName(string inputName) =>
        Request(SYNC_NAME_CHANGE_MEMBER_NAME, Do_Apply_Callback, inputName);

    public SyncInfo Do_ChangePortraitFrame(int frameIndex) =>
        Request(SYNC_NAME_CHANGE_PORTRAIT_FRAME, Do_GenericChangeSet_Callback, frameIndex);

    public SyncInfo Do_ChangeHeroSkin(long heroResourceId, int skinId) =>
        Request(SYNC_NAME_CHANGE_HERO_SKIN, Do_Apply_Callback, heroResourceId, skinId);

    public SyncInfo Do_PushSetFlags(string[] pushNotificationBase, int[] pushNotificationStates) =>
        Request(SYNC_NAME_PUSH_SET_FLAGS, Do_Apply_Callback, pushNotificationBase, pushNotificationStates);

    public SyncInfo Do_PushSetFlags(
        bool device_Enable, bool device_Enable_InGameMail, bool device_Enable_DailyOffer, bool device_Enable_SpecialOffer,
        bool device_Enable_Tourneys, bool device_Enable_Events, bool device_Enable_Kingdom) =>
        Request(
            SYNC_NAME_PUSH_SET_FLAGS, Do_Apply_Callback, device_Enable, device_Enable_InGameMail, device_Enable_DailyOffer,
            device_Enable_SpecialOffer, device_Enable_Tourneys, device_Enable_Events, device_Enable_Kingdom);

    public SyncInfo Do_SetPreferredGameplayType(GameplayType preferredGameplayType) =>
        Request(SYNC_NAME_SET_PREFERRED_GAMEPLAY_TYPE, Do_GenericChangeSet_Callback, (int)preferredGameplayType);

    public SyncInfo Do_Generic_ChangePhobiaSetting(PhobiaType phobiaType, int level) =>
        Request(SYNC_NAME_CHANGE_PHOBIA_SETTING, (sync, reply) =>
        {
            Do_GenericChangeSet_Callback(sync, reply);
            MemberUtility.UpdateLocalPhobiaSettingsCache(Client.Member!);
        }, (int)phobiaType, level);

    public SyncInfo Do_SetPhobiaFirstEncounterFlag(PhobiaTypeFlag flag) =>
        Request(SYNC_NAME_SET_PHOBIA_FIRST_ENCOUNTER_FLAG, Do_GenericChangeSet_Callback, (int)flag);

    public void Do_SendSettingsChangedEvent(string settingsAnalyticsData) =>
        Tell(SYNC_NAME_SETTINGS_CHANGED, settingsAnalyticsData, (int)GameServices.Platform.Type, DeviceReport.Version);

    public void Do_SendNotificationOpenedEvent(int notificationId, bool notificationLaunch, string notificationName) =>
        Tell(SYNC_NAME_NOTIFICATION_OPENED, "server", "OPEN", notificationId, notificationLaunch, notificationName);

    /// <summary>The result is the pair of the news and the announcement, both as JSON.</summary>
    public SyncInfo Do_GetNewsData(int interstitialId = -1) => Request(SYNC_NAME_GET_NEWS_DATA, (sync, reply) =>
    {
        var changeSet = reply.UnpackObject<ChangeSet>();
        sync.result = Tuple.Create(reply.UnpackString(), reply.UnpackString());
        Client.Apply(changeSet);
        NotifySyncInfoDone(sync);
    }, interstitialId);

    public SyncInfo Do_InterstitialSeen(int interstitialId) =>
        Request(SYNC_NAME_SEEN_INTERSTITIAL, Do_Apply_Callback, interstitialId);

    protected override void Do_PushTokenUpload_Callback(EditableSyncInfo syncInfo, Blob result)
    {
        if (Client.Member != null) Client.ApplyChanges(result);
    }
}
