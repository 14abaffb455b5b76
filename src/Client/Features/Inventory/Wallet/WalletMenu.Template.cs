namespace Ostrevan.Client;

public partial class WalletMenu
{
    const float Width = 1020, ListHeight = 760;

    [Template(AssetAddressConstants.Menu_Wallet)]
    static SceneObject Build()
    {
        var rows = Kit.List("", () => new WalletRow());
        var menu = new WalletMenu { Rows = rows, ContentPanel = rows.Object };
        var popup = Kit.Popup("[WALLET_HEADER]", menu, Width, rows.Object.Tall(ListHeight));
        var outside = Kit.Outside(menu);
        popup.Add(outside);
        outside.Transform.SiblingIndex = 1;
        return popup;
    }
}
