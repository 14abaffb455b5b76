namespace Ostrevan;

public static partial class Requests
{
    // Buying, and what the player has seen of the shop.

    public static readonly Request<bool, ChangeSet> ShowLootBoxes = new("Shop_SetLootboxVisibility");
    public static readonly Request<string, ChangeSet> SeeProduct = new("Shop_SetProductSeen");
    public static readonly Request<string, ChangeSet> SeeOffer = new("Shop_SetProductOfferSeen");
    public static readonly Request<ValueTuple, ChangeSet> SeeOffers = new("Shop_SetOffersSeenDate");
    public static readonly Request<(string Product, PackedChoice Choice), (string Product, bool CanBuy,
        ChangeSet Changes)> CheckStoreProduct = new("Shop_CheckIAPProduct");
    public static readonly Request<ProductPurchaseData, PurchaseAnswer> BuyProduct = new("Shop_PurchaseProduct");
    public static readonly Request<(int RemainingPurchases, ProductPurchaseData Purchase), PurchaseAnswer> BuyOffer = new(
        "Shop_PurchaseOfferProduct");
    public static readonly Request<long, ChangeSet> SeeFlashOffer = new("Generic_FlashOfferDisplayed");
    public static readonly Request<int, ChangeSet> BuyMerchantVault = new("Generic_MerchantVaultPurchase");
    public static readonly Request<ValueTuple, ChangeSet> ResetMerchantVault = new("Generic_MerchantVaultReset");
    public static readonly Request<bool, ChangeSet> ShowVipBadge = new("Generic_ToggleVIPBadge");

    /// <summary>The player sees what they have got last, from the shop or a chest.</summary>
    public static readonly Request<ValueTuple, ValueTuple> SeeGains = new("Generic_SeeGains");

    // In the shop itself.

    public static readonly Request<(int Index, int Deal, bool IsVip, long Record), ChangeSet> BuyDailyDeal = new("Shop_PuchaseDailyDeal");
    public static readonly Request<ShownPrice, ChangeSet> RedrawDailyDeals = new("Shop_ResetDailyDeal");
    public static readonly Request<ValueTuple, PurchaseResult> CollectDailyRewards = new("Shop_CollectDailyRewards");
}
