namespace Ostrevan.Client;

/// <summary>The client's side of a room that the server has put it into: it answers what menus send.</summary>
public abstract class RoomController : VyrnBehaviour
{
    public Camera? UiCamera { get; set; }
    public ReltorClientRoom? NetClientRoom { get; protected set; }

    /// <summary>What this controller was made from; none for one that was made without a template.</summary>
    public Template? MenuControllerPrefab { get; private set; }

    public abstract int RoomType { get; }
    public Client? NetClient => NetClientRoom?.Client as Client;
    public virtual Member? NetMember => NetClient?.Member;
    public virtual bool CanLeaveRoom => true;

    /// <summary>Whether the player can be at home there.</summary>
    public virtual bool IsHome => false;

    /// <summary>Those that the room has told of.</summary>
    public virtual IReadOnlyList<LiveEventData> LiveEvents => [];

    /// <summary>Whether a new day has begun since the account was last reset.</summary>
    public bool ShouldDayReset => NetMember is { Heroes.Count: > 0 } member && Arrival.Of(member).IsNewDay;

    public void SetPrefabAsset(Template? template) => MenuControllerPrefab = template;

    public virtual void EnterRoom(ReltorClientRoom clientRoom)
    {
        Debug.Assert(clientRoom.RoomType == RoomType, "The room is of another type.");
        NetClientRoom = clientRoom;
    }

    /// <summary>The menu that a player sees who comes straight into the room: the hub, where nothing else is said.</summary>
    public virtual TaskHandle PushBaseMenu() =>
        MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Primary, AssetAddressConstants.Menu_AnchorBase);

    public virtual void ExitRoom(int newRoomType)
    {
    }

    /// <param name="explicitCheck">Whether a room that is missing or of another class is an error.</param>
    protected T? ValidateRoomType<T>(bool explicitCheck) where T : ReltorClientRoom
    {
        Debug.Assert(NetClientRoom == null || NetClientRoom.RoomType == RoomType, "The room is of another type.");
        if (!explicitCheck) return NetClientRoom as T;
        return (T)(NetClientRoom ?? throw new InvalidOperationException($"{GetType().Name} has no room."));
    }

    /// <summary>What menus can ask for everywhere.</summary>
    internal static ControllerEventTable Events { get; set; } = null!;

    /// <summary>What only this kind of room answers, or answers in its own way.</summary>
    private protected virtual ControllerEventTable? OwnEvents => null;

    /// <summary>Answers a menu.</summary>
    /// <exception cref="ArgumentException">The message does not go with data of this type.</exception>
    public virtual void OnControllerEvent(VyrnMenu? menu, string message, object? data)
    {
        var call = new ControllerEvent(this, menu, message, data);
        if (OwnEvents?.TryAnswer(call) == true || Events.TryAnswer(call)) return;
        // Whoever presses once more than there is to hurry wants nothing of the room.
        if (message != VyrnMenu.ControllerEvent_Okay) Debug.LogWarning("Unknown message : " + message);
    }

    // A request from its start to its end. The player can do nothing else meanwhile.

    /// <summary>Raised once for each <see cref="OnInactiveMenu"/>, also when this controller has gone by then.</summary>
    public event Action? OnActiveMenu;
    public event Action? OnInactiveMenu;

    /// <summary>The player waits for the server until <see cref="OnSyncInfoFinished"/>.</summary>
    public event Action? OnSyncInfoStarted;
    public event Action? OnSyncInfoFinished;

    /// <summary>What belongs to this controller but may outlive it ends with the client that it is part of. It is still known when this
    /// controller has gone, for what could not be sent before.</summary>
    SceneObject? Shell => field ??= Transform.Parent?.Object;

    /// <summary>For others who have the player wait.</summary>
    public void OnSyncInfoStartedEvent() => OnSyncInfoStarted?.Invoke();

    /// <inheritdoc cref="OnSyncInfoStartedEvent"/>
    public void OnSyncInfoFinishedEvent() => OnSyncInfoFinished?.Invoke();

    /// <summary>Sends a request, and calls back when the server has answered, whatever becomes of the connection and of this controller.
    /// The player waits meanwhile, and reads why a request was refused.</summary>
    public void Ask<TRoom, TResult>(Func<TRoom, SyncInfo<TResult>?> request, Action<TResult> onAnswered, Action onRefused)
        where TRoom : class =>
        Send(request, sent => onAnswered(((SyncInfo<TResult>)sent).Result), onRefused);

    /// <summary>As above, for a message: nobody needs the answer.</summary>
    internal void Ask<TRoom>(Func<TRoom, SyncInfo?> request) where TRoom : class => Send(request);

    /// <summary>While a request under way may move the player, it waits, and goes out from where they are then.</summary>
    void Send<TRoom>(Func<TRoom, SyncInfo?> request, Action<SyncInfo>? onAnswered = null, Action? onRefused = null) where TRoom : class
    {
        if (NetClient is { RoomChangePossiblyPending: true } client)
            Engine.Tasks.Start(BlockInputWhile(SendLaterAsync(client)), under: Shell);
        else if (FindRoom<TRoom>() is { } room && request(room) is { } sent) OnDoSyncInfo(sent, () => onAnswered?.Invoke(sent), onRefused);
        else onRefused?.Invoke();

        IEnumerator<Wait> SendLaterAsync(Client client)
        {
            yield return Wait.While(() => client.RoomChangePossiblyPending);
            if (client.FindRoom<TRoom>() != null) Send(request, onAnswered, onRefused);
            else onRefused?.Invoke();
        }
    }

    TRoom? FindRoom<TRoom>() where TRoom : class => NetClient?.FindRoom<TRoom>() ?? NetClientRoom as TRoom;

    /// <summary>To those who want to fight alone, and still sit in a party.</summary>
    internal static void ExplainParty() => MessageDialog.ShowError(
        "[ERROR_START_BATTLE_IN_PARTY]", "[LEAVE_PARTY_HEADER]", "[OKAY]", "[TAKE_ME_THERE_HEADER]", resultsDelegate: answer =>
        {
            if (answer == MessageDialog.Result.Accept) GameServices.Links.FollowDeepLink(DeepLinkConstants.Party);
        });

    /// <summary>For a request that leads into another room of the same kind.</summary>
    internal void OnDoRoomReload(SyncInfo request) => OnDoSyncInfo(request, ReloadCurrentRoom, ReloadCurrentRoom);

    void OnDoSyncInfo(SyncInfo request, Action? onAnswered = null, Action? onRefused = null)
    {
        Engine.Tasks.Start(BlockInputWhile(FollowAsync()), under: Shell);

        IEnumerator<Wait> FollowAsync()
        {
            yield return Wait.For(NetUtilities.AwaitSyncComplete(NetClient, request, action: null, ignoreError: false));
            (request.GetError() ? onRefused : onAnswered)?.Invoke();
        }
    }

    /// <summary>Enters the room that the server has replaced this one by.</summary>
    protected internal void ReloadCurrentRoom()
    {
        if (NetClient?.PrimaryRoom is not { } room || room.RoomId == NetClientRoom!.RoomId) return;
        if (room.RoomType != NetClientRoom.RoomType)
            throw new InvalidOperationException("Should we be handling this room change here?!");
        EnterRoom(room);
    }

    /// <summary>Input comes back however the work ends.</summary>
    IEnumerator<Wait> BlockInputWhile(IEnumerator<Wait> work)
    {
        OnInactiveMenu?.Invoke();
        OnSyncInfoStarted?.Invoke();
        yield return Wait.For(Engine.Tasks.Start(work, under: Shell));
        OnActiveMenu?.Invoke();
        OnSyncInfoFinished?.Invoke();
    }

    // The way to other rooms. The client's shell moves; a controller only asks.

    internal const string StoryMapMenu = AssetAddressConstants.Menu_StoryMap;

    /// <summary>Gets the request that moves the client, or none when it is there already, and calls back with the new room's
    /// controller.</summary>
    public Func<SyncInfo?, int, Action<RoomController?>, TaskHandle>? OnRequestRoomChange { get; set; }

    /// <inheritdoc cref="OnRequestRoomChange"/>
    public Func<SyncInfo?, int, Action<RoomController?>, TaskHandle>? OnRequestJoinSecondaryRoom { get; set; }

    public Func<SyncInfo?, int, Action?, TaskHandle>? OnRequestLeaveSecondaryRoom { get; set; }

    public TaskHandle OnRequestRoomChangeEvent(int roomType, Action<RoomController?> onRoomControllerLoaded) =>
        OnRequestRoomChangeEvent((NetClientRoom as ClientRoom)?.Do_ChangeRoom((RoomType)roomType), roomType, onRoomControllerLoaded);

    public TaskHandle OnRequestRoomChangeEvent(SyncInfo? syncInfo, int roomType, Action<RoomController?> onRoomControllerLoaded) =>
        OnRequestRoomChange?.Invoke(syncInfo, roomType, onRoomControllerLoaded) ?? default;

    public TaskHandle OnRequestJoinSecondaryRoomEvent(int roomType, Action<RoomController?> onRoomControllerLoaded) =>
        OnRequestJoinSecondaryRoomEvent(
            (NetClientRoom as ClientRoom)?.Do_JoinSecondaryRoom((RoomType)roomType), roomType, onRoomControllerLoaded);

    public TaskHandle OnRequestJoinSecondaryRoomEvent(
        SyncInfo? syncInfo, int roomType, Action<RoomController?> onRoomControllerLoaded) =>
        OnRequestJoinSecondaryRoom?.Invoke(syncInfo, roomType, onRoomControllerLoaded) ?? default;

    public TaskHandle OnRequestLeaveSecondaryRoomEvent(int roomType, Action? onRoomLeft) =>
        OnRequestLeaveSecondaryRoomEvent((NetClientRoom as ClientRoom)?.Do_LeaveSecondaryRoom(), roomType, onRoomLeft);

    public TaskHandle OnRequestLeaveSecondaryRoomEvent(SyncInfo? syncInfo, int roomType, Action? onRoomLeft) =>
        OnRequestLeaveSecondaryRoom?.Invoke(syncInfo, roomType, onRoomLeft) ?? default;

    TaskHandle leaving;

    /// <summary>Menus that share the room may go at once, and each of them asks.</summary>
    public TaskHandle LeaveSecondaryRoom(Action? onRoomLeft)
    {
        if (leaving.IsRunning) return leaving;
        if (NetClient?.PrimaryRoom is { } primary && primary.RoomId != NetClientRoom!.RoomId)
            return leaving = OnRequestLeaveSecondaryRoomEvent(NetClientRoom.RoomType, onRoomLeft);
        MessageDialog.ShowError("Cannot leave the primary room through secondary room leave!", "[ERROR]", "[OKAY]");
        return default;
    }

    /// <param name="syncInfo">The request that moves the client.</param>
    public TaskHandle OnRequestRoomChangeEventAndLoadBaseMenu(SyncInfo syncInfo, int roomType) =>
        Engine.Tasks.Start(OnRequestRoomChangeEventAndLoadBaseMenuAsync(syncInfo, roomType), under: Shell);

    /// <summary>Moves to another room and shows its first menu. The task outlives this controller, which the new room's
    /// replaces.</summary>
    /// <inheritdoc cref="OnRequestRoomChangeEventAndLoadBaseMenu"/>
    public IEnumerator<Wait> OnRequestRoomChangeEventAndLoadBaseMenuAsync(
        SyncInfo syncInfo, int roomType, Action<RoomController?>? onRoomControllerLoaded = null, Action? onSyncInfoSuccess = null)
    {
        var hasNoRoom = false;
        yield return Wait.NextFrame;
        yield return Wait.For(BlockInputWhile(EnterNextRoomAsync()));
        if (hasNoRoom) MessageDialog.ShowMessage("[ROOM_CONNECTION_ERROR]", "[ROOM_CONNECTION_ERROR_DESCRIPTION]", "[OKAY]");

        IEnumerator<Wait> EnterNextRoomAsync()
        {
            yield return Wait.For(NetUtilities.AwaitSyncComplete(NetClient, syncInfo, action: null, ignoreError: true));
            if (syncInfo.GetError())
            {
                // Nobody waits for the reader, or a loading screen would lie behind the message.
                NetUtilities.BeginAwaitSyncComplete(NetClient, syncInfo);
                yield break;
            }
            onSyncInfoSuccess?.Invoke();
            RoomController? next = null;
            var isLoaded = false;
            var change = OnRequestRoomChangeEvent(syncInfo, roomType, room =>
            {
                next = room;
                onRoomControllerLoaded?.Invoke(room);
                isLoaded = true;
            });
            if (!change.IsValid) yield break;
            yield return Wait.Until(() => isLoaded);
            // Whoever comes back from a lost connection may have opened it meanwhile.
            hasNoRoom = next == null && StructureController.Inst?.CurrentRoomController?.RoomType != roomType;
            if (next != null) yield return Wait.For(next.PushBaseMenu());
        }
    }

    /// <summary>Takes at least long enough to read what the loading screen tells. Where nobody hears how a talk ends, the way leads home
    /// first.</summary>
    public IEnumerator<Wait> PushStoryMapAsync()
    {
        var map = FindRoom<IStoryRoom>() != null ? MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Primary, StoryMapMenu)
            : Engine.Tasks.Start(StructureController.LeaveGameAsync(StoryMapMenu));
        yield return Wait.Seconds(2);
        yield return Wait.For(map);
    }
}
