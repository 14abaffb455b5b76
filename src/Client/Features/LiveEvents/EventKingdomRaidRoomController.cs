namespace Ostrevan.Client;

public sealed class EventKingdomRaidRoomController : EventRoomController
{
    public override int RoomType => (int)Ostrevan.RoomType.EventKingdomRaid;
}
