namespace Ostrevan.Client;

/// <summary>Leads to everything of one kind.</summary>
public sealed class ShopItemCellViewMetroFolder : ShopItemCellViewMetro
{
    public ShopMajorCategory MajorCategory { get; private set; } = ShopMajorCategory.Count;

    public override void SetData(int majorCategory)
    {
        MajorCategory = (ShopMajorCategory)majorCategory;
        var products = (ShopManager.Inst?.GetProductsByCategory(MajorCategory) ?? []).FindAll(
            product => product.IsInSeason(Member!) && product.IsVisible(Member!));
        var key = $"SHOP_CATEGORY_MAJOR_{MajorCategory}".ToUpperInvariant();
        var news = products.Count(product => product.ShowNotificationIcon(Member!));
        Show(null, new(new ShopItemUILayout.Config
        {
            TitleText = $"[{key}_HEADER]", SubTitleText = $"[{key}_SUBTITLE]".Localize(products.Count.Localize()),
            IconOverrideAddress = AssetAddressUtility.GetShopIcon($"icon_shop_{MajorCategory}".ToLowerInvariant()),
            ShowNotificationIcon = news > 0, NotificationNumber = news,
        }, Confirmation: null));
    }

    public override void OnPressed() => MenuSystem.BeginOpenMenu(
        MenuSystem.LayerType.Primary, AssetAddressConstants.Menu_ShopItemList, new IShopItemListMenu.InitData(MajorCategory));
}
