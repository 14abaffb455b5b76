namespace Ostrevan.Client;

// Which class stands for which room of the server.
public sealed partial class Client
{
    public override ReltorClientRoom CreateRoom(long roomId, int roomType, Blob? joinData, Blob? refreshData) =>
        (RoomType)roomType switch
        {
            RoomType.Chat => new ClientRoom_Chat(this, roomId, joinData, refreshData),
            RoomType.Login => new ClientRoom_Login(this, roomId, joinData, refreshData),
            RoomType.Anchor => new ClientRoom_Anchor(this, roomId, joinData, refreshData),
            RoomType.Hero => new ClientRoom_Hero(this, roomId, joinData, refreshData),
            RoomType.Prologue => new ClientRoom_Prologue(this, roomId, refreshData!),
            RoomType.Friend => new ClientRoom_Friend(this, roomId, joinData, refreshData),
            _ => base.CreateRoom(roomId, roomType, joinData, refreshData),
        };
}
