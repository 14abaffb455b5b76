using static Ostrevan.Client.UserPreferences;

namespace Ostrevan.Client;

/// <summary>What players can do with their user of the platform. Of its services only those are offered that it has.</summary>
public sealed class PlatformAccountButtons : VyrnBehaviour
{
    const string SyncMenu = AssetAddressConstants.Menu_SyncLoading;

    readonly Button logIn, logOut, achievements, cloudSave, unlink;

    public PlatformAccountButtons()
    {
        logIn = Kit.Button("[PLATFORM_LOG_IN]", ButtonPlatformLogIn);
        logOut = Kit.Button("[PLATFORM_LOG_OUT]", ButtonPlatformLogOut);
        achievements = Kit.Button("[PLATFORM_ACHIEVEMENTS]", () => User?.ShowAchievements());
        cloudSave = Kit.Button("[CLOUD_SAVE]", ButtonPlatformCloudSaves);
        unlink = Kit.Button("[UNLINK_ACCOUNT]", ButtonUnlinkConsoleIdAccount);
        Kit.Row(12, logIn, logOut, achievements, cloudSave, unlink).Add(this);
    }

    /// <summary>Whether the account can be had back by its e-mail address.</summary>
    public bool IsAccountRegistered { get; set; }

    /// <summary>Whether there is anything to do.</summary>
    public bool HasAny => Object.Transform.Children.Any(button => button.Object.ActiveSelf);

    static IPlatformUser? User => PlatformManager.Inst?.User;
    static ICloudSaves? CloudSaves => PlatformManager.Inst?.CloudSaves;

    public void Refresh()
    {
        var isLoggedIn = User is { LoggedIn: true };
        logIn.Object.SetActive(User is { LoggedIn: false, IsUserLogInSupported: true });
        logOut.Object.SetActive(isLoggedIn && User!.IsUserLogoutSupported);
        achievements.Object.SetActive(isLoggedIn && User!.CanShowAchievements);
        cloudSave.Object.SetActive(isLoggedIn && CloudSaves != null);
        unlink.Object.SetActive(User is { CanUnlink: true });
    }

    void ButtonPlatformLogIn() => RefreshAfter(User!.LogIn(), static () =>
    {
        if (User is { LoggedIn: true }) CloudSaves?.JoinAccount();
    });

    void ButtonPlatformLogOut() => RefreshAfter(User!.LogOut());

    void RefreshAfter(TaskHandle task, Action? onDone = null) =>
        MecUtility.DoActionWhenDone(this, LoadingScreenUtility.DoHandleWithLoadingScreen(task, SyncMenu), () =>
        {
            Refresh();
            onDone?.Invoke();
        });

    void ButtonPlatformCloudSaves() => RefreshAfter(CloudSaves!.Look(), TellOfCloudSave);

    static void TellOfCloudSave()
    {
        var saves = CloudSaves!;
        var title = ClientConstants.GetPlatformName();
        if (saves.KeepsOther)
        {
            MessageDialog.ShowRiskyQuestion(title, "[CLOUD_SAVE_OTHER]", "[SHOW_HEADER]", "[CLOUD_SAVE_REPLACE]", answer =>
            {
                if (answer == MessageDialog.Result.Accept) saves.Replace();
                else if (answer == MessageDialog.Result.Cancel) saves.RequestCloudSaveAccountLink(PlatformManager.TimeOutTime);
            });
            return;
        }
        if (saves.FindFaults() is not { Length: > 0 } faults) MessageDialog.ShowMessage(title, "[CLOUD_SAVE_CHECK_SUCCESSFUL]");
        else
        {
            var text = (Connection.DidStartNewAccount ? "[CLOUD_SAVE_CHECK_FIRST_RUN]" : "[CLOUD_SAVE_CHECK_FAILED]").Localize(faults);
            if (saves.StorageWarning != "") text += "\n" + saves.StorageWarning.Localize();
            MessageDialog.ShowMessage(title, text, "[HELP_HEADER]", "[OKAY]", answer =>
            {
                if (answer == MessageDialog.Result.Cancel) GameManager.OpenHelpCenterLink(GameVariables.Inst.HelpCenterCloudSaveURL);
            });
        }
        saves.Refresh();
    }

    /// <summary>Without an address the account is lost with its user, so its player is asked twice.</summary>
    void ButtonUnlinkConsoleIdAccount() => Warn("[PLATFORM_ACCOUNT_UNLINK_WARNING]", () =>
    {
        if (IsAccountRegistered) Unlink();
        else Warn("[PLATFORM_ACCOUNT_UNLINK_WARNING_2]", Unlink);
    });

    static void Warn(string warning, Action onAccepted) =>
        MessageDialog.ShowRiskyQuestion("[UNLINK_ACCOUNT]", warning, "[CANCEL]", "[OKAY]", answer =>
        {
            if (answer == MessageDialog.Result.Accept) onAccepted();
        });

    void Unlink() => Object.GetComponentInParent<VyrnMenu>()!.Ask((ClientRoom room) => room.Do_UnlinkPlatformID(), isUnlinked =>
    {
        const string NotLinked = "UA001";
        if (!isUnlinked)
        {
            MessageDialog.ShowMessage("[UNLINK_ACCOUNT]", "[PLATFORM_ACCOUNT_UNLINKED_FAILED]".Localize(NotLinked));
            return;
        }
        Connection.ResetLoginDetails();
        MessageDialog.ShowMessage("[UNLINK_ACCOUNT]", "[PLATFORM_ACCOUNT_UNLINKED]", resultsDelegate: _ =>
        {
            // The login may have been stored again meanwhile.
            Connection.ResetLoginDetails();
            StructureController.RestartGame();
        });
    });
}
