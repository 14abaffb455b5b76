namespace Ostrevan.Client;

public sealed class EventSiegeRoomController : EventRoomController
{
    public override int RoomType => (int)Ostrevan.RoomType.EventSiege;
}
