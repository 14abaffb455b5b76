namespace Ostrevan.Client;

// The way to other rooms. The client's shell moves; a controller only asks.
public abstract partial class RoomController
{
    internal const string StoryMapMenu = "PF_Menu_StoryMap";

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

    public TaskHandle LeaveSecondaryRoom(Action? onRoomLeft)
    {
        if (NetClient?.PrimaryRoom is { } primary && primary.RoomId != NetClientRoom!.RoomId)
            return OnRequestLeaveSecondaryRoomEvent(NetClientRoom.RoomType, onRoomLeft);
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
        if (hasNoRoom)
            yield return Wait.For(
                MessageDialog.ShowMessage("[ROOM_CONNECTION_ERROR]", "[ROOM_CONNECTION_ERROR_DESCRIPTION]", "[OKAY]"));

        IEnumerator<Wait> EnterNextRoomAsync()
        {
            yield return Wait.For(AwaitAnswer(NetClient!, syncInfo));
            if (syncInfo.GetError()) yield break;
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
            while (!isLoaded) yield return Wait.NextFrame;
            hasNoRoom = next == null;
            if (next != null) yield return Wait.For(next.PushBaseMenu());
        }
    }

    /// <summary>Takes at least long enough to read what the loading screen tells.</summary>
    public IEnumerator<Wait> PushStoryMapAsync()
    {
        var map = MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Primary, StoryMapMenu);
        yield return Wait.Seconds(2);
        yield return Wait.For(map);
    }
}
