using PlatformIndependent;

namespace Ostrevan.Client;

/// <summary>The client's one shop: what this player is offered, what the player was short of, and every purchase from its start to its
/// rewards.</summary>
public sealed partial class ShopManager : VyrnBehaviour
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
        if (LivesOnAsOnlyOne(Inst)) Inst = this;
    }

    protected override void OnDestroyed()
    {
        if (Inst == this)
        {
            Inst = null;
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
            Data = productData, Recipe = recipe, PurchasableItem = productData.IsIAP ? FindStoreItem(productData) : null,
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
}
