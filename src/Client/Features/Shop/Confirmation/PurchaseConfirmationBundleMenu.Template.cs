namespace Ostrevan.Client;

public partial class PurchaseConfirmationBundleMenu
{
    const float ListHeight = 330;

    [Template(TemplateBase + nameof(Style.Bundle))]
    static SceneObject Build()
    {
        PurchaseConfirmationBundleMenu menu = null!;
        var contents = Kit.List("", () => new ContentRow(menu));
        menu = new PurchaseConfirmationBundleMenu { Contents = contents };
        return Dress(menu, ThingSize, contents.Object.Tall(ListHeight));
    }

    [Sample]
    static MenuData Sample(Member member) => Samples.Offer(member, Samples.Products(ShopMinorCategory.OtherBundles)[0], Style.Bundle);
}
