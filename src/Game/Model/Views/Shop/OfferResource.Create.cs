using System.Text;
using Newtonsoft.Json;

namespace Ostrevan;

// The recipe of an offer.
public partial class OfferResource
{
    /// <summary>Makes an offer of this product, or refreshes the one that the player has.</summary>
    public static ResourceChange Create(
        Member member, string productGuid, ResourceChange[] offerResourceChanges,
        ResourceChange[]? bonusResourceChanges,
        int displayCount, int popupInterval, int priority, int offerId, int remainingPurchases, int startPopupDelayTime,
        int value, long collectableResourceId, long nextDisplayDate, long startDate, long endDate,
        string backgroundAddress, string displayCharacterAddress, string localizationCode,
        string[]? restrictedPlatforms)
    {
        var platforms = restrictedPlatforms is { Length: > 0 } ? JsonConvert.SerializeObject(restrictedPlatforms) : "";
        ResourceChange[] fields =
        [
            new ChangeIntSet("DisplaysRemaining", displayCount),
            new ChangeIntSet("DisplaysTotal", displayCount),
            new ChangeIntSet("PopupInterval", popupInterval),
            new ChangeIntSet("Priority", priority),
            new ChangeIntSet("OfferId", offerId),
            new ChangeIntSet("RemainingPurchases", remainingPurchases),
            new ChangeIntSet("StartPopupDelayTime", startPopupDelayTime),
            new ChangeIntSet("Value", value),
            new ChangeLongSet("CollectableResourceId", collectableResourceId),
            new ChangeLongSet("NextDisplayDate", nextDisplayDate),
            new ChangeLongSet("StartDate", startDate),
            new ChangeLongSet("EndDate", endDate),
            new ChangeStringSet("BackgroundAddress", backgroundAddress),
            new ChangeStringSet("DisplayCharacterAddress", displayCharacterAddress),
            new ChangeStringSet("LocalizationCode", localizationCode),
            new ChangeStringSet("ProductGuid", productGuid),
            new ChangeStringSet("ResourceChanges", Stringify(offerResourceChanges)),
            new ChangeStringSet("BonusResourceChanges", Stringify(bonusResourceChanges)),
            new ChangeStringSet("RestrictedPlatforms", platforms),
        ];
        return member.TryGetOfferByGuid(productGuid, out var offer)
            ? new ChangeNavigate(offer.ResourceId, fields)
            : new ChangeObjectAdd("Offer", fields);
    }

    static string Stringify(ResourceChange[]? changes)
    {
        if (changes == null) return "";
        var recipe = new StringBuilder();
        RecipeParser.Stringify(changes, recipe, forLogs: false, tabDepth: -1);
        return recipe.ToString();
    }
}
