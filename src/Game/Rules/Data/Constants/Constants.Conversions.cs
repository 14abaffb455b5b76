using System.Globalization;

namespace Ostrevan;

public static partial class Constants
{
    public static int AsInt(this BattleChallengeDifficulty value) => (int)value;
    public static int AsInt(this BattlePassType value) => (int)value;
    public static int AsInt(this CitadelSkillGroup value) => (int)value;
    public static int AsInt(this DungeonAltarType value) => (int)value;
    public static int AsInt(this ElementType value) => (int)value;
    public static int AsInt(this ElementAffinityType value) => (int)value;
    public static int AsInt(this EquipSlotType value) => (int)value;
    public static int AsInt(this GearType value) => (int)value;
    public static int AsInt(this LiveEventType value) => (int)value;
    public static int AsInt(this MinionStatType value) => (int)value;
    public static int AsInt(this RarityType value) => (int)value;
    public static int AsInt(this GemColor value) => (int)value;
    public static int AsInt(this ManaSourceType value) => (int)value;
    public static EquipSlotType AsEquipSlot(int value) => (EquipSlotType)value;
    public static GearType AsGearType(int value) => (GearType)value;

    public static int AsInt(this GameplayType value) => Checked((int)value, (int)GameplayType.Count, value);
    public static int AsInt(this PhobiaType value) => Checked((int)value, (int)PhobiaType.Count, value);
    public static int AsInt(this PlatformType value) => Checked((int)value, (int)PlatformType.Count, value);

    static int Checked(int number, int highest, Enum value) =>
        number >= 0 && number <= highest
            ? number
            : throw new ArgumentException($"No constant defined for {value}");

    public static GearTypeFlag AsFlag(this GearType gearType) => (GearTypeFlag)(1 << (int)gearType);

    public static GearTypeFlag AsFlags(this GearType[] gearTypes) =>
        gearTypes.Aggregate(GearTypeFlag.None, (flags, gearType) => flags | AsFlag(gearType));

    public static RarityTypeFlag ToFlag(this RarityType rarity) => (RarityTypeFlag)(1 << (int)rarity);

    public static PhobiaTypeFlag AsFlag(this PhobiaType phobia) => (PhobiaTypeFlag)(AsInt(phobia) + 1);

    public static string ToStringIndex(this ElementType value) => TwoDigits((int)value);
    public static string ToStringIndex(this RarityType value) => TwoDigits((int)value);
    public static string ToStringIndex(this GemColor value) => TwoDigits((int)value);
    public static string ToStringIndex(this ManaSourceType value) => TwoDigits((int)value);

    static string TwoDigits(int value) => value.ToString("D2", CultureInfo.InvariantCulture);

    public static ElementType ToElementType(this GemColor color) =>
        color is >= GemColor.Blue and <= GemColor.Purple ? (ElementType)color : ElementType.None;

    public static int ToElementTypeIndex(this GemColor color) => (int)ToElementType(color);

    /// <summary>The platform whose players and purchases this one shares.</summary>
    public static PlatformType AsConsolidatedPlatform(this PlatformType platform) => platform switch
    {
        PlatformType.PS5 => PlatformType.PS4,
        PlatformType.XboxSeries => PlatformType.XboxOne,
        _ => platform,
    };

    public static int ToConsolidatedPlatformInt(int platform) =>
        (int)AsConsolidatedPlatform((PlatformType)platform);

    public static int AsConsolidatedInt(this PlatformType platform) => AsInt(AsConsolidatedPlatform(platform));
}
