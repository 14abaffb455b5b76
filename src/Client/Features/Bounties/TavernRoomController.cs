namespace Ostrevan.Client;

/// <summary>Answers the menus of the citadel.</summary>
public sealed class TavernRoomController : AnchorRoomController
{
    /// <summary>None before the room is entered.</summary>
    public ClientRoom_Tavern? TavernRoom { get; private set; }

    public override int RoomType => (int)Ostrevan.RoomType.Tavern;
    public override AnchorTabType CurrentTab => AnchorTabType.Tavern;

    public override void EnterRoom(ReltorClientRoom clientRoom)
    {
        NetClientRoom = clientRoom;
        TavernRoom = ValidateRoomType<ClientRoom_Tavern>(explicitCheck: false);
    }

    static readonly ControllerEventTable events = new()
    {
        HubEvents,
        { MenuMessages.ShowBounties, Acts.Open(MenuSystem.LayerType.Primary, AssetAddressConstants.Menu_DailyBounties) },
    };

    private protected override ControllerEventTable? OwnEvents => events;
}
