namespace Ostrevan.Client;

public partial class PurchaseConfirmationSingleItemMenu
{
    [Template(TemplateBase + nameof(Style.SingleItem))]
    static SceneObject Build() => Dress(new PurchaseConfirmationSingleItemMenu());

    /// <summary>For skins, which one wants to look at.</summary>
    [Template(TemplateBase + nameof(Style.SingleItemHuge))]
    static SceneObject BuildHuge() => Dress(new PurchaseConfirmationSingleItemMenu(), HugeThingSize);

    private protected static SceneObject Dress(PurchaseConfirmationSingleItemMenu menu, float thingSize = ThingSize,
        params SceneObject[] more)
    {
        menu.CollectableLevelText = Kit.Note("", Palette.Cream);
        menu.BonusVIPXPText = Kit.Note("", Palette.Light);
        menu.CollectableLevelText.Alignment = Anchor.MiddleCenter;
        menu.BonusVIPXPText.Alignment = Anchor.MiddleCenter;
        return PurchaseConfirmationBaseMenu.Dress(menu, thingSize, [menu.CollectableLevelText, menu.BonusVIPXPText, .. more]);
    }

    [Sample]
    static MenuData Sample(Member member) => Samples.Offer(member, Samples.Products(ShopMinorCategory.Shards)[0], Style.SingleItem);
}
