using Ostrevan.Client;

namespace PlatformIndependent;

/// <summary>Buys for real money in the platform's store. The game's server judges every purchase; the store is told that it is done only
/// after that.</summary>
public abstract class IAPManager
{
    public enum InitialisationStates { None = 0, Initialising = 1, Success = 2, Failed = 3, Disconnected = 4 }

    public enum IAPResult { Success = 0, Failed = 1, TimedOut = 2, Cancelled = 3, PurchaseInProgress = 4 }

    public delegate void PurchaseCompleteCallback(IAPResult result, PurchasedItem item);

    const float LeastWait = 0.25f, LongestWait = 1;

    /// <summary>None before the platform is there.</summary>
    public static IAPManager? Inst => PlatformManager.Inst?.IAPManager;

    /// <summary>Only one listens at a time.</summary>
    public PurchaseCompleteCallback? OnPurchaseComplete { get; private set; }
    public InitialisationStates InitialisationStatus { get; protected set; }

    /// <summary>From handing a purchase to the store until its outcome.</summary>
    public bool IsPurchasing { get; protected set; }

    /// <summary>The catalogue; none before the store has been started.</summary>
    public IReadOnlyList<PurchasableItem>? PurchasableItems { get; protected set; }

    public void Init(IReadOnlyList<PurchasableItem> storeItems)
    {
        InitialisationStatus = InitialisationStates.Initialising;
        Start(storeItems);
    }

    public void DoPurchase(string itemName) => DoPurchase(GetPurchasableItem(itemName));
    public abstract void DoPurchase(PurchasableItem? item);

    /// <summary>Asks the store to report again what was paid and never confirmed.</summary>
    public abstract void RestoreUnredeemedPurchases();

    /// <summary>Tells the store that the player has what was paid for.</summary>
    public bool ConfirmPurchase(string productId, string orderId)
    {
        var item = new PurchasableItem { StoreId = productId };
        item.Clone(GetPurchasableItem(productId));
        return ConfirmPurchase(new PurchasedItem { ItemPurchased = item, OrderId = orderId });
    }

    public virtual bool ConfirmPurchase(PurchasedItem purchasedItem) => true;

    public PurchasableItem? GetPurchasableItem(string? itemName) => PurchasableItems?.FirstOrDefault(item => item.StoreId == itemName);

    public void Disconnect()
    {
        if (!InitialisationStatus.IsInitialisationComplete()) return;
        InitialisationStatus = InitialisationStates.Disconnected;
        PurchasableItems = null;
        OnPurchaseComplete = null;
    }

    public void AddOnPurchaseCompleteCallback(PurchaseCompleteCallback callback) => OnPurchaseComplete = callback;

    public void RemoveOnPurchaseCompleteCallback(PurchaseCompleteCallback callback)
    {
        if (OnPurchaseComplete == callback) OnPurchaseComplete = null;
    }

    /// <summary>Ends in <see cref="InitialisationStates.Success"/> or <see cref="InitialisationStates.Failed"/>, now or later.</summary>
    protected virtual void Start(IReadOnlyList<PurchasableItem> storeItems) =>
        (PurchasableItems, InitialisationStatus) = (storeItems, InitialisationStates.Success);

    /// <summary>An outcome waits for as long as nobody listens.</summary>
    protected void PurchaseComplete(IAPResult result, PurchasedItem item)
    {
        item.Result = result;
        IsPurchasing = false;
        if (OnPurchaseComplete != null) OnPurchaseComplete(result, item);
        else Engine.Current.Tasks.Start(WaitForListenerAsync(() => PurchaseComplete(result, item)), under: PlatformManager.Inst!.Object);
    }

    IEnumerator<Wait> WaitForListenerAsync(Action tell)
    {
        var start = Engine.Current.Clock.RealTime;
        var nextWarning = start + 2 * PlatformManager.TimeOutTime;
        while (OnPurchaseComplete == null)
        {
            yield return Wait.NextFrame;
            var now = Engine.Current.Clock.RealTime;
            if (now < nextWarning) continue;
            Debug.LogWarning("IAPManager::WaitForOnPurchaseCompleteCallbackSetAsync - "
                + $"Purchase Callback still has not been initialised after {(int)(now - start)} seconds!");
            nextWarning = now + PlatformManager.TimeOutTime;
        }
        yield return Wait.Seconds(LeastWait + Random.Shared.NextSingle() * (LongestWait - LeastWait));
        tell();
    }
}
