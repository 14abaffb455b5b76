namespace Ostrevan;

// The offers and packs that the shop shows now.
public partial class Member
{
    public MerchantVaultProgressResource? MerchantVault =>
        RootResource.GetResource(NameHash.MerchantVaultProgress) as MerchantVaultProgressResource;

    /// <summary>The raw setting: -1 while the player has not been asked.</summary>
    public int GetShowLootBoxValue => RootResource.GetInt(NameHash.ShowLootBoxes, -1);

    public bool ShowLootBoxes => GetShowLootBoxValue == 1;

    /// <summary>The last pack of the list that the player can buy now.</summary>
    public ShopProductData? GetActiveChapterPack(long date) => GetLastActivePack(Variables.ChapterPackGuids, date);

    /// <inheritdoc cref="GetActiveChapterPack"/>
    public ShopProductData? GetActiveStarterPack(long date) =>
        GetLastActivePack(Variables.StarterPacks.Select((_, i) => GameVariables.GetStarterPackGuid(i, out var _)), date);

    ShopProductData? GetLastActivePack(IEnumerable<string?> guids, long date) => guids.Reverse()
        .Select(guid => guid != null && GetProductByGuid(guid) != null ? ShopProductDataManager.GetByGuid(guid) : null)
        .FirstOrDefault(product => product != null && IsAvailable(product, date));

    bool IsAvailable(ShopProductData product, long date) =>
        product.IsPurchaseRestricted(this, date) == ShopProductData.RestrictedStatus.None;

    public List<OfferResource> GetActiveOffers(long date, PlatformType clientPlatform) =>
        GetActiveOffers(date, clientPlatform.ToString().ToUpperInvariant());

    /// <param name="clientPlatform">The platform's name in capitals.</param>
    public List<OfferResource> GetActiveOffers(long date, string clientPlatform) => Offers.FindAll(offer =>
        offer.IsActive(date)
        && offer.RemainingPurchases > 0
        && offer.IsAvailableOnPlatform(clientPlatform)
        && (offer.CollectableResourceId == 0 || GetCollectable(offer.CollectableResourceId) != null)
        && ShopProductDataManager.GetByGuid(offer.ProductGuid) is { } product
        && product.IsValid
        && !(product.IsIAP && Variables.AreIAPsDisabled()));
}
