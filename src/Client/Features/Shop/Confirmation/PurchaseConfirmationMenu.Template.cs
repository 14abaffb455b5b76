namespace Ostrevan.Client;

public partial class PurchaseConfirmationMenu
{
    const float SmallIcon = 110, LargeIcon = 170, Width = 960;

    [Template(AssetAddressConstants.Menu_ShopPurchaseConfirmation)]
    static SceneObject Build()
    {
        PurchaseConfirmationMenu menu = null!;
        var small = Kit.Icon("SA_MenuIcons[chest]", SmallIcon);
        var large = Kit.Icon("SA_MenuIcons[chest]", LargeIcon);
        var header = Kit.Heading("");
        menu = new PurchaseConfirmationMenu
        {
            HeaderText = header, HeaderIconSmall = new TWImage { Image = small }, HeaderIconLarge = new TWImage { Image = large },
            HeaderColors = new PopupMenuEffectColor { HeaderText = header }, ResourceList = ResourceList.Create(),
            CostButton = TWButtonCost.Create(() => menu.OnConfirmPurchaseEvent()),
            VIPIcon = Kit.Icon("SA_MenuIcons[lamp]", 40), ConfirmationText = Kit.Text("", color: Palette.Ink, bold: true),
            LimitedOfferText = Kit.Note("", Palette.QuietInk),
            PurchasingText = Kit.Text("", bold: true, alignment: Anchor.MiddleRight), PurchasingAnimationText = Kit.Text("", bold: true),
        };
        menu.PurchasingPanel = Kit.Row(2, menu.PurchasingText!, menu.PurchasingAnimationText!.Object.Sized(30)).Tall(76);
        var question = Kit.Column(8, menu.ConfirmationText, menu.LimitedOfferText).Growing();
        var popup = Kit.Popup(
            header, menu, Width, Kit.Spokesman("Merchant", Kit.Row(16, question, small, large)), menu.ResourceList,
            Kit.Row(16, menu.VIPIcon, menu.CostButton), menu.PurchasingPanel);
        foreach (var part in new Component[] { menu.HeaderIconSmall, menu.HeaderIconLarge, menu.HeaderColors }) popup.Add(part);
        return popup;
    }

    [Sample]
    static MenuData Sample() =>
        new InitData(Samples.Products(ShopMinorCategory.Shards)[0], 1, AssetAddressUtility.ResourceIcon("shardweapon"));
}
