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

    /// <summary>From now on whoever is cut off has seen them.</summary>
    public void Do_SeeGains() => Tell(Requests.SeeGains, default);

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
        // An order that was redeemed before brings nothing new.
        var isNew = purchase.ChangeSet is { Changes.Count: > 0 };
        if (answer.TransactionId != "") ConfirmWithStore(answer.Product, answer.TransactionId, isNew);
        if (isNew) IShop.Current?.AddToPurchaseResultQueue(purchase);
        return purchase;
    }

    /// <summary>The platform's store waits for it.</summary>
    static void ConfirmWithStore(string product, string order, bool isNew)
    {
        var store = IAPManager.Inst;
        // 9.99 must not become 9.989999771118164.
        if (isNew && store?.GetPurchasableItem(product) is { } item)
            TWJAppsFlyerUtility.SendRevenueEvent((double)(decimal)item.Price, item.CurrencyType ?? "", order, quantity: 1);
        if (store?.ConfirmPurchase(product, order) == true) return;
        if (store == null)
            Debug.LogError("ClientRoom::ConfirmPurchaseProduct - IAPManager was not set, so we cannot complete the purchase");
        else Debug.LogWarning($"The store does not wait for the purchase {order} of {product}.");
        CrashReporterManager.Inst?.SendReport(
            $"Failed to Confirm Purchase {product}",
            new Dictionary<string, string> { ["ProductId"] = product, ["TransactionId"] = order });
    }
}
