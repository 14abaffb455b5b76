namespace Ostrevan.Client;

public partial class ConsoleProductMenu
{
    [Template(AssetAddressConstants.Menu_ConsoleProduct)]
    static SceneObject Build()
    {
        ConsoleProductMenu menu = null!;
        menu = new ConsoleProductMenu
        {
            NameText = Kit.Heading(""), PriceText = Kit.Text("", FontSizes.Heading, bold: true, alignment: Anchor.MiddleCenter),
            DescriptionText = Kit.Text("", alignment: Anchor.UpperCenter), ResourceIcon = TWResourceIcon.Create(220),
        };
        var buy = Kit.CallToAction("[SHOP_BUY]", () => menu.OnPurchase());
        return Kit.Popup(menu.NameText, menu, Kit.Row(menu.ResourceIcon), Kit.Scroll(menu.DescriptionText).Object.Tall(220), menu.PriceText,
            Kit.Row(buy));
    }

    [Sample]
    static MenuData Sample(Member member) =>
        Samples.Offer(member, Samples.Products(ShopMinorCategory.Shards)[0], PurchaseConfirmationBaseMenu.Style.SingleItem);
}
