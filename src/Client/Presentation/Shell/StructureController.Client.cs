namespace Ostrevan.Client;

// The connection in every frame, and the ways in which it ends.
public sealed partial class StructureController
{
    const double RetryHelpSeconds = 60;
    /// <summary>How far, in seconds, the computer's clock may drift before somebody must have set it.</summary>
    const double ClockDrift = 5;
    const double SecondsBetweenClockChecks = 60;

    static readonly Dictionary<string, string> serverErrors = new()
    {
        ["RE-"] = "[SERVER_ERROR_RE]", ["CE-"] = "[SERVER_ERROR_CE]", ["SE-"] = "[SERVER_ERROR_SE]",
    };

    static DateTime Now => Utc.Clock.GetUtcNow().UtcDateTime;

    TaskHandle updateClientAsyncHandle;
    SyncInfo? focusPing;
    bool silentReloadOnConnectionError;

    /// <summary>The game's own server was lost, and the player is led back into the game without a word. Once: a server that
    /// ends again on the way is told of.</summary>
    static bool isComingBack;
    /// <summary>When the computer was started, by the clock of the moment in which the player came into the game.</summary>
    DateTime? gameStartTime;
    /// <summary>In real time.</summary>
    double nextClockCheck;

    public static DateTime LastErrorMessageTime { get; private set; } = DateTime.MinValue;

    /// <summary>The scene goes, and with it all that belongs to it.</summary>
    public static event Action? Restarting;

    /// <summary>Begins anew with the main scene. What the player has is on the server.</summary>
    public static void RestartGame()
    {
        var engine = Engine.Current;
        Restarting?.Invoke();
        SaveDataManager.Inst?.SaveCoroutineImmediate();
        ControllerManager.ResetPrimaryUser();
        ControllerManager.Inst?.StopControllerLighting();
        if (Inst is { } controller && controller.Exists())
        {
            engine.Tasks.KillUnder(controller.Object);
            controller.DropClient();
        }
        PlatformIndependent.IAPManager.Inst?.Disconnect();
        LoadingScreenUtility.CleanUpLoadingSystem();
        engine.Scenes.Load(MainScene);
    }

    /// <summary>A frame that has taken longer than this was no frame: the computer has slept.</summary>
    const double LongestFrame = 30;

    DateTime lastUpdate = DateTime.MaxValue;

    void StartUpdatingClient() =>
        updateClientAsyncHandle = Engine.Tasks.StartSingle(UpdateClientAsync(), updateClientAsyncHandle, under: Object);

    IEnumerator<Wait> UpdateClientAsync()
    {
        while (true)
        {
            NoticeSleep();
            FollowDrift();
            if (NetClient is { } client && !Platform.IsInterrupted)
            {
                Pump(client);
                FollowFocusPing();
                Notifications.Listen();
                // A server that is not reached is told of by the attempt to connect.
                if (NetClient is { ForceReset: true } && !IsTryingToConnect)
                {
                    HandleForceReset(NetClient);
                    yield break;
                }
            }
            yield return Wait.NextFrame;
        }
    }

    /// <summary>One message that cannot be used must not end the connection.</summary>
    static void Pump(Client client)
    {
        try
        {
            client.Update();
        }
        catch (Exception exception)
        {
            Debug.LogException(exception);
        }
    }

    bool CanPing => NetClient is { PrimaryRoom: not null, RoomChangePossiblyPending: false } client && client.GetConnected();

    /// <summary>Until the server has answered, nobody knows whether it is still there.</summary>
    void FollowFocusPing()
    {
        if (silentReloadOnConnectionError && CanPing) focusPing ??= NetClient!.PrimaryRoom!.Do_Ping();
        if (focusPing?.GetComplete() != true) return;
        if (!focusPing.GetError()) silentReloadOnConnectionError = false;
        focusPing = null;
    }

    void HandleForceReset(Client client)
    {
        MenuSystem.Get(MenuSystem.LayerType.Primary)?.SendControllerEvent(MenuMessages.RestartGame.Name, null);
        ForceResetURL = client.ForceResetUrl;
        if (ForceResetURL != "" || silentReloadOnConnectionError || HasLostOwnServer(client))
        {
            EngagementMenu.SkipUserInteraction = true;
            RestartGame();
            return;
        }
        var title = "[GAME_INTERRUPTED]";
        var message = client.ForceResetReason;
        var showRetryHelp = false;
        if (IsAccountRestored)
        {
            IsAccountRestored = false;
            title = "[ACCOUNT_RESTORED]";
            message = "[ACCOUNT_RESTORED_MESSAGE]";
        }
        else if (message.Length >= 3 && serverErrors.TryGetValue(message[..3], out var key))
        {
            showRetryHelp = (Now - LastErrorMessageTime).TotalSeconds < RetryHelpSeconds;
            LastErrorMessageTime = Now;
            message = LocalizationManager.GetText(key, message);
        }
        MessageDialog.ShowError(
            message, title, "[RESTART_HEADER]", resultsDelegate: _ => RestartGame(),
            layoutData: new MessageDialog.LayoutData { ShowRetryHelp = showRetryHelp });
    }

    bool HasLostOwnServer(Client client)
    {
        var isLost = CachedIsLocal && UserPreferences.Connection.LocalServer != null
            && client.ForceResetReason is "[ROOM_CONNECTION_ERROR_DESCRIPTION]" or "[CONNECT_BAD_HANDSHAKE]";
        return isComingBack = isLost && !isComingBack;
    }

    /// <summary>Whoever wakes the computer up is led back without a word, as after a look at another window.</summary>
    void NoticeSleep()
    {
        if ((Now - lastUpdate).TotalSeconds > LongestFrame && !IsClockSet) silentReloadOnConnectionError = true;
        lastUpdate = Now;
    }

    /// <summary>Two clocks drift apart in days, also while nobody looks. What has been set, leaps.</summary>
    void FollowDrift()
    {
        if (Engine.Clock.RealTime < nextClockCheck) return;
        nextClockCheck = Engine.Clock.RealTime + SecondsBetweenClockChecks;
        if (!IsClockSet) gameStartTime -= ClockLag;
    }

    void OnFocusChanged(bool hasFocus)
    {
        if (!hasFocus || !CanPing) return;
        var isClockSet = IsClockSet;
        // Once told is enough, however often the player looks away before answering.
        gameStartTime -= ClockLag;
        if (!isClockSet)
        {
            silentReloadOnConnectionError = true;
            return;
        }
        MessageDialog.ShowMessage("[TIME_CHANGED_HEADER]", "[TIME_CHANGED_MESSAGE]", "[RESTART_HEADER]", resultsDelegate: _ =>
        {
            gameStartTime = null;
            RestartGame();
        });
    }

    /// <summary>By how much the clock has fallen behind since the last check.</summary>
    TimeSpan? ClockLag => gameStartTime + Engine.Host.Uptime - Now;

    bool IsClockSet => ClockLag?.Duration().TotalSeconds > ClockDrift;
}
