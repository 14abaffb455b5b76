/*
 * Looks up shop products, the choices made for them, and offers by their various ids. A product
 * and an offer can be matched through the same product guid, since both lists are searched by
 * ProductGuid.
 */
using System.Diagnostics.CodeAnalysis;

namespace Ostrevan;

// Finds offers and purchases.
public partial class Member
{
    public ShopProductResource? GetProductByGuid(string productGUID) =>
        ShopProducts.Find(product => product.ProductGuid == productGUID);

    /// <summary>
    /// The offer id is a string here, but an int in GetOfferByOfferId and GetShopProductChoice.
    /// </summary>
    public ShopProductResource? GetProductByOfferId(string offerId) =>
        ShopProducts.Find(product => product.OfferId == offerId);

    /// <summary>
    /// Guid, offer and platform must all match, so a choice made on one platform is not found for
    /// another.
    /// </summary>
    public ShopProductChoiceResource? GetShopProductChoice(string guid, int offerId, PlatformType platform) =>
        ShopProductChoices.Find(choice =>
            choice.ProductGuid == guid && choice.OfferId == offerId && choice.Platform == platform);

    /// <summary>
    /// Only the end is checked, and it is inclusive: for date 100, an end of 100 is kept and an end
    /// of 99 dropped.
    /// </summary>
    public List<ShopProductResource> GetActiveShopOffers(long date) =>
        ShopProducts.FindAll(product => product.OfferDisplayEndDate >= date);

    public OfferResource? GetOffer(long offerResourceId) => Offers.Find(offer => offer.ResourceId == offerResourceId);

    public bool TryGetOffer(long offerResourceId, [NotNullWhen(true)] out OfferResource? offer) =>
        (offer = GetOffer(offerResourceId)) != null;

    public OfferResource? GetOfferByGuid(string productGUID) => Offers.Find(offer => offer.ProductGuid == productGUID);

    public bool TryGetOfferByGuid(string productGUID, [NotNullWhen(true)] out OfferResource? offer) =>
        (offer = GetOfferByGuid(productGUID)) != null;

    public OfferResource? GetOfferByOfferId(int offerId) => Offers.Find(offer => offer.OfferId == offerId);

    public bool TryGetOfferByOfferId(int offerId, [NotNullWhen(true)] out OfferResource? offer) =>
        (offer = GetOfferByOfferId(offerId)) != null;
}
