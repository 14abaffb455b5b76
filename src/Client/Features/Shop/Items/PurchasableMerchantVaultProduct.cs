namespace Ostrevan.Client;

public sealed class PurchasableMerchantVaultProduct(long merchantVaultProgressResourceId, ResourceRecipe recipe) : PurchasableItem
{
    public long VaultProgressResourceId { get; } = merchantVaultProgressResourceId;
    public ResourceRecipe Recipe { get; } = recipe;
    public override string Id => Recipe.Name!;
    public override ResourceChange[] GetResourceChanges(bool resetCachedValues = false) => Recipe.Changes;
}
