/*
 * Holds the state machine of a connection: the constructor opens a socket or asks for a list of
 * servers, and each Update does the one step that the current state calls for. Requests are
 * numbered as they are sent and wait in syncList for their replies. GiveUp only records the reason
 * and sets ERROR; the next Update then fails what still waits. Once the owner is done it must call
 * Dispose, or the finalizer reports the client as forgotten.
 */
using System.Collections.Concurrent;

namespace Reltor;

/// <summary>The client's end of the connection to a game server. Its owner calls <see cref="Update"/> once a frame.</summary>
public abstract partial class ReltorClient : IDisposable
{
    public const int PING_TIME = 10;
    public const int PING_TIMEOUT = 60;
    public const int LAST_RESPONSE_ASSUME_SUSPENDED_TIME = 1200;
    public const int SERVER_STATUS_CHECK_TIME = 300;
    public const int LastActivityTimeout = 1;
    const int MostReconnects = 5;

    public enum State
    {
        PROCESS_LIST_DOWNLOAD = 0,
        CONNECT = 1,
        HANDSHAKE = 2,
        CONNECTED = 3,
        RECONNECT = 4,
        RECONNECT_HANDSHAKE = 5,
        ERROR = 6,
        UPDATE_REQUIRED = 7,
    }

    readonly string gameVersion;
    readonly IClientSocketFactory socketFactory;
    /// <summary>
    /// Both SyncSend overloads hold it while a request is numbered, queued and listed, so that
    /// requests from several threads go out in the order of their numbers.
    /// </summary>
    readonly Lock gate = new();
    /// <summary>The result of requests that a lost connection has left without an answer.</summary>
    public const string ConnectionEnded = "[RELTOR_CLIENT_STATE_ERROR]";

    /// <summary>The result of requests from a room out of which the server has led the player meanwhile.</summary>
    public const string RoomLeft = "[ROOM_CONNECTION_ERROR]";

    /// <summary>
    /// Requests with a callback that still wait. One sent without a callback is in sentSyncs but
    /// not here.
    /// </summary>
    readonly List<EditableSyncInfo> syncList = [];
    readonly List<ReltorClientRoom> secondaryRooms = [];
    readonly Queue<ReltorNotification> notifications = [];
    /// <summary>
    /// Send puts each envelope here even while there is no connection, so that it can go out later.
    /// </summary>
    ConcurrentQueue<ReltorSentSync> sentSyncs = [];
    HttpRequest? processListRequest, serverStatusRequest;
    IClientSocket? socket;
    SyncInfo? ping;
    long pingStarted, handshakeStarted, lastActivity = Utc.GetDateMs();
    /// <summary>
    /// Send raises lastSyncId before using it, so a new client's first request has number 1.
    /// </summary>
    int lastSyncId, reconnectClientId, reconnectsInVain;
    long reconnectToken, switchMemberId, switchToken;
    bool hasSwitched;

    /// <param name="url">A server ("ws://", "wss://") or a list of servers ("http://", "https://").</param>
    protected ReltorClient(
        string url, string gameVersion, string platform, ReltorChatClient? chatClient = null, IClientSocketFactory? socketFactory = null)
    {
        this.gameVersion = gameVersion;
        this.socketFactory = socketFactory ?? new GenericClientSocketFactory();
        // Enum.TryParse also takes numbers. Comparing the text with the parsed value's name
        // refuses a number that stands for a named platform.
        PlatformType = Enum.TryParse<PlatformType>(platform, out var parsed) && parsed != PlatformType.Count
            && parsed.ToString() == platform
            ? parsed : throw new ArgumentException("unknown platform " + platform);
        ReltorChatClient = chatClient ?? new ReltorChatClient();
        // Open calls the virtual IsSafe before a derived constructor's body has run, so an
        // override must not rely on what is set there. A refused address does not throw; it leaves
        // the client in ERROR with ForceReset set.
        if (url.StartsWith("ws://", StringComparison.Ordinal) || url.StartsWith("wss://", StringComparison.Ordinal))
            Open(url, State.CONNECT);
        else if (url.StartsWith("http://", StringComparison.Ordinal) || url.StartsWith("https://", StringComparison.Ordinal)) Ask(url);
        else throw new ArgumentException("unknown url prefix? " + url);
    }

    public PlatformType PlatformType { get; }
    public string Url { get; private set; } = "";
    public bool UpdateAvailable { get; private set; }
    public ReltorClientRoom? PrimaryRoom { get; private set; }
    /// <summary>
    /// LogSync takes this and the client's share off the wait for a new room: of 200 ms with 50
    /// here and 30 there, 120 remain.
    /// </summary>
    public long PrimaryRoomServerCreateDelta { get; private set; }
    public long PrimaryRoomClientCreateDelta { get; private set; }
    public long PrimaryRoomCreateBlobSize { get; private set; }
    public long LastServerResponseDate { get; private set; }
    public int LastAcceptSyncId { get; private set; }
    /// <summary>For log lines only.</summary>
    public long LastKnownMemberId { get; set; }
    public bool LoggingEnabled { get; set; } = true;
    public ReltorServerStatus? ServerStatus { get; set; }
    public string ServerStatusUrl { get; private set; } = "";
    public long ServerStatusLastDate { get; set; }
    public ReltorChatClient ReltorChatClient { get; set; }

    /// <summary>The connection was given up, or the server orders a restart; the reason is a text key.</summary>
    public bool ForceReset { get; set; }
    public string ForceResetReason { get; set; } = "";
    public string ForceResetUrl { get; set; } = "";

    State state;

    public State GetState() => state;
    /// <summary>
    /// This is the live list, not a copy: an Update that removes a request breaks an enumeration
    /// under way.
    /// </summary>
    public IReadOnlyList<EditableSyncInfo> GetSyncList() => syncList;
    public int GetSyncListCount() => syncList.Count;
    public bool GetUpdateRequired() => state == State.UPDATE_REQUIRED;
    public bool GetUpdateAvailable() => UpdateAvailable;
    /// <summary>
    /// A reconnect still counts as connected as long as there is a socket. GetConnecting is true
    /// then as well, so the two do not exclude each other.
    /// </summary>
    public bool GetConnected() => socket != null && state is State.CONNECTED or State.RECONNECT or State.RECONNECT_HANDSHAKE;

    public bool GetConnecting() => socket != null
        ? state is not (State.ERROR or State.CONNECTED)
        : state is State.PROCESS_LIST_DOWNLOAD or State.HANDSHAKE;

    public bool GetPending() =>
        socket != null && !socket.GetClosed() && socket.GetPending() || Utc.GetDateMs() - lastActivity < LastActivityTimeout;

    /// <summary>Closes the socket as if the network had dropped it.</summary>
    public void HaxKillSocket() => socket?.Disconnect();

    public void Update()
    {
        RefreshServerStatus();
        switch (state)
        {
            case State.PROCESS_LIST_DOWNLOAD: ReadProcessList(); break;
            case State.CONNECT or State.RECONNECT: ShakeHands(); break;
            case State.HANDSHAKE or State.RECONNECT_HANDSHAKE: ReadHandshake(); break;
            case State.CONNECTED: Pump(); break;
            // Runs each frame, because in UPDATE_REQUIRED Follow still lists new requests; in
            // ERROR it fails them at once.
            case State.ERROR or State.UPDATE_REQUIRED: FailSyncs(_ => true); break;
            default: throw new InvalidOperationException("this never happens");
        }
    }

    /// <summary>
    /// Clear takes waiting requests off the list without failing them, so a handle still held does
    /// not become complete here. Requests sent afterwards come back failed, since the state is
    /// ERROR.
    /// </summary>
    public virtual void CleanUp()
    {
        processListRequest?.Dispose();
        serverStatusRequest?.Dispose();
        DropSocket();
        state = State.ERROR;
        syncList.Clear();
    }

    public virtual void Dispose()
    {
        CleanUp();
        GC.SuppressFinalize(this);
    }

    ~ReltorClient()
    {
        // Nobody has got one that could not be made.
        if (socket != null || processListRequest != null) ReltorLog.ReportForgotten(this);
    }

    /// <summary>Logins travel over the connection: nobody on the way may read them.</summary>
    protected virtual bool IsSafe(string url) =>
        Uri.TryCreate(url, UriKind.Absolute, out var address)
            && (address.Scheme == Uri.UriSchemeWss || address.Scheme == Uri.UriSchemeWs && address.IsLoopback);

    /// <summary>
    /// Overwrites the socket field without closing an earlier socket, so DropSocket has to come
    /// first when there is one. A refused address leaves Url and the socket as they were.
    /// </summary>
    void Open(string url, State next)
    {
        if (!IsSafe(url))
        {
            ReltorLog.Write($"ERROR: {url} is no safe address of a server.");
            GiveUp("[ROOM_CONNECTION_ERROR_DESCRIPTION]");
            return;
        }
        Url = url;
        state = next;
        socket = socketFactory.CreateSocket();
        socket.Connect(url);
    }

    /// <summary>
    /// Works without a socket too, so CleanUp can call it in any state.
    /// </summary>
    void DropSocket()
    {
        socket?.Disconnect();
        socket?.Dispose();
        socket = null;
    }

    /// <summary>
    /// Leaves the socket open and the waiting requests listed; the latter fail at the next Update.
    /// </summary>
    protected void GiveUp(string reason, string url = "")
    {
        ForceReset = true;
        ForceResetReason = reason;
        ForceResetUrl = url;
        state = State.ERROR;
    }

    void FailSyncs(Predicate<EditableSyncInfo> which)
    {
        // FindAll makes a new list, so removing from syncList does not disturb the loop. Fail sets
        // the result but does not call the request's callback.
        foreach (var sync in syncList.FindAll(which))
        {
            sync.Fail(ConnectionEnded);
            syncList.Remove(sync);
        }
    }
}
