namespace Ostrevan.Client;

/// <summary>Asks somebody to be a friend.</summary>
public sealed class SendFriendInviteMenu : InviteMenu
{
    [Template(AssetAddressConstants.Menu_SendFriendInvite)]
    static SceneObject Build() => Build(new SendFriendInviteMenu(), "[SEND_FRIEND_REQUEST]", "[FRIEND_INVITE_BY_CODE_DESC]");

    protected override void Invite(string nameCode) =>
        Ask((ClientRoom_Friend room) => room.Do_FriendInviteByNameCode(nameCode), _ => CloseMenu(), WriteOn);
}
