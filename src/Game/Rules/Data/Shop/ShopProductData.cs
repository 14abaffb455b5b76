namespace Ostrevan;

/// <summary>Something that the shop sells.</summary>
public class ShopProductData : IGameData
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

    // The period that a product's stock and duration count for, by Reset.

    const long SecondsPerDay = TimeUtility.SECONDS_IN_DAY;

    /// <summary>The start of the purchase period.</summary>
    public long GetLastPurchaseResetDate(Member? member, long date) => Reset switch
    {
        ResetValues.Daily => GameVariables.GetLastDailyReset(date),
        ResetValues.Weekly => GameVariables.GetLastWeeklyReset(date, ResetDay),
        ResetValues.CalendarMonth =>
            GameVariables.GetLastDailyReset(TimeUtility.GetEpochTimeOfFirstDayOfTheMonth(date, 0)),
        ResetValues.UnlockablePack => GetPurchase(member)?.PurchaseDate ?? -1,
        ResetValues.Days30 => GetRunningPurchase(member, date, 30) ?? GameVariables.GetLastDailyReset(date),
        ResetValues.Days28 => GetRunningPurchase(member, date, 28) ?? GameVariables.GetLastDailyReset(date),
        _ => 0,
    };

    /// <summary>The end of the purchase period, -1 for none.</summary>
    public long GetNextPurchaseResetDate(Member? member, long date) => Reset switch
    {
        ResetValues.Daily => GameVariables.GetNextDailyReset(date),
        ResetValues.Weekly => GameVariables.GetNextWeeklyReset(date, ResetDay),
        ResetValues.CalendarMonth => FirstResetFrom(TimeUtility.GetEpochTimeOfFirstDayOfNextMonth(date)),
        ResetValues.Days30 when GetRunningPurchase(member, date, 30) is { } purchaseDate =>
            GameVariables.GetLastDailyReset(purchaseDate + 30 * SecondsPerDay),
        ResetValues.Days28 when GetRunningPurchase(member, date, 28) is { } purchaseDate =>
            GameVariables.GetLastDailyReset(purchaseDate + 28 * SecondsPerDay),
        _ => -1,
    };

    /// <summary>The end of the days on which it is offered: -1 for no end, 0 for a pack that is still locked.</summary>
    public long GetAvailableTillDate(Member? member, long date)
    {
        if (Duration <= 0)
            return -1;
        var periodStart = GetLastPurchaseResetDate(member, date);
        var till = periodStart + Duration * SecondsPerDay;
        return Reset switch
        {
            ResetValues.UnlockablePack => periodStart < 0 ? 0 : FirstResetFrom(till),
            ResetValues.CalendarMonth or ResetValues.Weekly => till,
            _ => -1,
        };
    }

    /// <summary><see cref="Day"/> as the calendar of resets counts it, from 0 for Thursday.</summary>
    uint ResetDay => (uint)(((Day - 3) % 7 + 7) % 7);

    static long FirstResetFrom(long date) => GameVariables.GetNextDailyReset(date - 1);

    ShopProductResource? GetPurchase(Member? member) => member?.GetProductByGuid(Id!);

    /// <summary>When it was last bought, while the days since then are not over.</summary>
    long? GetRunningPurchase(Member? member, long date, int days) =>
        GetPurchase(member) is { } purchase && purchase.PurchaseDate + days * SecondsPerDay >= date
            ? purchase.PurchaseDate
            : null;

    public bool IsPurchaseVIPRestricted(Member member) =>
        PurchasePassRequirement == PassRequirement.VIP && !member.IsVIP;

    public bool IsPurchaseSeasonPassRestricted(Member member, out RestrictedStatus status)
    {
        status = RestrictedStatus.None;
        if (string.IsNullOrEmpty(SeasonFileBase))
            return false;
        var pass = member.GetSeasonProgressByFileBase(SeasonFileBase)?.SeasonPass?.BattlePassType;
        status = PurchasePassRequirement switch
        {
            PassRequirement.SeasonGold when !(pass >= BattlePassType.Premium) => RestrictedStatus.RequiresGoldPass,
            PassRequirement.SeasonPlatinum when !(pass >= BattlePassType.PremiumPlus) =>
                RestrictedStatus.RequiresPlatinumPass,
            _ => RestrictedStatus.None,
        };
        return status != RestrictedStatus.None;
    }

    public RestrictedStatus IsPurchaseRestricted(Member member, long date) =>
        IsPurchaseRestricted(member, date, out _, out _);

    /// <param name="unlocksDate">When it can be bought again, -1 where that is not foreseen.</param>
    public RestrictedStatus IsPurchaseRestricted(
        Member member, long date, out long unlocksDate, out int remainingStock)
    {
        unlocksDate = -1;
        remainingStock = Stock;
        var periodStart = GetLastPurchaseResetDate(member, date);
        if (!IsOfferedTo(member) || periodStart > date)
            return RestrictedStatus.Unavaliable;

        var availableTill = GetAvailableTillDate(member, date);
        if (availableTill >= 0 && availableTill < date)
        {
            unlocksDate = GetNextPurchaseResetDate(member, date);
            return RestrictedStatus.Unavaliable;
        }
        if (Stock > 0 && GetPurchase(member) is { } purchase && purchase.PurchaseDate >= periodStart)
        {
            remainingStock = Math.Max(0, Stock - purchase.PurchaseCount);
            if (remainingStock == 0)
            {
                unlocksDate = GetNextPurchaseResetDate(member, date);
                return RestrictedStatus.OutOfStock;
            }
        }
        if (IsPurchaseVIPRestricted(member))
            return RestrictedStatus.RequiresVIP;
        return IsPurchaseSeasonPassRestricted(member, out var passStatus) ? passStatus : RestrictedStatus.None;
    }

    public bool CanPurchaseMultipleAtOnce(IEnumerable<ResourceChange> productContents) =>
        Stock != 1 && !IsIAP && !productContents.Any(change =>
            change is ChangeObjectAdd or IResourceChangeWithChoice
            || change.GetResourceHash() == Constants.Resources.CrownSubscriptionDaysHash);

    bool IsOfferedTo(Member member) =>
        member.HighestHeroLevel >= MinimumLevel
        && (MaxLevel <= 0 || member.HighestHeroLevel <= MaxLevel)
        && (RequiredFlags == 0 || member.IsAccountFlagSet((AccountFlag)RequiredFlags));

    string? _switchCode;

    public string SwitchCode => _switchCode ??=
        string.IsNullOrEmpty(IAPSwitchConsumableCode) || string.IsNullOrEmpty(IAPSwitchItemCode)
            ? ""
            : $"{IAPSwitchConsumableCode}:{IAPSwitchItemCode}";

    /// <summary>Whether the running platform's store offers it.</summary>
    public bool IsValid =>
        CanPurchaseOnThisPlatform && (!IsIAP || GameServices.Platform.IsPurchasable(GetGooglePlayCode()));

    public bool CanPurchaseOnThisPlatform => CanPurchaseOnPlatform(GameServices.Platform.Type);

    public bool CanPurchaseWithCurrentPremiumSubscription =>
        CanPurchaseWithPremiumSubscription(GameServices.Platform.HasPremiumSubscription);

    /// <summary>The code that store purchases are matched by.</summary>
    public string GetProductCode() => GetGooglePlayCode();

    public string GetGooglePlayCode() => FirstCode(OverrideGooglePlayCode, IAPMobileCode);
    public string GetIOSCode() => FirstCode(OverrideAppleCode, IAPMobileCode);
    public string GetAmazonCode() => FirstCode(OverrideAmazonCode, IAPMobileCode);
    public string GetSamsungCode() => FirstCode(OverrideSamsungCode, IAPMobileCode);
    public string GetPlayStationCode() => FirstCode(IAPPlayStationCode);
    public string GetXboxCode() => FirstCode(IAPXboxCode);

    static string FirstCode(params string?[] codes) => Array.Find(codes, code => !string.IsNullOrEmpty(code)) ?? "None";

    public bool CanPurchaseOnPlatform(PlatformType platform) =>
        AvailablePlatforms is not { Length: > 0 } || AvailablePlatforms.Contains(platform);

    public bool CanPurchaseWithPremiumSubscription(bool hasSubscription) =>
        !RequiresPremiumSubscription || hasSubscription;

    public enum PassRequirement
    {
        None = 0,
        VIP = 1,
        SeasonGold = 2,
        SeasonPlatinum = 3,
    }

    public enum Restriction
    {
        None = 0,
        Once = 1,
        Daily = 2,
        VIPDaily = 3,
    }

    /// <summary>Why a product cannot be bought now.</summary>
    public enum RestrictedStatus
    {
        None = 0,
        OutOfStock = 1,
        RequiresVIP = 2,
        Unavaliable = 3,
        RequiresGoldPass = 4,
        RequiresPlatinumPass = 5,
        Owned = 6,
    }

    public static class ResetValues
    {
        public const string Always = "Always";
        public const string Daily = "Daily";
        public const string Weekly = "Weekly";
        public const string Never = "Never";
        public const string UnlockablePack = "UnlockablePack";
        public const string CalendarMonth = "CalendarMonth";
        public const string Days30 = "Days30";
        public const string Days28 = "Days28";

        public static readonly string[] AllValues =
            [Always, Daily, Weekly, Never, UnlockablePack, CalendarMonth, Days30, Days28];
    }

    public static class ShopLayoutValues
    {
        public const string Small = "SMALL";
        public const string Single = "SINGLE";
        public const string SingleIcon = "SINGLE-ICON";
        public const string SingleSkin = "SINGLE-SKIN";
        public const string SingleChest = "SINGLE-CHEST";
        public const string BundleIcon = "BUNDLE-ICON";
        public const string BundleSkin = "BUNDLE-SKIN";
        public const string BundleNPC = "BUNDLE-NPC";
        public const string BundleList = "BUNDLE-LIST";
        public const string BundleChest = "BUNDLE-CHEST";
        public const string Bank = "BANK";
        public const string CrownSubscription = "CROWNSUB-ICON";
        public const string Custom = "CUSTOM";

        public static readonly string[] AllValues =
        [
            Small, Single, SingleIcon, SingleSkin, SingleChest, BundleIcon, BundleSkin, BundleNPC, BundleList,
            BundleChest, Bank, CrownSubscription, Custom,
        ];
    }
}
