namespace Ostrevan.Client;

/// <summary>All that a season's bank holds, for one of its tokens.</summary>
public sealed class PurchasableItemBank(SeasonProgressResource progress) : PurchasableItem
{
    public ICappedResourceParent ResourceParent { get; } = progress;

    public int Tokens => progress.BankTokens;

    public ResourceChange[] BankResources { get; } =
    [
        new ChangeNavigate(progress.ResourceId, new ChangeIntRemove("BankToken", -1)),
        .. GameVariables.Inst.Season.SeasonBankResourceCaps.Keys.Select(name =>
            new ChangeIntAdd(name, progress.GetInt(ResourceCache.TypeHash[name]))),
    ];

    public override string Id { get; } = progress.SeasonFileBase!;
    public override string PurchaseEventMessage => "Season_CollectBank";
    public override bool RequiresShopRebuildOnPurchase => true;
    public override ResourceChange[] GetResourceChanges(bool resetCachedValues = false) => BankResources;

    public override ShopProductData.RestrictedStatus IsPurchaseRestricted(Member member, long date, out long unlockDate,
        out int restrictedData)
    {
        var status = base.IsPurchaseRestricted(member, date, out unlockDate, out restrictedData);
        return Array.Exists(BankResources, change => change is ChangeIntAdd { Value: > 0 })
            ? status : ShopProductData.RestrictedStatus.Unavaliable;
    }

    public override string GetTitleText(out bool titleIncludesAmount)
    {
        titleIncludesAmount = false;
        return "[SEASON_BANK]";
    }

    public override string GetSubtitleText() => "[SEASON_BANK_SUBTITLE]";
    public override string GetDescriptionText() => "[SEASON_BANK_DESC]";
    public override string GetTagText() => "[SEASON_BANK]";
    public override ShopColorScheme GetColorScheme() => ShopColorScheme.Purple;
    public override bool ShowsMainReward => false;
    public override string GetIconAddressOverride() => AssetAddressUtility.SeasonShield(Id);
}
