using static Ostrevan.Client.MenuMessages;

namespace Ostrevan.Client;

// What becomes of a purchase when the server has answered.
public abstract partial class PurchasingMenu
{
    const int MostLiveEventRarity = 5;

    /// <summary>By the request that a purchase ends in.</summary>
    static readonly Dictionary<string, Action<PurchasingMenu, EditableSyncInfo>> answers = new()
    {
        [Requests.BuyProduct.Name] = (menu, sync) => menu.TakePurchase(sync),
        [Requests.BuyOffer.Name] = (menu, sync) => menu.TakePurchase(sync),
        [Requests.CollectDailyRewards.Name] = (menu, sync) => menu.TakePurchase(sync),
        [Requests.BuyDailyDeal.Name] = (menu, sync) => menu.ShowRewards(ChangesOf(sync)),
        [Requests.BuyBazaarDeal.Name] = (menu, sync) => menu.ShowRewards(ChangesOf(sync)),
        [Requests.BuyFromAdventureShop.Name] = (menu, sync) => menu.ShowRewards(ChangesOf(sync), rebuildShop: false),
        [Requests.BuyFromMerchant.Name] = (menu, sync) => menu.ShowRewards(ChangesOf(sync), rebuildShop: false),
        [Requests.BuyLiveEventProduct.Name] = (menu, sync) => menu.ShowLiveEventRewards(ChangesOf(sync)),
        [Requests.CollectSeasonBank.Name] = (menu, sync) =>
        {
            menu.Leave();
            StructureController.UpdateDisplayedCurrenciesWithRewards(RewardUtility.GetDisplayResourceChangeRewards(ChangesOf(sync)));
        },
        [Requests.RedrawDailyDeals.Name] = (menu, _) =>
        {
            TellOfPurchase(rebuildShop: true);
            menu.Leave();
        },
        [Requests.UpgradePass.Name] = (menu, _) => menu.Leave(),
        [Requests.UnlockPassLevel.Name] = (menu, _) => menu.Leave(),
        [Requests.CheckStoreProduct.Name] = (menu, sync) => menu.GoToStore(sync),
        [Requests.BeginSteamPurchase.Name] = (menu, sync) => menu.TakeStoreRefusal(sync),
    };

    protected override void OnRequestDone(EditableSyncInfo sync)
    {
        if (IsCurrentlyPurchasing && answers.TryGetValue(sync.SyncName, out var take)) take(this, sync);
    }

    static List<ResourceChange> ChangesOf(EditableSyncInfo sync) => sync.GetResult<List<ResourceChange>>() ?? [];

    void TakePurchase(EditableSyncInfo sync)
    {
        var result = sync.GetResult<PurchaseResult>()!;
        if (!string.IsNullOrEmpty(result.ErrorMesssage))
        {
            ShowShopError(result.ErrorMesssage);
            TakeRefusal();
            return;
        }
        ShopManager.Inst?.RemoveFromPurchaseQueue(result);
        ShowRewards(result.ChangeSet?.Changes ?? []);
    }

    /// <summary>The server has said whether the product may be bought; now the store takes over.</summary>
    void GoToStore(EditableSyncInfo sync)
    {
        if (sync.result is not (string product, bool canBuy) || product != SelectedShopItem?.Id) return;
        if (!canBuy)
        {
            IsCurrentlyPurchasing = false;
            TellAndRelease("[SHOP_PRODUCT_UNAVAILABLE]");
            return;
        }
        PurchasingText?.SetLocalizedText("[SHOP_PRODUCT_PURCHASING]");
        ShopManager.Inst!.BeginItemPurchase(new ProductPurchaseData(product), iAPValidated: true);
    }

    /// <summary>A store that the server deals with itself takes the money in a window of its own, which this game does not have.</summary>
    void TakeStoreRefusal(EditableSyncInfo sync)
    {
        var reason = sync.result is (string text, long, string) ? text : "";
        ShowShopError(reason == "" ? "[ERROR_SHOP_STORE_CLOSED]" : reason);
        Leave();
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
        var (owner, list) = (Owner!, (VyrnMenu?)null);
        if (!RewardListMenu.HasAnythingToShow(resourceChanges))
        {
            CloseForRewards();
            yield return Wait.While(() => this.Exists() && owner.HasMenu(this));
            TellOfPurchase(rebuildShop);
            yield break;
        }
        yield return Wait.For(owner.BeginPushChildMenu(
            AssetAddressConstants.Menu_RewardsDisplay,
            new RewardListMenu.InitData(resourceChanges)
            {
                OpenRarityColor = openRarity, BackgroundImageAddress = backgroundImageAddress, RunTutorial = Tutorials.StepId.Invalid,
                ResourceCurrencyParent = MenuSystem.Get(MenuSystem.LayerType.Primary)?.TryGetMenu<AdventureMapMenu>(out var map) == true
                    ? map.Map.CurrencyParent : null,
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
        (IsCurrentlyPurchasing, showingPurchaseRewards) = (false, true);
        CloseMenu();
        showingPurchaseRewards = false;
    }

    protected static void RefreshHub(IReadOnlyList<ResourceChange> gains)
    {
        if (gains.HasCollectable() && MenuSystem.Get(MenuSystem.LayerType.Primary)!.TryGetMenu<IHomeMenu>(out var hub))
            hub.RefreshAnchorTabNotifications();
    }

    protected static void TellOfPurchase(bool rebuildShop) =>
        MenuSystem.Get(MenuSystem.LayerType.Primary)?.BroadcastControllerEvent(PurchaseCompleted.Name, rebuildShop);
}
