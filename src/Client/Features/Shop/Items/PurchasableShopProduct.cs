using System.Globalization;
using static Ostrevan.ShopProductData;

namespace Ostrevan.Client;

/// <summary>A product of the shop, with its recipe and, for real money, what the platform's store says of it.</summary>
public class PurchasableShopProduct : PurchasableItem
{
    public required ShopProductData Data { get; init; }

    const string RegularChest = "ChestRegular";

    /// <summary>None for an offer, which holds its own changes.</summary>
    public ResourceRecipe? Recipe { get; init; }

    /// <summary>None for a product bought with game currency.</summary>
    public PlatformIndependent.PurchasableItem? PurchasableItem { get; init; }

    ResourceChange[]? mergedResourceChanges;

    public override string Id => Data.Id!;
    public override string GUID => Data.Id!;
    public override bool IsIAP => Data.IsIAP;
    public override PassRequirement PurchasePassRequirement => Data.PurchasePassRequirement;
    public override string? SeasonFileBase => Data.SeasonFileBase;
    public override int RarityColorIndex => Data.RarityColorIndex;
    public override string? PortraitFileBase => Data.PortraitFileBase;
    public override string? BundleIconAddress => Data.BundleIconIndex < 0 ? null : AssetAddressUtility.ShopBundleIcon(Data.BundleIconIndex);
    public override string? BannerFileBase => Data.BannerFileBase;
    public override int MainResourceIndex => Data.ShopListHighlight;

    public override RestrictedStatus IsPurchaseRestricted(Member member, long date, out long unlockDate, out int restrictedData)
    {
        restrictedData = -1;
        var status = Data.IsPurchaseRestricted(member, date, out unlockDate, out _);
        if (status != RestrictedStatus.None || Recipe?.Requirements is not { Length: > 0 } requirements
            || member.EvaluateChanges(requirements, date))
            return status;
        return Recipe.CheckIsCollectableRewardOwned(member, date, out restrictedData)
            ? RestrictedStatus.Owned : RestrictedStatus.Unavaliable;
    }

    public override Restriction GetPurchaseRestriction() => Data.PurchaseRestriction;
    public override bool CanPurchaseMultipleAtOnce() => Data.CanPurchaseMultipleAtOnce(GetResourceChanges());

    /// <summary>Larger packs of the same give more for the money.</summary>
    public override int MostWorthBuying
    {
        get
        {
            if (GetResourceChanges() is not [ChangeIntRemove price, ChangeIntAdd goods]) return base.MostWorthBuying;
            var larger = (ShopManager.Inst?.GetProductsByCategory(Data.ShopTabMinor) ?? [])
                .Select(pack => pack.GetResourceChanges() is [ChangeIntRemove its, ChangeIntAdd more]
                    && its.Hash == price.Hash && more.Hash == goods.Hash && more.Value > goods.Value ? -its.Value : int.MaxValue)
                .DefaultIfEmpty(int.MaxValue).Min();
            return larger == int.MaxValue ? larger : Math.Max(1, (larger - 1) / -price.Value);
        }
    }

    /// <summary>Whoever has paid for too long ahead already reads so when they buy one.</summary>
    public override int GetMostAllowed(Member member) => GameVariables.CountVIPDays(GetResourceChanges()) is > 0 and var days
        ? Math.Max(1, member.VIPDaysForSale / days) : base.GetMostAllowed(member);

    /// <summary>What is gone for good leaves the list.</summary>
    public override bool RequiresShopRebuildOnPurchase => Data is { Stock: > 0, Reset: ResetValues.Never or ResetValues.UnlockablePack };

    public override bool IsVisible(Member member)
    {
        var now = member.GetDate();
        return !IsHiddenLootBox(member)
            && (Data.RequiredFlags == 0 || member.IsAccountFlagSet((AccountFlag)Data.RequiredFlags))
            && !HasEnded(GetAvailabilityTillDate(member, now), now)
            && GetLastResetDate(member, now) <= now
            && member.HighestHeroLevel >= Data.MinimumLevel
            && (Data.MaxLevel <= 0 || member.HighestHeroLevel <= Data.MaxLevel)
            && !IsSoldOutForGood(member, now)
            && Data.CanPurchaseOnThisPlatform
            && Data.CanPurchaseWithCurrentPremiumSubscription;
    }

    bool IsHiddenLootBox(Member member) => Data.IsLootBox && GameServices.Platform.CanBlockLootBoxes && !member.ShowLootBoxes;

    static bool HasEnded(long availableTill, long now) => availableTill >= 0 && availableTill < now;

    /// <summary>What comes again stays in the list, sold out, unless this player can't have it.</summary>
    bool IsSoldOutForGood(Member member, long now) => Data.Stock > 0 && Data.Reset switch
    {
        // Looks and frames are won elsewhere, too: whoever has them needs none.
        ResetValues.Never or ResetValues.UnlockablePack =>
            IsPurchaseRestricted(member, now) is RestrictedStatus.OutOfStock or RestrictedStatus.Unavaliable,
        _ => IsPurchaseRestricted(member, now) == RestrictedStatus.Unavaliable,
    };

    public override ResourceChange[]? GetRequirements() => Recipe?.Requirements;

    public override ResourceChange[] GetResourceChanges(bool resetCachedValues = false)
    {
        if (mergedResourceChanges == null || resetCachedValues)
            mergedResourceChanges = [.. RewardUtility.GetConsolidatedResourceChanges(Recipe?.Changes ?? []).OfType<ResourceChange>()];
        return mergedResourceChanges;
    }

    public override ResourceChange[]? GetRawResourceChanges() => Recipe?.Changes;
    public override string GetShopLayout() => Data.ShopLayout ?? "";

    public override string GetTitleText(out bool titleIncludesAmount)
    {
        titleIncludesAmount = false;
        if (!string.IsNullOrEmpty(Data.TitleTag)) return Data.TitleTag;
        if (GetMainRewardChange() is not ChangeIntAddSeasonCurrency currency) return base.GetTitleText(out titleIncludesAmount);
        titleIncludesAmount = true;
        return LocalizationUtility.GetAmountOf(
            currency.Value.Localize(), LocalizationCodesUtility.SeasonCurrencyName(currency.SeasonType ?? "", plural: currency.Value > 1));
    }

    public override string GetLocalisedName() =>
        string.IsNullOrEmpty(Data.TitleTag) ? base.GetLocalisedName() : Data.TitleTag.Localize();

    public override string GetLocalisedDescription(bool extended) =>
        string.IsNullOrEmpty(Data.DescriptionTag) ? base.GetLocalisedDescription(extended) : Data.DescriptionTag.Localize();

    public override string? GetSubtitleText() => Data.SubtitleTag;

    public override string GetDescriptionText()
    {
        if (!string.IsNullOrEmpty(Data.DescriptionTag)) return Data.DescriptionTag;
        if (GetResourceChanges() is { Length: > 2 }) return Data.ShopTabMinor.LocalizeDescription();
        GetMainRewardHashAndCount(out var hash, out var data, out _);
        return LocalizationCodesUtility.GetResourceDescription(hash, data);
    }

    public override string? GetTagText() => Data.Tag;

    // The first purchase of a pack of crowns gives more.

    public override string? GetBonusText(Member member, out string? subTitleOverride)
    {
        var crowns = GetFirstPurchaseCrowns(member);
        subTitleOverride = crowns > 0 ? LocalizationManager.GetText("[+N_BONUS!]", crowns.Localize()) : null;
        return crowns > 0 ? $"x{GameVariables.Inst.FirstTimeCrownBonusMultiplier} {"[CROWN_NAME_PLURAL]".Localize()}" : null;
    }

    public override bool GetConfirmationBonusText(Member member, out string? title, out string? subText)
    {
        title = null;
        subText = null;
        if (GetFirstPurchaseCrowns(member) is not (> 0 and var crowns)) return false;
        var name = LocalizationCodesUtility.GetResourceName("Crown", plural: crowns != 1);
        (title, subText) = ("[FIRST_TIME_CROWN_PURCHASE_HEADER]",
            LocalizationManager.GetText("[BONUS_N_N]", crowns.Localize(), name.Localize().AfterNumber()));
        return true;
    }

    int GetFirstPurchaseCrowns(Member member) =>
        Data is not { ShopTabMinor: ShopMinorCategory.Crowns, DoubleFirstTimeCrowns: true }
            || member.GetProductByGuid(Id)?.PurchaseCount > 0
            ? 0
            : GetResourceChanges().Where(change => ResourceCache.IsCrownHash(change.GetResourceHash())).Sum(change =>
                change.GetAmount(alwaysPositive: true));

    public override ShopColorScheme GetColorScheme() => Data.ShopColor;

    public override bool ShowsMainReward => base.ShowsMainReward
        || string.Equals(Data.ShopIcon, (GetMainRewardChange() as NamedChange)?.ResourceType, StringComparison.OrdinalIgnoreCase);

    public override string? GetIconAddressOverride()
    {
        if (string.IsNullOrEmpty(Data.ShopIcon)) return null;
        return GetShopLayout().Split('-')[^1] switch
        {
            "NPC" => AssetAddressUtility.ConversationPortrait(Data.ShopIcon),
            "ICON" or "CHEST" => AssetAddressUtility.GetShopIcon(Data.ShopIcon),
            "SKIN" when GetMainRewardChange() is ChangeSkinGroupAdd look => OwnLook.PictureOf(look),
            "SKIN" => AssetAddressUtility.GetSkinShopIcon(Data.ShopIcon),
            _ => null,
        };
    }

    /// <summary>A season's own chest, or the one in the picture.</summary>
    public override string GetChestPrefabAddress() => Data switch
    {
        { ShopIcon: null or "" } => base.GetChestPrefabAddress(),
        { SeasonFileBase: { Length: > 0 } season } => $"{season}/PF_{Data.ShopIcon.Split('_')[^1]}",
        _ when Data.ShopIcon.StartsWith(RegularChest, StringComparison.OrdinalIgnoreCase) =>
            RewardUtility.GetChestPrefabAddress(ResourceCache.TypeHash[RegularChest], Data.ShopIcon[^1] - '0'),
        _ => base.GetChestPrefabAddress(),
    };

    public override int GetMaxStock() => Data.Stock;

    public override int GetAvailableStock(Member member)
    {
        var isOfThisPeriod = member.GetProductByGuid(Id) is { } bought && bought.PurchaseDate >= GetLastResetDate(member, member.GetDate());
        return isOfThisPeriod ? GetMaxStock() - member.GetProductByGuid(Id)!.PurchaseCount : GetMaxStock();
    }

    public override long GetLastResetDate(Member member, long currentDate) => Data.GetLastPurchaseResetDate(member, currentDate);

    /// <summary>What a season sells for its own money does not come back once it is over.</summary>
    public override long GetNextResetDate(Member member, long currentDate)
    {
        var next = Data.GetNextPurchaseResetDate(member, currentDate);
        var season = SeasonDataManager.GetActiveSeason(currentDate);
        return season != null && season.FileBase == SeasonFileBase && next >= season.EndDate ? -1 : next;
    }

    public override long GetAvailabilityTillDate(Member member, long currentDate) => Data.GetAvailableTillDate(member, currentDate);

    public override int GetDiscountPercent(out int priceBeforeDiscount)
    {
        priceBeforeDiscount = Data.PriceBeforeDiscount;
        return Data.Discount;
    }

    public override float GetIAPCost() => PurchasableItem?.Price ?? 0;
    public override string? GetIAPCostString() => PurchasableItem?.GetLocalizedPriceString(CultureInfo.CurrentCulture);
}
