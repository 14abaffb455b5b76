namespace Ostrevan.Client;

/// <summary>A heading, or a resource with how much there is of it.</summary>
public sealed class WalletEntryData
{
    const int CapSize = 75;

    /// <summary>Holds a place free below a longer row.</summary>
    public static readonly WalletEntryData Gap = new(0);

    /// <param name="label">A key.</param>
    public WalletEntryData(string label) => Label = label;
    public WalletEntryData(int itemHash) => ItemHash = itemHash;

    /// <summary>What the parent holds, of how much it can hold.</summary>
    public WalletEntryData(string resourceType, ICappedResourceParent parent) : this(ResourceCache.TypeHash[resourceType])
    {
        Amount = parent.GetInt(ItemHash);
        if (Enum.TryParse<ResourceCapType>(resourceType, out var type)) Cap = parent.GetResourceCap(type);
    }

    public string Label { get; } = "";
    public int ItemHash { get; } = -1;
    public int Amount { get; set; }
    /// <summary>Before a gain.</summary>
    public int? OriginalAmount { get; init; }
    /// <summary>0 or less for none.</summary>
    public int Cap { get; } = -1;

    public bool IsTextLabel => Label != "" && ItemHash < 0;

    /// <summary>A full store has another colour; a gain stands behind the amount.</summary>
    public string Tell()
    {
        var gained = Amount - (OriginalAmount ?? Amount);
        var gain = gained == 0
            ? "" : TextUtility.ColorString(gained < 0 ? "Text_Red" : "Text_Green", $" ({gained.Localize(showSign: true)})");
        if (Cap < 1) return Amount.Localize() + gain;
        var amount = Amount < Cap ? Amount.Localize() : TextUtility.ColorString("Resource_Cap", Amount.Localize());
        return amount + gain + TextUtility.SizePercentString(CapSize, "/" + Cap.Localize());
    }
}
