using static Ostrevan.Client.StructureController;

namespace Ostrevan.Client;

/// <summary>Follows what the player's platform tells at any moment.</summary>
sealed class PlatformEvents(StructureController shell)
{
    /// <summary>Of the dialog that tells of a link which waits for the login.</summary>
    public const string LinkNoticeTag = "StartDeepLink";

    /// <summary>Seconds in which nobody wonders yet, and those for which a notice stays at most.</summary>
    const float Patience = 1.5f, NoticeTime = 10;

    TaskHandle monitoring, sendOnPushNotificationHandle;

    static Engine Engine => Engine.Current;

    /// <summary>While the player reads why the game has to begin anew, nothing goes on.</summary>
    public bool IsInterrupted { get; private set; }

    public void Listen(bool listens)
    {
        ActivityManager.OnDeepLinkReceived -= OnDeepLinkReceived;
        if (listens) ActivityManager.OnDeepLinkReceived += OnDeepLinkReceived;
        if (PlatformManager.Inst?.Services is not { OnlineSessions: var sessions, Players: var players, Notifications: var notifications })
            return;
        sessions.OnPartyInviteReceived -= OnPartyInviteReceived;
        sessions.OnPartyPlayerLeft -= OnPartyPlayerLeft;
        sessions.OnErrorMessage -= OnErrorMessage;
        players.SignedOut -= OnPlatformServicesSignedOut;
        notifications.Registered -= OnPushNotificationsSendRegistrationId;
        if (!listens)
        {
            sessions.DeregisterForInvites();
            return;
        }
        sessions.OnPartyInviteReceived += OnPartyInviteReceived;
        sessions.OnPartyPlayerLeft += OnPartyPlayerLeft;
        sessions.OnErrorMessage += OnErrorMessage;
        players.SignedOut += OnPlatformServicesSignedOut;
        notifications.Registered += OnPushNotificationsSendRegistrationId;
    }

    void OnPartyPlayerLeft(string platformUserId) => (shell.CurrentRoomController?.NetClientRoom as ClientRoom_Party)?.Refresh();

    /// <summary>The platform's user has gone, and with him the right to play on his account.</summary>
    void OnPlatformServicesSignedOut()
    {
        PlatformInviteReceivedPartyId = 0;
        if (IsInterrupted) return;
        IsInterrupted = true;
        MenuSystem.Get(MenuSystem.LayerType.Primary)?.SendControllerEvent(MenuMessages.RestartGame.Name, null);
        MessageDialog.ShowError(
            "[PLATFORM_SERVICES_INTERRUPTED]", "[PLATFORM_SERVICES_INTERRUPTED_HEADER]", "[RESTART_HEADER]",
            resultsDelegate: _ => RestartGame());
    }

    /// <summary>The address at which this device hears of the game while it does not run.</summary>
    /// <param name="providerName">Who brings the messages.</param>
    void OnPushNotificationsSendRegistrationId(string providerName, string registrationId) =>
        sendOnPushNotificationHandle = Engine.Tasks.StartSingle(
            SendPushNotificationsSendRegistrationIdAsync(providerName, registrationId), sendOnPushNotificationHandle, under: shell.Object);

    IEnumerator<Wait> SendPushNotificationsSendRegistrationIdAsync(string providerName, string registrationId)
    {
        yield return Wait.Until(
            () => shell.SyncCount < 1 && shell.NetClient is { Member: not null, RoomChangePossiblyPending: false, PrimaryRoom: not null },
            mayLast: true);
        PushProvider[] known = [PushProvider.APNS, PushProvider.FCM];
        var provider = Array.FindIndex(known, provider => $"{provider}" == providerName);
        if (provider < 0)
            provider = Array.FindIndex(known, provider => providerName.Contains($"{provider}", StringComparison.OrdinalIgnoreCase));
        if (provider < 0) throw new ArgumentException("Unknown push provider: " + providerName);
        shell.NetClient!.PrimaryRoom!.Do_PushTokenUpload(known[provider], GameServices.Device.Model, registrationId);
    }

    public void StopMonitoring() => monitoring.Kill();

    public void StartMonitoring() =>
        monitoring = Engine.Tasks.StartSingle(MonitorPlatformEventsAsync(), monitoring, under: shell.Object);

    IEnumerator<Wait> MonitorPlatformEventsAsync()
    {
        while (true)
        {
            yield return Wait.Until(() => IsPlatformWaiting && (shell.IsLoggedIn || shell.InitialLoadSplashMenu.Exists()), mayLast: true);
            if (!shell.IsLoggedIn && PlatformDeepLinkReceivedString != "") yield return Wait.For(TellThatLinkWaitsAsync());
            yield return Wait.Until(() => IsPlatformWaiting && IsPlayerFree, mayLast: true);
            var party = PlatformInviteReceivedPartyId;
            var link = PlatformDeepLinkReceivedString;
            if (party != 0) PlatformInviteReceivedPartyId = 0;
            else PlatformDeepLinkReceivedString = "";
            if (party == 0) GameServices.Links.FollowDeepLink(link);
            else if (party == shell.NetClient!.PartyId) GameServices.Links.FollowDeepLink(DeepLinkConstants.Party);
            else shell.Notifications.OpenPartyInvite(party);
            yield return Wait.NextFrame;
        }
    }

    /// <summary>Only on the way into the game, as whoever is still at the title needs its buttons. Most are there before they could
    /// read it.</summary>
    IEnumerator<Wait> TellThatLinkWaitsAsync()
    {
        var end = Engine.Clock.RealTime + Patience;
        yield return Wait.Until(() => shell.IsLoggedIn || Engine.Clock.RealTime > end);
        if (shell.IsLoggedIn) yield break;
        var notice = MessageDialog.ShowMessage("[DEEP_LINK_LOAD_HEADER]", "[DEEP_LINK_LOAD_DESC]", button0Text: "", tag: LinkNoticeTag);
        // A question of the login's that came up at the same moment waits for its end.
        yield return Wait.Until(() => shell.IsLoggedIn || Engine.Clock.RealTime > end + NoticeTime, mayLast: true);
        for (; notice.IsRunning; MessageDialog.DismissDialog(tag: LinkNoticeTag)) yield return Wait.NextFrame;
    }

    /// <summary>Whom the player has blocked on the platform is not heard of in the game either.</summary>
    public IEnumerator<Wait> FindAccountsOfBlockedAsync()
    {
        IReadOnlyList<string> known = [];
        while (true)
        {
            yield return Wait.Until(
                () => UserManager.Inst is { BlockedPlatformUserIDs: { Count: > 0 } blocked } && blocked != known
                    && shell.IsLoggedIn && shell.NetClient is { RoomChangePossiblyPending: false, PrimaryRoom: ClientRoom },
                mayLast: true);
            var users = UserManager.Inst!;
            known = users.BlockedPlatformUserIDs;
            var room = (ClientRoom)shell.NetClient!.PrimaryRoom!;
            var accounts = room.Do_RetrieveMemberIdsLinkedToPlatformIds([.. known], GameManager.Platform);
            yield return Wait.Until(accounts.GetComplete);
            if (!accounts.GetError())
            {
                users.SetMemberIdsLinkedToPlatformIds(accounts.Result);
                continue;
            }
            known = [];
            yield return Wait.Seconds(PlatformManager.TimeOutTime);
        }
    }

    bool IsPlayerFree => shell.IsLoggedIn && shell.NetClient?.Member != null && !MessageDialog.ShowingDialog
        && !MenuSystem.AnyMenuSystemInputBlocked && !LoadingScreenUtility.IsAnyLoadingScreenActive;
}
