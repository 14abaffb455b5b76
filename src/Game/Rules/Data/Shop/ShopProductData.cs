namespace Ostrevan;

/// <summary>Something that the shop sells.</summary>
public partial class ShopProductData : IGameData
{
    /// <summary>A GUID.</summary>
    [BlobPack] public string? Id;
    [BlobPack] public bool Active;
    [BlobPack] public string? TitleTag;
    [BlobPack] public string? SubtitleTag;
    [BlobPack] public string? DescriptionTag;
    [BlobPack] public string? ProductRecipe;

    /// <summary>The purchases that a period allows; 0 or less for any number.</summary>
    [BlobPack] public int Stock;

    /// <summary>One of <see cref="ResetValues"/>.</summary>
    [BlobPack] public string? Reset;

    /// <summary>The day of a weekly reset, from 0 for Monday.</summary>
    [BlobPack] public int Day;

    /// <summary>The days from the start of the period on which it can be bought; 0 or less for all.</summary>
    [BlobPack] public int Duration;
    [BlobPack] public int MinimumLevel = 1;
    [BlobPack] public int MaxLevel = -1;
    [BlobPack] public int Discount;
    [BlobPack] public int PriceBeforeDiscount;
    [BlobPack] public ShopMinorCategory ShopTabMinor;
    [BlobPack] public int DisplayPriority;
    [BlobPack] public ShopColorScheme ShopColor;

    /// <summary>One of <see cref="ShopLayoutValues"/>.</summary>
    [BlobPack] public string? ShopLayout;
    [BlobPack] public string? ShopIcon;
    [BlobPack] public int ShopListHighlight;
    [BlobPack] public string? Tag;

    /// <summary>Sold for real money.</summary>
    [BlobPack] public bool IsIAP;

    /// <summary>Of random contents.</summary>
    [BlobPack] public bool IsLootBox;
    [BlobPack] public bool DoubleFirstTimeCrowns = true;

    /// <summary>An <see cref="AccountFlag"/> that the player must have, 0 for none.</summary>
    [BlobPack] public int RequiredFlags;
    [BlobPack] public PassRequirement PurchasePassRequirement;
    [BlobPack] public string? SeasonFileBase;

    /// <summary>Replaced by <see cref="PassRequirement.VIP"/>.</summary>
    [BlobPack] public bool VIPOnly;
    [BlobPack] public Restriction PurchaseRestriction;
    [BlobPack] public int RarityColorIndex;
    [BlobPack] public string? PortraitFileBase;
    [BlobPack] public string? BannerFileBase;
    [BlobPack] public int BundleIconIndex;

    /// <summary>Of a purchase that the store has completed.</summary>
    [BlobPack] public string? OrderId;
    [BlobPack] public string? Receipt;
    [BlobPack] public string? IAPMobileCode;
    [BlobPack] public int IAPSteamID;
    [BlobPack] public int IAPSteamCost;
    [BlobPack] public string? IAPSwitchItemCode;
    [BlobPack] public string? IAPSwitchConsumableCode;
    [BlobPack] public string? IAPXboxCode;
    [BlobPack] public string? IAPPlayStationCode;
    [BlobPack] public string? OverrideGooglePlayCode;
    [BlobPack] public string? OverrideAppleCode;
    [BlobPack] public string? OverrideAmazonCode;
    [BlobPack] public string? OverrideSamsungCode;
    [BlobPack] public string? OverrideXboxOneCode;
    [BlobPack] public string? OverrideXboxSeriesCode;
    [BlobPack] public string? OverridePS4Code;
    [BlobPack] public string? OverridePS5Code;

    /// <summary>Empty for all.</summary>
    [BlobPack] public PlatformType[]? AvailablePlatforms;
    [BlobPack] public bool RequiresPremiumSubscription;

    public bool IsFlashOffer => ShopTabMinor == ShopMinorCategory.FlashOffer;

    public int GetId() => throw new InvalidOperationException("Do Not Use - ids are guids");
}
