namespace Ostrevan.Client;

/// <summary>The way to the seats by the fire, whatever stands in the entry.</summary>
public sealed class ShopItemCellViewProductVIP : ShopItemCellView
{
    const float Height = 92;

    readonly Label titleText = Kit.Text("", bold: true), descriptionText = Kit.Note("");

    public ShopItemCellViewProductVIP()
    {
        var lines = Kit.Column(2, titleText, descriptionText);
        ((RectTransform)lines.Transform).Stretch(18, 10, 18, 10);
        Kit.Pressable("VIP", new VyrnButton { Clicked = OnPressed }, "row", lines).Tall(Height).Add(this);
    }

    public override void SetData(ShopItemCellViewData entry)
    {
        titleText.SetLocalizedText(LocalizationCodesUtility.GetShopProductTitle("VIP"));
        descriptionText.SetLocalizedText(LocalizationCodesUtility.GetShopProductDescription("VIP"));
    }

    public static void OnPressed() => MenuSystem.Get(MenuSystem.LayerType.Primary)?.BeginPushChildMenu(AssetAddressConstants.Menu_VIP);
}
