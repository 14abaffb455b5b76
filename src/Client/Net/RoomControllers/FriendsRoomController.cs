namespace Ostrevan.Client;

/// <summary>Answers for the player's friends, beside every other room.</summary>
public sealed class FriendsRoomController : SecondaryRoomController
{
    public override int RoomType => (int)Ostrevan.RoomType.Friend;
}
