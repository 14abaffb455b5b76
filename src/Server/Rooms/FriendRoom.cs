namespace Ostrevan.Server.Rooms;

/// <summary>The friend list, which comes anew with every answer.</summary>
public sealed class FriendRoom : GameRoom
{
    public FriendRoom(Session session) : base(session)
    {
        Accept(Requests.GetFriends, () => Friends.Describe());
        Accept(Requests.InviteFriendByCode, InviteByCode);
        Accept(Requests.AcceptFriend, member => Do(Friends.Accept, member));
        Accept(Requests.RemoveFriend, member => Do(Friends.Remove, member));
        Accept(Requests.ToggleFavouriteFriend, member => Do(Friends.ToggleFavourite, member));
        // Nobody here has come from another platform.
        Accept(Requests.FindPlatformFriends, _ => []);
    }

    public override RoomType RoomType => RoomType.Friend;

    public override Blob CreateRefreshData() => Blob.Of(Friends.Describe());

    (FriendRoomInfo, long) InviteByCode(string code)
    {
        var invited = Friends.Invite(code);
        return (Friends.Describe(), invited);
    }

    FriendRoomInfo Do(Action<long> act, long member)
    {
        act(member);
        return Friends.Describe();
    }
}
