namespace Ostrevan.Client;

/// <summary>Asks somebody to be a friend.</summary>
public sealed class SendFriendInviteMenu : InviteMenu
{
    protected override MenuMessage<string> InviteMessage => MenuMessages.InviteFriendByName;

    [Template(AssetAddressConstants.Menu_SendFriendInvite)]
    static SceneObject Build() => Build(new SendFriendInviteMenu(), "[SEND_FRIEND_REQUEST]", "[FRIEND_INVITE_BY_CODE_DESC]");

    protected override void OnRequestDone(EditableSyncInfo sync)
    {
        if (!sync.GetError() && sync.Is(Requests.InviteFriendByCode)) CloseMenu();
    }
}
