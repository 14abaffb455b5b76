namespace PlatformIndependent;

/// <summary>What a platform brings along to sell things. Outcomes reach the listener on the main thread, now or much later.</summary>
public interface IStorePackage
{
    void Initialize(IReadOnlyList<PurchasableItem> products, IStoreListener listener);

    /// <param name="payload">Comes back with nothing but the store's own records.</param>
    void InitiatePurchase(string productId, string payload);

    /// <summary>Ends an order; until then the store reports it again whenever it is asked to restore.</summary>
    /// <returns>False for an order that is not open.</returns>
    bool ConfirmPendingPurchase(string orderId);

    void RestoreTransactions();
}
