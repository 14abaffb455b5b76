namespace Ostrevan.Client;

/// <summary>Something that a live event sells.</summary>
public sealed class PurchasableLiveEventProduct : PurchasableItem
{
    readonly string localisedName, localisedDescription;

    /// <param name="purchaseCount">How often it was bought; its name counts along.</param>
    public PurchasableLiveEventProduct(ResourceRecipe recipe, int purchaseCount, ElementType eventElement)
    {
        Recipe = recipe;
        ElementType = eventElement;
        RarityColorIndex = RewardUtility.GetElementColorIndexToRarityColorIndex((int)eventElement);
        // A recipe's name ends in "_" and the step that it is for.
        var product = recipe.Name![..recipe.Name!.LastIndexOf('_')];
        var step = Math.Min(purchaseCount, GameVariables.Inst.LiveEvent.RepeatableShopPurchaseTier) + 1;
        localisedName = Exists(Title(product)) ? Title(product).Localize(step.ToNumeral()) : Title(recipe.Name).Localize();
        localisedDescription = (Exists(Description(product)) ? Description(product) : Description(recipe.Name)).Localize();
    }

    public ResourceRecipe Recipe { get; }
    public ElementType ElementType { get; }
    public override string Id => Recipe.Name!;
    public override int RarityColorIndex { get; }
    public override string BundleIconAddress => AssetAddressUtility.MasteryIcon(ElementType);
    public override string GetLocalisedName() => localisedName;
    public override string GetLocalisedDescription(bool extended) => localisedDescription;
    public override ResourceChange[] GetResourceChanges(bool resetCachedValues = false) => Recipe.Changes;

    public override string GetTitleText(out bool titleIncludesAmount)
    {
        titleIncludesAmount = false;
        return localisedName;
    }

    public override string GetSubtitleText() => localisedDescription;
    public override ShopColorScheme GetColorScheme() => ElementType.ToColorScheme();

    public override string? GetIconAddressOverride() =>
        ResourceUtility.GetResourceChange<ChangeIntAddEnergy>(Recipe.Changes) is { } energy
            ? AssetAddressUtility.EnergyIcon(energy.TokenType) : null;

    static string Title(string product) => LocalizationCodesUtility.GetShopProductTitle(product);
    static string Description(string product) => LocalizationCodesUtility.GetShopProductDescription(product);
    static bool Exists(string key) => LocalizationManager.Inst?.EntryExists(key) == true;
}
