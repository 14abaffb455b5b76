using static Ostrevan.Client.Acts;
using static Ostrevan.Client.MenuMessages;
using static Ostrevan.Client.MenuSystem.LayerType;

namespace Ostrevan.Client;

/// <summary>Buying, and what the player has seen of the shop.</summary>
static class ShopEvents
{
    static readonly ShopMinorCategory[] premium = [ShopMinorCategory.Gems, ShopMinorCategory.Crowns];

    public static readonly RequestTable<ClientRoom> Table = new()
    {
        { ConfirmPurchase, (_, purchase) => ShopManager.Inst?.BeginItemPurchase(purchase) },
        { CheckStoreProduct, (room, purchase) => room.Do_CheckIAPProduct(purchase) },
        { BuyProduct, ShopManager.RequestPurchase },
        { BuyStoreProduct, ShopManager.RequestPurchase },
        { AskToBuyOld, (_, offer) => Confirm(Primary, AssetAddressConstants.Menu_ShopPurchaseConfirmation, offer) },
        { AskToBuy, (_, offer) =>
            Confirm(PurchaseConfirmationBaseMenu.GetMenuSystemLayer(offer), PurchaseConfirmationBaseMenu.GetAssetAddress(offer), offer) },
        { ShowPack, OpenPack },
        { ShowChoice, OpenChoice },
        { ShowFlashOffer, OpenFlashOffer },
        { MenuMessages.ShowWhatIsMissing, (call, costs) => ShowWhatIsMissing(call, costs) },
        { ShowMissingResource, (call, cost) => ShowWhatIsMissing(call, [cost]) },
        { ShowWhatIsMissingFor, (call, purchase) => ShowWhatIsMissing(call, purchase.Costs, purchase.GemReason) },
        { ShowGains, (_, gains) => ShowWallet(gains) },
        { ShowFlashOffers, (_, shown) => MenuSystem.BeginOpenMenu(
            Popup, AssetAddressConstants.Menu_FlashOfferList, new FlashOfferListMenu.InitData(shown.Place, shown.SeenBefore)) },
        { SeeProduct, (room, product) => room.Do_SetProductSeen(product), WrongData.Ignored },
        { SeeOffer, (room, offer) => room.Do_SetProductOfferSeen(offer), WrongData.Ignored },
        { SeeOffers, room => room.Do_SetOfferSeenDate() },
        { ShowLootBoxes, (room, isVisible) => room.Do_SetLootBoxVisibility(isVisible), WrongData.Ignored },
        { ShowVipBadge, (room, isVisible) => room.Do_ToggleVIPBadge(isVisible), WrongData.Ignored },
        { ShowMerchantVault, OpenMerchantVault },
        { BuyMerchantVault, (room, amount) => room.Do_PurchaseMerchantVault(amount), WrongData.TypedForMessage },
        { ResetMerchantVault, room => room.Do_ResetMerchantVault() },
    };

    static void ShowWallet(List<ChangeIntAdd> gains)
    {
        const float seconds = 1;
        const string wallet = AssetAddressConstants.Menu_Wallet;
        ControllerEvent.Open(Popup, wallet, new WalletMenu.InitData(gains, updateChanges: true, seconds));
    }

    /// <summary>Nothing is sold while something else opens.</summary>
    static void Confirm(MenuSystem.LayerType layer, string address, VyrnMenu.MenuData offer)
    {
        if (MenuSystem.Get(Primary) is { InputBlocked: false }) ControllerEvent.Open(layer, address, offer);
    }

    static void OpenPack(ControllerEvent call, string guid)
    {
        if (ShopOffers.CreatePack(guid) is not { } pack)
        {
            if (VyrnMenu.CheckStoreIsAccessible(isForMoney: true)) Debug.LogError("Interstitial shop product missing - " + guid);
            return;
        }
        call.Continue(SeeProduct, guid);
        call.Continue(AskToBuy, pack);
    }

    static void OpenFlashOffer(ControllerEvent call, long id)
    {
        if (call.Account?.GetOffer(id) is not { } offer) return;
        var data = new FlashOfferMenu.InitData(offer, new PurchasableOffer(offer));
        ControllerEvent.Open(Primary, ShopOffers.GetAddress(data.Offer), data);
        call.Tell(room => room.Do_FlashOfferDisplayed(id));
    }

    static void OpenChoice(ControllerEvent call, InterstitialOfferData offer)
    {
        if (ShopOffers.CreateChoice(offer) is not { } choice)
        {
            Debug.LogError("Side by side shop products missing - " + offer.OfferId);
            return;
        }
        call.Continue(SeeOffer, offer.OfferId);
        call.Continue(AskToBuy, choice);
    }

    /// <summary>Opens the shop at the currency that the player lacks. What it does not sell is found elsewhere, or won in
    /// battles, and comes first: without it, gems would be bought in vain.</summary>
    static void ShowWhatIsMissing(
        ControllerEvent call, IReadOnlyList<ResourceChange> costs, string gemReason = "[SHOP_GEMS_REQUIRED]")
    {
        if (call.Account is not { } member) return;
        if (costs.FirstOrDefault(cost => !IsSold(cost) && RewardUtility.GetMissingAmount(cost, member.RootResource) > 0) is { } material)
        {
            ShowWhereToFind(material, member);
            return;
        }
        (ShopMinorCategory Category, string Name, string Reason, int Price, int Owned)[] sold =
        [
            (ShopMinorCategory.Gems, "Gem", gemReason, RewardUtility.GetGemCost(costs), member.Gems),
            (ShopMinorCategory.Crowns, "Crown", "[SHOP_CROWNS_REQUIRED]", RewardUtility.GetCrownCost(costs), member.Crowns),
            (ShopMinorCategory.Gold, "Coin", "[SHOP_COINS_REQUIRED]", RewardUtility.GetCoinCost(costs), member.Coin),
        ];
        var lacked = Array.Find(sold, currency => currency.Price > currency.Owned);
        ShopManager.Inst?.ClearShopContext();
        if (lacked.Name != null) ShopManager.Inst?.SetShopContext(lacked.Price, lacked.Reason, lacked.Name);
        var category = lacked.Name == null ? ShopMinorCategory.Gems : lacked.Category;
        ShopMinorCategory[] tabs = category == ShopMinorCategory.Gold ? [category, .. premium] : premium;
        ControllerEvent.Open(Primary, AssetAddressConstants.Menu_ShopItemListUpsell, new IShopItemListMenu.InitData(
            GameVariables.Inst.GetMajorCategoryForMinorCategory(category), category, tabs));
    }

    static bool IsSold(ResourceChange cost) =>
        cost is ChangeIntRemove price && (price.IsGems() || price.IsCoin() || ResourceCache.IsCrownHash(price.Hash));

    static void ShowWhereToFind(ResourceChange material, Member payer)
    {
        if (IsChestKey(material)) ShopItemListMenu.PushWithCategory(
            MenuSystem.Get(Primary), ShopMinorCategory.Keys, [ShopMinorCategory.Keys], popOver: true);
        else if (FindSeasonMoney(material, payer) is { } money) OfferSeasonBattles(money, payer);
        else if (material is ChangeIntRemove { ResourceType: { } type, Value: var change }
            && GameVariables.Inst.MaterialFinder.HasMaterialFinderData(type))
            ControllerEvent.Open(Popup, AssetAddressConstants.Menu_MaterialFinder, new MaterialFinderMenu.InitData(type, price: -change));
        else ControllerEvent.Open(Primary, AssetAddressConstants.Menu_Battles);
    }

    static bool IsChestKey(ResourceChange cost) => cost is ChangeIntRemove price
        && Enumerable.Range(0, Constants.MaxChestKeyTypes).Select(ResourceCache.GetChestKeyResourceHash).Contains(price.Hash);

    /// <summary>As much of it as is missing. A past season takes and pays another.</summary>
    static ResourceChange? FindSeasonMoney(ResourceChange cost, Member payer)
    {
        var missing = (int)RewardUtility.GetMissingAmount(cost, payer.RootResource);
        if (cost.Then is [ChangeIntRemove { ResourceType: "SeasonCurrency" }])
            return new ChangeIntAddSeasonCurrency(SeasonDataManager.GetActiveSeason(payer.GetDate())?.FileBase ?? "", missing);
        return cost is ChangeIntRemove { ResourceType: "AncientCoin" } ? new ChangeIntAdd("AncientCoin", missing) : null;
    }

    internal static Func<VyrnMenu.MenuData> DescribeSeasonBattles { get; set; } = null!;

    /// <summary>Of the season whose goods the player looks at. They are for sale before anybody can earn them.</summary>
    static void OfferSeasonBattles(ResourceChange missing, Member payer)
    {
        var reason = LocalizationManager.GetText(
            "[SEASON_MONEY_SHORT_DESC]", RewardUtility.GetDisplayResourceRewards(missing, iconFirst: true));
        if (!payer.HasUnlockedSeasons())
        {
            MessageDialog.ShowMessage("[SEASON]", $"{reason}\n{LocalizationUtility.UnlockLevel(AccountFlag.SeasonsUnlocked)}", "[OKAY]");
            return;
        }
        MessageDialog.ShowMessage("[SEASON_MONEY_SHORT]", reason, "[CANCEL_HEADER]", "[SEASON_TAB_BATTLES]", answer =>
        {
            if (answer == MessageDialog.Result.Accept) ControllerEvent.Open(
                Primary, AssetAddressConstants.Menu_Season, DescribeSeasonBattles());
        });
    }

    static void OpenMerchantVault(ControllerEvent call)
    {
        if (call.Account?.MerchantVault != null) ControllerEvent.Open(Popup, AssetAddressConstants.Menu_MerchantVault);
    }
}
