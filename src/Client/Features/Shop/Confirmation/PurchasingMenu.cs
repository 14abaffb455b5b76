using PlatformIndependent;
using static Ostrevan.Client.MenuMessages;

namespace Ostrevan.Client;

/// <summary>Sells one thing: from the price to what the purchase has brought. Nobody is locked in by an answer that does not
/// come.</summary>
public abstract partial class PurchasingMenu : VyrnMenu
{
    /// <summary>Seconds without a sign of life after which the player may leave.</summary>
    const float Patience = 8;

    static readonly string[] dots = ["", ".", "..", "..."];

    TaskHandle waiting, rewardsShown;
    float animationTimer;
    bool showingPurchaseRewards, isLate;

    public PurchasableItem? SelectedShopItem { get; protected set; }
    public int PurchaseCount { get; protected set; } = 1;
    public ResourceChangeChoice? ResourceChoice { get; protected set; }
    public bool IsCurrentlyPurchasing { get; protected set; }
    /// <summary>The player cannot leave before the answer is there, unless it takes too long.</summary>
    protected bool HasToWait => IsCurrentlyPurchasing && !isLate;
    /// <summary>Behind what the purchase has brought.</summary>
    public string RewardListBackgroundAddress { get; protected set; } = "";

    public SceneObject? PurchasingPanel { get; set; }
    public Label? PurchasingText { get; set; }
    /// <summary>Dots that show that something goes on.</summary>
    public Label? PurchasingAnimationText { get; set; }
    /// <summary>Whether who cannot pay is led to where he gets what he lacks.</summary>
    public bool CanShowGemStore { get; init; } = true;

    /// <summary>The player cannot pay, but can get what he lacks.</summary>
    protected bool showGemStore;

    protected virtual float DotsPeriod => 0.8f;
    /// <summary>Whether the menus below hear of the purchase before the player has seen what it has brought.</summary>
    protected virtual bool TellsWhileRewardsShow => false;
    /// <summary>The server is asked, or the player, at the till.</summary>
    bool IsOthersTurn => NetClient?.GetSyncListCount() > 0 || MessageDialog.ShowingDialog;

    public override void OnPush()
    {
        Listen(true);
        base.OnPush();
    }

    public override void OnPop()
    {
        Listen(false);
        base.OnPop();
    }

    protected override void OnDestroyed()
    {
        waiting.Kill();
        Listen(false);
        base.OnDestroyed();
    }

    public override bool OnControllerEvent(string message, object? data)
    {
        switch (message)
        {
            case var _ when message == PurchaseCompleted.Name && !IsCurrentlyPurchasing: RefreshCost(); break;
            case MenuEvent_OnPopComplete when Owner?.CurrentMenu == this && !IsCurrentlyPurchasing && SelectedShopItem?.IsIAP == true:
                Send(RefreshStoreLogo, true);
                break;
            case ControllerEvent_Back:
                CloseMenu();
                return true;
        }
        return base.OnControllerEvent(message, data);
    }

    public override void CloseMenu()
    {
        if (!showingPurchaseRewards) Send(RefreshStoreLogo, true);
        base.CloseMenu();
    }

    public abstract void RefreshCost();

    public override void OnChangeSetApplied(ChangeSet changeSet, object? sneakyObject)
    {
        if (!IsCurrentlyPurchasing) RefreshCost();
    }

    // The purchase.

    public virtual void MakePurchase()
    {
        // What was offered may have ended while the player read the price.
        if (!this.Exists()) return;
        IsCurrentlyPurchasing = true;
        isLate = false;
        SetPurchasing(true);
        PurchasingText?.SetLocalizedText(SelectedShopItem switch
        {
            { IsIAP: true } => "[SHOP_PRODUCT_CHECKING_AVAILABILITY]",
            { } item when RewardUtility.HasResourceCost(item.GetResourceChanges() ?? []) => "[SHOP_PRODUCT_PURCHASING]",
            _ => "[SHOP_PRODUCT_COLLECTING]",
        });
        waiting = Engine.Tasks.StartSingle(WaitForAnswerAsync(), waiting, under: Object);
        SendPurchaseEvent();
    }

    protected virtual void SendPurchaseEvent()
    {
        switch (SelectedShopItem)
        {
            case PurchasableShopProduct product: Buy(product); break;
            case PurchasableDailyDeal { DealResource: { } deal }:
                Buy((ClientRoom_Shop room) => room.Do_PurchaseDailyDeal(deal), changes => ShowRewards(changes));
                break;
            case PurchasableDailyDealReset others:
                Buy((ClientRoom_Shop room) => room.Do_ResetDailyDeals(ShownPrice.Of(others.GetResourceChanges())),
                    _ => LeaveAndRefreshShop());
                break;
            case PurchasableAdventureMerchantDeal deal:
                Buy((ClientRoom_Adventure room) => room.Do_NodeStep_Merchant_Purchase(
                    deal.NodeId, deal.StepIndex, deal.DealIndex, PurchaseCount), changes => ShowRewards(changes, rebuildShop: false));
                break;
            case PurchasableAdventureProduct product:
                Buy((ClientRoom_Adventure room) => room.Do_PersistentShop_Purchase(product.DealIndex, PurchaseCount),
                    changes => ShowRewards(changes, rebuildShop: false));
                break;
            case PurchasableItemBank bank:
                Buy((ClientRoom_Season room) => room.Do_ClaimSeasonBank(bank.Tokens), LeaveWithCurrencies);
                break;
            case PurchasableKingdomBazaarDeal deal: BuyHere(deal, changes => ShowRewards(changes)); break;
            case PurchasableLiveEventProduct product: BuyHere(product, ShowLiveEventRewards); break;
            case PurchasableButton button when button.PurchaseEventMessage != "":
                SendMenuControllerEvent(button.PurchaseEventMessage, button);
                break;
            case { } item when NetClient?.FindRoom<ISellingRoom>() != null: BuyHere(item, _ => Leave()); break;
            default:
                Debug.LogErrorFormat("Attempting to buy unhandled ShopPurchasableItemData type: {0}", SelectedShopItem);
                Leave();
                break;
        }
    }

    /// <summary>At the price that the player has read: the menu may have stood open for long.</summary>
    void Buy(PurchasableShopProduct product)
    {
        var purchase = new ProductPurchaseData(
            product.Id, new PackedChoice(ResourceChoice), PurchaseCount: ResourceChoice == null ? PurchaseCount : 1,
            Shown: ShownPrice.Of(product.GetResourceChanges()));
        if (!product.IsIAP) Buy((ClientRoom room) => ShopManager.RequestPurchase(room, purchase), TakePurchase);
        else if (ShopManager.Inst?.FindInStore(product.Data) != null)
            Buy((ClientRoom room) => room.Do_CheckIAPProduct(purchase), GoToStore);
    }

    void BuyHere(PurchasableItem item, Action<List<ResourceChange>> take) =>
        Buy((ISellingRoom room) => room.Do_Purchase(item, PurchaseCount), take);

    /// <summary>Why it was refused, the player has read.</summary>
    protected void Buy<TRoom, TResult>(Func<TRoom, SyncInfo<TResult>?> request, Action<TResult> take) where TRoom : class
    {
        Ask(request, result => End(() => take(result)), () => End(LeaveAndRefreshShop));

        void End(Action act)
        {
            if (this.Exists() && IsCurrentlyPurchasing) act();
        }
    }

    /// <summary>Hides what would buy or leave, or brings it back.</summary>
    protected virtual void SetPurchasing(bool isPurchasing)
    {
        CloseButton?.Object.SetActive(!isPurchasing);
        PurchasingPanel?.SetActive(isPurchasing);
    }

    /// <summary>Ends the purchase without a result.</summary>
    protected void Leave()
    {
        IsCurrentlyPurchasing = false;
        CloseMenu();
    }

    /// <summary>What is for sale, or its price, may have changed: the shop shows how it is now.</summary>
    void LeaveAndRefreshShop()
    {
        Leave();
        TellOfPurchase(rebuildShop: true);
    }

    /// <summary>The panel says how things stand, and the way out is free.</summary>
    void TellAndRelease(string text)
    {
        waiting.Kill();
        PurchasingText?.SetLocalizedText(text);
        PurchasingAnimationText?.SetLocalizedText("");
        CloseButton?.Object.SetActive(true);
    }

    IEnumerator<Wait> WaitForAnswerAsync()
    {
        for (var silence = 0f; silence < Patience; silence = IsOthersTurn ? 0 : silence + Engine.Clock.Delta)
        {
            if (!IsCurrentlyPurchasing) yield break;
            UpdatePurchasingTextAnimation();
            yield return Wait.NextFrame;
        }
        isLate = true;
        TellAndRelease("[SHOP_PRODUCT_LATE]");
    }

    void UpdatePurchasingTextAnimation()
    {
        animationTimer = (animationTimer + Engine.Clock.Delta) % DotsPeriod;
        if (PurchasingAnimationText.Exists()) PurchasingAnimationText.Text = dots[(int)(animationTimer / DotsPeriod * dots.Length)];
    }

    // The platform's store, which takes real money.

    void Listen(bool listens)
    {
        if (ShopManager.Inst is not { } shop) return;
        shop.IAPFailedCallback -= IAPPurchaseFailed;
        shop.IAPSuccessCallback -= IAPPurchaseSuccess;
        shop.IAPDeliveredCallback -= IAPPurchaseDelivered;
        if (!listens) return;
        shop.IAPFailedCallback += IAPPurchaseFailed;
        shop.IAPSuccessCallback += IAPPurchaseSuccess;
        shop.IAPDeliveredCallback += IAPPurchaseDelivered;
    }

    void IAPPurchaseFailed(string productId, IAPManager.IAPResult result)
    {
        if (SelectedShopItem is not PurchasableShopProduct { Data: var product } || productId != product.Id
            && productId != product.GetProductCode()) return;
        if (result != IAPManager.IAPResult.Cancelled)
            ShowShopError(result == IAPManager.IAPResult.PurchaseInProgress
                ? "[ERROR_SHOP_PRODUCT_IN_PROGRESS]" : "[ERROR_SHOP_PURCHASE_FAILED]");
        Leave();
    }

    void IAPPurchaseSuccess(string productId, IAPManager.IAPResult result)
    {
        if (SelectedShopItem is PurchasableShopProduct product && productId == product.Data.Id)
            PurchasingText?.SetLocalizedText("[SHOP_PRODUCT_VALIDATING]");
    }

    void IAPPurchaseDelivered(string productId, PurchaseResult result)
    {
        if (IsCurrentlyPurchasing && SelectedShopItem is PurchasableShopProduct product && product.Data.Id == productId)
            TakePurchase(result);
    }

    static void ShowShopError(string message) => MessageDialog.ShowMessage("[SHOP_ERROR_HEADER]", message, "[OKAY]");
}
