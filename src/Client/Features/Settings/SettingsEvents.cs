using static Ostrevan.Client.MenuMessages;

namespace Ostrevan.Client;

/// <summary>How the player wants to play, what is new, and what the player thinks of the game.</summary>
static class SettingsEvents
{
    public static readonly RequestTable<ClientRoom> Table = new()
    {
        { SetPreferredGameplay, (room, type) => room.Do_SetPreferredGameplayType(type) },
        { ChangePhobiaSetting, (room, setting) => room.Do_Generic_ChangePhobiaSetting(setting.Phobia, setting.Level) },
        { RememberPhobia, (room, flag) => room.Do_SetPhobiaFirstEncounterFlag(flag) },
        { TellSettings, (call, settings) => call.Tell(room => room.Do_SendSettingsChangedEvent(settings.ConvertToJson())) },
        { SetPushNotifications, (room, notes) => room.Do_PushSetFlags(notes.Names, notes.States) },
        { GetNewsOf, (room, interstitial) => room.Do_GetNewsData(interstitial) },
        { GetNews, room => room.Do_GetNewsData() },
        { SeeAnnouncement, (room, interstitial) => room.Do_InterstitialSeen(interstitial), WrongData.NoInterstitial },
        { MenuMessages.AskForRating, AskForRating },
        { MenuMessages.NeverAskForRating, NeverAskForRating },
        { ConsumeRateUsTrigger, (call, trigger) => call.Tell(room => room.Do_ConsumeRateUstrigger(trigger)), WrongData.Ignored },
        { TellRating, (call, given) => call.Tell(room => room.Do_AnalyticsSendRateUsSelected(given.Trigger, given.Rating)),
            WrongData.TypedForData },
        { TellRatingInStore, (call, given) => call.Tell(room => room.Do_AnalyticsSendRateUsStore(given.Trigger, given.Rating)),
            WrongData.TypedForData },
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
