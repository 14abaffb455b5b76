namespace PlatformIndependent;

/// <summary>How a purchase has ended.</summary>
public sealed class PurchasedItem
{
    /// <summary>Normally one.</summary>
    public PurchasableItem?[]? ItemsPurchased { get; set; }

    /// <summary>The store's.</summary>
    public string OrderId { get; init; } = "";
    public string Receipt { get; init; } = "";
    public IAPManager.IAPResult Result { get; set; }
    public string ErrorCode { get; init; } = "";
    public string Error { get; init; } = "";

    public PurchasableItem? ItemPurchased
    {
        get => ItemsPurchased is [var first, ..] ? first : null;
        set
        {
            if (ItemsPurchased is not { Length: > 0 }) ItemsPurchased = [null];
            ItemsPurchased[0] = value;
        }
    }
}
