using static Ostrevan.ShopProductData;

namespace Ostrevan.Client;

/// <summary>What lies in a season's bank, for the token that opens it.</summary>
public sealed class PurchasableItemBank : PurchasableItem
{
    public PurchasableItemBank(SeasonProgressResource progress)
    {
        (Id, ResourceParent, IconAddressOverride) =
            (progress.SeasonFileBase, progress, AssetAddressUtility.SeasonShield(progress.SeasonFileBase));
        BankResources =
        [
            CostOf(progress),
            .. GameVariables.Inst.Season.SeasonBankResourceCaps.Keys.Select(name => new ChangeIntAdd(name, progress.GetInt(name))),
        ];
    }

    public string LocalizedName { get; } = "[SEASON_BANK]".Localize();
    public string LocalizedSubtitle { get; } = "[SEASON_BANK_SUBTITLE]".Localize();
    public string LocalizedDescription { get; } = "[SEASON_BANK_DESC]".Localize();
    public string IconAddressOverride { get; }

    /// <summary>First the cost, then all that the bank can hold.</summary>
    public ResourceChange[] BankResources { get; }
    public ICappedResourceParent ResourceParent { get; }
    public override string Id { get; }
    public override string PurchaseEventMessage => MenuMessages.CollectSeasonBank.Name;
    public override bool RequiresShopRebuildOnPurchase => true;

    public static ResourceChange CostOf(SeasonProgressResource progress) =>
        new ChangeNavigate(progress.ResourceId, new ChangeIntRemove("BankToken", -1));

    public override RestrictedStatus IsPurchaseRestricted(Member member, long date, out long unlockDate, out int restrictedData)
    {
        var status = base.IsPurchaseRestricted(member, date, out unlockDate, out restrictedData);
        return BankResources.Any(change => change is ChangeIntAdd { Value: > 0 }) ? status : RestrictedStatus.Unavaliable;
    }

    public override ResourceChange[] GetResourceChanges(bool resetCachedValues = false) => BankResources;

    public override string GetTitleText(out bool titleIncludesAmount)
    {
        titleIncludesAmount = false;
        return LocalizedName;
    }

    public override string GetSubtitleText() => LocalizedSubtitle;
    public override string GetDescriptionText() => LocalizedDescription;
    public override string GetTagText() => "[SEASON_BANK]";
    public override ShopColorScheme GetColorScheme() => ShopColorScheme.Purple;
    public override string GetIconAddressOverride() => IconAddressOverride;
}
