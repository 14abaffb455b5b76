using static Ostrevan.Client.UserPreferences;

namespace Ostrevan.Client;

/// <summary>An account that waits for its deletion is not entered: the player takes it back, or begins a new one.</summary>
sealed class AccountDeletion(StructureController shell)
{
    const string FailedCancellation = "12939";
    const float DeletionNoticeTime = 15;

    static Engine Engine => Engine.Current;
    static string NameOf(Member member) => LocalizationUtility.GetAccountName(member.Name, member.NameCode);

    /// <summary>The player reads when the account will end. Then the game begins anew, where one can still keep it.</summary>
    public static void TellDeletion(Member member) => MessageDialog.ShowMessage(
        "[DELETE_ACCOUNT]", "[REQUEST_DELETE_ACCOUNT_QUEUED]".Localize(TellTimeLeft(member)), resultsDelegate: _ =>
            StructureController.RestartGame());

    /// <summary>The minute that has begun counts too, or a week would be shorter on the second screen that tells of it.</summary>
    static string TellTimeLeft(Member member) => LocalizationUtility.GetTimeSpan(
        TimeSpan.FromMinutes(Math.Ceiling((member.AccountDeletionDate - member.GetDate()) / 60.0)), daysRequiredForDayDisplay: 2);

    public void BeginAskAboutDeletion(Member member)
    {
        shell.StopMonitoringPlatformEvents();
        // Nobody else takes it down then.
        MessageDialog.DismissDialog(tag: PlatformEvents.LinkNoticeTag);
        // The server keeps it until it is sure of the date.
        var question = member.AccountDeletionDate > member.GetDate()
            ? LocalizationManager.GetText("[ACCOUNT_DELETION_QUEUED_MESSAGE]", NameOf(member), TellTimeLeft(member))
            : "[ACCOUNT_DELETION_DUE_MESSAGE]".Localize(NameOf(member));
        MessageDialog.ShowMessage(
            "[DELETE_ACCOUNT]", question, "[NEW_ACCOUNT_HEADING]", "[ACCOUNT_DELETION_RESTORE]", result =>
                OnDeletionAnswered(member, result));
    }

    void OnDeletionAnswered(Member member, MessageDialog.Result result)
    {
        if (result == MessageDialog.Result.Accept) Engine.Tasks.Start(CancelDeletionAsync(member), under: shell.Object);
        else if (result == MessageDialog.Result.Cancel)
            MessageDialog.ShowRiskyQuestion(
                "[DELETE_ACCOUNT]", "[ACCOUNT_DELETION_SAVE_DATA_MESSAGE]", "[NO_HEADER]", "[YES_HEADER]", answer =>
                {
                    if (answer == MessageDialog.Result.Accept) Engine.Tasks.Start(ForgetAccountAsync(), under: shell.Object);
                    else BeginAskAboutDeletion(member);
                });
        else
            MessageDialog.ShowRiskyQuestion("[QUIT_HEADER]", "[QUIT_CONFIRM]", "[CANCEL_HEADER]", "[QUIT_HEADER]", answer =>
            {
                if (answer == MessageDialog.Result.Accept) Engine.Host.Quit();
                else BeginAskAboutDeletion(member);
            });
    }

    IEnumerator<Wait> ForgetAccountAsync()
    {
        ForgetLogin();
        // Or the platform would still know whoever plays here by the old account.
        yield return Wait.For(AwaitBehindLoadingMenu(((ClientRoom)shell.NetClient!.PrimaryRoom!).Do_UnlinkPlatformID()));
        yield return Wait.For(
            MessageDialog.ShowTimedMessage("[DELETE_ACCOUNT]", "[ACCOUNT_DELETION_SAVE_DATA_COMPLETE_MESSAGE]", DeletionNoticeTime));
        ForgetLogin();
        StructureController.RestartGame();
    }

    static void ForgetLogin()
    {
        Connection.ResetLoginDetails();
        ActivityManager.Inst?.TerminateAllActivities();
        SaveDataManager.Inst.SaveCoroutineImmediate();
    }

    IEnumerator<Wait> CancelDeletionAsync(Member member)
    {
        var cancel = ((ClientRoom)shell.NetClient!.PrimaryRoom!).Do_MemberCancelAccountDeletion();
        yield return Wait.For(AwaitBehindLoadingMenu(cancel));
        var (title, message) = member.AccountDeletionDate < 1
            ? ("[ACCOUNT_RESTORED]", LocalizationManager.GetText("[ACCOUNT_DELETION_CANCELLED_MESSAGE]", NameOf(member)))
            : ("[ERROR]",
                LocalizationManager.GetText("[SERVER_ERROR_RE]", LocalizationManager.GetText("[ERROR_CODE]", FailedCancellation)));
        MessageDialog.ShowMessage(title, message, resultsDelegate: _ => StructureController.RestartGame());
    }

    IEnumerator<Wait> AwaitBehindLoadingMenu(SyncInfo request)
    {
        shell.PushSyncLoadingMenu();
        yield return Wait.Until(request.GetComplete);
        shell.PopSyncLoadingMenu();
    }
}
