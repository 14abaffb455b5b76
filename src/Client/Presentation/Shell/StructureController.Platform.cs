namespace Ostrevan.Client;

// What the player's platform tells at any moment.
public sealed partial class StructureController
{
    const string PartyKey = "PartyId=";

    TaskHandle monitorPlatformEventsHandle;

    /// <summary>While the player reads why the game has to begin anew, nothing goes on.</summary>
    bool isInterrupted;

    /// <summary>An invitation that waits until the player is free; 0 for none. It outlives a restart, as the link does.</summary>
    public static long PlatformInviteReceivedPartyId { get; private set; }

    /// <summary>Empty for none.</summary>
    public static string PlatformDeepLinkReceivedString { get; private set; } = "";

    /// <summary>The platform wants to lead the player somewhere.</summary>
    public static bool IsPlatformWaiting => PlatformInviteReceivedPartyId != 0 || PlatformDeepLinkReceivedString != "";

    void ListenToPlatform(bool listens)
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

    /// <summary>An invitation to the party that the player is in is no news.</summary>
    public static void OnPartyInviteReceived(string connectionString)
    {
        var start = connectionString.IndexOf(PartyKey, StringComparison.Ordinal);
        if (start < 0 || !long.TryParse(connectionString[(start + PartyKey.Length)..], out var party)) return;
        if (party != (Inst?.NetClient?.PartyId ?? 0)) PlatformInviteReceivedPartyId = party;
    }

    void OnPartyPlayerLeft(string platformUserId) => (CurrentRoomController?.NetClientRoom as ClientRoom_Party)?.Refresh();

    public static void OnDeepLinkReceived(string deepLink)
    {
        Debug.Log("Deep Link URL received: " + deepLink);
        PlatformDeepLinkReceivedString = deepLink;
    }

    public static void ResetMonitorPlatformEventValues() => (PlatformInviteReceivedPartyId, PlatformDeepLinkReceivedString) = (0, "");

    public static void OnErrorMessage(string message) => MessageDialog.ShowError(message);

    /// <summary>The platform's user has gone, and with him the right to play on his account.</summary>
    void OnPlatformServicesSignedOut()
    {
        PlatformInviteReceivedPartyId = 0;
        if (isInterrupted) return;
        isInterrupted = true;
        MenuSystem.Get(MenuSystem.LayerType.Primary)?.SendControllerEvent(MenuMessages.RestartGame.Name, null);
        MessageDialog.ShowError(
            "[PLATFORM_SERVICES_INTERRUPTED]", "[PLATFORM_SERVICES_INTERRUPTED_HEADER]", "[RESTART_HEADER]",
            resultsDelegate: _ => RestartGame());
    }

    TaskHandle sendOnPushNotificationHandle;

    /// <summary>The address at which this device hears of the game while it does not run.</summary>
    /// <param name="providerName">Who brings the messages.</param>
    void OnPushNotificationsSendRegistrationId(string providerName, string registrationId) =>
        sendOnPushNotificationHandle = Engine.Tasks.StartSingle(
            SendPushNotificationsSendRegistrationIdAsync(providerName, registrationId), sendOnPushNotificationHandle, under: Object);

    IEnumerator<Wait> SendPushNotificationsSendRegistrationIdAsync(string providerName, string registrationId)
    {
        yield return Wait.Until(
            () => SyncCount < 1 && NetClient is { Member: not null, RoomChangePossiblyPending: false, PrimaryRoom: not null },
            mayLast: true);
        PushProvider[] known = [PushProvider.APNS, PushProvider.FCM];
        var provider = Array.FindIndex(known, provider => $"{provider}" == providerName);
        if (provider < 0)
            provider = Array.FindIndex(known, provider => providerName.Contains($"{provider}", StringComparison.OrdinalIgnoreCase));
        if (provider < 0) throw new ArgumentException("Unknown push provider: " + providerName);
        NetClient!.PrimaryRoom!.Do_PushTokenUpload(known[provider], GameServices.Device.Model, registrationId);
    }

    public void StopMonitoringPlatformEvents() => monitorPlatformEventsHandle.Kill();

    void StartMonitoringPlatformEvents() =>
        monitorPlatformEventsHandle = Engine.Tasks.StartSingle(MonitorPlatformEventsAsync(), monitorPlatformEventsHandle, under: Object);

    IEnumerator<Wait> MonitorPlatformEventsAsync()
    {
        while (true)
        {
            yield return Wait.Until(() => IsPlatformWaiting && IsPlayerFree, mayLast: true);
            var (party, link) = (PlatformInviteReceivedPartyId, PlatformDeepLinkReceivedString);
            if (party != 0) PlatformInviteReceivedPartyId = 0;
            else PlatformDeepLinkReceivedString = "";
            if (party == 0) GameServices.Links.FollowDeepLink(link);
            else if (party == NetClient!.PartyId) GameServices.Links.FollowDeepLink(DeepLinkConstants.Party);
            else OpenPartyInvite(party);
            yield return Wait.NextFrame;
        }
    }

    /// <summary>Whom the player has blocked on the platform is not heard of in the game either.</summary>
    IEnumerator<Wait> FindAccountsOfBlockedAsync()
    {
        IReadOnlyList<string> known = [];
        while (true)
        {
            yield return Wait.Until(
                () => UserManager.Inst is { BlockedPlatformUserIDs: { Count: > 0 } blocked } && blocked != known
                    && IsLoggedIn && NetClient is { RoomChangePossiblyPending: false, PrimaryRoom: ClientRoom },
                mayLast: true);
            var users = UserManager.Inst!;
            known = users.BlockedPlatformUserIDs;
            var accounts = ((ClientRoom)NetClient!.PrimaryRoom!).Do_RetrieveMemberIdsLinkedToPlatformIds([.. known], GameManager.Platform);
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

    bool IsPlayerFree => IsLoggedIn && NetClient?.Member != null && !MessageDialog.ShowingDialog && !MenuSystem.AnyMenuSystemInputBlocked
        && !LoadingScreenUtility.IsAnyLoadingScreenActive;
}
