namespace Ostrevan;

public partial class ShopProductData
{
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
