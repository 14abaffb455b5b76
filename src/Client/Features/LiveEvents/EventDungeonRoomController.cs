namespace Ostrevan.Client;

public sealed class EventDungeonRoomController : EventRoomController
{
    public override int RoomType => (int)Ostrevan.RoomType.EventDungeon;
}
