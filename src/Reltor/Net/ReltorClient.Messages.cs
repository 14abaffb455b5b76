using System.Collections.Concurrent;

namespace Reltor;

// What the server says.
public abstract partial class ReltorClient
{
    static readonly int roomJoin = Crypto.DumbHash("RoomJoin");
    static readonly int roomLeave = Crypto.DumbHash("RoomLeave");
    static readonly int syncResponse = Crypto.DumbHash("SyncResponse");
    static readonly int forceReset = Crypto.DumbHash("ForceReset");
    static readonly int processSwitch = Crypto.DumbHash("ProcessSwitch");
    static readonly int notification = Crypto.DumbHash("Notification");

    /// <summary>Builds the room that the server puts the client into.</summary>
    public virtual ReltorClientRoom CreateRoom(long roomId, int roomType, Blob? joinData, Blob? refreshData) =>
        roomType == ReltorRoomType.Chat
            ? new ReltorClientRoom_Chat(this, roomId, joinData, refreshData)
            : throw new InvalidOperationException("unknown room type: " + roomType);

    public virtual ReltorNotification? PopNotification() => notifications.TryDequeue(out var next) ? next : null;

    public T? GetSecondaryRoomOfType<T>(int roomType) where T : ReltorClientRoom =>
        secondaryRooms.Find(room => room.RoomType == roomType) as T;

    /// <summary>Looks at the primary room first.</summary>
    public T? FindRoom<T>() where T : class => PrimaryRoom as T ?? secondaryRooms.OfType<T>().FirstOrDefault();

    /// <summary>False when the rest has to wait for the next update.</summary>
    bool Accept(Blob message)
    {
        var id = message.UnpackInt();
        var received = message.UnpackInt();
        var roomId = message.UnpackLong();
        var type = message.UnpackInt();
        var payload = message.UnpackBlob();
        if (id != LastAcceptSyncId + 1)
        {
            // All that follows would fail too; a new connection goes on where this one went wrong.
            socket?.Disconnect();
            throw new InvalidOperationException($"syncid from server incorrect, expected: {LastAcceptSyncId + 1} got: {id}");
        }
        LastAcceptSyncId = id;
        reconnectsInVain = 0;
        while (sentSyncs.TryPeek(out var oldest) && oldest.SyncId <= received) sentSyncs.TryDequeue(out _);

        if (roomId != 0) FindRoom(roomId).SyncAccept(id, type, payload);
        else if (type == roomJoin) TryJoinRoom(payload);
        else if (type == roomLeave) LeaveRoom(payload.UnpackUint());
        else if (type == syncResponse) TakeReply(payload);
        else return AcceptOrder(type, payload);
        return true;
    }

    bool AcceptOrder(int type, Blob payload)
    {
        if (type == forceReset)
        {
            GiveUp(payload.UnpackString(), payload.UnpackString());
            socket?.Disconnect();
        }
        else if (type == processSwitch) SwitchProcess(payload.UnpackString(), payload.UnpackLong(), payload.UnpackLong());
        else if (type == notification)
            notifications.Enqueue(
                new ReltorNotification(payload.UnpackInt(), payload.UnpackLong(), payload.UnpackString(), payload.UnpackString()));
        else throw new InvalidOperationException("unhandled sync type!" + type);
        return false;
    }

    ReltorClientRoom FindRoom(long roomId) => PrimaryRoom?.RoomId == roomId
        ? PrimaryRoom
        : secondaryRooms.Find(room => room.RoomId == roomId) ?? throw new InvalidOperationException("room not found " + roomId);

    /// <summary>Without a room the client could ask for nothing any more, and the player would wait without end.</summary>
    void TryJoinRoom(Blob payload)
    {
        try
        {
            JoinRoom(payload);
        }
        catch when (PrimaryRoom == null)
        {
            GiveUp("[ROOM_CONNECTION_ERROR_DESCRIPTION]");
            socket?.Disconnect();
            throw;
        }
    }

    void JoinRoom(Blob payload)
    {
        var roomId = payload.UnpackLong();
        var roomType = payload.UnpackInt();
        var isPrimary = payload.UnpackBool();
        var serverMs = payload.UnpackInt();
        var started = Utc.GetDateMs();
        if (isPrimary) (PrimaryRoomServerCreateDelta, PrimaryRoomCreateBlobSize) = (serverMs, payload.GetSize());
        var joinData = payload.UnpackBool() ? payload.UnpackBlob() : null;
        var refreshData = payload.UnpackBool() ? payload.UnpackBlob() : null;
        if (isPrimary && PrimaryRoom != null) throw new InvalidOperationException("already in a primary room");
        var room = CreateRoom(roomId, roomType, joinData, refreshData);
        if (isPrimary)
        {
            PrimaryRoom = room;
            PrimaryRoomClientCreateDelta = Utc.GetDateMs() - started;
            return;
        }
        secondaryRooms.Add(room);
        if (room is ReltorClientRoom_Chat chatRoom) ReltorChatClient.ReltorChatRoom = chatRoom;
    }

    void LeaveRoom(uint roomId)
    {
        if (PrimaryRoom?.RoomId == roomId)
        {
            PrimaryRoom = null;
            return;
        }
        var room = secondaryRooms.Find(known => known.RoomId == roomId)
            ?? throw new InvalidOperationException("cannot leave room i'm not in! " + roomId);
        secondaryRooms.Remove(room);
        if (room.RoomType == ReltorRoomType.Chat) ReltorChatClient.ReltorChatRoom = null;
    }

    void TakeReply(Blob payload)
    {
        var syncId = payload.UnpackInt();
        var error = payload.UnpackString();
        var changesRoom = payload.UnpackBool();
        var serverMs = payload.UnpackInt();
        var result = payload.UnpackBlob();
        if (syncList.Find(waiting => waiting.syncId == syncId) is not { } sync) return;
        if (error.Length > 0) (sync.result, sync.error) = (error, true);
        else CallBack(sync, result);
        sync.EndDateMs = Utc.GetDateMs();
        sync.ServerDelta = serverMs;
        sync.roomId = PrimaryRoom?.RoomId ?? 0;
        if (changesRoom) CheckRoomChange(sync);
        else Complete(sync);
    }

    void CallBack(EditableSyncInfo sync, Blob result)
    {
        sync.ResponseSize = result.GetSize();
        var started = Utc.GetDateMs();
        try
        {
            sync.callback(sync, result);
        }
        catch (Exception exception)
        {
            // A request whose reply nobody could read must not block all that follow.
            sync.Fail(exception.Message);
            syncList.Remove(sync);
            throw;
        }
        sync.CallbackDelta = Utc.GetDateMs() - started;
    }

    void CheckRoomChange(EditableSyncInfo sync)
    {
        if (!sync.CanRoomChange) throw new InvalidOperationException("sync has a room change but CanRoomChange is false! " + sync.SyncName);
        var later = syncList.Skip(syncList.IndexOf(sync) + 1).Select(other => " " + other.SyncName).ToArray();
        if (later.Length > 0)
            throw new InvalidOperationException("can't have a room change while there are still syncs in flight!" + string.Concat(later));
    }

    void Complete(EditableSyncInfo sync)
    {
        sync.complete = true;
        LogSync(sync, withRoomChange: false);
        if (ping == null) LastServerResponseDate = Utc.GetDate();
        syncList.Remove(sync);
    }

    void SwitchProcess(string url, long memberId, long token)
    {
        switchMemberId = memberId;
        switchToken = token;
        hasSwitched = true;
        lastSyncId = 0;
        LastAcceptSyncId = 0;
        sentSyncs = new ConcurrentQueue<ReltorSentSync>();
        ping = null;
        // The new process knows nothing of them.
        FailSyncs(sync => sync.roomId == 0);
        patientSends.Clear();
        Console.WriteLine("client received redirect: " + memberId);
        DropSocket();
        Open(url, State.CONNECT);
    }
}
