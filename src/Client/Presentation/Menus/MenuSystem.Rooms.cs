namespace Ostrevan.Client;

// Each menu may ask for a room of the server; the client moves there before the menu shows.
public partial class MenuSystem
{
    /// <summary>The home hub begins the new day itself.</summary>
    const int AnchorRoom = 2;

    /// <param name="onRoomControllerLoaded">Gets none when the room was refused.</param>
    public TaskHandle RequestRoomChange(SyncInfo? syncInfo, int roomType, Action<RoomController?> onRoomControllerLoaded)
    {
        if (OnRequestRoomChange != null) return OnRequestRoomChange(syncInfo, roomType, onRoomControllerLoaded);
        onRoomControllerLoaded(null);
        return default;
    }

    /// <summary>Whether the client is where the menu needs it. Menus that ask for no room are at home everywhere.</summary>
    IEnumerator<Wait> EnterRoomAsync(VyrnMenu menu, RoomStep step)
    {
        var roomType = menu.GetMenuRoomRequest();
        var current = GetCurrentRoomController();
        step.IsThere = roomType == -1 || current?.RoomType == roomType;
        if (step.IsThere || current is { CanLeaveRoom: false }) yield break;
        if (current is { ShouldDayReset: true } && roomType != AnchorRoom)
        {
            StructureController.BeginDailyReset(returnToAnchor: true);
            yield break;
        }
        var hasAnswered = false;
        RequestRoomChange(null, roomType, _ => hasAnswered = true);
        while (!hasAnswered) yield return Wait.NextFrame;
        step.IsThere = GetCurrentRoomController()?.RoomType == roomType;
    }

    sealed class RoomStep
    {
        public bool IsThere { get; set; }
    }
}
