namespace Ostrevan.Client;

public abstract partial class RoomController
{
    /// <summary>Answers a menu. Rooms answer their own messages first and leave the rest to this.</summary>
    public virtual void OnControllerEvent(VyrnMenu? menu, string message, object? data) =>
        Debug.LogWarning("Unknown message : " + message);
}
