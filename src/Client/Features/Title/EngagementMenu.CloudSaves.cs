namespace Ostrevan.Client;

// For platforms that keep the player's account for their other devices.
public sealed partial class EngagementMenu
{
    const float DotTime = 0.5f, SyncTimeOut = 15, ClosingTimeOut = 7.5f;
    const int MostDots = 3;

    bool hasSeenCloudSaveWarning;

    static ICloudSaves? CloudSaves => PlatformManager.Inst?.CloudSaves;

    public void ButtonCloudSave()
    {
        if (InputBlocked || CloudSaves is not { } saves) return;
        LoadingScreenUtility.DoHandleWithLoadingScreen(saves.RequestCloudSaveAccountLink(SyncTimeOut), SyncMenu);
        LookForCloudSave(saves, SyncTimeOut);
    }

    void ShowCloudSaves()
    {
        CloudSaveButton.Object.SetActive(CloudSaves != null);
        CloudSaveHelpText.Object.SetActive(CloudSaves != null);
        if (CloudSaves is { } saves) LookForCloudSave(saves, SyncTimeOut);
    }

    TaskHandle LookForCloudSave(ICloudSaves saves, float timeOut) => Engine.Tasks.Start(LookForCloudSaveAsync(saves, timeOut), under: Object);

    IEnumerator<Wait> LookForCloudSaveAsync(ICloudSaves saves, float timeOut)
    {
        CloudSaveButton.Interactable = false;
        var (text, begun) = ("[LOADING]".Localize(), Engine.Clock.Time);
        while (saves.IsPending && Engine.Clock.Time - begun < timeOut)
        {
            var dots = (int)((Engine.Clock.Time - begun) / DotTime) % (MostDots + 1);
            CloudSaveHelpText.Text = text + new string('.', dots);
            yield return Wait.NextFrame;
        }
        CloudSaveButton.Interactable = true;
        CloudSaveHelpText.SetLocalizedText(saves.HasValidCloudSaveData ? "[CLOUD_SAVE_FOUND]" : "[CLOUD_SAVE_NOT_FOUND]");
    }

    /// <summary>Before a new account is made, the player hears of one that is kept. Who wants to see it stays here.</summary>
    IEnumerator<Wait> AskAboutCloudSaveAsync()
    {
        if (!RequiresPlayerInput || hasSeenCloudSaveWarning || CloudSaves is not { } saves) yield break;
        hasSeenCloudSaveWarning = true;
        yield return Wait.For(LoadingScreenUtility.DoHandleWithLoadingScreen(LookForCloudSave(saves, ClosingTimeOut), SyncMenu));
        if (!saves.HasValidCloudSaveData) yield break;
        var answer = MessageDialog.Result.Back;
        yield return Wait.For(MessageDialog.ShowMessage(
            ClientConstants.GetPlatformName(), "[CLOUD_SAVE_FOUND_WARNING]", "[NEW_ACCOUNT_HEADING]", "[VIEW_ACCOUNT_HEADING]",
            result => answer = result));
        if (answer != MessageDialog.Result.Accept) yield break;
        (IsMenuClosing, hasSeenCloudSaveWarning) = (false, false);
        ButtonCloudSave();
    }
}
