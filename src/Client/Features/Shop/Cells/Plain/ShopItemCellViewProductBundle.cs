namespace Ostrevan.Client;

/// <summary>Several things for one price. They are hidden while they cannot be had: the tag says why.</summary>
public sealed class ShopItemCellViewProductBundle : ShopItemCellView
{
    public ShopItemCellViewProductBundle()
    {
        Offer.Layout.Restocked = Refresh;
        Kit.Column(8, Offer, ProductResources).Add(this);
    }

    public ShopItemCellViewProduct Offer { get; } = new();
    public ResourceList ProductResources { get; } = ResourceList.Create();

    public override void SetData(PurchasableItem product)
    {
        base.SetData(product);
        Offer.Initialise(Member, OnConfirmPurchase);
        Offer.SetData(product);
        ShowContents(ProductResources);
    }
}
