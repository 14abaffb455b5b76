namespace Ostrevan.Client;

public partial class ShopItemListUpsellMenu
{
    [Template(AssetAddressConstants.Menu_ShopItemListUpsell)]
    static SceneObject Build()
    {
        var title = Kit.Heading("");
        var context = Kit.Text("", alignment: Anchor.MiddleCenter);
        return ShopListScreen.Build(
            panel => new ShopItemListUpsellMenu { ShopTitleText = title, ShopContextText = context, ShopItemListPanel = panel },
            showsLoneProducts: false, Kit.Column(2, title, context));
    }

    [Sample]
    static MenuData Sample()
    {
        ShopManager.Inst!.SetShopContext(2_000, "[SHOP_GEMS_REQUIRED]", "Gem");
        return new IShopItemListMenu.InitData(ShopMajorCategory.Currency, ShopMinorCategory.Gems,
            [ShopMinorCategory.Gems, ShopMinorCategory.Crowns]);
    }
}
