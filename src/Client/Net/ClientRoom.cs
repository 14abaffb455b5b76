namespace Ostrevan.Client;

/// <summary>A room of the server that the player is in: what every room can ask and is told.</summary>
public abstract partial class ClientRoom : ReltorClientRoom
{
    public const string SYNC_NAME_UPDATE_TASK = "Generic_UpdateTask";
    public const string SYNC_NAME_MEMBER_REMOTE_CHANGE_SET = "Generic_MemberRemoteChangeSet";
    public const string SYNC_NAME_CHANGE_ROOM = "Generic_ChangeRoom";
    public const string SYNC_NAME_JOIN_SECONDARY_ROOM = "Generic_JoinSecondaryRoom";
    public const string SYNC_NAME_LEAVE_SECONDARY_ROOM = "Generic_LeaveSecondaryRoom";
    public const string SYNC_NAME_GET_SERVER_TIME = "Generic_GetServerTime";

    protected ClientRoom(Client client, long roomId) : base(client, roomId)
    {
        SyncAcceptRegister(SYNC_NAME_UPDATE_TASK, Accept_UpdateTask);
        SyncAcceptRegister(SYNC_NAME_MEMBER_REMOTE_CHANGE_SET, Accept_MemberRemoteChangeSet);
    }

    /// <summary>A request has succeeded and its reply is applied. Failed requests are not told here.</summary>
    public static event Action<EditableSyncInfo>? OnSyncInfoDone;

    public static event Action<ItemResource, List<ResourceChange>>? OnItemSalvaged;
    public static event Action<ChestResource, List<ResourceChange>>? OnChestSalvaged;
    public static event Action<SpellResource, List<ResourceChange>>? OnSpellSalvaged;
    public static event Action<MinionResource, List<ResourceChange>>? OnMinionSalvaged;

    /// <summary>The hero wears another weapon.</summary>
    public static event Action<ItemResource, Member>? OnWeaponEquipped;

    public static event Action<NotificationRequest>? OnNotificationRequest;

    /// <summary>The player has gained or spent something that the system bar counts.</summary>
    public static event Action<List<ResourceChange>>? OnResourcesChanged;

    /// <summary>A task of the quest pass is complete: the hub marks the tab that has something new.</summary>
    public static event Action? OnQuestPassTaskCompleted;

    public new Client Client => (Client)base.Client;
    public override int RoomType => ReltorRoomType.None;

    public SyncInfo Do_ChangeRoom(RoomType roomType, string context = "") =>
        RequestRoomChange(SYNC_NAME_CHANGE_ROOM, (_, _) => { }, (int)roomType, context);

    public SyncInfo Do_JoinSecondaryRoom(RoomType roomType, string context = "") =>
        Request(SYNC_NAME_JOIN_SECONDARY_ROOM, Do_Generic_Callback, (int)roomType, context);

    public SyncInfo Do_LeaveSecondaryRoom() => Request(SYNC_NAME_LEAVE_SECONDARY_ROOM, Do_Generic_Callback);

    public SyncInfo Do_GetServerTime() => RequestRoomChange(SYNC_NAME_GET_SERVER_TIME, (sync, reply) =>
    {
        var serverTime = reply.UnpackLong();
        Client.Member!.SetClientClockOffset(serverTime);
        sync.result = serverTime;
        NotifySyncInfoDone(sync);
    });

    protected internal static void NotifySyncInfoDone(EditableSyncInfo sync) => Inform(OnSyncInfoDone, listener => listener(sync));

    protected static void NotifyResourcesChanged(List<ResourceChange> changes) =>
        Inform(OnResourcesChanged, listener => listener(changes));

    protected static void NotifyPlayer(NotificationRequest request) => Inform(OnNotificationRequest, listener => listener(request));

    /// <summary>Whoever fails to follow does not make the request fail, which is done already.</summary>
    static void Inform<T>(T? listeners, Action<T> tell) where T : Delegate
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            try
            {
                tell(listener);
            }
            catch (Exception exception)
            {
                Debug.LogException(exception);
            }
        }
    }

    protected SyncInfo Request(string name, Action<EditableSyncInfo, Blob> callback, params object[] payload) =>
        Client.SyncSend(this, name, Blob.Of(payload), false, callback)!;

    /// <summary>Sends a request whose reply may move the player to another room.</summary>
    protected SyncInfo RequestRoomChange(
        string name, Action<EditableSyncInfo, Blob> callback, params object[] payload) =>
        Client.SyncSend(this, name, Blob.Of(payload), true, callback)!;

    /// <summary>Sends what wants no reply, as soon as it can be sent.</summary>
    protected void Tell(string name, params object[] payload)
    {
        var message = Blob.Of(payload);
        Client.SendPatiently(this, () => Client.SyncSend(this, name, message, false, null));
    }

    protected void Do_Generic_Callback(EditableSyncInfo sync, Blob reply) => NotifySyncInfoDone(sync);

    protected void Do_GenericChangeSet_Callback(EditableSyncInfo sync, Blob reply)
    {
        sync.result = Client.ApplyChanges(reply);
        NotifySyncInfoDone(sync);
    }

    /// <summary>For purchases and rewards, which may go beyond the account's caps.</summary>
    protected void Do_UncappedChangeSet_Callback(EditableSyncInfo sync, Blob reply)
    {
        sync.result = Client.ApplyChanges(reply, capResource: false);
        NotifySyncInfoDone(sync);
    }

    protected void Do_GenericChangeSet_UpdateResources_Callback(EditableSyncInfo sync, Blob reply)
    {
        var changes = Client.ApplyChanges(reply);
        NotifyResourcesChanged(changes);
        sync.result = changes;
        NotifySyncInfoDone(sync);
    }

    protected void Do_UpgradeCollectable_Callback(EditableSyncInfo sync, Blob reply)
    {
        var changes = Client.ApplyChanges(reply);
        NotifyResourcesChanged(changes);
        sync.result = changes.GetCollectableUpgraded(Client.Member);
        NotifySyncInfoDone(sync);
    }
}
