namespace Ostrevan.Client;

// Each menu may ask for a room of the server; the client moves there before the menu shows.
public partial class MenuSystem
{
    /// <summary>Asks the server for the room, unless the client is in one of that type already.</summary>
    /// <param name="context">What the room is wanted for.</param>
    /// <param name="onRoomControllerLoaded">Gets none when the room was refused.</param>
    public TaskHandle RequestRoomChange(
        int roomType, Action<RoomController?> onRoomControllerLoaded, string context = "", bool canEnterSameRoom = false)
    {
        var room = GetCurrentRoomController()?.NetClientRoom as ClientRoom;
        var isWanted = room != null && (canEnterSameRoom || room.Client.PrimaryRoom?.RoomType != roomType);
        return RequestRoomChange(isWanted ? room!.Do_ChangeRoom((RoomType)roomType, context) : null, roomType, onRoomControllerLoaded);
    }

    /// <inheritdoc cref="RequestRoomChange(int, Action{RoomController?}, string, bool)"/>
    /// <param name="syncInfo">The request that moves the client; none when it is there.</param>
    public TaskHandle RequestRoomChange(SyncInfo? syncInfo, int roomType, Action<RoomController?> onRoomControllerLoaded)
    {
        if (OnRequestRoomChange != null) return OnRequestRoomChange(syncInfo, roomType, onRoomControllerLoaded);
        onRoomControllerLoaded(null);
        return default;
    }

    /// <summary>For a page that needs a room of its own, and hears whether the client is there.</summary>
    public TaskHandle BeginEnterRoom(int roomType, Action<bool> onDone)
    {
        var step = new RoomStep();
        return Engine.Tasks.Start(EnterRoomAsync(roomType, "", step).Then(() => onDone(step.IsThere)), under: Object);
    }

    /// <summary>Whether the client is where a menu needs it. Menus that ask for no room are at home everywhere.</summary>
    IEnumerator<Wait> EnterRoomAsync(int roomType, string context, RoomStep step)
    {
        var current = GetCurrentRoomController();
        step.IsThere = roomType == -1 || current?.RoomType == roomType;
        if (step.IsThere || current is { CanLeaveRoom: false }) yield break;

        if (current is { ShouldDayReset: true })
        {
            if (roomType != (int)RoomType.Anchor)
            {
                step.IsLedElsewhere = true;
                StructureController.LeadIntoNewDay();
                yield break;
            }
            // The home hub begins the new day itself.
            StructureController.TellOfNewDay(current.NetMember);
        }
        // What was asked before may move the player, as to the hub when the day has begun anew in this moment.
        yield return Wait.While(() => current?.NetClient?.RoomChangePossiblyPending == true);
        step.IsLedElsewhere = current?.NetClient is { } client && client.PrimaryRoom != current.NetClientRoom;
        if (step.IsLedElsewhere) yield break;
        var hasAnswered = false;
        RequestRoomChange(roomType, _ =>
        {
            hasAnswered = true;
            if (Layer == LayerType.Primary) Get(LayerType.Popup)?.LeaveBehind();
        }, context);
        yield return Wait.Until(() => hasAnswered);
        step.IsThere = GetCurrentRoomController()?.RoomType == roomType;
    }

    /// <summary>What lies over a screen goes with its room. Closed later, it would lead the player back there.</summary>
    void LeaveBehind()
    {
        if (CurrentMenus.Exists(IsAtHomeElsewhere)) BeginPopAllMenus();
    }

    /// <summary>The player may leave a room while something lies over one of its popups. What has not led them away leads nobody back.
    /// </summary>
    void LeaveBehindBelow(VyrnMenu popup)
    {
        if (Layer == LayerType.Popup && popup.GetMenuRoomRequest() == -1) Skip(CurrentMenus.FindAll(IsAtHomeElsewhere));
    }

    bool IsAtHomeElsewhere(VyrnMenu menu) =>
        menu.GetMenuRoomRequest() is not -1 and var room && GetCurrentRoomController()?.RoomType != room;

    sealed class RoomStep
    {
        public bool IsThere { get; set; }
        /// <summary>By something that has begun before, and shows its own screen.</summary>
        public bool IsLedElsewhere { get; set; }
    }
}
