namespace Ostrevan.Client;

/// <summary>The client's side of a room that the server has put it into: it answers what menus send.</summary>
public abstract partial class RoomController : VyrnBehaviour
{
    public Camera? UiCamera { get; set; }
    public ReltorClientRoom? NetClientRoom { get; protected set; }

    /// <summary>What this controller was made from; none for one that was made without a template.</summary>
    public Template? MenuControllerPrefab { get; private set; }

    public abstract int RoomType { get; }
    public Client? NetClient => NetClientRoom?.Client as Client;
    public virtual Member? NetMember => NetClient?.Member;
    public virtual bool CanLeaveRoom => true;

    /// <summary>Whether a new day has begun since the account was last reset.</summary>
    public bool ShouldDayReset =>
        NetMember is { Heroes.Count: > 0 } member
        && GameVariables.GetLastDailyReset(member.GetDate()) != member.LastResetDate;

    public void SetPrefabAsset(Template? template) => MenuControllerPrefab = template;

    public abstract void EnterRoom(ReltorClientRoom clientRoom);
    public abstract TaskHandle PushBaseMenu();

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
}
