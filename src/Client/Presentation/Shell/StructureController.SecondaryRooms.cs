namespace Ostrevan.Client;

// Rooms that the client is in beside the primary one. Only friends have a controller of their own.
public sealed partial class StructureController
{
    public Dictionary<RoomType, RoomController> SecondaryRoomControllers { get; } = [];

    public RoomController? GetSecondaryRoomController(int roomType) => SecondaryRoomControllers.GetValueOrDefault((RoomType)roomType);

    public void SecondaryRoomSendOnControllerEvent(VyrnMenu? menu, string message, object? data)
    {
        foreach (var controller in SecondaryRoomControllers.Values.ToArray()) controller.OnControllerEvent(menu, message, data);
    }

    /// <summary>Calls back only for rooms that have a controller.</summary>
    public void LoadSecondaryClientRoomController(int roomType, Action<RoomController?>? onRoomControllerLoaded = null)
    {
        if (GetSecondaryRoomController(roomType) is { } known)
        {
            known.EnterRoom(GetSecondaryRoom(roomType)!);
            onRoomControllerLoaded?.Invoke(known);
        }
        else if (roomType == (int)RoomType.Friend)
            EnterSecondaryRoomController(RoomType.Friend, Create(CreateController(RoomType.Friend)!), onRoomControllerLoaded);
    }

    public void LeaveSecondaryRoom(int roomType)
    {
        if (!SecondaryRoomControllers.Remove((RoomType)roomType, out var controller)) return;
        Leave(controller, roomType);
    }

    public TaskHandle OnRequestJoinSecondaryRoom(SyncInfo? syncInfo, int roomType, Action<RoomController?>? onRoomControllerLoaded)
    {
        if (syncInfo != null)
            return Engine.Tasks.Start(
                FollowRoomChangeAsync(
                    syncInfo, roomType, onRoomControllerLoaded, onLoaded => LoadSecondaryClientRoomController(roomType, onLoaded)),
                under: Object);
        if (GetSecondaryRoom(roomType) != null) LoadSecondaryClientRoomController(roomType, onRoomControllerLoaded);
        return default;
    }

    public TaskHandle OnRequestLeaveSecondaryRoom(SyncInfo? syncInfo, int roomType, Action? onRoomLeft)
    {
        if (syncInfo != null) return NetUtilities.BeginAwaitSyncComplete(NetClient, syncInfo, () => LeaveSecondaryRoom(roomType));
        LeaveSecondaryRoom(roomType);
        return default;
    }

    void EnterSecondaryRoomController(RoomType roomType, RoomController controller, Action<RoomController?>? onRoomControllerEntered)
    {
        Bind(controller);
        controller.OnRequestLeaveSecondaryRoom = OnRequestLeaveSecondaryRoom;
        controller.SetPrefabAsset(null);
        if (!SecondaryRoomControllers.TryAdd(roomType, controller))
            throw new InvalidOperationException($"Secondary room controller for {roomType} already exists");
        controller.EnterRoom(GetSecondaryRoom((int)roomType)!);
        onRoomControllerEntered?.Invoke(controller);
        OnEnteredRoom?.Invoke(controller);
    }

    ReltorClientRoom? GetSecondaryRoom(int roomType) => NetClient?.GetSecondaryRoomOfType<ReltorClientRoom>(roomType);
}
