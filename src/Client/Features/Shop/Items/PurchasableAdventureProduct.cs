using Ostrevan.Adventure;
using static Ostrevan.BattleData.BattleMod;
using static Ostrevan.LocalizationCodesUtility;
using static Ostrevan.ShopProductData;

namespace Ostrevan.Client;

/// <summary>Something that is for sale on an adventure, for the currencies of that adventure.</summary>
public class PurchasableAdventureProduct : PurchasableItem
{
    readonly ResourceRecipe? recipe;

    /// <param name="dealIndex">The product's place among those of its merchant or shop.</param>
    public PurchasableAdventureProduct(
        int dealIndex, NodeStepMerchant.Product data, long adventureProgressResourceId, AdventureRoomInfo adventure)
    {
        DealIndex = dealIndex;
        Data = data;
        AdventureProgressResourceId = adventureProgressResourceId;
        recipe = adventure.AdventureRecipes.GetValueOrDefault(data.RecipeId ?? "");
        if (recipe == null) Debug.LogError("Missing recipe for Adventure Merchant Product: " + data.RecipeId);
    }

    public int DealIndex { get; }
    public long AdventureProgressResourceId { get; }
    public NodeStepMerchant.Product Data { get; }
    public bool IsBooster => Data.ShopCategory == AdventureShopCategory.Booster;
    public override string Id => $"{DealIndex}";
    public override string? PortraitFileBase => Data.DisplayCharacterFileBase;
    public override string? BundleIconAddress => Data.IconOverrideAddress;

    public override RestrictedStatus IsPurchaseRestricted(Member member, long date, out long unlockDate, out int restrictedData)
    {
        unlockDate = -1;
        restrictedData = -1;
        if (!IsOnShelf(member)) return RestrictedStatus.Unavaliable;
        if (GetAvailableStock(member) < 1) return RestrictedStatus.OutOfStock;
        return IsOfUse(member, date) ? RestrictedStatus.None : RestrictedStatus.Unavaliable;
    }

    /// <summary>Also for those who have no use for it yet.</summary>
    public bool IsOnShelf(Member member) =>
        member.GetDate() >= Data.AvailableTime && !(FindRun(member) is { Completed: true } && Data.ExcludeOnAdventureComplete());

    /// <summary>What heals every wound does it once.</summary>
    public override bool CanPurchaseMultipleAtOnce() => !Heals;
    public override ResourceChange[]? GetRequirements() => recipe?.Requirements;
    public override ResourceChange[]? GetResourceChanges(bool resetCachedValues = false) => recipe?.Changes;

    public override string TellWhyUnavailable(Member member) =>
        Heals && !IsOfUse(member, member.GetDate()) ? "[ADVENTURE_UNHURT]" : base.TellWhyUnavailable(member);

    // How it looks. What it grants can be an effect in battles.

    public override string GetTitleText(out bool titleIncludesAmount)
    {
        titleIncludesAmount = IsBooster && !string.IsNullOrEmpty(Data.LocalizationCode);
        if (IsBooster) return AdventureBoosterTitle(Data.LocalizationCode);
        titleIncludesAmount = true;
        if (FindGear() is { } gear) return gear.Name();
        if (FindEffect() is not var (modifier, effect)) return base.GetTitleText(out titleIncludesAmount);
        var name = LocalizationUtility.GetStatusEffectName(effect.Id);
        return modifier.Target == TargetType.None
            ? name : GetStatusEffectTargetRecives(modifier.Target, effect.InvokeIsDebuff()).Localize(name.Localize());
    }

    public override string? GetSubtitleText()
    {
        if (!IsBooster) return null;
        if (!string.IsNullOrEmpty(Data.LocalizationCode) || FindEffect() is not var (modifier, effect)
            || modifier.Target == TargetType.None)
            return AdventureBoosterSubtitle(Data.LocalizationCode);
        var isHarmful = modifier.Target is TargetType.Player or TargetType.Both && effect.InvokeIsDebuff();
        var name = TextUtility.ColorString(
            isHarmful ? "Text_Red" : "Text_Green", LocalizationUtility.GetStatusEffectName(effect.Id).Localize());
        return "[YOU_GAIN_THE_FOLLOWING_N]".Localize(AdventureModifier(modifier.Target).Localize(name));
    }

    public override string GetDescriptionText()
    {
        if (FindEffect() is var (_, effect)) return LocalizationUtility.GetStatusEffectDescription(effect.Id);
        switch (GetMainRewardChange())
        {
            case ChangeIntAddEnergy energy: return GetResourceDescription(energy);
            case ChangeIntFlagAdd { ResourceType: "UnlimitedEnergy" }: return "[UNLIMITED_ENERGY_ADVENTURE]";
        }
        GetMainRewardHashAndCount(out var hash, out var data, out _);
        return GetResourceDescription(hash, data);
    }

    public override string[]? GetDescriptionTextArgs() =>
        FindEffect() is var (modifier, effect)
            ? [.. effect.InvokeGetDisplayValueForStatusEffectStacks(Math.Max(1, modifier.StackCount)).Select(value => $"{value}")] : null;

    public override ShopColorScheme GetColorScheme() => Data.ShopColor;
    public override string GetIconAddressOverride() => BundleIconAddress ?? "";
    public override string? GetSubIconAddressOverride() =>
        FindEffect() is var (modifier, _) ? AssetAddressUtility.EffectTargetIcon(modifier.Target) : null;

    /// <summary>What is free, and what crowns make easier.</summary>
    public override bool ShowNotificationIcon(Member member) =>
        GetAvailableStock(member) >= 1
        && (!RewardUtility.HasResourceCost(GetResourceChanges() ?? [])
            || IsBooster && RewardUtility.GetCrownCost(GetResourceChanges()!) != 0);

    // Stock and prices.

    public override int GetMaxStock() => Data.Stock;
    public override int GetAvailableStock(Member member) =>
        Math.Max(0, GetMaxStock() - (FindPurchases(member)?.ElementAtOrDefault(DealIndex) ?? 0));

    public override long GetNextResetDate(Member member, long currentDate) =>
        Data.IsSoldByTheDay() && FindRun(member) is AdventureEventProgressResource run ? run.FindNextMorning() ?? -1 : -1;

    public override int GetDiscountPercent(out int priceBeforeDiscount)
    {
        if ((GetResourceChanges() ?? []).GetResourceCostChanges(canNavigate: true) is not [var first, ..] costs)
            return base.GetDiscountPercent(out priceBeforeDiscount);
        priceBeforeDiscount = (int)MathF.Round(costs.GetResourceCost(first.GetResourceHash()) / (1 - Data.Discount * 0.01f));
        return Data.Discount;
    }

    /// <summary>How often each of the products was bought.</summary>
    protected virtual int[]? FindPurchases(Member member) => FindRun(member)?.PersistentShopProgress?.PurchaseCount;

    /// <summary>Of an event, of a season, or on its own.</summary>
    protected AdventureProgressResource? FindRun(Member member) =>
        member.GetAdventureProgress<AdventureProgressResource>(AdventureProgressResourceId);

    bool Heals => GetMainRewardChange() is ChangeIntSet;

    /// <summary>Nobody drinks tea for somebody else's wounds.</summary>
    bool IsOfUse(Member member, long date) => member.EvaluateChanges(GetRequirements(), date)
        && !(Heals && FindRun(member) is AdventureEventProgressResource run && !run.IsHurt(member.GetActiveHero()));

    /// <summary>None while several pieces could come.</summary>
    ItemData? FindGear()
    {
        if (GetMainRewardChange() is not ChangeObjectAdd { ResourceType: "Item" } gear) return null;
        gear.GetCollectableVariables(out _, out _, out _, out var id, out _);
        return DataManager<ItemData>.Get(id);
    }

    /// <summary>Only the map of an event lends its menus the effects; elsewhere a product counts as one without.</summary>
    (BattleData.BattleMod Modifier, BattleStatusEffect Effect)? FindEffect() =>
        GetMainRewardChange().GetBattleModifier(recursive: true) is { } modifier
            && MenuStatusEffectLoader.Find(modifier.StatusEffectBaseId) is { } effect ? (modifier, effect) : null;
}
