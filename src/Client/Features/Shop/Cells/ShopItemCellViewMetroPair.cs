using static Ostrevan.Client.PurchaseConfirmationBaseMenu;

namespace Ostrevan.Client;

/// <summary>Two small things, one above the other.</summary>
public sealed class ShopItemCellViewMetroPair : ShopItemCellViewMetro
{
    public required ShopItemCellViewMetroProduct SplitProductTop { get; init; }
    public required ShopItemCellViewMetroProduct SplitProductBottom { get; init; }

    public override void Initialise(Member? member, Action<InitData>? confirmPurchaseCallbackNew, bool shopFrontDisplay)
    {
        SplitProductTop.Initialise(member, confirmPurchaseCallbackNew, shopFrontDisplay);
        SplitProductBottom.Initialise(member, confirmPurchaseCallbackNew, shopFrontDisplay: false);
        base.Initialise(member, confirmPurchaseCallbackNew, shopFrontDisplay: false);
    }

    public override void SetData(PurchasableItem[] products)
    {
        base.SetData(products);
        SplitProductTop.Object.SetActive(products.Length > 1);
        SplitProductBottom.Object.SetActive(products.Length > 1);
        if (products is not [var top, var bottom, ..]) return;
        SplitProductTop.SetData(top);
        SplitProductBottom.SetData(bottom);
    }
}
