namespace Ostrevan.Client;

// What becomes of a purchase when the server has answered.
public abstract partial class PurchasingMenu
{
    const int MostLiveEventRarity = 5;

    protected void TakePurchase(PurchaseResult result)
    {
        if (!string.IsNullOrEmpty(result.ErrorMesssage))
        {
            ShowShopError(result.ErrorMesssage);
            LeaveAndRefreshShop();
            return;
        }
        ShopManager.Inst?.RemoveFromPurchaseQueue(result);
        ShowRewards(result.ChangeSet?.Changes ?? []);
    }

    /// <summary>The server has said whether the product may be bought; now the store takes over.</summary>
    void GoToStore((string Product, bool CanBuy) answer)
    {
        if (!answer.CanBuy)
        {
            IsCurrentlyPurchasing = false;
            TellAndRelease("[SHOP_PRODUCT_UNAVAILABLE]");
            return;
        }
        PurchasingText?.SetLocalizedText("[SHOP_PRODUCT_PURCHASING]");
        ShopManager.Inst!.BeginItemPurchase(new ProductPurchaseData(answer.Product), iAPValidated: true);
    }

    /// <summary>A store that the server deals with itself takes the money in a window of its own, which this game does not have.</summary>
    public void TakeStoreRefusal(string reason)
    {
        ShowShopError(reason == "" ? "[ERROR_SHOP_STORE_CLOSED]" : reason);
        Leave();
    }

    void LeaveWithCurrencies(List<ResourceChange> changes)
    {
        Leave();
        StructureController.UpdateDisplayedCurrenciesWithRewards(RewardUtility.GetDisplayResourceChangeRewards(changes));
    }

    void ShowLiveEventRewards(List<ResourceChange> changes)
    {
        var liveEvent = Owner?.GetCurrentRoomController()?.LiveEvents.FirstOrDefault();
        if (liveEvent != null) RewardListBackgroundAddress = AssetAddressUtility.DungeonBackground(liveEvent.DungeonBackgroundIndex);
        var bought = liveEvent == null ? 0 : NetMember?.GetLiveEventProgress(liveEvent.EventId)?.ShopPurchaseCount ?? 0;
        ShowRewards(changes, rebuildShop: false, Math.Min(bought, MostLiveEventRarity));
    }

    void ShowRewards(List<ResourceChange> changes, bool? rebuildShop = null, int openRarity = 0)
    {
        var rewards = RewardUtility.GetDisplayResourceChangeRewards(changes);
        var rebuild = rebuildShop ?? (SelectedShopItem?.RequiresShopRebuildOnPurchase == true || ShopManager.DoesShopNeedRebuild(changes));
        // The task outlives the menu.
        rewardsShown = Engine.Tasks.StartSingle(ShowPurchaseRewardsAsync(rewards, rebuild, openRarity, RewardListBackgroundAddress),
            rewardsShown);
    }

    protected virtual IEnumerator<Wait> ShowPurchaseRewardsAsync(
        ResourceChange[] resourceChanges, bool rebuildShop, int openRarity, string backgroundImageAddress)
    {
        var owner = Owner!;
        var list = (VyrnMenu?)null;
        if (!RewardListMenu.HasAnythingToShow(resourceChanges))
        {
            ShopManager.Inst?.TellSeen();
            CloseForRewards();
            yield return Wait.While(() => this.Exists() && owner.HasMenu(this));
            TellOfPurchase(rebuildShop);
            yield break;
        }
        yield return Wait.For(owner.BeginPushChildMenu(
            AssetAddressConstants.Menu_RewardsDisplay,
            new RewardListData(resourceChanges)
            {
                OpenRarityColor = openRarity, BackgroundImageAddress = backgroundImageAddress, RunTutorial = Tutorials.StepId.Invalid,
                ResourceCurrencyParent = MenuSystem.Get(MenuSystem.LayerType.Primary)?.TryGetMenu<IAdventureMenu>(out var map) == true
                    ? map.CurrencyParent : null,
            },
            menu => list = menu));
        CloseForRewards();
        RefreshHub(resourceChanges);
        if (!TellsWhileRewardsShow) yield return Wait.While(() => list.Exists() && owner.HasMenu(list), mayLast: true);
        TellOfPurchase(rebuildShop);
    }

    /// <summary>Makes room for what the purchase has brought.</summary>
    protected void CloseForRewards()
    {
        IsCurrentlyPurchasing = false;
        showingPurchaseRewards = true;
        CloseMenu();
        showingPurchaseRewards = false;
    }

    protected static void RefreshHub(IReadOnlyList<ResourceChange> gains)
    {
        if (gains.HasCollectable() && MenuSystem.Get(MenuSystem.LayerType.Primary)!.TryGetMenu<IHomeMenu>(out var hub))
            hub.RefreshAnchorTabNotifications();
    }

    protected static void TellOfPurchase(bool rebuildShop) =>
        MenuSystem.Get(MenuSystem.LayerType.Primary)?.BroadcastControllerEvent(MenuMessages.PurchaseCompleted.Name, rebuildShop);
}
