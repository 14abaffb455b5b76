namespace Ostrevan.Client;

/// <summary>Shows everything that is in a product side by side.</summary>
public class ShopItemCellViewMetroResourceList : ShopItemCellViewMetro
{
    public required ResourceList ResourceList { get; init; }
    public ResourceChange[] ProductRewards { get; private set; } = [];

    private protected override void Show(PurchasableItem? product, ShopItemFace face)
    {
        base.Show(product, face);
        ProductRewards = (product?.GetResourceChanges() ?? []).GetResourceRewardChanges();
        // An offer that is shown anew does not fade in once more.
        ResourceList.SetResources(ProductRewards, [], delay: 0);
    }
}
