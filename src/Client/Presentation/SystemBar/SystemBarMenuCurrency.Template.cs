namespace Ostrevan.Client;

public sealed partial class SystemBarMenuCurrency
{
    const int Places = 4;
    const float CloseButtonRoom = 76;

    [Template(AssetAddressConstants.Menu_SystemBar_Currency)]
    static SceneObject Build()
    {
        var items = Enumerable.Range(0, Places).Select(_ => CurrencyItem.Create()).ToArray();
        var list = new CurrencyDisplayList { CurrencyItems = items };
        var menu = new SystemBarMenuCurrency { CurrencyList = list };
        var back = Kit.IconButton("SA_MenuIcons[back]", menu.SendBackButtonEvent, SystemBarLook.ButtonSize);
        menu.ShopButton = Kit.IconButton("SA_Resources[crown]", menu.OpenShop, SystemBarLook.ButtonSize);
        menu.WalletButton = Kit.IconButton("SA_MenuIcons[chest]", menu.OpenWallet, SystemBarLook.ButtonSize);
        menu.CloseButtonSpacing = Kit.Box("CloseButtonSpacing").Sized(CloseButtonRoom, SystemBarLook.ButtonSize);
        var row = SystemBarLook.Line(16, Anchor.MiddleRight, [.. items.Select(item => item.Object)]);
        row.Add(list);
        return SystemBarLook.Build(
            menu, back, row, SystemBarLook.Line(14, Anchor.MiddleRight, menu.ShopButton, menu.WalletButton, menu.CloseButtonSpacing),
            isShort: true);
    }
}
