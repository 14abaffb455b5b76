using static Ostrevan.Client.Answers;

namespace Ostrevan.Client;

/// <summary>How the player wants to play, what is new, and what the player thinks of the game.</summary>
static class SettingsEvents
{
    public static readonly ControllerEventTable Table = new()
    {
        { "SetPreferredGameplay", Request<GameplayType>((room, type) => room.Do_SetPreferredGameplayType(type)) },
        {
            "ChangePhobiaSetting",
            Request<PhobiaType, int>((room, phobia, level) => room.Do_Generic_ChangePhobiaSetting(phobia, level))
        },
        { "SetPhobiaFirstEncounterFlag", Request<PhobiaTypeFlag>((room, flag) => room.Do_SetPhobiaFirstEncounterFlag(flag)) },
        {
            "SettingsChangedAnalytics",
            Tell<SettingsDataUtility.SetingsAnalyticsData>((room, settings) => room.Do_SendSettingsChangedEvent(settings.ConvertToJson()))
        },
        { "UpdatePushNotesSettings", Request<string[], int[]>((room, notes, states) => room.Do_PushSetFlags(notes, states)) },
        {
            "GetNewsData",
            Request<int>((room, interstitial) => room.Do_GetNewsData(interstitial)),
            Request(room => room.Do_GetNewsData())
        },
        {
            "SeenInstitial",
            Request<int>((room, interstitial) => room.Do_InterstitialSeen(interstitial)),
            WrongData.NoInterstitial
        },
        { "ShowRateUsPopup", Always(AskForRating) },
        { "NeverShowRateUsPopup", Always(NeverAskForRating) },
        { "ConsumeRateUsTrigger", Tell<int>((room, trigger) => room.Do_ConsumeRateUstrigger(trigger)), WrongData.Ignored },
        {
            "AnalyticsUserRatingSelected",
            Tell<string, int>((room, trigger, rating) => room.Do_AnalyticsSendRateUsSelected(trigger, rating)),
            WrongData.TypedForData
        },
        {
            "AnalyticsUserRatingStore",
            Tell<string, int>((room, trigger, rating) => room.Do_AnalyticsSendRateUsStore(trigger, rating)),
            WrongData.TypedForData
        },
    };

    /// <summary>Whoever has seen the store's page has answered, whatever they do there.</summary>
    static void AskForRating(ControllerEvent call)
    {
        if (GameServices.Platform.CanShowRatePopup) GameServices.Platform.ShowRatePopup();
        else MessageDialog.ShowError("This platform does not support the RateUs Popup", "Error", "[OKAY]");
        NeverAskForRating(call);
    }

    static void NeverAskForRating(ControllerEvent call) => call.Tell(room => room.Do_SetNeverShowRateUsConversation());
}
