using System.Globalization;

namespace PlatformIndependent;

/// <summary>A product as the platform's store has it.</summary>
public class PurchasableItem
{
    /// <summary>How many decimal places a currency has where these are not 2, by ISO 4217.</summary>
    static readonly Dictionary<string, float> minorUnits = new (float Units, string[] Codes)[]
    {
        (1, ["BIF", "CLP", "DJF", "GNF", "ISK", "JPY", "KMF", "KRW", "PYG", "RWF", "UGX", "UYI", "VND", "VUV", "XAF", "XOF", "XPF"]),
        (1000, ["BHD", "IQD", "JOD", "KWD", "LYD", "OMR", "TND"]),
        (10000, ["CLF", "UYW"]),
    }.SelectMany(row => row.Codes, (row, code) => (code, row.Units)).ToDictionary();

    /// <summary>What the catalogue is searched by.</summary>
    public string StoreId { get; set; } = "";
    public string DisplayName { get; set; } = "";
    public float Price { get; set; }

    /// <summary>An ISO 4217 code.</summary>
    public string? CurrencyType { get; set; }
    public PurchasableType Type { get; set; }
    public bool Available { get; set; }

    public virtual string GetLocalizedPriceString(CultureInfo culture) => Price.ToString("C", culture);

    /// <summary>Becomes like the other.</summary>
    public virtual void Clone(PurchasableItem? otherItem)
    {
        if (otherItem == null) return;
        StoreId = otherItem.StoreId;
        DisplayName = otherItem.DisplayName;
        Price = otherItem.Price;
        CurrencyType = otherItem.CurrencyType;
        Type = otherItem.Type;
        Available = otherItem.Available;
    }

    /// <summary>In the currency's smallest unit, cut off: 4.99 dollars are 498 cents, as the statistics have always had them.</summary>
    public int GetAnalyticsPrice() => (int)(Price * minorUnits.GetValueOrDefault(CurrencyType ?? "", 100));
}
