namespace Ostrevan.Client;

public partial class WalletMenu
{
    const float Width = 1020, ListHeight = 760;

    [Template(AssetAddressConstants.Menu_Wallet)]
    static SceneObject Build()
    {
        var rows = Kit.List("", () => new WalletRow());
        return Kit.Popup("[WALLET_HEADER]", new WalletMenu { Rows = rows, ContentPanel = rows.Object }, Width,
            rows.Object.Tall(ListHeight));
    }
}
