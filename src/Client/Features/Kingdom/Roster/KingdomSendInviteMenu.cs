namespace Ostrevan.Client;

/// <summary>Asks somebody into the player's kingdom.</summary>
public sealed class KingdomSendInviteMenu : InviteMenu
{
    protected override MenuMessage<string> InviteMessage => MenuMessages.InviteToKingdomByCode;

    [Template(AssetAddressConstants.Menu_KingdomSendInvite)]
    static SceneObject Build() => Build(new KingdomSendInviteMenu(), "[SEND_KINGDOM_INVITE]", "[KINGDOM_INVITE_BY_CODE_DESC]");

    protected override void OnRequestDone(EditableSyncInfo sync)
    {
        if (!sync.GetError() && sync.Is(Requests.InviteToKingdom)) CloseMenu();
    }
}
