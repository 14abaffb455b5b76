using PlatformIndependent;

namespace Ostrevan.Client;

// Buying, and what the player has seen of the shop.
public abstract partial class ClientRoom
{
    public SyncInfo<List<ResourceChange>> Do_SetLootBoxVisibility(bool visible) => Change(Requests.ShowLootBoxes, visible);

    public SyncInfo<List<ResourceChange>> Do_SetProductSeen(string productGuid) => Change(Requests.SeeProduct, productGuid);

    public SyncInfo<List<ResourceChange>> Do_SetProductOfferSeen(string productOfferId) => Change(Requests.SeeOffer, productOfferId);

    public SyncInfo<List<ResourceChange>> Do_SetOfferSeenDate() => Change(Requests.SeeOffers);

    /// <summary>The result tells whether the product may be bought now.</summary>
    public SyncInfo<(string Product, bool CanBuy)> Do_CheckIAPProduct(string productId, ResourceChangeChoice? selectedChoice) =>
        Request(Requests.CheckStoreProduct, (productId, new PackedChoice(selectedChoice)), answer =>
        {
            Client.Apply(answer.Changes);
            return (answer.Product, answer.CanBuy);
        });

    /// <param name="isIAP">Whether it was paid for in the platform's store, which then waits for a confirmation.</param>
    /// <param name="shown">What one of them costs in the game, as the player has read it.</param>
    public SyncInfo<PurchaseResult> Do_PurchaseProduct(
        string productId, ResourceChangeChoice? selectedChoice, string transactionId, string receipt, bool isIAP, int IAPPrice,
        string? IAPCurrencyCode, int purchaseCount, ShownPrice shown = default) =>
        Request(
            Requests.BuyProduct,
            new Purchase(productId, new(selectedChoice), transactionId, receipt, IAPPrice, IAPCurrencyCode ?? "", purchaseCount, shown),
            answer => TakePurchase(answer, isIAP));

    /// <inheritdoc cref="Do_PurchaseProduct"/>
    public SyncInfo<PurchaseResult> Do_PurchaseOfferProduct(
        string productId, ResourceChangeChoice? selectedChoice, string transactionId, string receipt, bool isIAP,
        int purchasesRemaining, int price, string? currencyType, int purchaseCount, ShownPrice shown = default) =>
        Request(
            Requests.BuyOffer, (purchasesRemaining,
                new Purchase(productId, new(selectedChoice), transactionId, receipt, price, currencyType ?? "", purchaseCount, shown)),
            answer => TakePurchase(answer, isIAP));

    public SyncInfo<List<ResourceChange>> Do_FlashOfferDisplayed(long offerResourceId) => Change(Requests.SeeFlashOffer, offerResourceId);

    public SyncInfo<List<ResourceChange>> Do_PurchaseMerchantVault(int vaultAmount) =>
        Request(Requests.BuyMerchantVault, vaultAmount, ApplyUncapped);

    public SyncInfo<List<ResourceChange>> Do_ResetMerchantVault() => Change(Requests.ResetMerchantVault);

    public SyncInfo<List<ResourceChange>> Do_ToggleVIPBadge(bool visible) => Change(Requests.ShowVipBadge, visible);

    /// <summary>The result also tells why the server has refused.</summary>
    PurchaseResult TakePurchase(PurchaseAnswer answer, bool isIAP)
    {
        var purchase = answer.Result;
        var hadPurchased = Client.Member!.IsAccountFlagSet(AccountFlag.FirstPurchase);
        if (purchase.ChangeSet != null) Client.Apply(purchase.ChangeSet, capResource: false);
        if (!hadPurchased && Client.Member.IsAccountFlagSet(AccountFlag.FirstPurchase))
            Client.ReachMilestone(TrackingEvents.first_purchase);
        if (!string.IsNullOrEmpty(purchase.ErrorMesssage)) return purchase;
        if (isIAP && IAPManager.Inst?.ConfirmPurchase(answer.Product, answer.TransactionId) != true)
            Debug.LogWarning($"The store does not wait for the purchase {answer.TransactionId} of {answer.Product}.");
        // An order that was redeemed before brings nothing new.
        if (purchase.ChangeSet is { Changes.Count: > 0 }) ShopManager.Inst?.AddToPurchaseResultQueue(purchase);
        return purchase;
    }
}
