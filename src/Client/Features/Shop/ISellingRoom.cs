namespace Ostrevan.Client;

/// <summary>A room where its own feature sells something.</summary>
public interface ISellingRoom
{
    /// <returns>None for what is not sold there.</returns>
    SyncInfo<List<ResourceChange>>? Do_Purchase(PurchasableItem item, int count);
}
