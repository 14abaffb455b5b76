namespace Ostrevan.Client;

public partial class PurchaseConfirmationCrownSubscriptionMenu
{
    [Template(TemplateBase + nameof(Style.CrownSubscription))]
    static SceneObject Build()
    {
        var menu = new PurchaseConfirmationCrownSubscriptionMenu
        {
            BonusCrowns = Kit.Text("", bold: true, alignment: Anchor.MiddleCenter),
            RemainingDurationLabel = Kit.Text("", FontSizes.Note, Palette.Good, alignment: Anchor.MiddleCenter),
            TotalCrowns = Kit.Text("", FontSizes.Heading, Palette.Light, bold: true, Anchor.MiddleCenter),
        };
        return Dress(menu, ThingSize, Kit.Row(36, menu.BonusCrowns, menu.TotalCrowns), menu.RemainingDurationLabel);
    }

    [Sample]
    static MenuData Sample(Member member) =>
        new CrownSubInitData(Samples.Products(ShopMinorCategory.Crowns).First(product =>
            product.GetShopLayout().StartsWith("CROWNSUB", StringComparison.Ordinal)), member);
}
