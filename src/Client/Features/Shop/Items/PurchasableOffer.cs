using System.Diagnostics.CodeAnalysis;
using static Ostrevan.ShopProductData;

namespace Ostrevan.Client;

/// <summary>An offer that only this player has.</summary>
public sealed class PurchasableOffer : PurchasableShopProduct
{
    readonly ResourceChange[]? bonusResourceChanges;

    [SetsRequiredMembers]
    public PurchasableOffer(OfferResource offer)
    {
        Offer = offer;
        Data = ShopProductDataManager.GetByGuid(offer.ProductGuid)
            ?? throw new ArgumentException("There is no product " + offer.ProductGuid);
        PurchasableItem = PlatformIndependent.IAPManager.Inst?.GetPurchasableItem(Data.GetProductCode());
        var parser = new RecipeParser();
        ResourceChanges = offer.GetResourceChanges(parser, appendBonusChanges: false);
        bonusResourceChanges = offer.GetBonusResourceChanges(parser);
    }

    public OfferResource Offer { get; }
    public ResourceChange[] ResourceChanges { get; }
    public override string? PortraitFileBase => Offer.DisplayCharacterAddress;
    public ResourceChange[]? GetBonusResourceChanges() => bonusResourceChanges;

    public override RestrictedStatus IsPurchaseRestricted(Member member, long date, out long unlockDate, out int restrictedData)
    {
        unlockDate = -1;
        restrictedData = -1;
        return Offer.RemainingPurchases < 1 ? RestrictedStatus.Unavaliable : Data.IsPurchaseRestricted(member, date, out unlockDate, out _);
    }

    public override bool IsVisible(Member member) => Offer.RemainingPurchases > 0 && base.IsVisible(member);
    public override ResourceChange[] GetResourceChanges(bool resetCachedValues = false) => ResourceChanges;
    public override ResourceChange[] GetRawResourceChanges() => ResourceChanges;
    public override long GetAvailabilityTillDate(Member member, long currentDate) => Offer.EndDate;
}
