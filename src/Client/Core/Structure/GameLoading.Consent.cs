using static Ostrevan.Client.MessageDialog;

namespace Ostrevan.Client;

// What the player has to agree to before playing.
sealed partial class GameLoading
{
    const float ConsentStart = 0.4f, ConsentEnd = 0.45f;

    IEnumerator<Wait> AskForConsentAsync()
    {
        var messages = GameVariables.Inst.GetConsentMessagesForPlatform(checkSavedAnswers: true);
        if (messages is not { Count: > 0 } || !UserPreferences.ConsentOptions.ShouldShowConsentMessages(messages)) yield break;
        for (var i = 0; i < messages.Count; i++)
        {
            bar.SetTextImmediate(
                LocalizationManager.GetText("[LOADING_LEGAL_N/N]", i + 1, messages.Count), ConsentStart + i * ((ConsentEnd - ConsentStart) / messages.Count));
            yield return Wait.For(AskAsync(messages[i]));
        }
        UserPreferences.ConsentOptions.HasSeenConsent = true;
    }

    IEnumerator<Wait> AskAsync(GameVariables.ConsentMessages message)
    {
        var answer = Result.Back;
        while (answer != Result.Accept)
        {
            yield return Wait.For(ShowMessage(message.Heading, message.Message, message.Button0Name, message.Button1Name, given => answer = given));
            if (answer != Result.Cancel || message.ExternalURL is not { Length: > 0 } link) continue;
            if (message.URLRequiresSecure) WebLinks.OpenSecure(link);
            else WebLinks.Open(link);
        }
        message.SetSaveDataResult(true);
    }
}
