namespace Ostrevan.Client;

public static partial class MenuMessages
{
    // Buying, and what the player has seen of the shop.

    public static readonly MenuMessage<ProductPurchaseData> CheckStoreProduct = new("CheckIAPProduct");
    public static readonly MenuMessage<ProductPurchaseData> BuyProduct = new("PurchaseProduct");
    public static readonly MenuMessage<PurchaseConfirmationBaseMenu.InitData> AskToBuy = new("ShowPurchaseConfirmation");
    public static readonly MenuMessage<PurchaseConfirmationMenu.InitData> AskToBuyOld = new(AskToBuy.Name);
    public static readonly MenuMessage<string> ShowPack = new("OpenShopInterstitialOffer");
    public static readonly MenuMessage<InterstitialOfferData> ShowChoice = new("OpenSideBySideOffer");
    public static readonly MenuMessage<long> ShowFlashOffer = new("OpenFlashOffer");
    public static readonly MenuMessage<string> SeeProduct = new("SetProductSeen");
    public static readonly MenuMessage<string> SeeOffer = new("SetProductOfferSeen");
    public static readonly MenuMessage<bool> ShowVipBadge = new("ToggleVIPBadge");
    public static readonly MenuMessage ShowMerchantVault = new("OpenMerchantVault");

    // In the shop's own room.

    public static readonly MenuMessage RedrawDailyDeals = new("ResetDailyDeal");

    // Answered, but no menu sends these.

    public static readonly MenuMessage<(PurchasableKingdomBazaarDeal Deal, int Count)> BuyBazaarDeal = new("PurchaseKingdomBazaarDeal");
    public static readonly MenuMessage<PurchasableDailyDeal> BuyDailyDeal = new("PurchaseDailyDeal");
}
