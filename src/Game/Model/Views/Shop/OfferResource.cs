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

    /// <param name="parser">Callers keep one, because it is costly to build.</param>
    public ResourceChange[] GetResourceChanges(RecipeParser? parser, bool appendBonusChanges) =>
        throw new NotImplementedException();

    /// <inheritdoc cref="GetResourceChanges"/>
    public ResourceChange[]? GetBonusResourceChanges(RecipeParser? parser) => throw new NotImplementedException();

    public string[]? GetRestrictedPlatforms() => throw new NotImplementedException();

    /// <param name="platform">The platform's name in capitals.</param>
    public bool IsAvailableOnPlatform(string platform) =>
        GetRestrictedPlatforms() is not { Length: > 0 } platforms || platforms.Contains(platform);

    /// <summary>Writes the offer of this product anew, or refreshes the one that the player has.</summary>
    public static ResourceChange Create(
        Member member, string productGuid, ResourceChange[] offerResourceChanges,
        ResourceChange[]? bonusResourceChanges,
        int displayCount, int popupInterval, int priority, int offerId, int remainingPurchases, int startPopupDelayTime,
        int value, long collectableResourceId, long nextDisplayDate, long startDate, long endDate,
        string backgroundAddress, string displayCharacterAddress, string localizationCode,
        string[]? restrictedPlatforms) => throw new NotImplementedException();

    public override void OnAdd(WrappedResource? parentResource) => Member!.Offers.Add(this);
    public override void OnRemove(WrappedResource? parentResource) => Member!.Offers.Remove(this);
}
