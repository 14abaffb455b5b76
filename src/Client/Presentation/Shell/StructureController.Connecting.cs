using static Ostrevan.Client.UserPreferences;

namespace Ostrevan.Client;

// From nothing to the login room: first the server on this machine, if there is one, then the online one.
public sealed partial class StructureController
{
    const string NoConnectionTag = TAG_TRY_CONNECT_TO_SERVER;

    public TaskHandle BeginTryConnectToServer(bool isLocal) =>
        Engine.Tasks.StartSingle(
            TryConnectToServerAsync(isLocal), TAG_TRY_CONNECT_TO_SERVER, under: Object, tag: TAG_TRY_CONNECT_TO_SERVER);

    public bool IsTryingToConnect => Engine.Tasks.Count(TAG_TRY_CONNECT_TO_SERVER) > 0;

    IEnumerator<Wait> TryConnectToServerAsync(bool isLocal)
    {
        DropClient();
        if (isLocal && Connection.LocalServer is { } own)
        {
            var search = own.Find();
            yield return Wait.Until(() => search.IsCompleted, mayLast: true);
            if (search.Result.Fault != "")
            {
                TellServerFault(search.Result);
                yield break;
            }
            Connection.SetOwnServerAddress(search.Result.Address);
        }
        var client = NetClient = CreateClient(isLocal);
        var waited = 0f;
        while (client != null && !client.GetConnected() && client.GetConnecting() && waited < OfflineTimeOut)
        {
            yield return Wait.NextFrame;
            waited += Engine.Clock.RealDelta;
        }
        if (NetClient != client) yield break;
        if (client?.GetConnected() == true)
        {
            OnConnected(isLocal);
            yield break;
        }

        var needsUpdate = client?.GetUpdateRequired() == true;
        var status = client?.ServerStatus;
        var statusDate = client?.ServerStatusLastDate ?? 0;
        DropClient();
        Connection.SetActiveLoginDetails(null, -1, "");
        Debug.LogFormat("Timed out after {0} seconds!", waited);
        if (needsUpdate) yield return Wait.For(AskForUpdateAsync(isForced: true));
        else if (isLocal) BeginTryConnectToServer(isLocal: false);
        else ShowServerStatus(status?.Statuses ?? [], statusDate);
    }

    /// <summary>Nothing can be played until it is put right.</summary>
    void TellServerFault(LocalServer.Answer answer) => MessageDialog.ShowError(
        LocalizationManager.GetText(answer.Fault, answer.Detail), "[SERVER_FAULT_HEADER]", "[RETRY_HEADER]",
        resultsDelegate: TryAgainOrStay, showCloseButton: true);

    /// <summary>Whoever leaves the question has the title, with the settings and the way out of the game.</summary>
    void TryAgainOrStay(MessageDialog.Result result)
    {
        if (result == MessageDialog.Result.Back && MenuSystem.Get(MenuSystem.LayerType.Primary)?.CurrentMenu is EngagementMenu title)
        {
            title.Stay();
            return;
        }
        LookForServer();
        LoadingScreenUtility.DoWithLoadingScreen(WaitForConnectionAsync(), SyncLoadingMenu);
    }

    public void LookForServer()
    {
        // The server on this machine may be back too.
        StartUpdatingClient();
        BeginTryConnectToServer(Connection.HasLocalServer);
    }

    /// <summary>None when the address is no address.</summary>
    Client? CreateClient(bool isLocal)
    {
        var address = ChooseAddress(isLocal);
        CrashReporterManager.Inst?.AddGlobalReportAttributeData("ServerURL", address);
        try
        {
            return new Client(
                address, ClientConstants.GameVersionToPlaces(ClientConstants.GameVersionPlaces),
                GameManager.Platform.ToString(), GameManager.LuaManager,
                ClientAssetManager.Inst, SocketFactory) { LoggingEnabled = Debug.isDebugBuild };
        }
        catch (Exception exception) when (exception is ArgumentException or FormatException)
        {
            Debug.LogError($"No server can be reached at '{address}': {exception.Message}");
            return null;
        }
    }

    string ChooseAddress(bool isLocal)
    {
        if (ForceResetURL is { Length: > 0 } ordered)
        {
            ForceResetURL = "";
            return ordered;
        }
        if (isLocal)
        {
            Debug.Log("Attempting to connect to local server...");
            Debug.Log("Connecting to local server at " + Connection.LocalServerAddress);
            return Connection.LocalServerAddress;
        }
        Debug.Log("Attempting to connect to online server...");
        return ServerConnectionURL != "" ? ServerConnectionURL : throw new InvalidOperationException("Server connection URL is empty?!");
    }

    /// <summary>Who goes for the new version leaves the game.</summary>
    internal static IEnumerator<Wait> AskForUpdateAsync(bool isForced)
    {
        var result = AppUpdateDialog.Result.None;
        yield return Wait.For(AppUpdateDialog.ShowDialog(isForced, answer => result = answer, forceEnableInput: true));
        if (result == AppUpdateDialog.Result.UpdateNow) Engine.Host.Quit();
    }

    void ShowServerStatus(IReadOnlyList<ReltorServerStatus_Status> statuses, long date)
    {
        var noConnection = new ReltorServerStatus_Status
        {
            Type = ReltorServerStatus_Status.StatusType.High,
            Description = new() { [LocalizationManager.Inst!.LocalizationCode] = LocalizationManager.GetText("[ERROR_NO_CONNECTION]") },
        };
        List<ReltorServerStatus_Status> pages = [noConnection, .. statuses];
        // An attempt in vain has a date, too.
        var newsDate = statuses.Count > 0 ? date : 0;
        MessageDialogServerStatus.ShowMessage(new MessageDialogServerStatus.InitDataServerStatus(
            pages, (result, page) =>
                OnServerStatusClosed(result, pages.ElementAtOrDefault(page)), newsDate, "[NO_CONNECTION_HEADER]", "[RETRY_HEADER]",
            forceEnableInput: true, dialogTag: NoConnectionTag) { ShowCloseButton = true });
    }

    void OnServerStatusClosed(MessageDialog.Result result, ReltorServerStatus_Status? page)
    {
        // The dialog is still up then, and has its button for another attempt.
        if (result == MessageDialog.Result.Cancel && page?.Url is { Length: > 0 } link) WebViewMenu.Follow(link, secure: true);
        else TryAgainOrStay(result);
    }

    IEnumerator<Wait> WaitForConnectionAsync()
    {
        yield return Wait.While(() => IsTryingToConnect, mayLast: true);
    }

    void OnConnected(bool isLocal)
    {
        var client = NetClient!;
        client.MilestoneReached += TWJAppsFlyerUtility.SendEvent;
        Debug.Log(isLocal ? "Connected to local server!" : "Connected to online server!");
        Engine.Tasks.Start(NetUtilities.AwaitRoom(client, (int)RoomType.Login, () => EnterLoginRoom(isLocal), null), under: Object);
    }

    void EnterLoginRoom(bool isLocal)
    {
        CachedIsLocal = isLocal;
        Connection.SetActiveLoginDetails(!isLocal, -1, "");
        LoadClientRoomController(controller =>
        {
            if (controller is LoginRoomController login) login.AddLoadGameCallback(OnEngagementMenuClosed);
        });
    }
}
