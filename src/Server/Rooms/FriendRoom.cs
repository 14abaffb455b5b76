namespace Ostrevan.Server.Rooms;

/// <summary>The friend list. A server for one machine knows nobody to put on it.</summary>
public sealed class FriendRoom : GameRoom
{
    public FriendRoom(Session session) : base(session) => Accept(Requests.GetFriends, () => new FriendRoomInfo());

    public override RoomType RoomType => RoomType.Friend;

    public override Blob CreateRefreshData() => Blob.Of(new FriendRoomInfo());
}
