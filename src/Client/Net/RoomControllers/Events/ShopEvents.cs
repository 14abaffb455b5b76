using static Ostrevan.Client.Acts;
using static Ostrevan.Client.MenuMessages;
using static Ostrevan.Client.MenuSystem.LayerType;

namespace Ostrevan.Client;

/// <summary>Buying, and what the player has seen of the shop.</summary>
static class ShopEvents
{
    /// <summary>What these show is the shop's, which is not built yet: the player reads that it opens later.</summary>
    static readonly Action<ControllerEvent> confirm = Open(Primary, "Shop/PF_Menu_PurchaseConfirmation");

    public static readonly ControllerEventTable Table = new()
    {
        { BuyProduct, Purchase },
        { BuyStoreProduct, Purchase },
        { CheckStoreProduct, (room, wanted) => room.Do_CheckIAPProduct(wanted.Product, wanted.Choice) },
        { ConfirmPurchase, (_, wanted) => ShopManager.Inst?.BeginItemPurchase(wanted.Product, wanted.Count) },
        { ConfirmChoice, (_, wanted) => ShopManager.Inst?.BeginItemPurchase(wanted.Product, choice: wanted.Choice) },
        { AskToBuy, confirm },
        { ShowPack, confirm },
        { ShowOffers, confirm },
        { ShowFlashOffer, confirm },
        { MenuMessages.ShowWhatIsMissing, ShowWhatIsMissing },
        { ShowMissingResource, (call, cost) => ShowWhatIsMissing(call, [cost]) },
        { SeeProduct, (room, product) => room.Do_SetProductSeen(product), WrongData.Ignored },
        { SeeOffer, (room, offer) => room.Do_SetProductOfferSeen(offer), WrongData.Ignored },
        { SeeOffers, room => room.Do_SetOfferSeenDate() },
        { ShowLootBoxes, (room, isVisible) => room.Do_SetLootBoxVisibility(isVisible), WrongData.Ignored },
        { ShowVipBadge, (room, isVisible) => room.Do_ToggleVIPBadge(isVisible), WrongData.Ignored },
        { ShowMerchantVault, OpenMerchantVault },
        { BuyMerchantVault, (room, amount) => room.Do_PurchaseMerchantVault(amount), WrongData.TypedForMessage },
        { ResetMerchantVault, room => room.Do_ResetMerchantVault() },
    };

    /// <summary>A flash offer is bought from the account's own stock of it.</summary>
    static void Purchase(ControllerEvent call, ShopManager.ProductPurchaseData purchase)
    {
        if (ShopProductDataManager.GetByGuid(purchase.ProductId) is not { } product)
        {
            Debug.LogError("Product doesn't exist: " + purchase.ProductId);
            return;
        }
        OfferResource? offer = null;
        if (product.ShopTabMinor == ShopMinorCategory.FlashOffer) call.Account?.TryGetOfferByGuid(purchase.ProductId, out offer);
        call.Request((ClientRoom room) => offer == null
            ? room.Do_PurchaseProduct(
                purchase.ProductId, purchase.Choice, purchase.TransactionId, purchase.Receipt, product.IsIAP, purchase.Price,
                purchase.CurrencyType, purchase.PurchaseCount)
            : room.Do_PurchaseOfferProduct(
                purchase.ProductId, purchase.Choice, purchase.TransactionId, purchase.Receipt, product.IsIAP, offer.RemainingPurchases,
                purchase.Price, purchase.CurrencyType, purchase.PurchaseCount));
    }

    /// <summary>Opens the shop at the currency that the player lacks; without a shop the player hears of the lack.</summary>
    static void ShowWhatIsMissing(ControllerEvent call, IReadOnlyList<ResourceChange> costs)
    {
        var lacksGems = PremiumCost.InGems(costs) > (call.Account?.Gems ?? 0);
        var lacksCrowns = !lacksGems && PremiumCost.InCrowns(costs) > (call.Account?.Crowns ?? 0);
        if (!Engine.Current.Templates.Exists(AssetAddressConstants.Menu_ShopItemListUpsell))
        {
            MessageDialog.ShowMessage(lacksCrowns ? "[CROWN_NAME_PLURAL]" : "[GEM_NAME_PLURAL]", "[CANNOT_AFFORD]");
            return;
        }
        var category = lacksCrowns ? ShopMinorCategory.Crowns : ShopMinorCategory.Gems;
        ControllerEvent.Open(Primary, AssetAddressConstants.Menu_ShopItemListUpsell, new IShopItemListMenu.InitData(
            GameVariables.Inst.GetMajorCategoryForMinorCategory(category), category, [ShopMinorCategory.Gems, ShopMinorCategory.Crowns]));
    }

    static void OpenMerchantVault(ControllerEvent call)
    {
        if (call.Account?.MerchantVault != null) ControllerEvent.Open(Popup, "PF_Menu_MerchantVault");
    }
}
