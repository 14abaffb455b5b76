namespace Ostrevan.Client;

/// <summary>The way to the seats by the fire, whatever stands in the entry.</summary>
public sealed class ShopItemCellViewProductVIP : ShopItemCellView
{
    readonly Label titleText = Kit.Text("", bold: true), descriptionText = Kit.Note("");

    public ShopItemCellViewProductVIP() =>
        Kit.Pressable("VIP", new VyrnButton { Clicked = OnPressed }, "row", Kit.Column(2, titleText, descriptionText)).Add(this);

    public override void SetData(ShopItemCellViewData entry)
    {
        titleText.SetLocalizedText(LocalizationCodesUtility.GetShopProductTitle("VIP"));
        descriptionText.SetLocalizedText(LocalizationCodesUtility.GetShopProductDescription("VIP"));
    }

    public static void OnPressed() => MenuSystem.Get(MenuSystem.LayerType.Primary)?.BeginPushChildMenu(AssetAddressConstants.Menu_VIP);
}
