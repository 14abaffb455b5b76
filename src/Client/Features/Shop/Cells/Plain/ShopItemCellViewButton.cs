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
        var costs = (product.GetResourceChanges() ?? []).GetResourceCostChanges();
        PriceTag.Hang(Button, costs, Member!);
        Button.SetInteratable(Member!.EvaluateChanges(costs, Member.GetDate()));
    }

    void OnPurchaseButtonEvent()
    {
        if (Product != null) OnConfirmPurchase?.Invoke(new(Product, RarityIndex, Icon));
    }
}
