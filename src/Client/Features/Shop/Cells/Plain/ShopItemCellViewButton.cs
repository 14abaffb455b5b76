namespace Ostrevan.Client;

/// <summary>Only a button with a name and a price.</summary>
public sealed class ShopItemCellViewButton : ShopItemCellView
{
    const int RarityIndex = 1;

    public ShopItemCellViewButton()
    {
        Button = TWButtonCost.Create(OnPurchaseButtonEvent);
        Button.Object.Add(this);
    }

    static string Icon => RewardUtility.GetResourceIconAddress(ResourceCache.TypeHash["Gem"], useLargeIcon: true);

    public TWButtonCost Button { get; }

    public override void SetData(PurchasableItem product)
    {
        base.SetData(product);
        Button.SetText(product.GetLocalisedName());
        PriceTag.Hang(Button, (product.GetResourceChanges() ?? []).GetResourceCostChanges(), Member!);
    }

    void OnPurchaseButtonEvent()
    {
        if (Product != null) OnConfirmPurchase?.Invoke(new(Product, RarityIndex, Icon));
    }
}
