namespace PlatformIndependent;

public interface IStoreListener
{
    /// <param name="products">As the store has them.</param>
    void OnInitialized(IReadOnlyList<StorePurchasableItem> products);
    void OnInitializeFailed(string reason);

    /// <summary>Paid; the order stays open until it is confirmed.</summary>
    void ProcessPurchase(StoreTransaction transaction);

    /// <summary>Will be paid later, or never.</summary>
    void OnDeferredPurchase(StoreTransaction transaction);
    void OnPurchaseFailed(StoreTransaction transaction, PurchaseFailureReason reason);
}
