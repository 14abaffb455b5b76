using PlatformIndependent;

namespace Ostrevan.Client;

// From the player's wish to the request. Game currency is taken by the server; money by the platform's store, after the server has
// agreed and before it delivers.
public sealed partial class ShopManager
{
    static long nextRestoreUnredeemedPurchaseUpdateTime = -1;

    /// <summary>The product's GUID, or the store's code of one that the shop does not know.</summary>
    public event Action<string, IAPManager.IAPResult>? IAPFailedCallback;

    /// <summary>Paid, but not delivered yet.</summary>
    public event Action<string, IAPManager.IAPResult>? IAPSuccessCallback;

    /// <param name="iAPValidated">Whether the server has agreed that it may be bought now.</param>
    public void BeginItemPurchase(
        string? purchasableItemId, int purchaseCount = 1, ResourceChangeChoice? choice = null, bool iAPValidated = false)
    {
        if (string.IsNullOrEmpty(purchasableItemId)) return;
        if (ShopProductDataManager.GetByGuid(purchasableItemId) is not { } product)
            Debug.LogError("Product doesn't exist: " + purchasableItemId);
        else if (product.IsIAP) BeginStorePurchase(product, choice, iAPValidated);
        else Send(MenuMessages.BuyProduct,
            new ProductPurchaseData { ProductId = purchasableItemId, Choice = choice, PurchaseCount = purchaseCount });
    }

    static void BeginStorePurchase(ShopProductData product, ResourceChangeChoice? choice, bool isValidated)
    {
        if (!IsStoreReady) MessageDialog.ShowMessage("[ERROR]", "[ERROR_SHOP_STORE_CLOSED]");
        else if (FindStoreItem(product) is not { } item) MessageDialog.ShowError("[ERROR_SHOP_PURCHASE_FAILED]".Localize() + " - 000134");
        else if (isValidated) IAPManager.Inst!.DoPurchase(item);
        else Send(MenuMessages.CheckStoreProduct, (product.Id!, choice));
    }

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
            Send(MenuMessages.BuyStoreProduct, new ProductPurchaseData
            {
                ProductId = product.Id!, RecipeId = product.ProductRecipe ?? "", TransactionId = purchasedItem.OrderId,
                Receipt = purchasedItem.Receipt, Price = item!.GetAnalyticsPrice(), CurrencyType = item.CurrencyType ?? "",
            });
        }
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
}
