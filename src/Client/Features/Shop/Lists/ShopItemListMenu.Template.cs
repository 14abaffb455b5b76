namespace Ostrevan.Client;

public partial class ShopItemListMenu
{
    [Template(AssetAddressConstants.Menu_ShopItemList)]
    static SceneObject Build() => Build(ReplaceType.Replace);

    [Template(AssetAddressConstants.Menu_ShopItemListPopOver)]
    static SceneObject BuildPopOver() => Build(ReplaceType.PopOver);

    static SceneObject Build(ReplaceType replaceType) =>
        ShopListScreen.Build(panel => new ShopItemListMenu { ShopItemListPanel = panel, MenuReplaceType = replaceType },
            showsLoneProducts: true);

    [Sample]
    static MenuData Sample() => new IShopItemListMenu.InitData(ShopMajorCategory.Bundles, ShopMinorCategory.OtherBundles);
}
