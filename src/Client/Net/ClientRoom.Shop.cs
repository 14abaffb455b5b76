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
    public SyncInfo<(string Product, bool CanBuy)> Do_CheckIAPProduct(ProductPurchaseData purchase) =>
        Request(Requests.CheckStoreProduct, (purchase.ProductId, purchase.Choice), answer =>
        {
            Client.Apply(answer.Changes);
            return (answer.Product, answer.CanBuy);
        });

    public SyncInfo<PurchaseResult> Do_PurchaseProduct(ProductPurchaseData purchase) =>
        Request(Requests.BuyProduct, purchase, TakePurchase);

    /// <param name="purchasesRemaining">How often the player has read that the offer can still be bought.</param>
    public SyncInfo<PurchaseResult> Do_PurchaseOfferProduct(ProductPurchaseData purchase, int purchasesRemaining) =>
        Request(Requests.BuyOffer, (purchasesRemaining, purchase), TakePurchase);

    public SyncInfo<List<ResourceChange>> Do_FlashOfferDisplayed(long offerResourceId) => Change(Requests.SeeFlashOffer, offerResourceId);

    public SyncInfo<List<ResourceChange>> Do_PurchaseMerchantVault(int vaultAmount) =>
        Request(Requests.BuyMerchantVault, vaultAmount, Apply);

    public SyncInfo<List<ResourceChange>> Do_ResetMerchantVault() => Change(Requests.ResetMerchantVault);

    public SyncInfo<List<ResourceChange>> Do_ToggleVIPBadge(bool visible) => Change(Requests.ShowVipBadge, visible);

    /// <summary>The result also tells why the server has refused.</summary>
    PurchaseResult TakePurchase(PurchaseAnswer answer)
    {
        var purchase = answer.Result;
        var hadPurchased = Client.Member!.IsAccountFlagSet(AccountFlag.FirstPurchase);
        if (purchase.ChangeSet != null) Client.Apply(purchase.ChangeSet);
        if (!hadPurchased && Client.Member.IsAccountFlagSet(AccountFlag.FirstPurchase))
            Client.ReachMilestone(TrackingEvents.first_purchase);
        if (!string.IsNullOrEmpty(purchase.ErrorMesssage)) return purchase;
        // The platform's store waits for a confirmation.
        if (answer.TransactionId != "" && IAPManager.Inst?.ConfirmPurchase(answer.Product, answer.TransactionId) != true)
            Debug.LogWarning($"The store does not wait for the purchase {answer.TransactionId} of {answer.Product}.");
        // An order that was redeemed before brings nothing new.
        if (purchase.ChangeSet is { Changes.Count: > 0 }) IShop.Current?.AddToPurchaseResultQueue(purchase);
        return purchase;
    }
}
