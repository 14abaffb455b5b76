using static Ostrevan.ShopProductData;

namespace Ostrevan.Client;

/// <summary>Something that the shop can show and sell, whatever stands behind it. Texts are final or keys: whoever shows them resolves
/// keys.</summary>
public abstract class PurchasableItem
{
    /// <summary>Also the stem of the keys of its texts.</summary>
    public abstract string Id { get; }

    /// <summary>Only products of the shop have one.</summary>
    public virtual string? GUID => null;

    /// <summary>The controller event that buys it; none for the ordinary purchase.</summary>
    public virtual string? PurchaseEventMessage => null;

    /// <summary>Bought with real money.</summary>
    public virtual bool IsIAP => false;
    public virtual PassRequirement PurchasePassRequirement => PassRequirement.None;

    /// <summary>The season whose pictures it has, if any.</summary>
    public virtual string? SeasonFileBase => null;
    public virtual int RarityColorIndex => 0;
    public virtual string? PortraitFileBase => null;
    public virtual string? BundleIconAddress => null;
    public virtual string? BannerFileBase => null;

    /// <summary>Which of the rewards stands for the whole.</summary>
    public virtual int MainResourceIndex => 0;
    public bool IsVIPOnly => PurchasePassRequirement == PassRequirement.VIP;

    public virtual string GetLocalisedName() => LocalizationCodesUtility.GetShopProductTitle(Id).Localize();

    public virtual string GetLocalisedDescription(bool extended) =>
        LocalizationCodesUtility.GetShopProductDescription(Id, extended).Localize();

    public RestrictedStatus IsPurchaseRestricted(Member member, long date) => IsPurchaseRestricted(member, date, out _, out _);

    /// <param name="unlockDate">-1 where that is not foreseen.</param>
    /// <param name="restrictedData">What stands in the way, -1 for nothing.</param>
    public virtual RestrictedStatus IsPurchaseRestricted(Member member, long date, out long unlockDate, out int restrictedData)
    {
        unlockDate = -1;
        restrictedData = -1;
        return RestrictedStatus.None;
    }

    public virtual Restriction GetPurchaseRestriction() => Restriction.None;
    public virtual bool CanPurchaseMultipleAtOnce() => false;

    /// <summary>More of them would cost as much as something better.</summary>
    public virtual int MostWorthBuying => int.MaxValue;

    /// <summary>More of them would be refused, however many there are.</summary>
    public virtual int GetMostAllowed(Member member) => int.MaxValue;
    public virtual bool IsVisible(Member member) => true;

    /// <summary>The shop has a season's goods while it runs. In its own wardrobe they stay.</summary>
    public bool IsInSeason(Member member) => string.IsNullOrEmpty(SeasonFileBase)
        || SeasonFileBase == SeasonDataManager.GetActiveSeason(member.GetDate())?.FileBase;

    /// <summary>Whether the shop lists other things once it is bought.</summary>
    public virtual bool RequiresShopRebuildOnPurchase => false;

    public virtual ResourceChange[]? GetRequirements() => null;

    /// <summary>What the player pays and gets.</summary>
    public abstract ResourceChange[]? GetResourceChanges(bool resetCachedValues = false);

    public virtual ResourceChange[]? GetRawResourceChanges() => GetResourceChanges();

    // How it looks.

    public virtual string GetShopLayout() => "";

    public virtual string GetTitleText(out bool titleIncludesAmount)
    {
        titleIncludesAmount = true;
        GetMainRewardHashAndCount(out var hash, out var data, out var amount);
        return LocalizationUtility.GetAmountOf(
            amount == 1 ? "" : amount.Localize(), LocalizationCodesUtility.GetResourceName(hash, data, plural: amount != 1));
    }

    public virtual string? GetSubtitleText() => null;
    public virtual string? GetDescriptionText() => null;
    public virtual string[]? GetDescriptionTextArgs() => null;
    public virtual string? GetTagText() => null;

    public virtual string? GetBonusText(Member member, out string? subTitleOverride)
    {
        subTitleOverride = null;
        return null;
    }

    public virtual bool GetConfirmationBonusText(Member member, out string? title, out string? subText)
    {
        title = null;
        subText = null;
        return false;
    }

    public virtual ShopColorScheme GetColorScheme() => ShopColorScheme.Blue;

    /// <summary>Whether its picture is that of the main reward, so that the amount can stand beside it.</summary>
    public virtual bool ShowsMainReward => string.IsNullOrEmpty(GetIconAddressOverride());

    /// <summary>None for the icon of the main reward.</summary>
    public virtual string? GetIconAddressOverride() => null;
    public virtual string? GetSubIconAddressOverride() => null;
    public virtual bool ShowNotificationIcon(Member member) => false;
    public virtual string GetChestPrefabAddress() => string.IsNullOrEmpty(SeasonFileBase) ? "" : $"{SeasonFileBase}/PF_Chest";

    public virtual string GetPassRequiredImageAddress() => PurchasePassRequirement switch
    {
        PassRequirement.VIP => AssetAddressUtility.LocalAtlasedSpriteAddress(AssetAddressConstants.SA_LocalCommon, "icon_vip"),
        PassRequirement.SeasonGold => AssetAddressUtility.SeasonPassIcon(SeasonFileBase, (int)BattlePassType.Premium),
        PassRequirement.SeasonPlatinum => AssetAddressUtility.SeasonPassIcon(SeasonFileBase, (int)BattlePassType.PremiumPlus),
        _ => "",
    };

    /// <summary>False when no pass is required.</summary>
    public virtual bool GetHasRequiredPass(Member member)
    {
        if (PurchasePassRequirement == PassRequirement.VIP) return member.IsVIP;
        if (PurchasePassRequirement == PassRequirement.None || string.IsNullOrEmpty(SeasonFileBase)) return false;
        var needed = PurchasePassRequirement == PassRequirement.SeasonGold ? BattlePassType.Premium : BattlePassType.PremiumPlus;
        return member.GetSeasonProgressByFileBase(SeasonFileBase)?.SeasonPass?.BattlePassType >= needed;
    }

    // Stock, dates and prices.

    /// <summary>-1 for no limit.</summary>
    public virtual int GetMaxStock() => -1;
    public virtual int GetAvailableStock(Member member) => GetMaxStock();
    public virtual long GetLastResetDate(Member member, long currentDate) => 0;
    public virtual long GetNextResetDate(Member member, long currentDate) => -1;
    /// <summary>What the tag says while it cannot be had.</summary>
    public virtual string TellWhyUnavailable(Member member) => "[SHOP_PRODUCT_UNAVAILABLE]";
    /// <summary>What the tag counts down to when it is sold out.</summary>
    public virtual string ResetText => "[BACK_IN_N]";

    /// <summary>-1 for no end.</summary>
    public virtual long GetAvailabilityTillDate(Member member, long currentDate) => -1;

    public virtual int GetDiscountPercent(out int priceBeforeDiscount)
    {
        priceBeforeDiscount = 0;
        return 0;
    }

    public virtual float GetIAPCost() => 0;
    public virtual string? GetIAPCostString() => null;

    public bool HasPremiumResourceCost(out List<ChangeIntRemove> premiumCost)
    {
        premiumCost = [.. RewardUtility.GetPremiumResourceCost(GetResourceChanges())];
        return premiumCost.Count > 0;
    }

    /// <summary>True when it gives NO currency of a season: lists of past seasons keep such items.</summary>
    public bool HasSeasonalCurrencyReward() =>
        ResourceUtility.GetResourceChangesOfType<ChangeIntAddSeasonCurrency>(GetResourceChanges()).Count == 0;

    // The reward that stands for the whole.

    public ResourceChange? GetMainRewardChange()
    {
        var rewards = (GetResourceChanges() ?? []).GetResourceRewardChanges();
        return (rewards.ElementAtOrDefault(MainResourceIndex) ?? rewards.FirstOrDefault()) switch
        {
            ChangeApplySelected selected => selected.ChosenChange ?? selected.DisplayChange ?? selected,
            ChangeNavigate { Then: [var only] } => only,
            var main => main,
        };
    }

    /// <param name="data">The tier of a chest, else -1.</param>
    public void GetMainRewardHashAndCount(out int resourceHash, out int data, out int amount)
    {
        resourceHash = 0;
        data = -1;
        amount = 1;
        if (GetMainRewardChange() is not { } main) return;
        (resourceHash, amount) = (main.GetResourceHash(), main.GetAmount(alwaysPositive: true));
        if (main is ChangeObjectAdd added && added.IsChest()) data = added.GetChestTier();
    }
}
