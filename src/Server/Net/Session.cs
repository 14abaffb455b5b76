using System.Security.Cryptography;

namespace Ostrevan.Server.Net;

/// <summary>One player's stay. It outlives lost connections: requests are answered once, and messages that the player
/// has not received go out again.</summary>
public sealed class Session(GameServer server, int id)
{
    /// <summary>A client that reads nothing must not fill the memory.</summary>
    const int MostUnreadMessages = 10_000, MostUnreadBytes = 8 * 1024 * 1024;

    /// <summary>Far more than any client has to name: the largest vault has room for some hundred things.</summary>
    const int LongestList = 10_000;

    /// <summary>In milliseconds. A client that asks without end, or for what takes long, must not keep the others waiting.</summary>
    const int LongestTurn = 50;

    /// <summary>In milliseconds, so that the client can act on the answer before it.</summary>
    const int TimeBeforeReset = 2_000;

    static readonly int roomJoin = Crypto.DumbHash("RoomJoin");
    static readonly int roomLeave = Crypto.DumbHash("RoomLeave");
    static readonly int syncResponse = Crypto.DumbHash("SyncResponse");
    static readonly int forceReset = Crypto.DumbHash("ForceReset");
    static readonly int notification = Crypto.DumbHash("Notification");

    readonly Queue<(int Id, Blob Message)> unread = [];
    readonly List<ServerRoom> secondaryRooms = [];
    ServerClientSocket? socket;
    ServerRoom? nextRoom;
    int lastRequest, lastMessage, unreadBytes;
    bool isSilent;

    /// <summary>What the running request has to tell: the player hears of nothing that the disk does not have.</summary>
    List<(long RoomId, int Type, Blob Payload)>? held;

    /// <summary>Why the player was told to begin anew; what still comes is from before.</summary>
    string end = "";

    readonly List<Action<TaskCounter>> deeds = [];
    (string Reason, long Date)? nextReset;

    public GameServer Server { get; } = server;
    public int Id { get; } = id;

    /// <summary>With the id it brings a player back into the session.</summary>
    public long Token { get; } = BitConverter.ToInt64(RandomNumberGenerator.GetBytes(sizeof(long)));

    /// <summary>None before the login.</summary>
    public Member? Member { get; set; }

    public ServerRoom? Room { get; private set; }

    /// <summary>Where the player comes when the one before has been left.</summary>
    internal ServerRoom? NextRoom { get; private set; }
    public ChatRoom? Chat => secondaryRooms.OfType<ChatRoom>().FirstOrDefault();
    public long LastSeen { get; private set; } = Utc.GetDate();
    public bool IsConnected => socket?.GetConnected() == true;

    /// <summary>The player has read nothing for so long that what was missed is gone.</summary>
    public bool IsGivenUp { get; private set; }

    /// <summary>The running request gets no answer.</summary>
    internal void StaySilent() => isSilent = true;

    /// <summary>Goes on over a new connection.</summary>
    /// <param name="received">The last message that the player has.</param>
    public void Connect(ServerClientSocket newSocket, int received)
    {
        socket?.Close();
        socket = newSocket;
        Forget(received);
        socket.Queue(Blob.Of(true, Id, Token, lastRequest));
        foreach (var (_, message) in unread) socket.Queue(message);
        socket.Flush();
        Room?.WelcomeBack();
    }

    /// <summary>Answers what has come.</summary>
    public void Update()
    {
        if (nextReset is { } due && Utc.GetDateMs() >= due.Date)
        {
            nextReset = null;
            BeginAnew(due.Reason);
        }
        if (socket is not { } open) return;
        var turnEnd = Environment.TickCount64 + LongestTurn;
        while (open.Recieve() is { } request)
        {
            LastSeen = Utc.GetDate();
            try
            {
                Take(request);
            }
            catch (Exception exception) when (exception is BlobException or InvalidOperationException)
            {
                Debug.Log($"Session {Id} sent something that is no request: {exception.Message}");
                open.Close();
                return;
            }
            if (Environment.TickCount64 < turnEnd) continue;
            Server.ComeBackSoon();
            break;
        }
        open.Flush();
    }

    /// <summary>Keeps the account: once for all that the running request changes.</summary>
    public void Save() => Server.Accounts.Save(Member!);

    /// <summary>Notes something that tasks may ask for.</summary>
    internal void Count(Action<TaskCounter> deed) => deeds.Add(deed);

    /// <summary>What the noted deeds change on the player's tasks, and which tasks are complete with them.</summary>
    internal (ResourceChange[] Changes, string[] Completed) FindTaskChanges()
    {
        var counter = new TaskCounter(Member!, Server.Recipes);
        foreach (var deed in deeds) deed(counter);
        deeds.Clear();
        return counter.Finish();
    }

    /// <summary>Answers somebody who plays without a connection, and hears nothing but the answers.</summary>
    internal void Ask<TPayload, TAnswer>(Request<TPayload, TAnswer> request, TPayload payload)
    {
        var packed = Blob.Of(payload!);
        packed.SetOffset(0);
        Server.Database.Store(() =>
        {
            Room!.Answer(Crypto.DumbHash(request.Name), packed);
            if (nextRoom != null) Enter(nextRoom);
            nextRoom = null;
            Room!.CountTasks();
        });
        Forget(int.MaxValue);
    }

    /// <summary>Moves the player when the running request has been answered.</summary>
    public void MoveTo(ServerRoom room) => nextRoom = room;

    /// <summary>Orders the client to begin anew.</summary>
    /// <param name="url">Of the server where it goes on at once; without one the player reads the reason first.</param>
    public void Reset(string reason, string url = "") => Send(0, forceReset, Blob.Of(reason, url));

    /// <summary>As above, a while after the running request has been answered.</summary>
    public void ResetSoon(string reason) => Server.Database.Then(() => nextReset = (reason, Utc.GetDateMs() + TimeBeforeReset));

    /// <summary>Tells the player of another one.</summary>
    internal void Notify(NotificationType type, Member sender) => Notify(type, sender.MemberId, "", Describe(sender));

    /// <summary>Who it was, for a notification.</summary>
    internal static string Describe(Member sender) => JsonUtility.SerializeObject(
        new Dictionary<string, string>
        {
            [Constants.NOTIFICATION_METADATA_SENDER_NAME] = sender.Name,
            [Constants.NOTIFICATION_METADATA_SENDER_MEMBER_ID] = $"{sender.MemberId}",
        });

    /// <summary>Tells of what other players have done.</summary>
    /// <param name="metadata">Who they are, as a JSON object.</param>
    public void Notify(NotificationType type, long relatedId, string body, string metadata) =>
        Send(0, notification, Blob.Of((int)type, relatedId, body, metadata));

    /// <summary>Tells the player's side of a room what has happened there.</summary>
    public void Push<T>(ServerRoom room, Notice<T> notice, T payload) where T : notnull => Push(room, notice.Name, Blob.Of(payload));

    /// <inheritdoc cref="Push{T}"/>
    public void Push(ServerRoom room, string name, Blob payload) => Send(room.RoomId, Crypto.DumbHash(name), payload);

    public void Enter(ServerRoom room) => Enter(room, LetInto(room));

    /// <summary>The server is about to end, and the player reads why.</summary>
    internal void GiveUp(string reason)
    {
        BeginAnew(reason);
        socket?.Flush();
    }

    /// <summary>The account is played elsewhere from now on.</summary>
    internal void GiveAccountAway()
    {
        Member = null;
        BeginAnew("[LOGGED_IN_ELSEWHERE]");
    }

    /// <summary>The player will not come back.</summary>
    public void End() => (Room as IDisposable)?.Dispose();

    void Enter(ServerRoom room, Blob description)
    {
        if (Room != null) Send(0, roomLeave, Blob.Of((uint)Room.RoomId));
        NextRoom = room;
        End();
        Room = room;
        NextRoom = null;
        Send(0, roomJoin, description);
    }

    /// <summary>The player has come into a kingdom, or out of it.</summary>
    internal void FollowChats() => Server.Database.Then(() => Chat?.Follow());

    /// <summary>Opens a room beside the one that the player is in.</summary>
    public void Join(ServerRoom room)
    {
        if (secondaryRooms.Exists(known => known.RoomType == room.RoomType)) return;
        var description = LetInto(room, isPrimary: false);
        secondaryRooms.Add(room);
        Send(0, roomJoin, description);
    }

    public void Leave(ServerRoom room)
    {
        if (secondaryRooms.Remove(room)) Send(0, roomLeave, Blob.Of((uint)room.RoomId));
    }

    /// <returns>What the player's side of the room begins with.</returns>
    static Blob LetInto(ServerRoom room, bool isPrimary = true)
    {
        var payload = Blob.Of(room.RoomId, (int)room.RoomType, isPrimary, 0);
        PackOptional(payload, room.Welcome());
        PackOptional(payload, room.CreateRefreshData());
        return payload;
    }

    static void PackOptional(Blob payload, Blob? data)
    {
        payload.Pack(data != null);
        if (data != null) payload.Pack(data);
    }

    void Take(Blob request)
    {
        var requestId = request.UnpackInt();
        var received = request.UnpackInt();
        var roomId = request.UnpackLong();
        var type = request.UnpackInt();
        var wantsReply = request.UnpackBool();
        var payload = request.UnpackBlob();
        payload.LongestList = LongestList;
        Forget(received);

        // Sent again after a loss, although it had arrived.
        if (requestId <= lastRequest) return;
        if (requestId != lastRequest + 1) throw new InvalidOperationException($"request {requestId} after {lastRequest}");
        lastRequest = requestId;
        held = [];
        var (reply, error, next, tasks) = Answer(roomId, type, payload);
        var told = held;
        held = null;
        foreach (var (room, news, content) in told) Send(room, news, content);
        if (wantsReply && !isSilent) Send(0, syncResponse, Blob.Of(requestId, error, next != null, 0, reply));
        if (next != null) Enter(nextRoom!, next);
        nextRoom = null;
        isSilent = false;
        // Counted from the account as the reply and the new room have left it.
        if (tasks != null) Push(Room!, Requests.TasksDone.Name, tasks);
    }

    /// <summary>A fault of ours is told as one, and does not end the session.</summary>
    /// <returns>With the description of the room that the player moves to, and what has changed on tasks, if anything.</returns>
    (Blob Reply, string Error, Blob? Next, Blob? Tasks) Answer(long roomId, int type, Blob payload)
    {
        if (end != "") return (new Blob(), end, null, null);
        try
        {
            return Server.Database.Store(() =>
            {
                var room = Room?.RoomId == roomId ? Room : secondaryRooms.Find(room => room.RoomId == roomId);
                if (room == null) throw new RefusedException(ReltorClient.RoomLeft);
                var reply = room.Answer(type, payload);
                var next = nextRoom == null ? null : LetInto(nextRoom);
                var tasks = room.CountTasks();
                if (Member is { } player) Server.Parties.Follow(player);
                return (reply, "", next, tasks);
            });
        }
        catch (RefusedException refusal)
        {
            deeds.Clear();
            return (refusal.Answer ?? new Blob(), refusal.Answer == null ? refusal.Message : "", null, null);
        }
        catch (LossException loss)
        {
            BeginAnew(loss.Message);
            return (new Blob(), loss.Message, null, null);
        }
        catch (DiskException trouble)
        {
            Debug.LogException(trouble);
            Reload();
            BeginAnew(trouble.Message);
            return (new Blob(), trouble.Message, null, null);
        }
        catch (Exception exception) when (exception is not OutOfMemoryException)
        {
            // Whoever asks gets an answer, also to a request that cannot be read: it would be waited for without end.
            if (exception is BlobException) Debug.Log($"Session {Id} sent a request that cannot be read: {exception.Message}");
            else Debug.LogException(exception);
            Reload();
            return (new Blob(), ServerRoom.Fault, null, null);
        }
    }

    /// <summary>A request has failed: the client knows nothing of what it had begun to change.</summary>
    internal void Reload()
    {
        deeds.Clear();
        held?.RemoveAll(message => message.Type != forceReset);
        if (Member == null) return;
        try
        {
            Member = Server.Accounts.Find(Member.MemberId);
        }
        catch (Exception exception) when (exception is IOException or InvalidDataException)
        {
            Debug.LogException(exception);
            Member = null;
            BeginAnew(exception is DiskException ? exception.Message : "[ACCOUNT_NOT_AVAILABLE]");
        }
    }

    /// <summary>The client reads why, and comes back with a new session.</summary>
    void BeginAnew(string reason)
    {
        if (end != "") return;
        end = reason;
        Reset(reason);
    }

    void Send(long roomId, int type, Blob payload)
    {
        if (held != null) held.Add((roomId, type, payload));
        else Server.Database.Then(() => Post(roomId, type, payload));
    }

    void Post(long roomId, int type, Blob payload)
    {
        if (IsGivenUp) return;
        if (unread.Count >= MostUnreadMessages || unreadBytes >= MostUnreadBytes)
        {
            GiveUpReader();
            return;
        }
        var message = Blob.Of(++lastMessage, lastRequest, roomId, type, payload);
        unread.Enqueue((lastMessage, message));
        unreadBytes += message.GetSize();
        if (IsConnected) socket!.Queue(message);
    }

    void GiveUpReader()
    {
        Debug.Log($"Session {Id} ends: {unread.Count} messages wait to be read.");
        IsGivenUp = true;
        Forget(int.MaxValue);
        socket?.Close();
    }

    void Forget(int received)
    {
        while (unread.TryPeek(out var oldest) && oldest.Id <= received) unreadBytes -= unread.Dequeue().Message.GetSize();
    }
}
