using System.Globalization;

namespace PlatformIndependent;

/// <summary>With the store's own texts.</summary>
public sealed class StorePurchasableItem : PurchasableItem
{
    public string? Description { get; set; }
    public string? LocalizedPrice { get; set; }

    public override string GetLocalizedPriceString(CultureInfo culture) =>
        string.IsNullOrEmpty(LocalizedPrice) ? base.GetLocalizedPriceString(culture) : LocalizedPrice;

    public override void Clone(PurchasableItem? otherItem)
    {
        if (otherItem is StorePurchasableItem other) (Description, LocalizedPrice) = (other.Description, other.LocalizedPrice);
        base.Clone(otherItem);
    }
}
