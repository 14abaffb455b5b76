namespace Ostrevan.Client;

/// <summary>A season's bank, with how full it is.</summary>
public sealed class ShopItemCellViewMetroBank : ShopItemCellViewMetroBundle
{
    private protected override void ShowContent(BundleResourceIcon icon, ResourceChange? content)
    {
        if (Product is not PurchasableItemBank bank)
            throw new InvalidOperationException("Using a Metro Tile Bank Cell View without a PurchasableItemBank data set!");
        var hash = content.GetResourceHash();
        if (Enum.TryParse<ResourceCapType>(ResourceCache.HashType.GetValueOrDefault(hash), out var type))
            icon.SetData(hash, "[N_SLASH_N_STYLED]".Localize(content.GetAmount(alwaysPositive: true).Localize(),
                bank.ResourceParent.GetResourceCap(type).Localize()));
        else icon.SetData(content);
    }
}
