using Ostrevan;
using Ostrevan.Client;

namespace PlatformIndependent;

/// <summary>Buys through the package that the platform's store brings along.</summary>
public sealed class StoreIAPManager(IStorePackage store) : IAPManager, IStoreListener
{
    const int PayloadLength = 12;

    public override void DoPurchase(PurchasableItem? item)
    {
        if (InitialisationStatus != InitialisationStates.Success)
        {
            Debug.LogWarning("StoreIAPManager::DoPurchase - IAP Manager has not been initialised");
            return;
        }
        if (item == null)
        {
            Debug.LogWarning("StoreIAPManager::DoPurchase - Item provided is null, breaking out of purchasing");
            PurchaseComplete(IAPResult.Failed,
                new PurchasedItem { Error = "No items passed in to purchase?", ErrorCode = nameof(IAPResult.Failed) });
            return;
        }
        IsPurchasing = true;
        store.InitiatePurchase(item.StoreId, PlatformHelperFunctions.GenerateRandomString(PayloadLength));
    }

    public override void RestoreUnredeemedPurchases()
    {
        if (InitialisationStatus == InitialisationStates.Success) store.RestoreTransactions();
    }

    /// <summary>An order that cannot be confirmed now comes back, and is confirmed then.</summary>
    public override bool ConfirmPurchase(PurchasedItem purchasedItem) => store.ConfirmPendingPurchase(purchasedItem.OrderId);

    protected override void Start(IReadOnlyList<PurchasableItem> storeItems)
    {
        PurchasableItems = storeItems;
        store.Initialize(storeItems, this);
    }

    void IStoreListener.OnInitialized(IReadOnlyList<StorePurchasableItem> products) =>
        (PurchasableItems, InitialisationStatus) = (products, InitialisationStates.Success);

    void IStoreListener.OnInitializeFailed(string reason)
    {
        Debug.LogWarning("The store cannot be used: " + reason);
        InitialisationStatus = InitialisationStates.Failed;
    }

    void IStoreListener.ProcessPurchase(StoreTransaction transaction) => Report(IAPResult.Success, transaction);
    void IStoreListener.OnDeferredPurchase(StoreTransaction transaction) => Report(IAPResult.PurchaseInProgress, transaction);

    void IStoreListener.OnPurchaseFailed(StoreTransaction transaction, PurchaseFailureReason reason) =>
        Report(reason == PurchaseFailureReason.UserCancelled ? IAPResult.Cancelled : IAPResult.Failed, transaction, reason);

    void Report(IAPResult result, StoreTransaction transaction, PurchaseFailureReason? failure = null) =>
        PurchaseComplete(result, new PurchasedItem
        {
            ItemPurchased = GetPurchasableItem(transaction.ProductId),
            OrderId = transaction.OrderId,
            Receipt = transaction.Receipt,
            Error = $"{failure}",
            ErrorCode = failure is { } reason ? $"{reason:D}" : "",
        });
}
