namespace Ostrevan;

public static partial class Constants
{
    /// <summary>The build symbol that enables the developers' cheats.</summary>
    public const string GAME_CHEAT_SYMBOL_NAME = "CHEATS_ENABLED";
    public const string HEROIC_EFFORT_STATUS_ID = "HeroicEffort";
    public const string NOTIFICATION_METADATA_SENDER_MEMBER_ID = "SenderMemberId";
    public const string NOTIFICATION_METADATA_SENDER_NAME = "SenderName";
    public const string STUN_STATUS_ID = "Stun";

    public static readonly ElementType[] AllElements =
        [ElementType.Ice, ElementType.Poison, ElementType.Fire, ElementType.Light, ElementType.Dark];

    public static readonly GearType[] AllGearTypesWeapons = [GearType.Weapon, GearType.Shield];

    public static readonly GearType[] AllGearTypesArmor =
    [
        GearType.Chestpiece, GearType.Pants, GearType.Boots,
        GearType.Gloves, GearType.Shoulderplates, GearType.Helm,
    ];

    public static readonly GearType[] AllGearTypesAccessories = [GearType.Necklace, GearType.Belt, GearType.Ring];

    /// <summary>Everything that can drop as gear; artefacts cannot.</summary>
    public static readonly GearType[] AllGearTypes =
        [.. AllGearTypesWeapons, .. AllGearTypesArmor, .. AllGearTypesAccessories];

    /// <summary>Width over height of the background pictures.</summary>
    public static readonly float DungeonBackgroundAspectRatio = 1.58f;
    public static readonly float ShopBackgroundAspectRatio = 1.58f;

    public static readonly string[] EMPTY_ARRAY_STRING = [];
    public static readonly int[] EMPTY_ARRAY_INT = [];
    public static readonly long[] EMPTY_ARRAY_LONG = [];

    /// <summary>Reward names of the chests, by <see cref="ChestType"/>.</summary>
    public static readonly string[] ChestTypes =
        [RewardTypes.ChestRegular, RewardTypes.ChestSkirmish, RewardTypes.ChestDungeon, RewardTypes.ChestStory];

    public static string NotificationMetaDataPlatformId(int platformType) => $"SenderPlatformId{platformType}";

    public static bool IsRewardTypeAChestType(string? rewardType) => IsRewardTypeAChestType(rewardType, out _);

    public static bool IsRewardTypeAChestType(string? rewardType, out ChestType chestType)
    {
        chestType = (ChestType)Array.IndexOf(ChestTypes, rewardType);
        return chestType != ChestType.None;
    }
}
