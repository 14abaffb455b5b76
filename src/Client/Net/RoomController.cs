namespace Ostrevan.Client;

/// <summary>The client's side of the room that the server has put it into: it answers what menus send.</summary>
public abstract class RoomController : VyrnBehaviour
{
    public ReltorClientRoom? NetClientRoom { get; protected set; }
    public abstract int RoomType { get; }
    public Client? NetClient => NetClientRoom?.Client as Client;
    public virtual Member? NetMember => NetClient?.Member;
    public virtual bool CanLeaveRoom => true;

    /// <summary>Whether a new day has begun since the account was last reset.</summary>
    public bool ShouldDayReset =>
        NetMember is { Heroes.Count: > 0 } member
        && GameVariables.GetLastDailyReset(member.GetDate()) != member.LastResetDate;

    public abstract void EnterRoom(ReltorClientRoom clientRoom);
    public abstract TaskHandle PushBaseMenu();

    public virtual void ExitRoom(int newRoomType)
    {
    }

    public virtual void OnControllerEvent(VyrnMenu? menu, string message, object? data) =>
        Debug.LogWarning("Unknown message : " + message);
}
