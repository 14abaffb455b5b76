namespace Ostrevan.Client;

/// <summary>Answers the menus of the home hub, and those of the rooms that are built like it.</summary>
public partial class AnchorRoomController : RoomController, IAnchorTabRoomController
{
    /// <summary>None before the room is entered.</summary>
    public ClientRoom_Anchor? AnchorRoom { get; private set; }

    public override int RoomType => (int)Ostrevan.RoomType.Anchor;
    public virtual AnchorTabType CurrentTab => AnchorTabType.ActiveHero;

    public override void EnterRoom(ReltorClientRoom clientRoom)
    {
        NetClientRoom = clientRoom;
        AnchorRoom = clientRoom as ClientRoom_Anchor;
    }

    public override TaskHandle PushBaseMenu() => MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Primary, "PF_Menu_AnchorBase");
}
