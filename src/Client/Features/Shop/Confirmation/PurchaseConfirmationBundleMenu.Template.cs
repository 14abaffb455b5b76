namespace Ostrevan.Client;

public partial class PurchaseConfirmationBundleMenu
{
    const int MostRows = 4;

    [Template(TemplateBase + nameof(Style.Bundle))]
    static SceneObject Build()
    {
        PurchaseConfirmationBundleMenu menu = null!;
        var contents = Kit.List("", () => new ContentRow(menu));
        menu = new PurchaseConfirmationBundleMenu { Contents = contents };
        return Dress(menu, ThingSize, contents.Object);
    }

    [Sample]
    static MenuData Sample(Member member) => Samples.Offer(member, Samples.Products(ShopMinorCategory.OtherBundles)[0], Style.Bundle);
}
