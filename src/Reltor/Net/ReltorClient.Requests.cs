using System.Text;

namespace Reltor;

// What the client asks of the server.
public abstract partial class ReltorClient
{
    const int SlowMs = 101;

    readonly Queue<(ReltorClientRoom Room, Action Send)> patientSends = [];

    /// <summary>Whether a request under way may move the client to another room; until then no other can be sent.</summary>
    public bool RoomChangePossiblyPending => syncList.Exists(sync => sync.CanRoomChange);

    /// <summary>Sends a request. It is kept until the server has it, and sent again after a loss.</summary>
    /// <returns>The handle to wait with; none for a request without a callback, which gets no reply.</returns>
    public SyncInfo? SyncSend(
        ReltorClientRoom? room, string name, Blob payload, bool canRoomChange, Action<EditableSyncInfo, Blob>? callback)
    {
        lock (gate)
        {
            var id = Send(room, name, payload, callback != null);
            return callback == null ? null : Follow(new EditableSyncInfo(id, name, canRoomChange, callback), payload);
        }
    }

    /// <param name="take">Makes the result of the answer.</param>
    /// <param name="onDone">Hears of it when that is done.</param>
    /// <inheritdoc cref="SyncSend(ReltorClientRoom?, string, Blob, bool, Action{EditableSyncInfo, Blob}?)"/>
    public SyncInfo<TResult> SyncSend<TPayload, TAnswer, TResult>(
        ReltorClientRoom? room, Request<TPayload, TAnswer> request, TPayload payload, Func<TAnswer, TResult> take,
        Action<EditableSyncInfo>? onDone = null)
    {
        lock (gate)
        {
            var packed = Blob.Of(payload!);
            var id = Send(room, request.Name, packed, wantsReply: true);
            return Follow(new SyncInfo<TResult>(id, request.Name, request.MovesPlayer, (sync, reply) =>
            {
                sync.result = take(reply.UnpackObject<TAnswer>());
                onDone?.Invoke(sync);
            }), packed);
        }
    }

    int Send(ReltorClientRoom? room, string name, Blob payload, bool wantsReply)
    {
        if (syncList.Find(sync => sync.CanRoomChange) is { } pending)
            throw new InvalidOperationException($"can't start a new sync while a room change may be pending! {name} {pending.SyncName}");
        var envelope = Blob.Of(++lastSyncId, LastAcceptSyncId, room?.RoomId ?? 0L, Crypto.DumbHash(name), wantsReply, payload);
        sentSyncs.Enqueue(new ReltorSentSync(lastSyncId, envelope));
        if (state == State.CONNECTED) socket?.Queue(envelope);
        lastActivity = Utc.GetDateMs();
        return lastSyncId;
    }

    T Follow<T>(T sync, Blob payload) where T : EditableSyncInfo
    {
        sync.RequestSize = payload.GetSize();
        // A connection that has been given up answers nothing any more.
        if (state == State.ERROR) sync.Fail(ConnectionEnded);
        else syncList.Add(sync);
        return sync;
    }

    /// <summary>For what a room sends by itself, at any moment: while a request under way may move the client, it waits. When the client
    /// has left the room by then, nobody wants it any more.</summary>
    public void SendPatiently(ReltorClientRoom room, Action send)
    {
        if (RoomChangePossiblyPending || patientSends.Count > 0) patientSends.Enqueue((room, send));
        else send();
    }

    void SendWhatWaited()
    {
        while (!RoomChangePossiblyPending && patientSends.TryDequeue(out var next))
            if (IsIn(next.Room)) next.Send();
    }

    internal bool IsIn(ReltorClientRoom room) => room == PrimaryRoom || secondaryRooms.Contains(room);

    /// <summary>A request that changed rooms is complete once the server has put the client into the new one.</summary>
    void CompleteRoomChange()
    {
        if (PrimaryRoom == null || syncList.Count == 0) return;
        if (syncList.Find(waiting => waiting.roomId >= 1 && waiting.roomId != PrimaryRoom.RoomId) is not { } sync) return;
        sync.complete = true;
        LogSync(sync, withRoomChange: true);
        syncList.Remove(sync);
    }

    void LogSync(EditableSyncInfo sync, bool withRoomChange)
    {
        var now = Utc.GetDateMs();
        if (!LoggingEnabled || now - sync.StartDateMs < SlowMs) return;
        var total = sync.EndDateMs - sync.StartDateMs;
        var line = new StringBuilder()
            .Column($"Sync #{sync.syncId} ", 11).Column($"{sync.SyncName} ", 36).Column($"{total}ms ", 43)
            .Column($"[{total - sync.ServerDelta - sync.CallbackDelta}n ", 49).Column($"{sync.ServerDelta}s ", 54)
            .Column($"{sync.CallbackDelta}c] ", 60).Column($"{sync.RequestSize}bu ", 66).Column($"{sync.ResponseSize}bd", 0);
        if (withRoomChange)
        {
            var wait = now - sync.EndDateMs;
            line.Column("", 74).Column("  ~  ", 79).Column($"{wait}ms ", 86)
                .Column($"{{{wait - PrimaryRoomServerCreateDelta - PrimaryRoomClientCreateDelta}n ", 92).Column(
                    $"{PrimaryRoomServerCreateDelta}s ", 97)
                .Column($"{PrimaryRoomClientCreateDelta}c}} ", 103).Column($"{PrimaryRoomCreateBlobSize}bd", 0);
        }
        Console.WriteLine(line);
    }
}

static class Columns
{
    /// <summary>Adds a text and fills the line up to a length.</summary>
    public static StringBuilder Column(this StringBuilder line, string text, int end)
    {
        line.Append(text);
        return line.Append(' ', Math.Max(0, end - line.Length));
    }
}
