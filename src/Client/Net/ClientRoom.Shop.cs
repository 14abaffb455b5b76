namespace Ostrevan.Client;

// Buying, and what the player has seen of the shop.
public abstract partial class ClientRoom
{
    public const string SYNC_NAME_SET_LOOT_BOX_VISIBILITY = "Shop_SetLootboxVisibility";
    public const string SYNC_NAME_SET_PRODUCT_SEEN = "Shop_SetProductSeen";
    public const string SYNC_NAME_SET_PRODUCT_OFFER_SEEN = "Shop_SetProductOfferSeen";
    public const string SYNC_NAME_SET_OFFER_SEEN_DATE = "Shop_SetOffersSeenDate";
    public const string SYNC_NAME_CHECK_IAP_PRODUCT = "Shop_CheckIAPProduct";
    public const string SYNC_NAME_PURCHASE_PRODUCT = "Shop_PurchaseProduct";
    public const string SYNC_NAME_PURCHASE_OFFER_PRODUCT = "Shop_PurchaseOfferProduct";
    public const string SYNC_NAME_FLASH_OFFER_DISPLAYED = "Generic_FlashOfferDisplayed";
    public const string SYNC_NAME_PURCHASE_MERCHANT_VAULT = "Generic_MerchantVaultPurchase";
    public const string SYNC_NAME_RESET_MERCHANT_VAULT = "Generic_MerchantVaultReset";
    public const string SYNC_NAME_TOGGLE_VIP_BADGE = "Generic_ToggleVIPBadge";

    public SyncInfo Do_SetLootBoxVisibility(bool visible) =>
        Request(SYNC_NAME_SET_LOOT_BOX_VISIBILITY, Do_GenericChangeSet_Callback, visible);

    public SyncInfo Do_SetProductSeen(string productGuid) =>
        Request(SYNC_NAME_SET_PRODUCT_SEEN, Do_Apply_Callback, productGuid);

    public SyncInfo Do_SetProductOfferSeen(string productOfferId) =>
        Request(SYNC_NAME_SET_PRODUCT_OFFER_SEEN, Do_Apply_Callback, productOfferId);

    public SyncInfo Do_SetOfferSeenDate() => Request(SYNC_NAME_SET_OFFER_SEEN_DATE, Do_Apply_Callback);

    /// <summary>The result is the pair of the product and whether it may be bought now.</summary>
    public SyncInfo Do_CheckIAPProduct(string productId, ResourceChangeChoice? selectedChoice) =>
        Request(SYNC_NAME_CHECK_IAP_PRODUCT, (sync, reply) =>
        {
            sync.result = Tuple.Create(reply.UnpackString(), reply.UnpackBool());
            Client.ApplyChanges(reply);
            NotifySyncInfoDone(sync);
        }, [productId, .. Choice(selectedChoice)]);

    /// <param name="isIAP">Whether it was paid for in the platform's store, which then waits for a confirmation.</param>
    public SyncInfo Do_PurchaseProduct(
        string productId, ResourceChangeChoice? selectedChoice, string transactionId, string receipt, bool isIAP, int IAPPrice,
        string? IAPCurrencyCode, int purchaseCount) =>
        Request(
            SYNC_NAME_PURCHASE_PRODUCT, (sync, reply) => ConfirmPurchaseProduct(sync, reply, isIAP),
            [productId, .. Choice(selectedChoice), transactionId, receipt, IAPPrice, IAPCurrencyCode ?? "", purchaseCount]);

    /// <inheritdoc cref="Do_PurchaseProduct"/>
    public SyncInfo Do_PurchaseOfferProduct(
        string productId, ResourceChangeChoice? selectedChoice, string transactionId, string receipt, bool isIAP,
        int purchasesRemaining, int price, string? currencyType, int purchaseCount) =>
        Request(
            SYNC_NAME_PURCHASE_OFFER_PRODUCT, (sync, reply) => ConfirmPurchaseProduct(sync, reply, isIAP),
            [purchasesRemaining, productId, .. Choice(selectedChoice), transactionId, receipt, price, currencyType ?? "", purchaseCount]);

    public SyncInfo Do_FlashOfferDisplayed(long offerResourceId) =>
        Request(SYNC_NAME_FLASH_OFFER_DISPLAYED, Do_GenericChangeSet_Callback, offerResourceId);

    public SyncInfo Do_PurchaseMerchantVault(int vaultAmount) =>
        Request(SYNC_NAME_PURCHASE_MERCHANT_VAULT, Do_GenericChangeSet_Callback, vaultAmount);

    public SyncInfo Do_ResetMerchantVault() => Request(SYNC_NAME_RESET_MERCHANT_VAULT, Do_GenericChangeSet_Callback);

    public SyncInfo Do_ToggleVIPBadge(bool visible) => Request(SYNC_NAME_TOGGLE_VIP_BADGE, Do_GenericChangeSet_Callback, visible);

    /// <summary>What was chosen, after the name of its class. Without a choice the name is empty.</summary>
    static object[] Choice(ResourceChangeChoice? choice) => choice == null ? [""] : [choice.GetType().FullName!, choice];

    /// <summary>The result is a <see cref="PurchaseResult"/>, which also tells why the server has refused.</summary>
    void ConfirmPurchaseProduct(EditableSyncInfo sync, Blob reply, bool isIAP)
    {
        var (item, transaction, purchase) = (reply.UnpackString(), reply.UnpackString(), reply.UnpackObject<PurchaseResult>());
        var hadPurchased = Client.Member!.IsAccountFlagSet(AccountFlag.FirstPurchase);
        if (purchase.ChangeSet != null) Client.Apply(purchase.ChangeSet, capResource: false);
        if (!hadPurchased && Client.Member.IsAccountFlagSet(AccountFlag.FirstPurchase)) Client.ReachMilestone(TrackingEvents.first_purchase);
        if (isIAP && string.IsNullOrEmpty(purchase.ErrorMesssage))
            Debug.LogError($"There is no store that could confirm the purchase {transaction} of {item}.");
        sync.result = purchase;
        NotifySyncInfoDone(sync);
    }
}
