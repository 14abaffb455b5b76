namespace Ostrevan.Client;

/// <summary>A room of the server that the player is in: what every room can ask and is told.</summary>
public abstract partial class ClientRoom : ReltorClientRoom
{
    protected ClientRoom(Client client, long roomId) : base(client, roomId)
    {
        SyncAcceptRegister(Requests.TasksDone.Name, Accept_UpdateTask);
        Accept(Requests.AccountChanged);
        SyncAcceptRegister(Requests.PartyStanding.Name, (_, message) =>
        {
            (Client.PartyLeader, Client.PartyInvitePending) = message.UnpackObject<(bool, bool)>();
            Client.PartyInviteNews++;
        });
        SyncAcceptRegister(Requests.BattleGivenUp.Name, (_, _) => Client.IsBattleGivenUp = true);
        SyncAcceptRegister(Requests.UnseenGains.Name, (_, message) => Client.UnseenGains = message.UnpackObject<List<ResourceChange>>());
        SyncAcceptRegister(Requests.BattleStops.Name, (_, message) => Client.BattleStops = message.UnpackObject<(int[], bool)>());
    }

    /// <summary>A request has succeeded and its reply is applied. Failed requests are not told here.</summary>
    public static event Action<EditableSyncInfo>? OnSyncInfoDone;

    /// <summary>The player has read why a request was refused, whoever made it.</summary>
    public static event Action<SyncInfo>? OnRefusalRead;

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

    public SyncInfo<ValueTuple> Do_ChangeRoom(RoomType roomType, string context = "") => Request(Requests.ChangeRoom, (roomType, context));

    public SyncInfo<ValueTuple> Do_JoinSecondaryRoom(RoomType roomType, string context = "") =>
        Request(Requests.JoinSecondaryRoom, (roomType, context));

    public SyncInfo<ValueTuple> Do_LeaveSecondaryRoom() => Request(Requests.LeaveSecondaryRoom, default(ValueTuple));

    public SyncInfo<long> Do_GetServerTime() => Request(Requests.GetServerTime, serverTime =>
    {
        Client.Member!.SetClientClockOffset(serverTime);
        return serverTime;
    });

    protected internal static void NotifySyncInfoDone(EditableSyncInfo sync) => Inform(OnSyncInfoDone, listener => listener(sync));

    internal static void NotifyRefusalRead(SyncInfo sync) => Inform(OnRefusalRead, listener => listener(sync));

    /// <summary>The system bar counts at once what is spent, whoever asked for it. Gains may still have to fly there.</summary>
    internal static void CountSpending(List<ResourceChange> changes)
    {
        var costs = changes.FindAll(change => change.As<ChangeIntRemove>() != null);
        if (costs.Count > 0) NotifyResourcesChanged(costs);
    }

    static void NotifyResourcesChanged(List<ResourceChange> changes) =>
        Inform(OnResourcesChanged, listener => listener(changes));

    protected static void NotifyPlayer(NotificationRequest request) => Inform(OnNotificationRequest, listener => listener(request));

    /// <summary>Whoever fails to follow does not make the request fail, which is done already. A menu that has gone still stands in the
    /// list until the end of the frame.</summary>
    static void Inform<T>(T? listeners, Action<T> tell) where T : Delegate
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            if (listener.Target is EngineObject { IsDestroyed: true }) continue;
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

    /// <param name="take">Makes the result of the answer.</param>
    protected SyncInfo<TResult> Request<TPayload, TAnswer, TResult>(
        Request<TPayload, TAnswer> request, TPayload payload, Func<TAnswer, TResult> take) =>
        Client.SyncSend(this, request, payload, take, NotifySyncInfoDone);

    /// <inheritdoc cref="Request{TPayload, TAnswer, TResult}"/>
    protected SyncInfo<TResult> Request<TAnswer, TResult>(Request<ValueTuple, TAnswer> request, Func<TAnswer, TResult> take) =>
        Request(request, default, take);

    /// <summary>The answer is the result.</summary>
    protected SyncInfo<TAnswer> Request<TPayload, TAnswer>(Request<TPayload, TAnswer> request, TPayload payload) =>
        Request(request, payload, answer => answer);

    /// <summary>For an answer that only changes the account: the result is what has changed.</summary>
    protected SyncInfo<List<ResourceChange>> Change<TPayload>(Request<TPayload, ChangeSet> request, TPayload payload) =>
        Request(request, payload, Apply);

    /// <inheritdoc cref="Change{TPayload}"/>
    protected SyncInfo<List<ResourceChange>> Change(Request<ValueTuple, ChangeSet> request) => Request(request, Apply);

    /// <summary>The result is the record, or nothing when the answer is empty.</summary>
    protected SyncInfo<TAnswer?> Get<TPayload, TAnswer>(
        Request<TPayload, Optional<TAnswer>> request, TPayload payload) where TAnswer : class =>
        Request(request, payload, answer => answer.Value);

    /// <summary>Sends what nobody waits for, as soon as it can be sent.</summary>
    protected void Tell<TPayload>(Request<TPayload, ValueTuple> request, TPayload payload) =>
        Client.SendPatiently(this, () => Client.SyncSend(this, request.Name, Blob.Of(payload!), canRoomChange: false, null));

    // What becomes of the changes in an answer.

    protected List<ResourceChange> Apply(ChangeSet changes)
    {
        Client.Apply(changes);
        return changes.Changes;
    }

    /// <summary>For gains that don't fly to the system bar: it counts them at once, as it does whatever is spent.</summary>
    protected List<ResourceChange> ApplyAndCount(ChangeSet changes)
    {
        Client.Apply(changes);
        NotifyResourcesChanged(changes.Changes);
        return changes.Changes;
    }

    /// <summary>What was found, and what follows from it.</summary>
    protected (List<ResourceChange> Found, List<ResourceChange> Following) ApplyBoth((ChangeSet Found, ChangeSet Following) answer) =>
        (Apply(answer.Found), Apply(answer.Following));
}
