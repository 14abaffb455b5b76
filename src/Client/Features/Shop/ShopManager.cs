using PlatformIndependent;

namespace Ostrevan.Client;

/// <summary>The client's one shop: what this player is offered, what the player was short of, and every purchase from its start to its
/// rewards.</summary>
public sealed class ShopManager : VyrnBehaviour, IShop
{
    /// <summary>Seconds after which the shop opens without what is sold for money.</summary>
    const float LongestWaitForStore = 20;

    TaskHandle starting;

    public static ShopManager? Inst { get; private set; }

    /// <summary>The store has started, or has failed to: from now on the product sets are complete.</summary>
    public bool IsInitialised { get; private set; }
    public ShopProductRecipes? ShopProductRecipes { get; private set; }

    /// <summary>None until the first is built.</summary>
    public Dictionary<ShopMinorCategory, List<PurchasableShopProduct>>? ShopProductDataSet { get; private set; }

    protected override void OnCreated()
    {
        if (LivesOnAsOnlyOne(Inst)) IShop.Current = Inst = this;
    }

    protected override void OnDestroyed()
    {
        if (Inst == this)
        {
            IShop.Current = Inst = null;
            IAPManager.Inst?.RemoveOnPurchaseCompleteCallback(OnPurchaseComplete);
        }
        base.OnDestroyed();
    }

    public void SetRecipes(ShopProductRecipes? shopProductRecipes) => ShopProductRecipes = shopProductRecipes;

    /// <summary>Starts the store, once the server has told what is sold.</summary>
    public void LoadData() => starting = Engine.Tasks.StartSingle(InitialiseAsync(), starting, under: Object);

    IEnumerator<Wait> InitialiseAsync()
    {
        yield return Wait.While(() => IAPManager.Inst == null);
        var store = IAPManager.Inst!;
        var products = ShopProductDataManager.GetIAPShopData() ?? [];
        if (store.InitialisationStatus.NeedsInitializing() || store.PurchasableItems is null or { Count: 0 } && products.Length > 0)
            store.Init(ShopProductConverters.ConvertShopProductsToPurchasableItems(products));
        var giveUpAt = Engine.Clock.RealTime + LongestWaitForStore;
        yield return Wait.While(
            () => !store.InitialisationStatus.IsInitialisationComplete() && Engine.Clock.RealTime < giveUpAt, mayLast: true);
        store.AddOnPurchaseCompleteCallback(OnPurchaseComplete);
        IsInitialised = true;
        RestoreUnredeemedPurchases(ignoreTimer: true);
    }

    // What is for sale.

    public void RefreshShopProductDataSet()
    {
        ShopProductDataSet = [];
        for (var category = ShopMinorCategory.Crowns; category < ShopMinorCategory.Count; category++)
            RefreshShopProductDataSetForCategory(category);
    }

    public void RefreshShopProductDataSetForCategory(ShopMinorCategory category)
    {
        if (ShopProductRecipes == null) return;
        var products = (ShopProductDataManager.GetByCategory(category) ?? []).Select(BuildProductDataSet).OfType<PurchasableShopProduct>();
        (ShopProductDataSet ??= [])[category] = [.. products.OrderBy(product => product.Data.DisplayPriority)];
    }

    public PurchasableShopProduct? BuildProductDataSet(string guid) =>
        ShopProductDataManager.GetByGuid(guid) is { } product ? BuildProductDataSet(product) : null;

    /// <returns>Null for what may not be offered.</returns>
    public PurchasableShopProduct? BuildProductDataSet(ShopProductData productData)
    {
        if (!productData.Active || productData.IsIAP && !IsSoldInStore(productData)) return null;
        if (ShopProductRecipes?.GetRecipe(productData.ProductRecipe ?? "") is not { } recipe) return null;
        return new PurchasableShopProduct
        {
            Data = productData, Recipe = SimpleListItem.Player is { } player ? recipe.FitTo(player) : recipe,
            PurchasableItem = productData.IsIAP ? FindStoreItem(productData) : null,
        };
    }

    /// <summary>The list itself, not a copy; null for a category that was never built.</summary>
    public List<PurchasableShopProduct>? GetProductsByCategory(ShopMinorCategory category) =>
        ShopProductDataSet?.GetValueOrDefault(category);

    public List<PurchasableShopProduct> GetProductsByCategory(ShopMajorCategory category) =>
        [.. (GameVariables.Inst.ShopSubCategory.ElementAtOrDefault((int)category) ?? []).SelectMany(minor =>
            GetProductsByCategory(minor) ?? [])];

    /// <param name="forceCreate">Whether it is built when the category never was.</param>
    public PurchasableShopProduct? FindProductByGuid(string guid, ShopMinorCategory category, bool forceCreate = false)
    {
        if (GetProductsByCategory(category) is { } products) return products.Find(product => product.Id == guid);
        return forceCreate ? BuildProductDataSet(guid) : null;
    }

    static bool IsSoldInStore(ShopProductData product) =>
        !GameVariables.Inst.AreIAPsDisabled() && IsStoreReady && FindStoreItem(product) != null && product.IsValid;

    static bool IsStoreReady => IAPManager.Inst?.InitialisationStatus == IAPManager.InitialisationStates.Success;
    static PlatformIndependent.PurchasableItem? FindStoreItem(ShopProductData product) =>
        IAPManager.Inst?.GetPurchasableItem(product.GetProductCode());

    /// <summary>Whether the shop lists other things after such changes.</summary>
    public static bool DoesShopNeedRebuild(IEnumerable<ResourceChange> changes) => changes.Any(change =>
        change is ChangeBitArrayFlagAdd or ChangeSkinGroupAdd
        || change is not (ChangeNavigate or ChangeNavigateSeasonProgress)
        && ResourceCache.HashType.GetValueOrDefault(change.GetResourceHash()) is "VipExperience" or "VipRewardsCollectedDay");

    // What the player has just been short of, for the shop that opens next.

    public string? ShopContextString { get; private set; }
    public int ShopContextResourceAmount { get; private set; }
    public string? ShopContextResourceType { get; private set; }

    /// <param name="contextString">The key of the reason.</param>
    public void SetShopContext(int contextResourceAmount, string contextString, string resourceType) =>
        (ShopContextResourceAmount, ShopContextString, ShopContextResourceType) = (contextResourceAmount, contextString, resourceType);

    public void GetShopContext(out string? contextString, out int contextResourceAmount, out string? resourceType) =>
        (contextString, contextResourceAmount, resourceType) = (ShopContextString, ShopContextResourceAmount, ShopContextResourceType);

    public void ClearShopContext() => (ShopContextResourceAmount, ShopContextString, ShopContextResourceType) = (0, null, null);

    // From the player's wish to the request. Game currency is taken by the server; money by the platform's store, after the server has
    // agreed and before it delivers.

    static long nextRestoreUnredeemedPurchaseUpdateTime = -1;

    /// <summary>The product's GUID, or the store's code of one that the shop does not know.</summary>
    public event Action<string, IAPManager.IAPResult>? IAPFailedCallback;

    /// <summary>Paid, but not delivered yet.</summary>
    public event Action<string, IAPManager.IAPResult>? IAPSuccessCallback;

    public event Action<string, PurchaseResult>? IAPDeliveredCallback;

    /// <param name="iAPValidated">Whether the server has agreed that it may be bought now.</param>
    public void BeginItemPurchase(ProductPurchaseData purchase, bool iAPValidated = false)
    {
        if (string.IsNullOrEmpty(purchase.ProductId)) return;
        if (ShopProductDataManager.GetByGuid(purchase.ProductId) is not { } product)
        {
            Debug.LogError("Product doesn't exist: " + purchase.ProductId);
            GiveUp(purchase.ProductId);
        }
        else if (!product.IsIAP) Send(MenuMessages.BuyProduct, purchase);
        else if (FindInStore(product) is not { } item) return;
        else if (iAPValidated) IAPManager.Inst!.DoPurchase(item);
        else Send(MenuMessages.CheckStoreProduct, purchase);
    }

    /// <summary>A flash offer is bought from the account's own stock of it.</summary>
    internal static SyncInfo<PurchaseResult>? RequestPurchase(ClientRoom room, ProductPurchaseData purchase)
    {
        if (ShopProductDataManager.GetByGuid(purchase.ProductId) is not { } product)
        {
            Debug.LogError("Product doesn't exist: " + purchase.ProductId);
            return null;
        }
        OfferResource? offer = null;
        if (product.ShopTabMinor == ShopMinorCategory.FlashOffer) room.Client.Member?.TryGetOfferByGuid(purchase.ProductId, out offer);
        return offer == null ? room.Do_PurchaseProduct(purchase) : room.Do_PurchaseOfferProduct(purchase, offer.RemainingPurchases);
    }

    /// <returns>None for what the platform's store does not sell now: the player has read why, and who waits for it hears of it.</returns>
    internal PlatformIndependent.PurchasableItem? FindInStore(ShopProductData product)
    {
        if (IsStoreReady && FindStoreItem(product) is { } item) return item;
        if (IsStoreReady) MessageDialog.ShowError("[ERROR_SHOP_PURCHASE_FAILED]".Localize() + " - 000134");
        else MessageDialog.ShowMessage("[ERROR]", "[ERROR_SHOP_STORE_CLOSED]");
        GiveUp(product.Id!);
        return null;
    }

    /// <summary>Whoever waits for the purchase hears that nothing will come. The player has been told why.</summary>
    void GiveUp(string productId) => IAPFailedCallback?.Invoke(productId, IAPManager.IAPResult.Cancelled);

    /// <summary>What was paid before the account is there waits for it.</summary>
    void OnPurchaseComplete(IAPManager.IAPResult result, PurchasedItem purchasedItem)
    {
        if (!CanDeliver())
        {
            Debug.LogWarning($"The purchase {purchasedItem.OrderId} ({result}) waits for the account.");
            Engine.Tasks.Start(DeliverLaterAsync(result, purchasedItem), under: Object);
            return;
        }
        foreach (var item in purchasedItem.ItemsPurchased ?? [])
        {
            var product = item == null ? null : ShopProductDataManager.GetByProductCode(item.StoreId);
            if (product == null || result != IAPManager.IAPResult.Success)
            {
                IAPFailedCallback?.Invoke(product?.Id ?? item?.StoreId ?? "", result);
                continue;
            }
            IAPSuccessCallback?.Invoke(product.Id!, result);
            var purchase = new ProductPurchaseData(
                product.Id!, TransactionId: purchasedItem.OrderId, Receipt: purchasedItem.Receipt, Price: item!.GetAnalyticsPrice(),
                CurrencyType: item.CurrencyType ?? "");
            var controller = StructureController.Inst!.CurrentRoomController!;
            if (IAPDeliveredCallback == null) DeliverAside(controller, purchase);
            else controller.Ask(
                (ClientRoom room) => RequestPurchase(room, purchase), delivered => IAPDeliveredCallback?.Invoke(product.Id!, delivered),
                () => GiveUp(product.Id!));
        }
    }

    /// <summary>No menu waits for it: the player goes on meanwhile, for instance with a gem in the hand.</summary>
    void DeliverAside(RoomController controller, ProductPurchaseData purchase)
    {
        if (RequestPurchase((ClientRoom)controller.NetClientRoom!, purchase) is not { } request) return;
        NetUtilities.BeginAwaitSyncComplete(controller.NetClient, request, () =>
        {
            if (request.GetError()) GiveUp(purchase.ProductId);
            else IAPDeliveredCallback?.Invoke(purchase.ProductId, request.Result);
        });
    }

    /// <summary>A request on the way to another room would be lost.</summary>
    static bool CanDeliver() =>
        StructureController.Inst is { CurrentRoomController: { } room, NetClient: { RoomChangePossiblyPending: false } client }
            && client.GetConnected() && room.NetClientRoom == client.PrimaryRoom && client.Member?.GetActiveHero() != null;

    IEnumerator<Wait> DeliverLaterAsync(IAPManager.IAPResult result, PurchasedItem purchasedItem)
    {
        yield return Wait.Until(CanDeliver, mayLast: true);
        OnPurchaseComplete(result, purchasedItem);
    }

    /// <summary>Has the store report again what was paid and not delivered, if that was not done just now.</summary>
    /// <param name="nextUpdateDuration">Seconds until it may be asked again; negative for the usual time.</param>
    public static void RestoreUnredeemedPurchases(bool ignoreTimer, long nextUpdateDuration = -1)
    {
        var now = StructureController.Inst?.NetClient?.Member?.GetDate() ?? Utc.GetDate();
        if (!ignoreTimer && now < nextRestoreUnredeemedPurchaseUpdateTime) return;
        IAPManager.Inst?.RestoreUnredeemedPurchases();
        if (nextUpdateDuration < 0) nextUpdateDuration = GameVariables.Inst?.RestoreUnredeemedPurchasesInterval ?? 60;
        nextRestoreUnredeemedPurchaseUpdateTime = Math.Max(nextRestoreUnredeemedPurchaseUpdateTime, now + nextUpdateDuration);
    }

    static void Send<T>(MenuMessage<T> message, T data) =>
        StructureController.Inst?.CurrentRoomController?.OnControllerEvent(null, message.Name, data);

    // Every purchase is shown: by the menu that has asked for it, or later.

    const string RewardList = AssetAddressConstants.Menu_RewardsDisplay, ListBackground = AssetAddressConstants.ChestPreviewBackground;
    const float TimeToShow = 5;

    readonly List<PurchaseResult> queuedPurchaseResults = [];
    TaskHandle showingQueued;

    /// <summary>What no menu has shown yet, the oldest first.</summary>
    public IReadOnlyList<PurchaseResult> QueuedPurchaseResults => queuedPurchaseResults;

    public void AddToPurchaseResultQueue(PurchaseResult? result)
    {
        if (result == null || PurchaseQueueResultExists(result)) return;
        queuedPurchaseResults.Add(result);
        ShowShopNotificationIfPurchaseMissed(result, TimeToShow);
    }

    public void TakeUnseen(List<ResourceChange> gains)
    {
        queuedPurchaseResults.Clear();
        if (gains.Count > 0) queuedPurchaseResults.Add(new PurchaseResult { ChangeSet = ChangeSet.Of(0, [.. gains]) });
    }

    /// <summary>The server does not tell what waits here from the rest.</summary>
    public void TellSeen()
    {
        if (queuedPurchaseResults.Count == 0) (StructureController.Inst?.NetClient?.PrimaryRoom as ClientRoom)?.Do_SeeGains();
    }

    public void RemoveFromPurchaseQueue(PurchaseResult result) => queuedPurchaseResults.Remove(result);
    public bool PurchaseQueueResultExists(PurchaseResult result) => queuedPurchaseResults.Contains(result);

    public PurchaseResult? GetNextItemFromPurchaseQueue()
    {
        if (queuedPurchaseResults is not [var next, ..]) return null;
        queuedPurchaseResults.RemoveAt(0);
        return next;
    }

    public TaskHandle ShowShopNotificationIfPurchaseMissed(PurchaseResult result, float notificationDelayTime) =>
        Engine.Tasks.Start(TellOfMissedPurchaseAsync(result, notificationDelayTime), under: Object);

    IEnumerator<Wait> TellOfMissedPurchaseAsync(PurchaseResult result, float delay)
    {
        if (result.ChangeSet?.Changes == null) yield break;
        yield return Wait.Seconds(delay);
        // Whoever is in the shop already is not sent there.
        yield return Wait.While(() => PurchaseQueueResultExists(result) && OpenShop is { IsCovered: true }, mayLast: true);
        if (!PurchaseQueueResultExists(result)) yield break;
        if (OpenShop != null) CycleThroughAllRewards();
        else GameNotificationMenu.ShowGameNotification(
            "[NOTIFICATION_PURCHASE_SUCCEESSFUL_TITLE]", "[NOTIFICATION_PURCHASE_QUEUED_DESCRIPTION]",
            AssetAddressUtility.ShopBundleIcon(0),
            headerRarityColour: RarityType.Mythic);
    }

    static VyrnMenu? OpenShop => MenuSystem.Get(MenuSystem.LayerType.Primary)?.CurrentMenu is { } menu
        and (ShopMenu or ShopItemListMenu or ShopItemListUpsellMenu) ? menu : null;

    /// <summary>Shows what is queued, one purchase after the other.</summary>
    public TaskHandle CycleThroughAllRewards() =>
        showingQueued = Engine.Tasks.StartSingle(ShowQueuedAsync(), showingQueued, SingleRule.Keep, under: Object);

    IEnumerator<Wait> ShowQueuedAsync()
    {
        while (GetNextItemFromPurchaseQueue() is { } purchase)
        {
            var popups = MenuSystem.Get(MenuSystem.LayerType.Popup)!;
            var rewards = RewardUtility.GetDisplayResourceChangeRewards(purchase.ChangeSet?.Changes ?? []);
            if (!RewardListMenu.HasAnythingToShow(rewards))
            {
                TellSeen();
                continue;
            }
            VyrnMenu? list = null;
            yield return Wait.For(popups.BeginPushChildMenu(
                RewardList,
                new RewardListData(rewards)
                {
                    Heading = "[REWARDS_UNSEEN]", BackgroundImageAddress = ListBackground, RunTutorial = Tutorials.StepId.Invalid,
                },
                menu => list = menu));
            yield return Wait.While(() => list != null && popups.HasMenu(list), mayLast: true);
            if (popups.GetCurrentRoomController() != null)
                MenuSystem.BeginOpenMenu(MenuSystem.LayerType.Utility, AssetAddressConstants.Menu_SystemBar_Full, null);
            yield return Wait.NextFrame;
        }
    }
}
