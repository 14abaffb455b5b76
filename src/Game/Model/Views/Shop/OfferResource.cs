using System.Text;
using Newtonsoft.Json;

namespace Ostrevan;

/// <summary>A product that is offered to this player for some time.</summary>
public class OfferResource : WrappedResource
{
    public int OfferId => GetInt(NameHash.OfferId);
    public string ProductGuid => GetString(NameHash.ProductGuid);
    public long StartDate => GetLong(NameHash.StartDate);

    /// <summary>The first second after the offer.</summary>
    public long EndDate => GetLong(NameHash.EndDate);

    public int RemainingPurchases => GetInt(NameHash.RemainingPurchases);
    public int DisplaysRemaining => GetInt(NameHash.DisplaysRemaining);
    public int TotalDisplays => GetInt(NameHash.DisplaysTotal);

    /// <summary>Seconds between two showings.</summary>
    public int PopupInterval => GetInt(NameHash.PopupInterval);

    /// <summary>Seconds from the game's start to the first showing.</summary>
    public int StartPopupDelayTime => GetInt(NameHash.StartPopupDelayTime);

    public long NextDisplayDate => GetLong(NameHash.NextDisplayDate);
    public int Priority => GetInt(NameHash.Priority);
    public int Value => GetInt(NameHash.Value);

    /// <summary>The collectable that the offer is about; 0 for none.</summary>
    public long CollectableResourceId => GetLong(NameHash.CollectableResourceId);

    public string BackgroundAddress => GetString(NameHash.BackgroundAddress);
    public string DisplayCharacterAddress => GetString(NameHash.DisplayCharacterAddress);
    public string LocalizationCode => GetString(NameHash.LocalizationCode);

    /// <summary>The contents as a recipe.</summary>
    public string ResourceChanges => GetString(NameHash.ResourceChanges);

    public string BonusResourceChanges => GetString(NameHash.BonusResourceChanges);

    /// <summary>A JSON array of platform names; empty for every platform.</summary>
    public string RestrictedPlatformsString => GetString(NameHash.RestrictedPlatforms);

    public bool IsActive(long date) => StartDate <= date && date < EndDate;

    /// <summary>False once the collectable that it is about has gone, or has no more use for the contents.</summary>
    public bool IsOfUse => CollectableResourceId == 0 || Member!.TryGetCollectable(CollectableResourceId, out var collectable)
        && collectable.FindTargetRarity(GetResourceChanges(new RecipeParser(), appendBonusChanges: false)) > collectable.RarityIndex;

    /// <param name="parser">Callers keep one, because it is costly to build.</param>
    public ResourceChange[] GetResourceChanges(RecipeParser? parser, bool appendBonusChanges)
    {
        parser ??= CreateParser(nameof(GetResourceChanges));
        var contents = Parse(ResourceChanges, parser);
        return appendBonusChanges && GetBonusResourceChanges(parser) is { } bonus ? [.. contents, .. bonus] : contents;
    }

    /// <inheritdoc cref="GetResourceChanges"/>
    public ResourceChange[]? GetBonusResourceChanges(RecipeParser? parser) =>
        BonusResourceChanges == ""
            ? null
            : Parse(BonusResourceChanges, parser ?? CreateParser(nameof(GetBonusResourceChanges)));

    static ResourceChange[] Parse(string recipe, RecipeParser parser) =>
        parser.ExpectResourceChangeArray(parser.Tokenize(recipe));

    static RecipeParser CreateParser(string caller)
    {
        Debug.LogWarning(
            $"No parser passed into {caller} - making one ourselves but this adds extra overhead");
        return new RecipeParser();
    }

    public string[]? GetRestrictedPlatforms() => JsonConvert.DeserializeObject<string[]>(RestrictedPlatformsString);

    /// <param name="platform">The platform's name in capitals.</param>
    public bool IsAvailableOnPlatform(string platform) =>
        GetRestrictedPlatforms() is not { Length: > 0 } platforms || platforms.Contains(platform);

    public override void OnAdd(WrappedResource? parentResource) => Member!.Offers.Add(this);
    public override void OnRemove(WrappedResource? parentResource) => Member!.Offers.Remove(this);

    // The recipe of an offer.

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
