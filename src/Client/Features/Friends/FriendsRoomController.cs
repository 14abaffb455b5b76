namespace Ostrevan.Client;

/// <summary>Answers for the player's friends, beside every other room.</summary>
public sealed class FriendsRoomController : SecondaryRoomController
{
    public event Action? OnRoomEntered;

    /// <summary>None before the room is entered.</summary>
    public ClientRoom_Friend? FriendsRoom => NetClientRoom as ClientRoom_Friend;
    public override int RoomType => (int)Ostrevan.RoomType.Friend;

    public override void EnterRoom(ReltorClientRoom clientRoom)
    {
        base.EnterRoom(clientRoom);
        OnRoomEntered?.Invoke();
        MenuEnvironmentController.EndCameraTransition();
    }

    public override void OnControllerEvent(VyrnMenu? menu, string message, object? data)
    {
        if (FriendsRoom is not { } room) return;
        if (message == MenuMessages.Notified.Name && room.Dirty) room.Client.SendPatiently(room, () => room.Do_Refresh());
        else if (message == MenuMessages.InviteFriendByName.Name && data is string nameCode)
            Ask((ClientRoom_Friend friends) => friends.Do_FriendInviteByNameCode(nameCode));
    }
}
