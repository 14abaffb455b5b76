namespace Ostrevan.Client;

/// <summary>Serves a room that the player has joined beside the primary one. It has no first menu.</summary>
public abstract class SecondaryRoomController : RoomController
{
    public override TaskHandle PushBaseMenu() => throw new NotImplementedException();

    /// <summary>The primary room's controller answers what this one does not.</summary>
    public override void OnControllerEvent(VyrnMenu? menu, string message, object? data)
    {
    }
}
