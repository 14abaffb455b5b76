namespace Reltor;

public static class ReltorRoomType
{
    public const int Chat = -2;
    public const int None = -1;
}

public enum PushProvider { APNS = 0, FCM = 1, Count = 2 }

/// <summary>A place on the server: requests are sent from it, and its messages come to it.</summary>
public abstract class ReltorClientRoom(ReltorClient client, long roomId)
{
    readonly Dictionary<int, Action<int, Blob>> syncAcceptDictionary = [];

    public ReltorClient Client { get; } = client;
    public long RoomId { get; } = roomId;
    public Dictionary<int, string> SyncNames { get; } = [];
    public abstract int RoomType { get; }

    /// <summary>The client is in it, and no request under way may move it.</summary>
    public bool CanBeAsked => Client.IsIn(this) && !Client.RoomChangePossiblyPending;

    /// <summary>Names who takes the messages of a name. Rooms do it in their constructors.</summary>
    public void SyncAcceptRegister(string name, Action<int, Blob> handler)
    {
        var hash = Crypto.DumbHash(name);
        if (!syncAcceptDictionary.TryAdd(hash, handler)) throw new InvalidOperationException("attempting to override callback!");
        SyncNames[hash] = name;
    }

    public void SyncAccept(int syncId, int type, Blob payload)
    {
        if (!syncAcceptDictionary.TryGetValue(type, out var handler))
            throw new InvalidOperationException($"sync not registered {type} {syncId}");
        handler(syncId, payload);
    }

    public SyncInfo? Do_Ping() => Client.SyncSend(this, "Reltor_Ping", new Blob(), canRoomChange: false, Do_Ping_Callback);

    protected virtual void Do_Ping_Callback(EditableSyncInfo syncInfo, Blob result) { }

    public SyncInfo? Do_PushTokenUpload(PushProvider provider, string device, string token) =>
        Client.SyncSend(
            this, "Reltor_PushTokenUpload", Blob.Of((int)provider, device, token), canRoomChange: false, Do_PushTokenUpload_Callback);

    protected virtual void Do_PushTokenUpload_Callback(EditableSyncInfo syncInfo, Blob result) { }
}
