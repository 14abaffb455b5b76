namespace Ostrevan.Client;

/// <summary>Asks somebody into the player's kingdom.</summary>
public sealed class KingdomSendInviteMenu : InviteMenu
{
    [Template(AssetAddressConstants.Menu_KingdomSendInvite)]
    static SceneObject Build() => Build(new KingdomSendInviteMenu(), "[SEND_KINGDOM_INVITE]", "[KINGDOM_INVITE_BY_CODE_DESC]");

    protected override void Invite(string nameCode) =>
        Ask((ClientRoom room) => room.Do_SendKingdomInvite(nameCode), _ => CloseMenu(), WriteOn);
}
